import {
  MAX_PRODUCT_DELIVERY_FEE,
  MIN_PRODUCT_DELIVERY_FEE,
  MIN_SAFE_PAYMENT_PRICE,
} from '@/foundation/config';
import { isNonEmoji, removeSpace } from '@/foundation/text';
import type { Activity } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';
import { imageIds, notUploaded } from '@/ui/form/media/mediaList';
import type { ToastKey } from '@/ui/toast/toasts';
import { NONE, type ProductForm, toServer, totalStock } from './productForm';

/** The chosen activity and category, if they still exist. */
export function chosenCategory(
  { activityId, categoryId }: Pick<ProductForm, 'activityId' | 'categoryId'>,
  activities: readonly Activity[],
) {
  const activity = activities.find(({ id }) => id === activityId);
  return { activity, category: activity?.categories?.find(({ id }) => id === categoryId) };
}

/** Required fields, which are marked when left empty. */
export type MarkedField = 'photos' | 'title' | 'categoryId' | 'price' | 'content' | 'stock';
/** Removes the mark when the seller returns to the field. */
export type Unmark = (field: MarkedField) => void;

/** In the order of the screen. */
export function missingFields(form: ProductForm, activities: readonly Activity[]): MarkedField[] {
  const isMissing: Record<MarkedField, boolean> = {
    photos: form.photos.items.length === 0,
    title: !removeSpace(form.title),
    categoryId: !chosenCategory(form, activities).category,
    content: !removeSpace(form.content) && !form.suggestion,
    price: !form.price,
    // A new product needs a stock; an edited one may be sold out.
    stock: form.productId === undefined && totalStock(form) === 0,
  };
  return (Object.keys(isMissing) as MarkedField[]).filter((field) => isMissing[field]);
}

const isComplete = (form: ProductForm, activities: readonly Activity[]) =>
  missingFields(form, activities).length === 0;

function isFeeAllowed({ feeType, fee }: ProductForm): boolean {
  const won = Number(fee);
  return feeType === 'free' || (won >= MIN_PRODUCT_DELIVERY_FEE && won <= MAX_PRODUCT_DELIVERY_FEE);
}

/**
 * The request body with untrimmed texts and the price as typed, since blanks and zeros count as
 * unsaved input.
 */
function sent(form: ProductForm) {
  const { photos, contentImages, content, price, options, managedUnitId } = form;
  const ids = {
    image_ids: imageIds(photos, notUploaded(photos)),
    content_image_ids: imageIds(contentImages, notUploaded(contentImages)),
  };
  return { ...toServer(form, ids, []), content, price, options, managedUnitId };
}

/** Whether leaving would lose input. */
export function isUnsaved(form: ProductForm, opened: ProductForm): boolean {
  if (form.productId !== undefined) return hasChanges(form, opened, sent);
  // In a new product these don't count as input, because they are quickly chosen again.
  const { contentImages, feeType, fee, gradeId, area, isSecurePayment } = opened;
  const begun = { ...form, contentImages, feeType, fee, gradeId, area, isSecurePayment };
  return hasChanges(begun, { ...opened, activityId: NONE, categoryId: NONE }, sent);
}

export const isSubmittable = (
  form: ProductForm,
  opened: ProductForm,
  activities: readonly Activity[],
): boolean =>
  isComplete(form, activities) &&
  form.gradeId !== NONE &&
  isFeeAllowed(form) &&
  (form.productId === undefined || hasChanges(form, opened, sent));

/** Why the form can't be sent: the toast to show, or "silent". */
export function validationFailure(
  form: ProductForm,
  opened: ProductForm,
  activities: readonly Activity[],
): ToastKey | 'silent' | undefined {
  if (!isComplete(form, activities)) return 'fillRequiredField';
  if (!isNonEmoji(form.title)) return 'titleCanNotUseEmoji';
  if (form.isSecurePayment && Number(form.price) < MIN_SAFE_PAYMENT_PRICE) {
    return 'lowPriceCannotUseSafePayment';
  }
  if (form.feeType !== 'free' && !Number(form.fee)) return 'deliveryFeeRequiredInputGuide';
  if (!isFeeAllowed(form)) return 'silent';
  const isVideoKnown = form.isVideoReady || form.videoLink === opened.videoLink;
  if (form.videoLink && !isVideoKnown) return 'invalidYoutubeUrl';
  return isSubmittable(form, opened, activities) ? undefined : 'silent';
}
