import { removeSpace } from '@/foundation/text';
import type { FeedCategory } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';
import { mediaReferences, notUploaded } from '@/ui/form/media/mediaList';
import { isActivity, NONE, type PostForm, toServer } from './postForm';
import { hasRecord, hasSportType } from './record/recordValues';

/** Activity records need their values, other posts a text or a picture. */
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
    // Compares untrimmed texts, since typed blanks count as unsaved input.
    content: each.content,
  }));

export const isReady = (
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean =>
  isFilled(form, categories) && (form.postId === undefined || hasChanged(form, opened, categories));

/** Whether leaving would lose input. */
export function isUnsaved(
  form: PostForm,
  opened: PostForm,
  categories: readonly FeedCategory[],
): boolean {
  if (form.postId !== undefined) return isReady(form, opened, categories);
  // In a new post these don't count as input, because they are quickly chosen again.
  const { record, place, isCrewFeed, isPrivate } = opened;
  return hasChanged({ ...form, record, place, isCrewFeed, isPrivate }, opened, categories);
}

/** An edited post can be sent unchanged. */
export const isSendable = (form: PostForm, categories: readonly FeedCategory[]): boolean =>
  isFilled(form, categories) &&
  (!isActivity(form.categoryId, categories) || hasSportType(form.record));
