import { useState } from 'react';
import { isForbiddenOrMissing } from '@/api/errors';
import { canBeFrom } from '@/api/retry';
import type { FeedData, PostBody } from '@/records';
import { useStore } from '@/stores/root';
import { mediaReferences, picksOf } from '@/ui/form/media/mediaList';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { useSending } from '@/ui/form/sending/useSending';
import type { FailureTexts } from '@/ui/toast/failureToast';
import { type PostForm, toServer } from './postForm';
import { type PostTarget, targetOf } from './postTarget';

type Sent = { target: PostTarget; body: PostBody; at: number };

const entered = ['sport_type_id', 'moving_time', 'distance', 'elevation'] as const;

/** A post without pictures is recognised by its text and time. */
const isOf =
  ({ body, at }: Sent) =>
  ({ medias = [], content = '', category, activity_stats, created_at }: FeedData): boolean => {
    const cover = body.medias[0]?.image?.id;
    if (cover) return medias[0]?.image.id === cover;
    return (
      medias.length === 0 &&
      content === body.content &&
      category?.id === body.category_id &&
      entered.every((key) => (activity_stats?.[key] ?? 0) === (body.activity_stats?.[key] ?? 0)) &&
      canBeFrom(at, created_at)
    );
  };

/** The post or its crew may have been deleted meanwhile, or the user removed from the crew. */
function failuresOf({ isCrewFeed, postId }: PostForm): FailureTexts {
  const refused = isCrewFeed ? 'errorAccessFailCrew' : undefined;
  if (postId !== undefined) return { refused, gone: 'errorNotfoundPost' };
  return { refused, gone: isCrewFeed ? 'errorNotfoundCrew' : undefined };
}

/** Uploads a post's media, then creates or edits the post. */
export function usePublish(form: PostForm, created: (post: FeedData, form: PostForm) => void) {
  const { AuthStore, DataStore, FeedStore } = useStore();
  const [isCrewLost, setIsCrewLost] = useState(false);
  const sending = useSending('requestBoards', (error) => {
    if (isForbiddenOrMissing(error)) setIsCrewLost(true);
    return failuresOf(form);
  });
  const createOnce = useCreateOnce<Sent, FeedData>();

  const find = async (sent: Sent) => {
    const { id } = AuthStore.userInfo ?? {};
    return id === undefined ? undefined : (await sent.target.latest(id)).find(isOf(sent));
  };

  const publish = () =>
    sending.send(async ({ uploadMedias, sendRecord }) => {
      const uploaded = await uploadMedias(picksOf(form.media), { until: 0.5 });
      const references = mediaReferences(form.media, uploaded);
      const body = toServer(form, references, DataStore.feedCategoryList);
      const target = targetOf(form);

      const edit = (postId: number) =>
        sendRecord((...rest) => target.edit(postId, body, ...rest), {
          expects: 200,
          afterwards: [(post) => FeedStore.updateFeedListItem(target.withIds(post))],
        });
      const create = () => sendRecord((...rest) => target.create(body, ...rest), { expects: 201 });
      if (form.postId !== undefined) return edit(form.postId);
      return createOnce(
        { target, body, at: Date.now() },
        {
          create,
          find,
          edit: async ({ id }, earlier) => {
            if (earlier.target.crewId === target.crewId) return edit(id);
            await earlier.target.remove(id);
            return undefined;
          },
          onCreated: (post) => created(post, form),
        },
      );
    });
  return {
    sending,
    publish,
    /**
     * Whether the crew was deleted or has removed the user. A post started on its page can then be
     * published elsewhere.
     */
    isCrewLost,
  };
}
