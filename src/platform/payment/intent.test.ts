import { expect, it } from 'vitest';
import { parseIntent } from './intent';

it.each([
  [
    'intent://pay?x=1#Intent;scheme=kakaotalk;package=com.kakao.talk;end',
    'kakaotalk://pay?x=1',
    'com.kakao.talk',
  ],
  // Without a scheme of its own, the target is a whole address.
  ['intent:cardapp://pay?x=1#Intent;package=com.card;end', 'cardapp://pay?x=1', 'com.card'],
  ['intent:0212345678#Intent;action=android.intent.action.DIAL;scheme=tel;end', 'tel:0212345678'],
  [
    'intent://a#Intent;scheme=pay;component=com.bank/.Secret;launchFlags=0x3;SEL;scheme=file;package=com.evil;end',
    'pay://a',
  ],
  ['intent://a#Intent;package=com.a/../b?c;end', ''],
  ['intent:#Intent;package=com.a;end', '', 'com.a'],
  ['intent://100%#Intent;scheme=pay;package=%;end', 'pay://100%'],
])('%s', (intent, address, packageName = '') => {
  expect(parseIntent(intent)).toEqual({ address, packageName });
});

it.each(['file', 'FILE', 'content', 'javascript', 'content%3A%2F%2Fdata%3F', ' file'])(
  'opens nothing with the scheme %j from a web page',
  (scheme) => {
    expect(parseIntent(`intent:///data/secret#Intent;scheme=${scheme};end`).address).toBe('');
    expect(parseIntent(`intent:${scheme}:///data/secret#Intent;end`).address).toBe('');
  },
);
