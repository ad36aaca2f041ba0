import {
  ADJUST_BRAND_URL_HOST_1,
  ADJUST_BRAND_URL_HOST_2,
  APP_SCHEME,
  WEB_SERVICE_DOMAIN,
} from '@/foundation/config';
import { parseWebAddress } from '@/platform/webAddress';
import { pathOnService } from './pathOnService';

/**
 * A parsed link into the app. Links have a short and a long form: "feed/45" and "crew/7/feed/45".
 */
export type DeepLink = {
  /** The kind of page: "feed" in both examples. */
  key: string;
  /** "45" in both examples. */
  id: string;
  /** The first segment: "feed" and "crew". */
  first: string;
  /** Empty in the first example, "7" in the second. */
  ownerId: string;
  query: Readonly<Record<string, string | undefined>>;
};

/**
 * Parses a link of the app's own scheme, of the service's pages or of the attribution service.
 * Returns undefined for any other address.
 */
export function parseDeepLink(link: string): DeepLink | undefined {
  const route = pathInApp(link.trim());
  if (route === undefined) return undefined;
  // Split before decoding: a keyword may contain an encoded slash, question mark or ampersand.
  const [path = '', query = ''] = route.split('?');
  const [first = '', second = '', third = '', fourth = ''] = path.split('/');
  const [id = ''] = (third ? fourth : second).split(';');
  return {
    key: decode(third || first).toLowerCase(),
    id: decode(id),
    first: decode(first).toLowerCase(),
    ownerId: third ? decode(second) : '',
    query: parseQuery(query),
  };
}

function pathInApp(link: string): string | undefined {
  if (link.startsWith(APP_SCHEME)) return link.slice(APP_SCHEME.length);
  const onService = pathOnService(link);
  if (onService !== undefined) return onService;
  const url = parseWebAddress(link);
  return url && isAppHost(url.host) ? url.pathname.slice(1) + url.search : undefined;
}

function isAppHost(host: string): boolean {
  if (host === ADJUST_BRAND_URL_HOST_1 || host === ADJUST_BRAND_URL_HOST_2) return true;
  return WEB_SERVICE_DOMAIN !== '' && `.${host}`.endsWith(`.${WEB_SERVICE_DOMAIN}`);
}

function parseQuery(text: string): DeepLink['query'] {
  const pairs = text.split('&').map((piece) => piece.split('='));
  return Object.fromEntries(
    pairs
      .filter((pair) => pair.length === 2)
      .map(([name = '', value = '']) => [decode(name).toLowerCase(), decode(value)]),
  );
}

/** Returns the text unchanged if its percent-encoding is invalid. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
