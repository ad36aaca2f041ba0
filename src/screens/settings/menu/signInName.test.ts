/*
 * Checks the label and value shown for phone and Apple accounts.
 */
import { expect, it } from 'vitest';
import type { UserInfo } from '@/records';
import { signInName } from './signInName';

// The third number has only ten digits but already begins with 0, so no zero is added and the last
// group is shorter.
it.each([
  [{ channel: 'mobile', mobile: '1012345678' }, '전화번호', '010-1234-5678'],
  [{ channel: 'mobile', mobile: '01012345678' }, '전화번호', '010-1234-5678'],
  [{ channel: 'mobile', mobile: '0101234567' }, '전화번호', '010-1234-567'],
  [{ channel: 'mobile' }, '전화번호', ''],
  [{ channel: 'apple', email: 'a@b.kr', mobile: '1012345678' }, 'Apple', 'a@b.kr'],
])('shows what %j signs in with', (user, label, value) => {
  expect(signInName(user as Partial<UserInfo>)).toEqual({ label, value });
});
