import type { OrderedUnit, ProductOption } from '@/records';
import { texts } from '../format/texts';

type Options = readonly Pick<ProductOption, 'unit' | 'unit_data'>[];

/** Options that were ordered have `unit_data`; the others are merely offered. */
export const orderedOptions = <Option extends { unit_data?: OrderedUnit }>(
  options: readonly Option[] = [],
): Option[] => options.filter(({ unit_data }) => unit_data);

const chosen = (options: Options) =>
  options.map(({ unit_data }) => unit_data?.options?.[0]?.title ?? '');

const unitOf = ([first]: Options) => first?.unit?.title ?? first?.unit_data?.title ?? '';

/** "사이즈 L/M 구매"; empty when no option was chosen. */
export function purchasedOptions(options: Options = []): string {
  const own = orderedOptions(options);
  const summary = `${unitOf(own)} ${chosen(own).join('/')}`.trim();
  return summary && `${summary} ${texts().purchase}`;
}

/** The same for display after a product's title: "/사이즈M, L 구매". */
export function reviewedOptions(options: Options = []): string {
  const own = orderedOptions(options);
  if (own.length === 0) return '';
  return `/${unitOf(own)}${chosen(own).join(', ')} ${texts().purchase}`;
}
