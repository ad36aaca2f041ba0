import { expect, it } from 'vitest';
import { parseIntent } from './intentAddress';

const VIEW = 'android.intent.action.VIEW';

it.each([
  [
    'intent://pay?x=1#Intent;scheme=kakaotalk;package=com.kakao.talk;end',
    { action: VIEW, data: 'kakaotalk://pay?x=1', packageName: 'com.kakao.talk' },
  ],
  [
    'intent:0212345678#Intent;action=android.intent.action.DIAL;scheme=tel;end',
    { action: 'android.intent.action.DIAL', data: 'tel:0212345678' },
  ],
  [
    'intent://a#Intent;scheme=pay;component=com.bank/.Secret;launchFlags=0x3;SEL;scheme=file;package=com.evil;end',
    { action: VIEW, data: 'pay://a' },
  ],
  ['intent://a#Intent;package=com.a/../b?c;end', { action: VIEW }],
  ['intent:#Intent;package=com.a;end', { action: VIEW, packageName: 'com.a' }],
  ['intent://100%#Intent;scheme=pay;package=%;end', { action: VIEW, data: 'pay://100%' }],
])('%s', (address, intent) => {
  expect(parseIntent(address)).toEqual(intent);
});

it.each(['file', 'FILE', 'content', 'javascript', 'content%3A%2F%2Fdata%3F', ' file'])(
  'rejects the scheme %j from a web page',
  (scheme) => {
    expect(parseIntent(`intent:///data/secret#Intent;scheme=${scheme};end`)).toBeUndefined();
  },
);
