import type { RouteParams, SCREEN_REVIEW_DETAIL } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import type { ChatMessage, ChatRoom } from '@/records';
import { reviewOf } from '@/stores/message/messageText';

/** What the card of a finished trade opens; nothing for a trade that nobody can review. */
export function reviewPage(
  message: ChatMessage,
  room: Partial<ChatRoom> | undefined,
  myId: number | undefined,
): RouteParams[typeof SCREEN_REVIEW_DETAIL] | undefined {
  const review = reviewOf(message);
  const tellsOfReview = message.type.includes('review_product');
  const orderNumber = message.args?.order?.order_number;
  const productData = room?.product;
  const isMyReview = review?.id ? sameId(review.reviewer?.id, myId) : true;
  if (orderNumber) {
    const reviewee = room?.users?.find(({ id }) => !sameId(id, myId));
    const isEditReview = review !== undefined && !tellsOfReview;
    const reviewData = { ...review, reviewee };
    return { isMyReview, isEditReview, productData, reviewData, orderNumber };
  }
  if (!tellsOfReview) return undefined;
  return { isMyReview, isEditReview: false, productData, reviewData: review };
}
