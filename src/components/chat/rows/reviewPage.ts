import type { RouteParams, SCREEN_REVIEW_DETAIL } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import type { ChatMessage, ChatRoom } from '@/records';
import { reviewOf } from '@/stores/message/messageText';

/**
 * The route parameters of the review that a completed trade's card opens; undefined if there can't
 * be one.
 */
export function reviewPage(
  message: ChatMessage,
  room: Partial<ChatRoom> | undefined,
  myId: number | undefined,
): RouteParams[typeof SCREEN_REVIEW_DETAIL] | undefined {
  const review = reviewOf(message);
  const isReviewNotice = message.type.includes('review_product');
  const orderNumber = message.args?.order?.order_number;
  const productData = room?.product;
  const isMyReview = review?.id ? sameId(review.reviewer?.id, myId) : true;
  if (orderNumber) {
    const reviewee = room?.users?.find(({ id }) => !sameId(id, myId));
    const isEditReview = review !== undefined && !isReviewNotice;
    const reviewData = { ...review, reviewee };
    return { isMyReview, isEditReview, productData, reviewData, orderNumber };
  }
  if (!isReviewNotice) return undefined;
  return { isMyReview, isEditReview: false, productData, reviewData: review };
}
