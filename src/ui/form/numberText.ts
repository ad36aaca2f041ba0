import { getComma, removeNonNumeric } from '@/foundation/format/number';

export type NumberLimits = { maxDigits?: number; max?: number };

/** The digits of typed or pasted text, within the limits; empty if there are none. */
export function digitsOf(text: string, { maxDigits, max }: NumberLimits = {}): string {
  const digits = removeNonNumeric(text)
    .replace(/^0+(?=\d)/, '')
    .slice(0, maxDigits);
  return max !== undefined && Number(digits) > max ? String(max) : digits;
}

export const withSeparators = (digits: string): string => (digits ? getComma(digits) : '');
