import { removeSpace } from '@/foundation/text';
import type { FeedCategory } from '@/records';
import { mediumKey, picksOf, shownMedia } from '@/ui/form/media/mediaList';
import { isActivity, NONE, type PostForm } from './postForm';
import { activityStats, hasRecord, hasSportType } from './record/recordValues';

/** Says something: of an activity its figures, otherwise a text or a picture. */
function isFilled(form: PostForm, categories: readonly FeedCategory[]): boolean {
  if (form.categoryId === NONE) return false;
  if (isActivity(form.categoryId, categories)) return hasRecord(form.record);
  return removeSpace(form.content) !== '' || form.media.items.length > 0;
}

/** Everything that an edit can change, written so that equal things are equal texts. */
const essenceOf = (form: PostForm): string =>
  JSON.stringify([
    shownMedia(form.media).map(mediumKey),
    [form.content, form.videoLink, form.categoryId],
    activityStats(form.record),
    [form.place?.latitude, form.place?.longitude],
    form.isCrewFeed && form.isPrivate,
  ]);

export const isReady = (
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean =>
  isFilled(form, categories) &&
  (form.postId === undefined || essenceOf(form) !== essenceOf(opened));

/** Whether leaving would lose something. */
export function isUnsaved(
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean {
  if (form.postId !== undefined) return isReady(form, opened, categories);
  return (
    picksOf(form.media).length > 0 ||
    form.content !== '' ||
    form.videoLink !== '' ||
    form.categoryId !== opened.categoryId
  );
}

/** An edited post may go as it is. */
export const isSendable = (form: PostForm, categories: readonly FeedCategory[]): boolean =>
  isFilled(form, categories) &&
  (!isActivity(form.categoryId, categories) || hasSportType(form.record));
