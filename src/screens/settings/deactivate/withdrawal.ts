import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { WithdrawalReason } from '@/records';

/** The reason "other", which requires a text. */
const OTHER = 8;

export const isComplete = (reason: WithdrawalReason | undefined, text: string): boolean =>
  reason !== undefined &&
  (reason.id !== OTHER || !reason.is_need_description || removeSpace(text) !== '');

/** The request body, with the user's own text if the reason requires one. */
export const withdrawalOf = (reason: WithdrawalReason, text: string) => ({
  template_id: reason.id,
  withdrawal_reason: reason.is_need_description
    ? replaceDoubleLineBreak(text).trim()
    : reason.content,
});
