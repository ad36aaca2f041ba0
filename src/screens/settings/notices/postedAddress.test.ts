/*
 * Checks which posted texts are accepted as addresses and which give undefined.
 */
import { expect, it } from 'vitest';
import { APP_SCHEME, WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { postedAddress } from './postedAddress';

const notice = `${WEB_SERVICE_ORIGIN}/notice/3`;

// The first four texts come back unchanged, the second without a scheme. The next four fail on the
// text itself, and the last fails only because of the page that posted it.
it.each([
  ['https://event.example/summer', notice, 'https://event.example/summer'],
  ['event.example/summer?a=1', notice, 'event.example/summer?a=1'],
  [`${APP_SCHEME}product/3`, notice, `${APP_SCHEME}product/3`],
  // Android's web view reports only the page's origin.
  ['https://event.example/summer', new URL(notice).origin, 'https://event.example/summer'],
  ['', notice, undefined],
  ['javascript:alert(1)', notice, undefined],
  ['file:///data/data/tokens', notice, undefined],
  ['tel:0212345678', notice, undefined],
  ['https://event.example/summer', 'https://elsewhere.example/notice/3', undefined],
])('takes %j from %s as %s', (text, page, address) => {
  expect(postedAddress(text, page)).toBe(address);
});
