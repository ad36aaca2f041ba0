/*
 * Reports clicks on banners and opens their links. The hook keeps the address of the open web page
 * as state, which the component using it has to render, as BannerCarousel does with its
 * ModalWebView.
 */
import { useCallback, useState } from 'react';
import { APP_SCHEME } from '@/foundation/config';
import type { EventParams } from '@/foundation/tracking/events';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { logError } from '@/platform/log';
import { emitLink, openAddress } from '@/platform/systemLinks';

type Place = EventParams['click_banner']['type'];

/**
 * The trigger has its own names for places: a click in the popup on "Sale" gives "banner,Sale",
 * while the tracked event keeps the type "popup".
 */
const triggers = { popup: 'banner', top: 'top', profile: 'profile' } as const;

export function trackBannerClick(place: Place, title: string): void {
  trackEvent('click_banner', { type: place, title });
  oneSignalSendTag('click_banner', title);
  oneSignalAddTrigger('click_banner', `${triggers[place]},${title}`);
}

/** Opens a banner's link: in the app, in the web view, or in another app. */
export function useBannerLink() {
  const [pageUrl, setPageUrl] = useState('');
  const openLink = async (link: string) => {
    // This comes first, so that the app's own links reach neither the web view nor openAddress.
    if (link.startsWith(APP_SCHEME)) return emitLink(link);
    // Addresses are typed by hand and may lack their scheme.
    const address = /^[a-z][a-z\d+.-]*:/i.test(link) ? link : `https://${link}`;
    // BannerCarousel doesn't await openLink, so a failure is logged here instead of becoming an
    // unhandled rejection.
    try {
      if (/^https?:/i.test(address)) setPageUrl(address);
      else await openAddress(address);
    } catch (error) {
      logError('Banner link', error instanceof Error ? error.message : error);
    }
  };
  const closePage = useCallback(() => setPageUrl(''), []);
  return { openLink, pageUrl, closePage };
}
