import { MAX_LENGTH_AUTH_PHONE_NUMBER, MIN_LENGTH_LOGIN_PHONE_NUMBER } from '@/foundation/config';
import { phoneDigits, removeNonNumeric } from '@/foundation/format/number';

/** Formats a number as it is typed: "010 1234 5678". */
export function groupPhoneNumber(text: string): string {
  const digits = phoneDigits(text).slice(0, MAX_LENGTH_AUTH_PHONE_NUMBER);
  return [digits.slice(0, 3), digits.slice(3, 7), digits.slice(7)].filter(Boolean).join(' ');
}

/** The service stores phone numbers as integers, without the leading 0. */
export const phoneToSend = (text: string) => Number(removeNonNumeric(text));

export const isWholePhoneNumber = (text: string) =>
  removeNonNumeric(text).length >= MIN_LENGTH_LOGIN_PHONE_NUMBER;
