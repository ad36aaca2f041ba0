import { fillText } from '../text';
import { texts } from './texts';

type Count = number | string | undefined;

const MANWON = 10_000;

const units = [
  [1_000_000_000, 'b'],
  [1_000_000, 'm'],
  [1_000, 'k'],
] as const;

/** "1,234,567". Decimals get no separators. */
export function getComma(value: Count): string {
  if (!value) return '0';
  const [whole = '', ...fraction] = String(value).split('.');
  return [whole.replace(/\d(?=(\d{3})+(?!\d))/g, '$&,'), ...fraction].join('.');
}

export function isNumber(text: unknown): boolean {
  return /^\d+$/.test(String(text ?? ''));
}

/** Returns undefined unless the text is a whole number. */
export const toNumber = (text?: string): number | undefined =>
  isNumber(text) ? Number(text) : undefined;

/** "1.3k" */
export function getK(count: Count): string {
  if (!isNumber(count)) return '0';
  const value = Number(count);
  const [size, unit] = units.find(([smallest]) => value >= smallest) ?? [1, ''];
  return unit ? `${Number((value / size).toFixed(1))}${unit}` : String(value);
}

/** For ratings. Rounds halves up: 4.35 becomes 4.4, where `toFixed` alone gives 4.3. */
export const oneDecimal = (value: number): string => (Math.round(value * 10) / 10).toFixed(1);

/** "1,234,567원" */
export const won = (amount?: number): string => fillText(texts().price_won, getComma(amount));

/** "999,999원", and from a million on "100만원". */
export function getProductPrice(price?: number): string {
  const amount = Number(price) || 0;
  return amount < 100 * MANWON
    ? won(amount)
    : fillText(texts().price_manwon, getComma(Math.floor(amount / MANWON)));
}

/**
 * Number pads write Arabic, Persian or full-width digits if the phone's language has them. Their codes
 * end like the digits' own.
 */
const withLatinDigits = (value: Count): string =>
  String(value || '').replace(/[٠-٩۰-۹０-９]/g, (digit) => String(digit.charCodeAt(0) % 16));

export function removeNonNumeric(value: Count): string {
  return withLatinDigits(value).replace(/\D/g, '');
}

/**
 * The characters that were typed into `number` to give `text`, at any cursor position. Returns
 * `text` if nothing was added.
 */
export function insertedText(number: string, text: string): string {
  const added = text.length - number.length;
  if (added <= 0) return text;
  for (let at = 0; at <= number.length; at += 1) {
    const isHere = text.startsWith(number.slice(0, at)) && text.endsWith(number.slice(at));
    if (isHere) return text.slice(at, at + added);
  }
  return text;
}

/** Phones autofill their own number as "+82 10 1234 5678"; within Korea that is 010 1234 5678. */
export const phoneDigits = (text: string): string =>
  removeNonNumeric(text).replace(/^820?(?=[1-9])/, '0');

/** Removes everything but digits and the decimal point. */
export function removeNonNumericComma(value: Count): string {
  const number = withLatinDigits(value);
  // Many regions write decimals after a comma. Three digits after it are thousands.
  const isPointed = number.includes('.');
  const pointed = isPointed ? number : number.replace(/[,٫](?!\d{3}(?!\d))/, '.');
  return pointed.replace(/[^\d.]/g, '');
}
