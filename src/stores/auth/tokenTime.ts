import { tokenPayload } from '@/foundation/format/tokenPayload';

/** Below this, an access token is renewed before it is needed. */
export const TOKEN_RENEWAL_TIME = 3_600_000;

/** Milliseconds until an access token ends; not a number when it doesn't tell. */
export function remainingTokenTime(token: string): number {
  return Number(tokenPayload(token).exp) * 1000 - Date.now();
}
