import { removeSpace } from '@/foundation/text';
import type { FeedCategory } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';
import { mediaReferences, notUploaded } from '@/ui/form/media/mediaList';
import { isActivity, NONE, type PostForm, toServer } from './postForm';
import { hasRecord, hasSportType } from './record/recordValues';

/** Says something: of an activity its figures, otherwise a text or a picture. */
function isFilled(form: PostForm, categories: readonly FeedCategory[]): boolean {
  if (form.categoryId === NONE) return false;
  if (isActivity(form.categoryId, categories)) return hasRecord(form.record);
  return removeSpace(form.content) !== '' || form.media.items.length > 0;
}

const hasChanged = (
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean =>
  hasChanges(form, opened, (each) => ({
    ...toServer(each, mediaReferences(each.media, notUploaded(each.media)), categories),
    // Blanks that were typed count, too.
    content: each.content,
  }));

export const isReady = (
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean =>
  isFilled(form, categories) && (form.postId === undefined || hasChanged(form, opened, categories));

/** Whether leaving would lose something. */
export function isUnsaved(
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean {
  if (form.postId !== undefined) return isReady(form, opened, categories);
  // These are quickly chosen again.
  const { record, place, isCrewFeed, isPrivate } = opened;
  return hasChanged({ ...form, record, place, isCrewFeed, isPrivate }, opened, categories);
}

/** An edited post may go as it is. */
export const isSendable = (form: PostForm, categories: readonly FeedCategory[]): boolean =>
  isFilled(form, categories) &&
  (!isActivity(form.categoryId, categories) || hasSportType(form.record));
