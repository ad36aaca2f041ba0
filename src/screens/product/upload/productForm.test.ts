import { afterAll, beforeAll, expect, test } from 'vitest';
import { setAccessToken } from '@/api/client';
import { getStoresProductsProductid, putStoresProductsProductid } from '@/api/products';
import type { MediaPick } from '@/platform/media/pick.types';
import type { Area, ProductData, ProductUnit } from '@/records';
import { imageIds, storedPhotos, withPicks } from '@/ui/form/media/mediaList';
import { type Service, startService } from '../../../../service/testing';
import { appConfig } from '../../../../service/world/configuration';
import { units } from '../../../../service/world/texts/gear';
import { testEachField } from '../../../../test/testEachField';
import { isSubmittable, isUnsaved, missingFields, validationFailure } from './formRules';
import { NO_UNIT, withToggled } from './options/productOptions';
import {
  applySuggestion,
  fromServer,
  NONE,
  onCurrentProduct,
  type ProductForm,
  productFormReducer,
  toServer,
} from './productForm';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());

const { activities = [], product_grades: grades = [] } = appConfig('');
const photo = { id: 'a', uri: 'file:///a', kind: 'image' } as MediaPick;
const opening = { user: undefined, grades, units };

const nothing = { images: [], videos: [] };
const request = (form: ProductForm) => {
  const ids = {
    image_ids: imageIds(form.photos, nothing),
    content_image_ids: imageIds(form.contentImages, nothing),
  };
  return toServer(form, ids, units);
};

/** Everything that buyers see, normalised, because the service renumbers the options. */
const shown = ({ options = [], previous_price, view_count, ...product }: ProductData) => ({
  ...product,
  options: options.map(({ stock, value = '', unit }) => {
    const { title, symbol, options: choices = [] } = unit ?? {};
    return { stock, value, title, symbol: symbol || '', choices };
  }),
});

test('saving an unchanged product changes nothing', async () => {
  const { products, members } = service.world;
  const vendorIds = members.filter(({ info }) => info.vendor).map(({ id }) => id);
  const isBusiness = ({ sellerId }: { sellerId: number }) => vendorIds.includes(sellerId);
  const some = [
    ...products.filter(isBusiness).slice(0, 25),
    ...products.filter((product) => !isBusiness(product)).slice(0, 25),
  ];
  expect(some).toHaveLength(50);
  for (const { id, sellerId } of some) {
    const { access, user } = service.signIn(sellerId);
    setAccessToken(access);
    const { data: before } = await getStoresProductsProductid(id);
    const form = fromServer(before, { user, grades, units });
    expect(isUnsaved(form, form)).toBe(false);
    const { data: after } = await putStoresProductsProductid(id, request(form));
    expect(shown(after)).toEqual(shown(before));
  }
});

/** A complete new product. */
const filled: ProductForm = {
  ...fromServer(undefined, opening),
  photos: withPicks({ items: [] }, [photo]),
  title: '2인용 텐트',
  activityId: 1,
  categoryId: 101,
  price: '50000',
  content: '깨끗해요',
};
const opened = fromServer(undefined, opening);

const sizes = units.find(({ title }) => title === '사이즈') as ProductUnit;
const smallId = sizes.options?.[0]?.id ?? NONE;
type NotEntered = 'isVendor' | 'productId' | 'isVideoReady' | 'suggestion' | 'suggestionState';
testEachField<ProductForm, NotEntered>({
  opened: {
    ...filled,
    productId: 7,
    feeType: 'individual',
    fee: '3000',
    options: withToggled([], sizes, smallId),
  },
  others: {
    photos: storedPhotos([{ id: 1, url: '' }]),
    contentImages: storedPhotos([{ id: 1, url: '' }]),
    title: '4인용 텐트',
    activityId: 2,
    categoryId: 102,
    price: '60000',
    buyPrice: '90000',
    content: '새것이에요',
    feeType: 'combined',
    fee: '4000',
    gradeId: 2,
    stock: '2',
    videoLink: 'https://youtu.be/tent',
    brand: { id: 1, name: '' },
    options: [],
    managedUnitId: sizes.id,
    place: { latitude: 1, longitude: 2 },
    area: { id: 5 } as Area,
    isSecurePayment: false,
  },
  request,
  hasChanged: isUnsaved,
});

test.each<[string, Partial<ProductForm>, ReturnType<typeof validationFailure>]>([
  ['all that is asked for', {}, undefined],
  ['a title of blanks', { title: ' \u3164' }, 'fillRequiredField'],
  ['a title of emoji', { title: '⛺🔥' }, 'titleCanNotUseEmoji'],
  ['a category that is gone', { categoryId: 999 }, 'fillRequiredField'],
  ['no photo', { photos: { items: [] } }, 'fillRequiredField'],
  ['no description', { content: '\n' }, 'fillRequiredField'],
  ['a suggested description', { content: '', suggestion: '텐트 판매합니다' }, undefined],
  ['a price too low for safe payment', { price: '499' }, 'lowPriceCannotUseSafePayment'],
  ['a low price without it', { price: '499', isSecurePayment: false }, undefined],
  ['the lowest price', { price: '500' }, undefined],
  ['nothing to sell', { stock: '0' }, 'fillRequiredField'],
  ['no fee', { feeType: 'individual' }, 'deliveryFeeRequiredInputGuide'],
  ['a fee too low', { feeType: 'individual', fee: '50' }, 'silent'],
  ['a link without a video', { videoLink: 'example.com' }, 'invalidYoutubeUrl'],
])('a form with %s', (_, changes, refusal) => {
  expect(validationFailure({ ...filled, ...changes }, opened, activities)).toBe(refusal);
});

