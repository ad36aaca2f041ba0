import { expect, it } from 'vitest';
import { APP_SCHEME, WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { allowedLinkTarget } from './linkTarget';

const pages = { ios: 'https://ios.example', android: 'http://android.example' };

it.each([
  [{ isOwn: true, path: `${APP_SCHEME}goods/3` }, `${APP_SCHEME}goods/3`],
  [{ isOwn: true, path: `${WEB_SERVICE_ORIGIN}/goods/3` }, `${WEB_SERVICE_ORIGIN}/goods/3`],
  [{ isOwn: true, path: '/goods/3' }, `${APP_SCHEME}goods/3`],
  [{ isOwn: true, path: 'tel:0212345678', fallback: pages }, undefined],
  [{ isOwn: true, path: 'https://elsewhere.example/goods/3' }, undefined],
  [{ isOwn: true, fallback: pages }, pages.ios],
  [{ isOwn: false, path: 'goods/3' }, undefined],
])('%j leads to %s', (link, address) => {
  expect(allowedLinkTarget(link, 'ios')).toBe(address);
});

it('opens a fallback page only over a safe connection', () => {
  expect(allowedLinkTarget({ isOwn: true, fallback: pages }, 'android')).toBeUndefined();
});
