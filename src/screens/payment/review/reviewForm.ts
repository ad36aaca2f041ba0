import { sameId } from '@/foundation/sameId';
import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { Order, ProductData, Review, ReviewBody, UploadedMedias } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';
import {
  type MediaList,
  mediaReferences,
  notUploaded,
  storedMedia,
} from '@/ui/form/media/mediaList';

export type ReviewForm = { rating: number; content: string; medias: MediaList };

export const formOf = (review: Partial<Review> = {}): ReviewForm => ({
  rating: Number(review.rating ?? 0),
  content: review.content ?? '',
  medias: storedMedia(review.medias ?? []),
});

/** Whether this is the last full or half star. */
export const isLastLit = (rating: number, star: number) => rating > star - 1 && rating <= star;

/**
 * A tap sets the rating to this star; another tap on the last star toggles between half and full.
 */
export const ratingAfterTap = (rating: number, star: number) =>
  rating === star ? star - 0.5 : star;

const sent = (form: ReviewForm) => ({
  ...form,
  medias: mediaReferences(form.medias, notUploaded(form.medias)),
});

export const hasChanged = (form: ReviewForm, opened: ReviewForm) => hasChanges(form, opened, sent);

/** A review needs a rating, and a text or picture. An edit also needs a change. */
export function canSubmit(form: ReviewForm, edited?: Partial<Review>): boolean {
  const { rating, content, medias } = form;
  if (rating <= 0 || (removeSpace(content) === '' && medias.items.length === 0)) return false;
  return !edited || hasChanged(form, formOf(edited));
}

export type Reviewed = {
  isMyReview: boolean;
  review?: Partial<Review>;
  product?: Partial<ProductData>;
  /** Names both parties, if nothing else does. */
  order?: Order;
  userId?: number;
};

export const isSeller = ({ product, order, userId }: Reviewed) =>
  sameId((product?.user ?? order?.seller)?.id, userId);

/** The reviewed person, or the writer of a received review. */
export function counterpartOf(reviewed: Reviewed): { id: number; nickname: string } | undefined {
  const { isMyReview, review, product, order, userId } = reviewed;
  const named = isMyReview ? review?.reviewee : review?.reviewer;
  const traded = isSeller(reviewed) ? product?.under_reservations?.[0] : product?.user;
  const ordered = sameId(order?.seller?.id, userId) ? order?.buyer : order?.seller;
  return named ?? (review ? undefined : traded) ?? ordered;
}

export function reviewBody(
  { rating, content, medias }: ReviewForm,
  uploaded: UploadedMedias,
  reviewed: Reviewed,
  order_number?: string,
): ReviewBody {
  return {
    rating,
    content: replaceDoubleLineBreak(content).trim(),
    medias: mediaReferences(medias, uploaded),
    reviewee_id: counterpartOf(reviewed)?.id ?? -1,
    ...(order_number !== undefined && { order_number }),
    product_id: reviewed.product?.id ?? -1,
  };
}
