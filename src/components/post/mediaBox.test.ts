/*
 * Checks the sizes that mediaBox gives to single media and to media in a strip, and which video
 * playableVideo picks as the strip scrolls.
 */
import { expect, test } from 'vitest';
import type { Media } from '@/records';
import { mediaBox, playableVideo } from './mediaBox';

const size = (width?: number, height?: number) => ({ url: 'a', width, height });
const photo = (width?: number, height?: number): Media => ({
  media_type: 0,
  image: size(width, height),
});
/**
 * The square image differs from the video's own size, so a ratio taken from the wrong one would
 * fail the tests.
 */
const video = (width?: number, height?: number): Media => ({
  media_type: 1,
  image: size(100, 100),
  video: size(width, height),
});

test.each([
  [photo(600, 400), true, 335, 251.25],
  [photo(400, 600), true, 335, 446.67],
  [photo(500, 500), true, 335, 335],
  [photo(undefined, 400), true, 335, 335],
  [video(640, 360), true, 335, 188.4375],
  [video(360, 640), true, 188.4375, 335],
  [photo(600, 400), false, 300, 200],
  [photo(900, 300), false, 335, 200],
  [photo(0, 0), false, 200, 200],
])('%j, single %s, is %d by %d', (media, isSingle, width, height) => {
  const box = mediaBox(media, 335, isSingle, 200);
  expect(box.width).toBeCloseTo(width, 2);
  expect(box.height).toBeCloseTo(height, 2);
});

test.each([
  ['the first of two that are fully visible', 0, 1],
  ['none while every one is cut off', 100, -1],
  ['the second if the first is cut off', 150, 2],
])('the playable video of a strip: %s', (_, offset, index) => {
  const medias = [photo(), video(), video(), photo()];
  // With the margin and gaps, the videos span 78 to 178 and 186 to 376 at offset 0, so only the
  // first fits into 260. At 150, the second spans 36 to 226.
  const widths = [50, 100, 190, 300];
  const boxes = widths.map((width) => ({ width, height: 200 }));
  expect(playableVideo(medias, boxes, { offset, width: 260, margin: 20, gap: 8 })).toBe(index);
});
