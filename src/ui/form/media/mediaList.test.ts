import { expect, test } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import {
  imageIds,
  mediaReferences,
  mediumKey,
  picksOf,
  shownMedia,
  storedMedia,
  storedPhotos,
  withCover,
  withoutMedium,
  withPicks,
} from './mediaList';

const pick = (id: string, kind: MediaPick['kind'] = 'image'): MediaPick => ({
  id,
  uri: `file:///${id}`,
  name: id,
  kind,
  mime: kind === 'image' ? 'image/jpeg' : 'video/mp4',
  size: 1,
  width: 4,
  height: 3,
  seconds: 0,
});
const [a, b, c] = [pick('a'), pick('b'), pick('c')];
const stored = storedPhotos([
  { id: 1, url: 'one' },
  { id: 2, url: 'two' },
]);
const uploaded = (...ids: number[]) => ({ images: ids.map((id) => ({ id })), videos: [] });

test('shows and sends the cover first, and keeps the order of the others', () => {
  const photos = withCover(withPicks(storedPhotos(), [a, b, c]), c);
  expect(shownMedia(photos)).toEqual([c, a, b]);
  expect(imageIds(photos, uploaded(7, 8, 9))).toEqual([9, 7, 8]);
  expect(imageIds(withCover(withPicks(stored, [a]), a), uploaded(7))).toEqual([7, 1, 2]);
});

test('keeps the cover when other photos change, and falls back to the first photo if the cover is removed', () => {
  const photos = withCover(withPicks(stored, [a, b]), b);
  expect(shownMedia(withPicks(photos, [c, a, b]))[0]).toBe(b);
  expect(shownMedia(withoutMedium(photos, a))[0]).toBe(b);
  expect(shownMedia(withoutMedium(photos, b))).toEqual([...stored.items, a]);
  expect(shownMedia(withPicks(photos, [a]))).toEqual([...stored.items, a]);
});

test('does not confuse picked and stored photos with the same id', () => {
  const photos = withPicks(stored, [pick('1')]);
  expect(new Set(photos.items.map(mediumKey)).size).toBe(3);
  expect(picksOf(withoutMedium(photos, pick('1')))).toEqual([]);
  expect(withoutMedium(photos, pick('1')).items).toEqual(stored.items);
});

test('refers to each video by the ids of its still and its file, in upload order', () => {
  const kept = storedMedia([
    { media_type: 1, image: { id: 1, url: '' }, video: { id: 2, url: '' } },
  ]);
  const [first, second] = [pick('v', 'video'), pick('w', 'video')];
  const medias = withCover(withPicks(kept, [first, a, second]), second);
  const answer = { images: [{ id: 10 }, { id: 11 }, { id: 12 }], videos: [{ id: 20 }, { id: 21 }] };
  expect(mediaReferences(medias, answer)).toEqual([
    { media_type: 1, image: { id: 12 }, video: { id: 21 } },
    { media_type: 1, image: { id: 1 }, video: { id: 2 } },
    { media_type: 1, image: { id: 10 }, video: { id: 20 } },
    { media_type: 0, image: { id: 11 } },
  ]);
});
