import { log } from '../log';
import { record } from './recorder';

type ShortLinkRequest = {
  link: string;
  domainUriPrefix: string;
  ios: { bundleId: string; appStoreId: string };
  android: { packageName: string };
};

/**
 * A short link to a page of the service. The link service's SDK goes here; until then the link
 * carries its target in the open, and the domain behind the prefix only has to forward to it.
 */
export async function buildShortLink(request: ShortLinkRequest): Promise<string> {
  record('shortLinks', 'build', request);
  const address = `${request.domainUriPrefix}?link=${encodeURIComponent(request.link)}`;
  log('Short link', address);
  return address;
}

/** The page behind a short link; empty when there is none. The SDK resolves the links it made. */
export async function resolveShortLink(address: string): Promise<string> {
  record('shortLinks', 'resolve', address);
  return new URL(address).searchParams.get('link') ?? '';
}
