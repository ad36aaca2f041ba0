import { expect, test } from 'vitest';
import type { ProductOption, ProductUnit } from '@/records';
import {
  NO_UNIT,
  optionsFromServer,
  optionsToServer,
  stockOf,
  unitSummary,
  withChoice,
  withToggled,
  withTyped,
} from './productOptions';
import { cleanTyped, formatTyped } from './typedValue';

const sizes: ProductUnit = {
  id: 1,
  title: '사이즈',
  input_type: 2,
  options: [
    { id: 11, title: 'S' },
    { id: 12, title: 'M' },
    { id: 13, title: 'L' },
  ],
};
const weight: ProductUnit = { id: 2, title: '무게', symbol: 'kg', input_type: 1, data_type: 3 };
const measures: ProductUnit = {
  id: 3,
  title: '실측',
  symbol: 'cm',
  input_type: 1,
  data_type: 2,
  options: [
    { id: 31, title: '가로' },
    { id: 32, title: '세로' },
  ],
};
const units = [sizes, weight, measures];

/** In the service's format: one record for each chosen size. */
const size = (id: number, title: string, stock: number, isManaged: boolean): ProductOption => ({
  id: id + 500,
  price: 1000,
  is_stock_managed: isManaged,
  stock,
  unit: { id: 1, title: '사이즈', symbol: '', options: [{ id, title }] },
});

test.each([
  ['a member', false, [size(11, 'S', 0, false), size(13, 'L', 0, false)], NO_UNIT],
  ['a business', true, [size(11, 'S', 3, true), size(12, 'M', 4, true)], 1],
  ['a business that has sold everything', true, [size(11, 'S', 0, true)], 1],
])(
  'converting the options of %s to the form and back changes nothing',
  (_, isVendor, received, managed) => {
    const { options, managedUnitId } = optionsFromServer(received, units, isVendor);
    expect(options).toHaveLength(1);
    expect(managedUnitId).toBe(managed);
    const sent = optionsToServer(options, units, isVendor, managedUnitId);
    expect(sent).toEqual(received.map(({ id, price, ...option }) => option));
  },
);

test('choosing another size of an edited product keeps the stocks of the others', () => {
  const received = [size(11, 'S', 3, true), size(12, 'M', 4, true)];
  const { options } = optionsFromServer(received, units, true);
  expect(stockOf(options, 1)).toBe(7);
  const more = withToggled(options, sizes, 13);
  expect(unitSummary(more, sizes)).toBe('S, M, L');
  expect(stockOf(withChoice(more, 1, 13, { stock: 2 }), 1)).toBe(9);
  const fewer = withToggled(withToggled(more, sizes, 11), sizes, 11);
  expect(stockOf(fewer, 1)).toBe(7);
});

test('typed values are displayed with their symbol, and sent only if there are any', () => {
  const heavy = withTyped([], weight, '2.5');
  expect(unitSummary(heavy, weight)).toBe('2.5kg');
  const both = withTyped(heavy, measures, '70', 32);
  expect(unitSummary(both, measures)).toBe('세로70/cm');
  expect(optionsToServer(both, units, false, NO_UNIT)).toEqual([
    { value: '2.5', unit: { id: 2, title: '무게', symbol: 'kg' } },
    {
      value: '',
      unit: {
        id: 3,
        title: '실측',
        symbol: 'cm',
        options: [
          { id: 31, title: '가로' },
          { id: 32, title: '세로', value: '70' },
        ],
      },
    },
  ]);
  const emptied = withTyped(withTyped(both, weight, ''), measures, '', 32);
  expect(unitSummary(emptied, measures)).toBe('');
  expect(optionsToServer(emptied, units, false, NO_UNIT)).toEqual([]);
});

test.each([
  [2, '1,5-0', '150', '150'],
  [2, '007', '007', '007'],
  [3, '1,5.0', '15.0', '15.0'],
  [3, '12', '12', '12.0'],
  [3, '.5', '.5', '0.5'],
  [3, '1.2.3', '1.2.3', '1.2'],
  [3, '', '', ''],
  [1, '대 -1', '대 -1', '대 -1'],
])(
  'with data type %i, %j becomes %j while typing and %j after leaving the field',
  (data_type, typed, kept, left) => {
    expect(cleanTyped(typed, { data_type })).toBe(kept);
    expect(formatTyped(kept, { data_type })).toBe(left);
  },
);
