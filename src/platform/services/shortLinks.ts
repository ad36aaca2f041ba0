import { log } from '../log';
import { record } from './recorder';

type ShortLinkRequest = {
  link: string;
  domainUriPrefix: string;
  ios: { bundleId: string; appStoreId: string };
  android: { packageName: string };
};

/**
 * Creates a short link to a page of the service. The link service's SDK goes here; until then the
 * link contains its target, and the short domain only has to redirect to it. It must refuse all other
 * targets: otherwise its name could stand before a link to any site.
 */
export async function buildShortLink(request: ShortLinkRequest): Promise<string> {
  record('shortLinks', 'build', request);
  const address = `${request.domainUriPrefix}?link=${encodeURIComponent(request.link)}`;
  log('Short link', address);
  return address;
}

/** The page behind a short link; empty if there is none. */
export async function resolveShortLink(address: string): Promise<string> {
  record('shortLinks', 'resolve', address);
  return new URL(address).searchParams.get('link') ?? '';
}
