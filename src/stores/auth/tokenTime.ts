import { tokenPayload } from '@/foundation/format/tokenPayload';

/** Below this, an access token is renewed before it is needed. */
export const TOKEN_RENEWAL_TIME = 3_600_000;
/** For a new token that has ended already, by a phone's clock that is ahead. */
const LEAST_TIME = 600_000;

/** Milliseconds until an access token ends; not a number when it doesn't tell. */
export function remainingTokenTime(token: string): number {
  return Number(tokenPayload(token).exp) * 1000 - Date.now();
}

/**
 * Whether a token should be renewed before it is needed. A new one is used for half of its life
 * first, however short that is: whatever moves to the new token may ask for the next one at once.
 */
export function needsRenewal(token: string, renewedAt = 0): boolean {
  const remaining = remainingTokenTime(token);
  const used = Date.now() - renewedAt;
  const life = remaining + used;
  const isUsed = used >= (life > 0 ? life / 2 : LEAST_TIME);
  return isUsed && !(remaining >= TOKEN_RENEWAL_TIME);
}
