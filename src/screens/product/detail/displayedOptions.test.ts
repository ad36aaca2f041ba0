import { expect, it } from 'vitest';
import type { ProductOption, ProductUnit } from '@/records';
import { displayedOptions } from './displayedOptions';

const units: ProductUnit[] = [
  { id: 1, title: '길이', symbol: 'cm', input_type: 1 },
  { id: 2, title: '사이즈', input_type: 2 },
  { id: 3, title: '색상', input_type: 2 },
];
const categories = [{ id: 1, name: '신발', units: [1, 2] }];

const typed = (value: string): ProductOption => ({
  value,
  unit: { id: 1, title: '길이', symbol: 'cm' },
});
const size = (title: string, stock?: number): ProductOption => ({
  stock,
  unit: { id: 2, title: '사이즈', options: [{ id: 1, title }] },
});
const colour: ProductOption = {
  unit: { id: 3, title: '색상', options: [{ id: 9, title: '빨강' }] },
};
const choices = ['A', 'B'].map((title, id) => ({ id, title, value: `${id + 5}0` }));
const measured: ProductOption = { unit: { id: 1, title: '길이', symbol: 'cm', options: choices } };

it.each([
  ['sizes in one row, and no colour for shoes', [size('M'), colour, size('L')], false, ['M, L']],
  ['a business by what it has left', [size('M', 2), size('L', 0), size('XL', 1)], true, ['M, XL']],
  ['a typed value with its symbol, the first one', [typed('42'), typed('50')], false, ['42cm']],
  ['no symbol alone', [typed('')], false, []],
  ['choices that carry values', [measured], false, ['A50, B60/cm']],
])('shows %s', (_, options, isFromVendor, values) => {
  const rows = displayedOptions({ options, categories }, units, isFromVendor);
  expect(rows.map(({ value }) => value)).toEqual(values);
});
