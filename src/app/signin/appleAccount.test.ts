import { expect, it } from 'vitest';
import { appleAccount } from './appleAccount';

const token = (payload: object) =>
  `head.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.sign`;

it.each([
  [
    'an email address',
    token({ email: 'kim?>~@quarel.example' }),
    { email: 'kim?>~@quarel.example' },
  ],
  ['no email address', token({ sub: '1' }), {}],
  ['an empty email address', token({ email: '' }), {}],
  ['an invalid payload', 'head.%%%.sign', {}],
  ['no payload', '', {}],
])('identifies an Apple account whose token contains %s', (_, identityToken, email) => {
  const identity = { user: '001.a', nickname: '산들', authorized: true, identityToken };
  expect(appleAccount(identity)).toEqual({
    channel: 'apple',
    snsid: '001.a',
    name: '산들',
    ...email,
  });
});
