import type { ProductOption } from '@/records';
import { texts } from '../format/texts';

type Options = readonly Pick<ProductOption, 'unit' | 'unit_data'>[];

/** A product that is only looked at names what it can be had in, and nothing was chosen of that. */
const bought = (options: Options) => options.filter(({ unit_data }) => unit_data);

const chosen = (options: Options) =>
  options.map(({ unit_data }) => unit_data?.options?.[0]?.title ?? '');

const unitOf = ([first]: Options) => first?.unit?.title ?? first?.unit_data?.title ?? '';

/** "사이즈 L/M 구매"; nothing when nothing was chosen. */
export function purchasedOptions(options: Options = []): string {
  const own = bought(options);
  const summary = `${unitOf(own)} ${chosen(own).join('/')}`.trim();
  return summary && `${summary} ${texts().purchase}`;
}

/** The same behind a product's title: "/사이즈M, L 구매". */
export function reviewedOptions(options: Options = []): string {
  const own = bought(options);
  if (own.length === 0) return '';
  return `/${unitOf(own)}${chosen(own).join(', ')} ${texts().purchase}`;
}
