import { WEB_SERVICE_ORIGIN } from '@/foundation/config';

/** A web address taken apart; nothing for any other text. */
export function parseWebAddress(address: string): URL | undefined {
  try {
    const url = new URL(address);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** A web view writes addresses in its own way, with escapes and a slash at the end. */
export function isSameAddress(one: string, other: string): boolean {
  return one === other || (parseWebAddress(one)?.href ?? one) === parseWebAddress(other)?.href;
}

/**
 * The way to a page of the service, from its web origin on, which may have a way of its own.
 * Nothing for any other address.
 */
export function pathOnService(address: string): string | undefined {
  const url = parseWebAddress(address);
  const service = parseWebAddress(WEB_SERVICE_ORIGIN);
  // Hosts are compared whole and with their port: a foreign one may begin like ours.
  if (!url || !service || url.host !== service.host) return undefined;
  const base = service.pathname.replace(/\/*$/, '/');
  return url.pathname.startsWith(base) ? url.pathname.slice(base.length) + url.search : undefined;
}
