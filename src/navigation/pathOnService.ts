import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { parseWebAddress } from '@/platform/webAddress';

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
