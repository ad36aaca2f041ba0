import { APP_SCHEME, WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { isSameOrigin } from '@/platform/webAddress';

/**
 * The address that a page asks the app to open. Only pages of the service may ask, and only web
 * pages and links into the app are allowed. The scheme may be missing.
 */
export function postedAddress(text: string, page: string): string | undefined {
  const address = text.trim();
  if (!isSameOrigin(page, WEB_SERVICE_ORIGIN)) return undefined;
  const isWhole = /^https?:\/\/./i.test(address) || address.startsWith(APP_SCHEME);
  const isHost = /^[\w-]+(\.[\w-]+)+(:\d+)?([/?#].*)?$/.test(address);
  return isWhole || isHost ? address : undefined;
}
