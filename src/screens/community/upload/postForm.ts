import { cleanedText } from '@/foundation/text';
import type {
  Area,
  CrewData,
  FeedCategory,
  FeedData,
  MediaReference,
  Place,
  PostBody,
  SportType,
} from '@/records';
import { crewPostId } from '@/stores/merge';
import { type MediaList, storedMedia } from '@/ui/form/media/mediaList';
import { activityStats, type RecordValues, recordFrom } from './record/recordValues';
import type { Visibility } from './visibility/visibility';

export const NONE = -1;

/** The content of a post's form. */
export type PostForm = Visibility & {
  /** The edited post's id, or its number within its crew; undefined for a new post. */
  readonly postId?: number;
  /** Never changes, even if the post moves to a crew. */
  readonly areaId: number;
  categoryId: number;
  content: string;
  videoLink: string;
  media: MediaList;
  place?: Place;
  record: RecordValues;
};

export type FormChange = Partial<PostForm> | ((form: PostForm) => Partial<PostForm>);
export type ChangeForm = (change: FormChange) => void;

export const postFormReducer = (form: PostForm, change: FormChange): PostForm => ({
  ...form,
  ...(typeof change === 'function' ? change(form) : change),
});

type Opening = {
  /** The new post is an activity record, whose category is fixed. */
  isRecord: boolean;
  isCrewFeed?: boolean;
  crewData?: Partial<CrewData>;
  userArea?: Partial<Area>;
  categories: readonly FeedCategory[];
  sportTypes: readonly SportType[];
};

/** The initial form for a new post, or for an existing one. */
export function fromServer(
  post: Partial<FeedData> | undefined,
  { isRecord, isCrewFeed = false, crewData, userArea, categories, sportTypes }: Opening,
): PostForm {
  const given = isRecord
    ? categories.find(({ is_activity_stats }) => is_activity_stats)
    : undefined;
  const crew = post?.crew ? { ...crewData, ...post.crew } : crewData;
  const area = post?.area ?? (isCrewFeed ? crewData?.area : undefined) ?? userArea;
  return {
    isCrewFeed,
    isPrivate: Boolean(post?.is_private),
    crewData: crew,
    postId: post && Number((isCrewFeed ? crewPostId(post) : post.id) ?? NONE),
    areaId: area?.id ?? NONE,
    categoryId: post?.category?.id ?? given?.id ?? NONE,
    content: post?.content ?? '',
    videoLink: post?.video_link ?? '',
    media: storedMedia(post?.medias),
    place: post?.location,
    record: recordFrom(post?.activity_stats, sportTypes),
  };
}

export const isActivity = (categoryId: number, categories: readonly FeedCategory[]): boolean =>
  categories.some(({ id, is_activity_stats }) => id === categoryId && is_activity_stats);

export function toServer(
  form: PostForm,
  medias: MediaReference[],
  categories: readonly FeedCategory[],
): PostBody {
  return {
    category_id: form.categoryId,
    content: cleanedText(form.content),
    medias,
    video_link: form.videoLink,
    area_id: form.areaId,
    ...(form.isCrewFeed && { is_private: form.isPrivate }),
    ...(form.place && { location: form.place }),
    ...(isActivity(form.categoryId, categories) && { activity_stats: activityStats(form.record) }),
  };
}
