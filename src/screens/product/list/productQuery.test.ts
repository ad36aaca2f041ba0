import { expect, it } from 'vitest';
import type { ProductData } from '@/records';
import { isFilteredOut, productQuery } from './productQuery';

const activities = [
  { id: 3, name: '캠핑', categories: [12, 5, 9].map((id) => ({ id, name: '' })) },
];
const around = { activities, locationId: 0, locationDistance: 3, defaultSort: 'latest' };

it('requests everything without a filter', () => {
  expect(productQuery({}, around)).toEqual({
    page_size: 30,
    area_id: '',
    activity_id: '',
    category_ids: '',
    is_all_area: true,
    sort: 'latest',
    brand_ids: '',
    grade_id: '',
  });
});

it('requests the chosen categories, or all those of the activity', () => {
  expect(productQuery({ activityId: 3 }, around).category_ids).toBe('5,9,12');
  expect(productQuery({ activityId: 3, categoryIdList: [9, 5] }, around).category_ids).toBe('5,9');
});

it('filters used goods by area and grade, but not the brand hall', () => {
  const near = { ...around, locationId: 7 };
  const filter = { productGradeId: 2, brandIdList: [8, 4] };
  expect(productQuery({ ...filter, productBrand: 'brand' }, near)).toMatchObject({
    area_id: '',
    is_vendor: true,
    distance: 3,
    brand_ids: '8,4',
  });
  expect(productQuery({ ...filter, productBrand: 'brand' }, near)).not.toHaveProperty('grade_id');
  expect(productQuery({ ...filter, productBrand: 'second' }, near)).toMatchObject({
    area_id: 7,
    is_vendor: false,
    grade_id: 2,
  });
});

it.each([
  ['another category', { categories: [{ id: 12, name: '' }] }, true],
  ['no brand any more', { brand: undefined }, true],
  ['another condition', { grade: { id: 1 } }, true],
  ['another price', { price: 5_000 }, false],
])('checks whether an edited product still matches the filter: %s', (_, corrected, isGone) => {
  const filter = { categoryIdList: [5, 9], brandIdList: [4, 8], productGradeId: 2 };
  const product = { categories: [{ id: 9, name: '' }], brand: { id: 8 }, grade: { id: 2 } };
  const query = productQuery(filter, around);
  expect(isFilteredOut({ ...product, ...corrected } as Partial<ProductData>, query)).toBe(isGone);
});
