import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { WithdrawalReason } from '@/records';

/** "Something else": it means nothing without a text. */
const OTHER = 8;

export const isComplete = (reason: WithdrawalReason | undefined, text: string): boolean =>
  reason !== undefined &&
  (reason.id !== OTHER || !reason.is_need_description || removeSpace(text) !== '');

/** What is sent: the user's own words where the reason asks for them. */
export const withdrawalOf = (reason: WithdrawalReason, text: string) => ({
  template_id: reason.id,
  withdrawal_reason: reason.is_need_description
    ? replaceDoubleLineBreak(text).trim()
    : reason.content,
});
