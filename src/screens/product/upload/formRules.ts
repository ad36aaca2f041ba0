import {
  MAX_PRODUCT_DELIVERY_FEE,
  MIN_PRODUCT_DELIVERY_FEE,
  MIN_SAFE_PAYMENT_PRICE,
} from '@/foundation/config';
import { isNonEmoji, removeSpace } from '@/foundation/text';
import type { Activity } from '@/records';
import { mediumKey, picksOf, shownMedia } from '@/ui/form/media/mediaList';
import type { ToastKey } from '@/ui/toast/toasts';
import { type MarkedField, NONE, type ProductForm, totalStock } from './productForm';

/** The chosen activity and category, as long as the market still has them. */
export function chosenCategory(
  { activityId, categoryId }: Pick<ProductForm, 'activityId' | 'categoryId'>,
  activities: readonly Activity[],
) {
  const activity = activities.find(({ id }) => id === activityId);
  return { activity, category: activity?.categories?.find(({ id }) => id === categoryId) };
}

/** In the order in which they stand on the screen. */
export function missingFields(form: ProductForm, activities: readonly Activity[]): MarkedField[] {
  const isMissing: Record<MarkedField, boolean> = {
    photos: form.photos.items.length === 0,
    title: !removeSpace(form.title),
    categoryId: !chosenCategory(form, activities).category,
    content: !removeSpace(form.content) && !form.suggestion,
    price: !form.price,
  };
  return (Object.keys(isMissing) as MarkedField[]).filter((field) => isMissing[field]);
}

const isWhole = (form: ProductForm, activities: readonly Activity[]) =>
  missingFields(form, activities).length === 0;

function isFeeAllowed({ feeType, fee }: ProductForm): boolean {
  const won = Number(fee);
  return feeType === 'free' || (won >= MIN_PRODUCT_DELIVERY_FEE && won <= MAX_PRODUCT_DELIVERY_FEE);
}

/** Everything that an edit can change, written so that equal things are equal texts. */
function essenceOf(form: ProductForm): string {
  return JSON.stringify([
    shownMedia(form.photos).map(mediumKey),
    form.contentImages.items.map(mediumKey),
    [form.title, form.content, form.videoLink],
    [form.activityId, form.categoryId, form.gradeId, form.brand?.id, form.area?.id],
    [Number(form.price), Number(form.buyPrice), totalStock(form)],
    [form.feeType, form.feeType === 'free' || Number(form.fee)],
    [form.place?.latitude, form.place?.longitude],
    [form.isSecurePayment, form.options, form.managedUnitId],
  ]);
}

const differs = (form: ProductForm, opened: ProductForm) => essenceOf(form) !== essenceOf(opened);

/** Whether leaving would lose something. */
export function isUnsaved(form: ProductForm, opened: ProductForm): boolean {
  if (form.productId !== undefined) return differs(form, opened);
  const { title, price, content, buyPrice, videoLink } = form;
  return (
    picksOf(form.photos).length > 0 ||
    [title, price, content, buyPrice, videoLink].some(Boolean) ||
    form.activityId !== NONE ||
    form.categoryId !== NONE ||
    Number(form.stock) !== 1
  );
}

export const isSubmittable = (
  form: ProductForm,
  opened: ProductForm,
  activities: readonly Activity[],
): boolean =>
  isWhole(form, activities) &&
  form.gradeId !== NONE &&
  isFeeAllowed(form) &&
  (form.productId === undefined || differs(form, opened));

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
