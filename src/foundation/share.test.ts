/*
 * Checks what reaches the share sheet and the tracking, with both replaced by spies. The module
 * remembers that a sheet is open, so each test has to let its sharing finish, or the next one
 * would be ignored.
 */
import { beforeEach, expect, it, type MockInstance, vi } from 'vitest';
import * as sheet from '@/platform/media/shareSheet';
import * as links from '@/platform/services/shortLinks';
import { share, shareImage } from './share';
import * as tracking from './tracking/tracking';

let shareText: MockInstance<typeof sheet.shareText>;
let trackEvent: MockInstance<typeof tracking.trackEvent>;

beforeEach(() => {
  shareText = vi.spyOn(sheet, 'shareText').mockResolvedValue('shared');
  trackEvent = vi.spyOn(tracking, 'trackEvent').mockReturnValue();
});

const crew = { id: 7, owner: { id: 3 } };
const shareCrew = () => share('같이 걸어요', 'https://quarel.example/crew/7', 'crew', crew);

it('shares a text with a short link to the page, one sheet at a time', async () => {
  // Replaced by the promise's `resolve`, so the test decides when the sheet closes.
  let close = (_answer: sheet.ShareAnswer) => {};
  shareText.mockImplementationOnce(() => new Promise((resolve) => (close = resolve)));
  const first = shareCrew();
  // Both calls return at once because the first sharing hasn't ended.
  await shareCrew();
  await shareImage('/record.png', 'record_image', crew);
  expect(shareText).toHaveBeenCalledTimes(1);
  const [text, link = ''] = shareText.mock.calls[0]?.[0].split('\n') ?? [];
  expect(text).toBe('같이 걸어요');
  expect(new URL(link).searchParams.get('link')).toBe('https://quarel.example/crew/7');

  close('dismissed');
  await first;
  expect(trackEvent).not.toHaveBeenCalled();
  // Works only because the dismissed sheet released the lock; its answer 'shared' is the one that
  // gets tracked.
  await shareCrew();
  expect(trackEvent.mock.calls).toEqual([
    ['share', { place: 'crew', writer_id: 3, contents_id: 7 }],
  ]);
});

it('can share again after a short link could not be created', async () => {
  // Fails before the sheet opens; the error is logged, not thrown, and the lock is released.
  vi.spyOn(links, 'buildShortLink').mockRejectedValueOnce(new Error('No network'));
  await shareCrew();
  expect(shareText).not.toHaveBeenCalled();
  await shareCrew();
  expect(shareText).toHaveBeenCalledTimes(1);
});

it('reports a shared profile as its own writer', async () => {
  // For profile places the item itself counts as writer, so 9 is reported and not the nested
  // user's 1.
  await share('프로필', 'https://quarel.example/profile/9', 'miniprofile', {
    id: 9,
    user: { id: 1 },
  });
  expect(trackEvent).toHaveBeenCalledWith('share', {
    place: 'miniprofile',
    writer_id: 9,
    contents_id: 9,
  });
});
