import type { ProductOption } from '@/api/types';
import { texts } from '../format/texts';

type Options = readonly Pick<ProductOption, 'unit' | 'unit_data'>[];

const chosen = (options: Options) =>
  options.map(({ unit_data }) => unit_data?.options?.[0]?.title ?? '');

const unitOf = ([first]: Options) => first?.unit?.title ?? first?.unit_data?.title ?? '';

/** "사이즈 L/M 구매"; nothing when nothing was chosen. */
export function purchasedOptions(options: Options = []): string {
  const summary = `${unitOf(options)} ${chosen(options).join('/')}`.trim();
  return summary && `${summary} ${texts().purchase}`;
}

/** The same behind a product's title: "/사이즈M, L 구매". */
export function reviewedOptions(options: Options = []): string {
  if (options.length === 0) return '';
  return `/${unitOf(options)}${chosen(options).join(', ')} ${texts().purchase}`;
}
