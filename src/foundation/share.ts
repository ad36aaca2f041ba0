import { logError } from '@/platform/log';
import { type ShareAnswer, shareFile, shareText } from '@/platform/media/shareSheet';
import { buildShortLink } from '@/platform/services/shortLinks';
import { AOS_APP_PACKAGE_NAME, IOS_APP_BUNDLE_ID, IOS_APP_STORE_ID, requiredValue } from './config';
import type { EventParams } from './tracking/events';
import { trackEvent } from './tracking/tracking';

/** Where in the app the sharing started. */
type SharePlace = EventParams['share']['place'];

type Person = { id: number };
/** A product, post, crew, chat room or profile; what matters here is whose it is. */
type SharedItem = Person & {
  user?: Person;
  writer?: Person;
  owner?: Person;
};

let isSharing = false;
let notifyCopied = () => {};

/** Subscribes to texts that were copied to the clipboard, in browsers without a share sheet. */
export function onShareCopied(listener: () => void): () => void {
  notifyCopied = listener;
  return () => {
    notifyCopied = () => {};
  };
}

/** Opens the share sheet with a text and a short link to a page of the service. */
export function share(
  text: string,
  link: string,
  place: SharePlace,
  item: SharedItem,
): Promise<void> {
  return shareOnce(place, item, async () => {
    const shortLink = await buildShortLink({
      link,
      domainUriPrefix: requiredValue('SHORT_URL_PREFIX'),
      ios: { bundleId: IOS_APP_BUNDLE_ID, appStoreId: IOS_APP_STORE_ID },
      android: { packageName: AOS_APP_PACKAGE_NAME },
    });
    return shareText(`${text}\n${shortLink}`);
  });
}

/** Opens the share sheet with a local picture. */
export function shareImage(path: string, place: SharePlace, item: SharedItem): Promise<void> {
  return shareOnce(place, item, () => shareFile(path));
}

/** A second tap while the sheet is on its way or open does nothing. */
async function shareOnce(
  place: SharePlace,
  item: SharedItem,
  openSheet: () => Promise<ShareAnswer>,
): Promise<void> {
  if (isSharing) return;
  isSharing = true;
  try {
    const answer = await openSheet();
    if (answer === 'copied') notifyCopied();
    if (answer !== 'dismissed') trackShare(place, item);
  } catch (error) {
    logError('share Error', error);
  } finally {
    isSharing = false;
  }
}

function trackShare(place: SharePlace, item: SharedItem): void {
  const isProfile = place === 'profile' || place === 'miniprofile';
  const writer = isProfile ? item : (item.user ?? item.writer ?? item.owner);
  trackEvent('share', { place, writer_id: writer?.id, contents_id: item.id });
}
