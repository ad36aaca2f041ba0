import { APP_SCHEME } from '@/foundation/config';
import type { CampaignKey } from '@/foundation/tracking/events';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { MarketingPress } from '@/platform/services/marketingPush';
import { openAddress } from '@/platform/systemLinks';
import type { RootStore } from '@/stores/root';

type Auth = Pick<RootStore['AuthStore'], 'freshenToken'>;

/** Part of the field names of the marketing service. */
const OWN = 'onesignal';

const ignore = () => undefined;

/** Handles a tap on a marketing message. Its link can only open the app's own screens. */
export async function followMarketing(
  { launchUrl, data = {} }: MarketingPress,
  auth: Auth,
): Promise<void> {
  // The system passes it back to the app as an opened link.
  if (launchUrl?.startsWith(APP_SCHEME)) openAddress(launchUrl).catch(ignore);
  await auth.freshenToken();
  const campaign = Object.entries(data)
    .filter(([key]) => key.toLowerCase().includes(OWN))
    .map(([key, value]) => [key as CampaignKey, String(value)] as const);
  for (const [key, value] of campaign) oneSignalSendTag(key, value);
  if (campaign.length > 0) trackEvent('app_launch', Object.fromEntries(campaign));
}
