/** Parses a web address; undefined for any other text. */
export function parseWebAddress(address: string): URL | undefined {
  try {
    const url = new URL(address);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** Compares normalised addresses, since web views add escapes and a trailing slash. */
export function isSameAddress(one: string, other: string): boolean {
  return one === other || (parseWebAddress(one)?.href ?? one) === parseWebAddress(other)?.href;
}

/**
 * Compares origins. With a message from a page, Android's web view and browsers report only the
 * page's origin, iPhones its whole address.
 */
export function isSameOrigin(one: string, other: string): boolean {
  const origin = parseWebAddress(one)?.origin;
  return origin !== undefined && origin === parseWebAddress(other)?.origin;
}

/** Whether an address is for another app. Web views can't load it, and only report an error. */
export const isForOtherApp = (address: string): boolean =>
  /^(?!(https?|about|data|blob):)[a-z][a-z\d+.-]*:/i.test(address);
