import { expect, it, vi } from 'vitest';
import { APP_SCHEME } from '@/foundation/config';
import * as tracking from '@/foundation/tracking/tracking';
import * as system from '@/platform/systemLinks';
import { followMarketing } from './followMarketing';

const auth = { freshenToken: async () => undefined };

it('opens only links into the app, and reports the campaign', async () => {
  const open = vi.spyOn(system, 'openAddress').mockResolvedValue();
  const tag = vi.spyOn(tracking, 'oneSignalSendTag').mockReturnValue();
  const track = vi.spyOn(tracking, 'trackEvent').mockReturnValue();

  await followMarketing({ launchUrl: `${APP_SCHEME}goods/3`, data: { other: 'x' } }, auth);
  expect(open.mock.calls).toEqual([[`${APP_SCHEME}goods/3`]]);
  expect(track).not.toHaveBeenCalled();

  const data = { OneSignal_campaign: 7, other: 'x' };
  await followMarketing({ launchUrl: 'https://elsewhere.example', data }, auth);
  expect(open).toHaveBeenCalledTimes(1);
  expect(tag.mock.calls).toEqual([['OneSignal_campaign', '7']]);
  expect(track.mock.calls).toEqual([['app_launch', { OneSignal_campaign: '7' }]]);
});
