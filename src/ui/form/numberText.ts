import { getComma, removeNonNumeric } from '@/foundation/format/number';

export type NumberLimits = { maxDigits?: number; max?: number };

/** The digits of what was typed or pasted, within the limits; empty without any. */
export function digitsOf(text: string, { maxDigits, max }: NumberLimits = {}): string {
  const digits = removeNonNumeric(text)
    .replace(/^0+(?=\d)/, '')
    .slice(0, maxDigits);
  return max !== undefined && Number(digits) > max ? String(max) : digits;
}

export const grouped = (digits: string): string => (digits ? getComma(digits) : '');
