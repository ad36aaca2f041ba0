import { expect, it } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import type { Media, Order } from '@/records';
import { storedMedia, withoutMedium, withPicks } from '@/ui/form/media/mediaList';
import { testEachField } from '../../../../test/testEachField';
import {
  canSubmit,
  counterpartOf,
  formOf,
  hasChanged,
  isSeller,
  type ReviewForm,
  ratingAfterTap,
  reviewBody,
} from './reviewForm';

it.each([
  [0, [3, 3, 3], [3, 2.5, 3]],
  [1, [1, 1], [0.5, 1]],
  [3.5, [4, 3, 5], [4, 3, 5]],
])('from %j stars, taps on %j give %j', (start, taps, ratings) => {
  let rating = start;
  const seen = taps.map((star) => {
    rating = ratingAfterTap(rating, star);
    return rating;
  });
  expect(seen).toEqual(ratings);
});

const stored = (id: number, video?: number): Media => ({
  media_type: video ? 1 : 0,
  image: { id, url: `${id}` },
  ...(video && { video: { id: video, url: `${video}` } }),
});
const pick = (id: string, kind: MediaPick['kind']) => ({ id, uri: id, kind }) as MediaPick;
const written = { id: 1, rating: 4, content: '좋아요', medias: [stored(1, 2), stored(3)] };

testEachField<ReviewForm>({
  opened: formOf(written),
  others: { rating: 3, content: '무난해요', medias: storedMedia([stored(3)]) },
  request: (form) => reviewBody(form, { images: [], videos: [] }, { isMyReview: true }),
  hasChanged,
});

it('requires a rating and a text or picture, and a change in an edit', () => {
  const form = formOf();
  const medias = withPicks(form.medias, [pick('a', 'image')]);
  expect(canSubmit({ ...form, content: '좋아요' })).toBe(false);
  expect(canSubmit({ ...form, rating: 0.5, content: ' \n ' })).toBe(false);
  expect(canSubmit({ ...form, rating: 0.5, medias })).toBe(true);

  const edit = formOf(written);
  const [first] = edit.medias.items;
  expect(canSubmit(edit, written)).toBe(false);
  expect(canSubmit({ ...edit, rating: 3.5 }, written)).toBe(true);
  expect(canSubmit({ ...edit, medias: withoutMedium(edit.medias, first as Media) }, written)).toBe(
    true,
  );
});

it('sends kept media first, and pairs each new video with its thumbnail', () => {
  const form = formOf(written);
  const medias = withPicks(form.medias, [
    pick('a', 'video'),
    pick('b', 'image'),
    pick('c', 'video'),
  ]);
  const uploaded = {
    images: [{ id: 10 }, { id: 11 }, { id: 12 }],
    videos: [{ id: 20 }, { id: 21 }],
  };
  const body = reviewBody(
    { ...form, content: ' 잘\n\n\n\n받았어요 ', medias },
    uploaded,
    { isMyReview: true, review: { ...written, reviewee: { id: 5, nickname: '산들' } } },
    '',
  );
  expect(body).toMatchObject({ content: '잘\n\n받았어요', reviewee_id: 5, order_number: '' });
  expect(body.medias).toEqual([
    { media_type: 1, image: { id: 1 }, video: { id: 2 } },
    { media_type: 0, image: { id: 3 } },
    { media_type: 1, image: { id: 10 }, video: { id: 20 } },
    { media_type: 0, image: { id: 11 } },
    { media_type: 1, image: { id: 12 }, video: { id: 21 } },
  ]);
});

it('takes the buyer from the order if the product has none', () => {
  const product = { id: 1, user: { id: 1, nickname: '나' } };
  const order = { seller: product.user, buyer: { id: 2, nickname: '사는이' } } as Order;
  const seller = { isMyReview: true, product, userId: 1 };
  expect(counterpartOf(seller)).toBeUndefined();
  expect(counterpartOf({ ...seller, order })?.id).toBe(2);
  expect(counterpartOf({ ...seller, order, userId: 2 })?.id).toBe(1);
  // Rows of order lists don't contain the product's owner either.
  expect(isSeller({ ...seller, product: { id: 1 }, order })).toBe(true);
});
