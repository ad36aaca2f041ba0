import { strings } from '@/foundation/strings';
import type { UserInfo } from '@/records';

/** "010-1234-5678". Stored numbers may lack their leading zero. */
function phoneNumber(mobile: UserInfo['mobile']): string {
  const digits = mobile ?? '';
  if (!digits) return '';
  const whole = digits.length < 11 && !digits.startsWith('0') ? `0${digits}` : digits;
  return [whole.slice(0, 3), whole.slice(3, 7), whole.slice(7)].join('-');
}

/** The phone number or email address that the user signs in with. */
export const signInName = ({ channel, email, mobile }: Partial<UserInfo> = {}) =>
  channel === 'apple'
    ? { label: strings.apple, value: email ?? '' }
    : { label: strings.phone_number, value: phoneNumber(mobile) };
