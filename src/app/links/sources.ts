import { useCallback, useEffect, useState } from 'react';
import { ADJUST_BRAND_URL_HOST_1, ADJUST_BRAND_URL_HOST_2, APP_SCHEME } from '@/foundation/config';
import { pathOnService } from '@/navigation/pathOnService';
import { resolveLink } from '@/platform/services/attribution';
import { initialDynamicLink, onDynamicLink } from '@/platform/services/dynamicLinks';
import { initialLink, onLink } from '@/platform/systemLinks';
import { parseWebAddress } from '@/platform/webAddress';

const brandHosts = [ADJUST_BRAND_URL_HOST_1, ADJUST_BRAND_URL_HOST_2];

/** Returns the link that started the app only once, not again after each sign-in. */
const taken = { link: false, dynamicLink: false };

/**
 * Android can close the app without ending its code: the next start then has a link of its own.
 * Belongs to the root component, which is drawn anew for each start.
 */
export function useLinkOfEachStart(): void {
  useEffect(
    () => () => {
      taken.link = false;
      taken.dynamicLink = false;
    },
    [],
  );
}

function once(kind: keyof typeof taken, read: () => Promise<string>): Promise<string> {
  if (taken[kind]) return Promise.resolve('');
  taken[kind] = true;
  return read();
}

/** Links with the app's scheme, to the service's pages, and from the attribution service. */
export function useDeepLinkURL() {
  const [deepLinkURL, setDeepLinkURL] = useState('');
  useEffect(() => {
    let isOver = false;
    const take = async (link: string) => {
      if (!link) return;
      if (link.startsWith(APP_SCHEME) || pathOnService(link) !== undefined) setDeepLinkURL(link);
      const resolved = parseWebAddress(await resolveLink(link));
      if (!isOver && resolved && brandHosts.includes(resolved.host)) setDeepLinkURL(resolved.href);
    };
    const ignore = () => undefined;
    once('link', initialLink).then(take).catch(ignore);
    const stop = onLink((link) => {
      take(link).catch(ignore);
    });
    return () => {
      isOver = true;
      stop();
    };
  }, []);
  return { deepLinkURL, resetDeepLinkURL: useCallback(() => setDeepLinkURL(''), []) };
}

/** The targets of short links. */
export function useDynamicLinkURL() {
  const [dynamicLinkURL, setDynamicLinkURL] = useState('');
  useEffect(() => {
    once('dynamicLink', initialDynamicLink).then(setDynamicLinkURL, () => undefined);
    return onDynamicLink(setDynamicLinkURL);
  }, []);
  return { dynamicLinkURL, resetDynamicLinkURL: useCallback(() => setDynamicLinkURL(''), []) };
}
