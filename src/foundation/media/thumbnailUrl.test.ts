import { expect, it } from 'vitest';

// Build values are read when the module is loaded.
Object.assign(globalThis.__QUAREL_ENV__ ?? {}, {
  MEDIA_STORAGE_HOST: 'media-storage',
  MEDIA_RESIZED_HOST: 'media-resized',
});
const { getThumbnailUrl } = await import('./thumbnailUrl');

it.each([
  ['https://media-storage.kr/a/tent.PNG', 'https://media-resized.kr/a/tent_300.JPEG'],
  ['https://media-storage.kr/climb.mp4', 'https://media-resized.kr/climb.mp4_300.JPEG'],
  ['https://elsewhere.kr/tent.png/77', 'https://elsewhere.kr/tent.png/77_300.JPEG'],
  ['', ''],
])('the thumbnail of %s', (address, copy) => {
  expect(getThumbnailUrl(address, 300)).toBe(copy);
});
