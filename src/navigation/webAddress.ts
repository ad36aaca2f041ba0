import { WEB_SERVICE_ORIGIN } from '@/foundation/config';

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
 * The path of a page of the service, relative to its web origin, which may have a path itself.
 * Undefined for any other address.
 */
export function pathOnService(address: string): string | undefined {
  const url = parseWebAddress(address);
  const service = parseWebAddress(WEB_SERVICE_ORIGIN);
  // Compare the whole host with its port: another site's host may begin with ours.
  if (!url || !service || url.host !== service.host) return undefined;
  const base = service.pathname.replace(/\/*$/, '/');
  return url.pathname.startsWith(base) ? url.pathname.slice(base.length) + url.search : undefined;
}
