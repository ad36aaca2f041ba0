import { expect, it } from 'vitest';
import { appleAccount } from './appleAccount';

const token = (payload: object) =>
  `head.${Buffer.from(JSON.stringify(payload)).toString('base64url')}.sign`;

it.each([
  ['an address', token({ email: 'kim?>~@quarel.example' }), { email: 'kim?>~@quarel.example' }],
  ['no address', token({ sub: '1' }), {}],
  ['an empty address', token({ email: '' }), {}],
  ['a payload that is none', 'head.%%%.sign', {}],
  ['no payload', '', {}],
])('knows an Apple user whose token holds %s', (_, identityToken, email) => {
  const identity = { user: '001.a', nickname: '산들', authorized: true, identityToken };
  expect(appleAccount(identity)).toEqual({
    channel: 'apple',
    snsid: '001.a',
    name: '산들',
    ...email,
  });
});
