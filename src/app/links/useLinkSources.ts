import { useEffect } from 'react';
import { ADJUST_BRAND_URL_HOST_1, ADJUST_BRAND_URL_HOST_2, APP_SCHEME } from '@/foundation/config';
import { pathOnService } from '@/navigation/pathOnService';
import { resolveLink } from '@/platform/services/attribution';
import { initialDynamicLink, onDynamicLink } from '@/platform/services/dynamicLinks';
import { initialLink, onLink } from '@/platform/systemLinks';
import { parseWebAddress } from '@/platform/webAddress';
import { useStore } from '@/stores/root';

const brandHosts = [ADJUST_BRAND_URL_HOST_1, ADJUST_BRAND_URL_HOST_2];
const ignore = () => undefined;

/**
 * Receives links from outside as long as the app runs: those with its scheme, to the service's
 * pages, from the attribution service, and the targets of short links. The store keeps the last one
 * for `useLinks`, which opens it once the user is signed in.
 *
 * Belongs to the root component: Android can close the app without ending its code, and the next
 * start, which draws that component anew, has a link of its own.
 */
export function useLinkSources(): void {
  const { DataStore } = useStore();
  useEffect(() => {
    const open = DataStore.setDeferredDeeplink;
    // An address can take a while to resolve, and must not replace a later link then.
    let last = 0;
    const take = async (received: string | Promise<string>) => {
      last += 1;
      const mine = last;
      const link = await received;
      if (!link) return;
      const isOwn = link.startsWith(APP_SCHEME) || pathOnService(link) !== undefined;
      if (isOwn && mine === last) open(link);
      const resolved = parseWebAddress(await resolveLink(link));
      if (resolved && brandHosts.includes(resolved.host) && mine === last) open(resolved.href);
    };
    take(initialLink()).catch(ignore);
    const first = last;
    initialDynamicLink().then((link) => link && first === last && open(link), ignore);
    const stops = [onLink((link) => take(link).catch(ignore)), onDynamicLink(open)];
    return () => {
      last += 1;
      for (const stop of stops) stop();
    };
  }, [DataStore]);
}
