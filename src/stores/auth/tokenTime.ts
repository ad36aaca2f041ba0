/** Below this, an access token is renewed before it is needed. */
export const TOKEN_RENEWAL_TIME = 3_600_000;

/** Milliseconds until an access token ends; not a number when it doesn't tell. */
export function remainingTokenTime(token: string): number {
  try {
    const payload = token.split('.')[1] ?? '';
    const text = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
    return Number(JSON.parse(text).exp) * 1000 - Date.now();
  } catch {
    return Number.NaN;
  }
}
