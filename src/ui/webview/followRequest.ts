import type { NavigationHandle } from '@/navigation/handle';
import { type DeepLinkFailure, openDeepLink } from '@/navigation/openDeepLink';
import { log } from '@/platform/log';
import { openIntent } from '@/platform/payment/intent';
import { openLink } from '@/platform/services/deepLinkService';
import { resolveShortLink } from '@/platform/services/shortLinks';
import { openAddress } from '@/platform/systemLinks';
import type { PageRequest } from './pageRequest';

/** What happens to the web view after it has passed an address on. */
type Outcome = 'stay' | 'close' | 'fail';

/**
 * Opens an address that isn't a page where it belongs: in the app or in another one. Never rejects.
 */
export async function followRequest(
  { kind, address }: PageRequest,
  navigation: NavigationHandle,
  onProblem: (toast: DeepLinkFailure) => void,
): Promise<Outcome> {
  const openInApp = async (link: string) => {
    const problem = await openDeepLink(link, navigation);
    if (problem) onProblem(problem);
  };
  try {
    if (kind === 'deepLinkService') {
      openLink(address);
      return 'close';
    }
    if (kind === 'shortLink') {
      openInApp(await resolveShortLink(address));
      return 'close';
    }
    if (kind === 'appLink') await openInApp(address);
    if (kind === 'intent') await openIntent(address);
    if (kind === 'otherApp') await openAddress(address);
  } catch (error) {
    log('Web view', kind, error);
    if (kind === 'otherApp') return 'fail';
  }
  return 'stay';
}
