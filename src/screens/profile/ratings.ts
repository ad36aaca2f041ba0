/*
 * Turns the review fields of a member's record into numbers and text, and opens the member's
 * reviews after tracking the tap with the same rating.
 */
import { oneDecimal } from '@/foundation/format/number';
import { SCREEN_MY_PROFILE_REVIEW, SCREEN_PROFILE_REVIEW } from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn, push } from '@/navigation/moves';
import type { UserInfo } from '@/records';

/**
 * The number of a member's reviews with their average rating, also as text: "4.7", or "0.0" without
 * reviews.
 */
export function ratingOf(member?: UserInfo) {
  const count = member?.received_review_count ?? 0;
  // The count decides: with a count of 0 or none, an average of 4.7 in the record still gives 0.
  const rating = count > 0 ? (member?.average_review_rating ?? 0) : 0;
  return { count, rating, text: oneDecimal(rating) };
}

export function openReviews(member: UserInfo, isMine: boolean): void {
  const type = isMine ? 'my' : 'yours';
  const { rating } = ratingOf(member);
  trackEvent('click_profile_rating', { type, writer_id: member.id, rating });
  if (isMine) openOrReturn(SCREEN_MY_PROFILE_REVIEW);
  else push(SCREEN_PROFILE_REVIEW, { profileId: member.id });
}
