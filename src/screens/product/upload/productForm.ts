import { MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION } from '@/foundation/config';
import { cleanedText } from '@/foundation/text';
import { isVerifiedVendor } from '@/foundation/trade/vendor';
import type {
  Area,
  Brand,
  DeliveryFeeType,
  Place,
  ProductData,
  ProductGrade,
  ProductUnit,
  ProductUploadRequest,
  UserInfo,
} from '@/records';
import { type MediaList, storedPhotos } from '@/ui/form/media/mediaList';
import {
  chosenOf,
  NO_UNIT,
  optionsFromServer,
  optionsToServer,
  type ProductOptions,
  stockLeft,
  stockOf,
  withoutSold,
} from './options/productOptions';

export const NONE = -1;

/** The content of a product's form. Amounts are digits only, empty if missing. */
export type ProductForm = {
  readonly isVendor: boolean;
  /** The edited product's id; undefined for a new one. */
  readonly productId?: number;
  photos: MediaList;
  /** Pictures below a business's description. */
  contentImages: MediaList;
  title: string;
  activityId: number;
  categoryId: number;
  price: string;
  buyPrice: string;
  content: string;
  feeType: DeliveryFeeType;
  fee: string;
  gradeId: number;
  stock: string;
  videoLink: string;
  isVideoReady: boolean;
  brand?: Brand;
  options: ProductOptions;
  /** The unit whose options have their own stocks, which replace the product's. */
  managedUnitId: number;
  place?: Place;
  area?: Area;
  isSecurePayment: boolean;
  /** A description generated from the title, valid while it is shown. */
  suggestion: string;
  suggestionState: 'open' | 'applied' | 'closed';
};

export type FormChange = Partial<ProductForm> | ((form: ProductForm) => Partial<ProductForm>);
export type ChangeForm = (change: FormChange) => void;

export function productFormReducer(form: ProductForm, change: FormChange): ProductForm {
  const changes = typeof change === 'function' ? change(form) : change;
  const next = { ...form, ...changes };
  if (next.categoryId !== form.categoryId) {
    next.brand = undefined;
    next.options = [];
  }
  if (chosenOf(next.options, next.managedUnitId).length === 0) next.managedUnitId = NO_UNIT;
  return next;
}

type Opening = {
  user?: Pick<UserInfo, 'area' | 'vendor'>;
  grades: readonly ProductGrade[];
  units: readonly ProductUnit[];
};

const digits = (amount?: number) => (amount ? String(amount) : '');

/** The initial form for a new product, or for an existing one. */
export function fromServer(
  product: Partial<ProductData> | undefined,
  { user, grades, units }: Opening,
): ProductForm {
  const isVendor = isVerifiedVendor(user);
  const { delivery_fee, price, stock = 1 } = product ?? {};
  const usualFeeType = delivery_fee ? 'individual' : 'free';
  return {
    isVendor,
    productId: product && (product.id ?? NONE),
    photos: storedPhotos(product?.images),
    contentImages: storedPhotos(product?.content_images),
    title: product?.title ?? '',
    activityId: product?.activity?.id ?? NONE,
    categoryId: product?.categories?.[0]?.id ?? NONE,
    price: price === undefined ? '' : String(price),
    buyPrice: digits(product?.buy_price),
    content: product?.content ?? '',
    feeType: (isVendor && product?.delivery_fee_type) || usualFeeType,
    fee: digits(delivery_fee),
    gradeId: product?.grade?.id ?? grades[0]?.id ?? NONE,
    stock: String(stock),
    videoLink: product?.video_link ?? '',
    isVideoReady: false,
    brand: product?.brand,
    ...optionsFromServer(product?.options, units, isVendor),
    place: product?.location,
    area: product?.area ?? user?.area,
    isSecurePayment: product ? Boolean(product.is_secure_payment) : true,
    suggestion: '',
    suggestionState: product ? 'closed' : 'open',
  };
}

/** Appends the suggested description to the text. */
export const applySuggestion = ({ content, suggestion }: ProductForm): Partial<ProductForm> => ({
  content: [content.trimEnd(), suggestion]
    .filter(Boolean)
    .join('\n\n')
    .slice(0, MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION),
  suggestion: '',
  suggestionState: 'applied',
});

const VENDOR_GRADE = 3;

type UploadedIds = { image_ids: number[]; content_image_ids: number[] };

export function toServer(
  form: ProductForm,
  { image_ids, content_image_ids }: UploadedIds,
  /** The category's units, in its order. */
  units: readonly ProductUnit[],
): ProductUploadRequest {
  const { isVendor, brand, place, managedUnitId } = form;
  const options = optionsToServer(form.options, units, isVendor, managedUnitId);
  return {
    is_secure_payment: form.isSecurePayment,
    area_id: form.area?.id,
    title: form.title,
    activity_id: form.activityId,
    category_ids: [form.categoryId],
    price: Number(form.price),
    grade_id: isVendor ? VENDOR_GRADE : form.gradeId,
    content: cleanedText(form.content) || form.suggestion,
    delivery_fee: form.feeType === 'free' ? 0 : Number(form.fee),
    delivery_fee_type: form.feeType,
    image_ids,
    stock: totalStock(form),
    buy_price: Number(form.buyPrice),
    video_link: form.videoLink,
    ...(brand && { brand_id: brand.id ?? NONE }),
    ...(place && { location: place }),
    ...(options.length > 0 && { options }),
    ...(content_image_ids.length > 0 && { content_image_ids }),
  };
}

export const totalStock = ({ options, managedUnitId, stock }: ProductForm): number =>
  managedUnitId === NO_UNIT ? Number(stock) : stockOf(options, managedUnitId);

/**
 * The form without what was sold since it was opened, and with the price to which the seller has
 * pulled the product up meanwhile. `first` is the product before the first attempt to save the
 * form: that may have been saved, although it seemed to fail.
 */
export const onCurrentProduct = (
  form: ProductForm,
  opened: ProductForm,
  current: ProductForm,
  first: ProductForm,
): ProductForm => ({
  ...form,
  price: form.price === opened.price ? current.price : form.price,
  stock: String(
    stockLeft(Number(form.stock), Number(opened.stock), Number(current.stock), Number(first.stock)),
  ),
  options: withoutSold(form.options, opened.options, current.options, first.options),
});
