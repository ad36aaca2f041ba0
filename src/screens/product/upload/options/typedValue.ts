import { removeNonNumeric, removeNonNumericComma } from '@/foundation/format/number';
import type { ProductUnit } from '@/records';

type Kind = Pick<ProductUnit, 'data_type'>;

const TEXT = 1;
const WHOLE = 2;

export function keyboardOf({ data_type }: Kind) {
  if (data_type === TEXT) return 'default';
  return data_type === WHOLE ? 'number-pad' : 'decimal-pad';
}

/** Filters the typed value of a unit. */
export function cleanTyped(text: string, { data_type }: Kind): string {
  if (data_type === TEXT) return text;
  return data_type === WHOLE ? removeNonNumeric(text) : removeNonNumericComma(text);
}

/** Formats the value after leaving the field: decimal numbers get one decimal place. */
export function formatTyped(text: string, { data_type }: Kind): string {
  if (data_type !== 3 || !text) return text;
  const [whole, decimals = ''] = text.split('.');
  return `${whole || '0'}.${decimals[0] ?? '0'}`;
}
