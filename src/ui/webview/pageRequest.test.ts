import { expect, it } from 'vitest';
import { APP_SCHEME, SHORT_URL_PREFIX, WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { type PageRequest, sortRequest } from './pageRequest';

const wrapped = 'intent://link.quarel.example/?link=https%3A%2F%2Fa.example%2Fgoods%2F9';

it.each<[address: string, kind: PageRequest['kind']]>([
  ['https://news.example/goods/9', 'page'],
  ['http://news.example', 'page'],
  ['about:blank', 'page'],
  ['https://a b/', 'page'],
  [`${WEB_SERVICE_ORIGIN}/goods/9`, 'appLink'],
  [`${WEB_SERVICE_ORIGIN}/search/%EC%BA%A0%ED%95%91`, 'appLink'],
  // A page of the service that has no screen in the app.
  [`${WEB_SERVICE_ORIGIN}/terms/pay`, 'page'],
  [WEB_SERVICE_ORIGIN, 'page'],
  [`${WEB_SERVICE_ORIGIN.replace('/web', '')}/pages/terms`, 'page'],
  [`${APP_SCHEME}goods/9`, 'appLink'],
  ['https://link.quarel.example/abc', 'shortLink'],
  [`${SHORT_URL_PREFIX}?link=https%3A%2F%2Fa.example%2Fcrew%2F9`, 'shortLink'],
  ['https://go.quarel.example/abc', 'deepLinkService'],
  ['https://link.quarel.example.evil.kr/abc', 'page'],
  ['https://evil.kr/?to=go.quarel.example', 'page'],
  ['tel:0212345678', 'otherApp'],
  ['kakaotalk://pay', 'otherApp'],
  ['file:///etc/hosts', 'nothing'],
  ['Content://contacts', 'nothing'],
  ['javascript:alert(1)', 'nothing'],
])('%s is classified as %s', (address, kind) => {
  expect(sortRequest(address, 'ios')).toEqual({ kind, address });
});

it('web addresses load within their frame, which can still open other apps', () => {
  for (const address of [`${WEB_SERVICE_ORIGIN}/goods/9`, 'https://link.quarel.example/abc']) {
    expect(sortRequest(address, 'ios', false)).toEqual({ kind: 'page', address });
  }
  expect(sortRequest('kakaotalk://pay', 'ios', false).kind).toBe('otherApp');
});

it('only Android has intents, and a short link within one is resolved', () => {
  const intent = 'intent://pay#Intent;scheme=kakaotalk;end';
  expect(sortRequest(intent, 'android').kind).toBe('intent');
  expect(sortRequest(intent, 'ios').kind).toBe('otherApp');
  expect(sortRequest(`${wrapped}&apn=kr.example#Intent;scheme=https;end`, 'android')).toEqual({
    kind: 'appLink',
    address: 'https://a.example/goods/9',
  });
});
