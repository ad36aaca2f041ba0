import { tokenPayload } from '@/foundation/format/tokenPayload';

/** Access tokens with less time left (in milliseconds) are renewed in advance. */
export const TOKEN_RENEWAL_TIME = 3_600_000;
/** Minimum lifetime of a new token, for phones whose clock is ahead and takes it for expired. */
const LEAST_TIME = 600_000;

/** Milliseconds until an access token expires; NaN if it doesn't say. */
export function remainingTokenTime(token: string): number {
  return Number(tokenPayload(token).exp) * 1000 - Date.now();
}

/**
 * Whether to renew a token in advance. A new token is used for at least half of its lifetime,
 * however short, to keep renewals from triggering each other.
 */
export function needsRenewal(token: string, renewedAt = 0): boolean {
  const remaining = remainingTokenTime(token);
  const used = Date.now() - renewedAt;
  const life = remaining + used;
  // After a clock that was ahead has been corrected, the last renewal lies in the future.
  const isUsed = used < 0 || used >= (life > 0 ? life / 2 : LEAST_TIME);
  return isUsed && !(remaining >= TOKEN_RENEWAL_TIME);
}
