import { buildValue } from '../env';
import { initialLink, onLink } from '../systemLinks';
import { parseWebAddress } from '../webAddress';
import { resolveShortLink } from './shortLinks';

// Shared short links arrive with their own host and are resolved here. The link service's SDK does
// that by itself and takes the place of this file.

function isDynamicLink(link: string): boolean {
  const host = buildValue('DYNAMIC_LINK_HOST');
  return host !== '' && parseWebAddress(link)?.host === host;
}

/** The page behind the short link that started the app; empty when none did. */
export async function initialDynamicLink(): Promise<string> {
  const link = await initialLink();
  return isDynamicLink(link) ? resolveShortLink(link) : '';
}

export function onDynamicLink(listener: (link: string) => void): () => void {
  return onLink((link) => {
    if (isDynamicLink(link)) resolveShortLink(link).then(listener, () => undefined);
  });
}