test.each([
  ['', '텐트 판매합니다'],
  ['세 번 썼어요\n', '세 번 썼어요\n\n텐트 판매합니다'],
])('a suggested description is appended to the text %j', (content, described) => {
  const form = productFormReducer(
    { ...filled, content, suggestion: '텐트 판매합니다' },
    applySuggestion,
  );
  expect(form).toMatchObject({ content: described, suggestion: '' });
});

test.each([
  { is: 'unchanged', opened: 3, entered: 3, current: 1, first: 2, saved: 1 },
  { is: 'raised while one was sold', opened: 3, entered: 5, current: 2, first: 2, saved: 4 },
  { is: 'raised and already saved', opened: 1, entered: 2, current: 2, first: 1, saved: 2 },
  { is: 'lowered and already saved', opened: 5, entered: 2, current: 2, first: 5, saved: 2 },
  { is: 'sold since a failed attempt', opened: 1, entered: 2, current: 0, first: 1, saved: 1 },
  { is: 'sold since a saved attempt', opened: 5, entered: 2, current: 1, first: 5, saved: 1 },
])('an edit neither restores sold pieces nor counts twice: a stock $is', (stocks) => {
  const withStock = (stock: number): ProductForm => {
    const small = { id: smallId, title: 'S', value: 'true', stock };
    const options = [{ unit: { id: sizes.id, title: '', options: [small] } }];
    return { ...filled, stock: String(stock), options };
  };
  const { opened, entered, current, first, saved } = stocks;
  const form = onCurrentProduct(
    withStock(entered),
    withStock(opened),
    withStock(current),
    withStock(first),
  );
  expect(form).toEqual(withStock(saved));
});

test('a price lowered by a pull-up stays, unless the seller has entered another one', () => {
  const lowered = { ...filled, price: '45000' };
  const saved = (form: ProductForm) => onCurrentProduct(form, filled, lowered, lowered).price;
  expect(saved({ ...filled, title: '텐트' })).toBe('45000');
  expect(saved({ ...filled, price: '40000' })).toBe('40000');
});

test('an edit can be sent only with changes, which count as unsaved input', () => {
  const product = {
    ...toServer(filled, { image_ids: [], content_image_ids: [] }, units),
    id: 7,
    images: [{ id: 1, url: '' }],
    activity: { id: 1, name: '' },
    categories: [{ id: 101, name: '' }],
    price: 3000,
    video_link: 'https://youtu.be/tent',
  };
  const form = fromServer(product as ProductData, opening);
  expect(isSubmittable(form, form, activities)).toBe(false);
  const cheaper = productFormReducer(form, { price: '2000' });
  expect(isSubmittable(cheaper, form, activities)).toBe(true);
  // An existing video isn't checked again, since the video site may be unreachable.
  expect(validationFailure(cheaper, form, activities)).toBeUndefined();
  const untitled = productFormReducer(form, { title: '' });
  expect(isSubmittable(untitled, form, activities)).toBe(false);
  expect(isUnsaved(untitled, form)).toBe(true);
  expect(isUnsaved(productFormReducer(cheaper, { price: '3000' }), form)).toBe(false);
});

test.each<[string, Partial<ProductForm>, boolean]>([
  ['nothing', {}, false],
  [
    'another grade, a fee and no safe payment',
    { gradeId: 2, fee: '3000', isSecurePayment: false },
    false,
  ],
  ['a photo', { photos: filled.photos }, true],
  ['a blank', { content: ' ' }, true],
  ['a price of 0', { price: '0' }, true],
  ['two pieces', { stock: '2' }, true],
  ['an activity', { activityId: 1 }, true],
])('leaving a new product with %s asks for confirmation: %s', (_, changes, isAsked) => {
  expect(isUnsaved({ ...opened, ...changes }, opened)).toBe(isAsked);
});

test('choosing a category resets brand and options, and the category is no longer missing', () => {
  expect(missingFields(opened, activities)).toEqual([
    'photos',
    'title',
    'categoryId',
    'content',
    'price',
  ]);
  const entry = { unit: { id: 1, title: '', options: [{ id: 2, title: 'S', value: 'true' }] } };
  const held = {
    ...opened,
    brand: { id: 1, name: '' },
    options: [entry],
    managedUnitId: 1,
  };
  const changed = productFormReducer(held, { activityId: 1, categoryId: 101 });
  expect(changed).toMatchObject({ brand: undefined, options: [], managedUnitId: NO_UNIT });
  expect(missingFields(changed, activities)).toEqual(['photos', 'title', 'content', 'price']);
  expect(productFormReducer(held, { price: '1' })).toMatchObject({ managedUnitId: 1 });
  expect(missingFields({ ...held, suggestion: '팔아요' }, activities)).not.toContain('content');
});

test('a description is trimmed, and long gaps in it are shortened', () => {
  const content = `  a\n\n\n\nb${' '.repeat(90)}c  `;
  const sent = toServer({ ...filled, content }, { image_ids: [1], content_image_ids: [] }, units);
  expect(sent.content).toBe(`a\n\nb${' '.repeat(80)}c`);
});
