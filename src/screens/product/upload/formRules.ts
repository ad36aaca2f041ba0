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

/** The chosen activity and category, as long as the market still has them. */
export function chosenCategory(
  { activityId, categoryId }: Pick<ProductForm, 'activityId' | 'categoryId'>,
  activities: readonly Activity[],
) {
  const activity = activities.find(({ id }) => id === activityId);
  return { activity, category: activity?.categories?.find(({ id }) => id === categoryId) };
}

/** Fields that say so when they are left empty. */
export type MarkedField = 'photos' | 'title' | 'categoryId' | 'price' | 'content' | 'stock';
export type Unmark = (field: MarkedField) => void;

/** In the order in which they stand on the screen. */
export function missingFields(form: ProductForm, activities: readonly Activity[]): MarkedField[] {
  const isMissing: Record<MarkedField, boolean> = {
    photos: form.photos.items.length === 0,
    title: !removeSpace(form.title),
    categoryId: !chosenCategory(form, activities).category,
    content: !removeSpace(form.content) && !form.suggestion,
    price: !form.price,
    // What is new has something to sell; later the last piece may be gone.
    stock: form.productId === undefined && totalStock(form) === 0,
  };
  return (Object.keys(isMissing) as MarkedField[]).filter((field) => isMissing[field]);
}

const isWhole = (form: ProductForm, activities: readonly Activity[]) =>
  missingFields(form, activities).length === 0;

function isFeeAllowed({ feeType, fee }: ProductForm): boolean {
  const won = Number(fee);
  return feeType === 'free' || (won >= MIN_PRODUCT_DELIVERY_FEE && won <= MAX_PRODUCT_DELIVERY_FEE);
}

/** Options as they are held, texts and price as they were typed: blanks and a 0 count, too. */
function sent(form: ProductForm) {
  const { photos, contentImages, content, price, options, managedUnitId } = form;
  const ids = {
    image_ids: imageIds(photos, notUploaded(photos)),
    content_image_ids: imageIds(contentImages, notUploaded(contentImages)),
  };
  return { ...toServer(form, ids, []), content, price, options, managedUnitId };
}

/** Whether leaving would lose something. */
export function isUnsaved(form: ProductForm, opened: ProductForm): boolean {
  if (form.productId !== undefined) return hasChanges(form, opened, sent);
  // These are quickly chosen again.
  const { contentImages, feeType, fee, gradeId, area, isSecurePayment } = opened;
  const begun = { ...form, contentImages, feeType, fee, gradeId, area, isSecurePayment };
  return hasChanges(begun, { ...opened, activityId: NONE, categoryId: NONE }, sent);
}

export const isSubmittable = (
  form: ProductForm,
  opened: ProductForm,
  activities: readonly Activity[],
): boolean =>
  isWhole(form, activities) &&
  form.gradeId !== NONE &&
  isFeeAllowed(form) &&
  (form.productId === undefined || hasChanges(form, opened, sent));

/** Why the form isn't sent: what the user is told, or "silent". */
export function refusalOf(
  form: ProductForm,
  opened: ProductForm,
  activities: readonly Activity[],
): ToastKey | 'silent' | undefined {
  if (!isWhole(form, activities)) return 'fillRequiredField';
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
