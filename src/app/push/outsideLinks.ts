import { APP_SCHEME } from '@/foundation/config';
import type { CampaignKey } from '@/foundation/tracking/events';
import { pathOnService } from '@/navigation/webAddress';
import type { OpenedLink } from '@/platform/deepLinkService';
import type { MarketingPress } from '@/platform/marketingPush';

/** How the marketing service begins the names of its own entries. */
const OWN = 'onesignal';

/** What tells which campaign a marketing message belongs to. */
export const campaignOf = ({ data = {} }: MarketingPress): [CampaignKey, string][] =>
  Object.entries(data)
    .filter(([key]) => key.toLowerCase().includes(OWN))
    .map(([key, value]) => [key as CampaignKey, String(value)]);

/**
 * Where a link of the deep-link service leads. Whoever makes such a link writes the way: only ways
 * into the app are taken, or else a secure web page.
 */
export function openedAddress(
  { isOwn, path, fallback = {} }: OpenedLink,
  system: string,
): string | undefined {
  if (!isOwn) return undefined;
  if (path) {
    if (path.startsWith(APP_SCHEME) || pathOnService(path) !== undefined) return path;
    return /^[a-z][a-z\d+.-]*:/i.test(path)
      ? undefined
      : `${APP_SCHEME}${path.replace(/^\/+/, '')}`;
  }
  const page = system === 'ios' ? fallback.ios : fallback.android;
  return page?.startsWith('https://') ? page : undefined;
}
