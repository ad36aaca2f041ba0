/*
 * Draws real tiles and checks their pixels: that neighbours join without a seam, and that known
 * places come out as water or land.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, it } from 'vitest';
import { drawTile, TILE } from './drawTile';
import { scaleAt, spotAt } from './geometry';

/**
 * Column and row with their fractions: the whole part picks the tile, the rest is the position
 * inside it.
 */
const at = (zoom: number, latitude: number, longitude: number) =>
  spotAt(latitude, longitude).map((place) => (place * scaleAt(zoom, TILE)) / TILE);

/** The pixels of a drawn tile. */
async function read(zoom: number, column: number, row: number) {
  const context = createCanvas(TILE, TILE).getContext('2d');
  context.drawImage(await loadImage(drawTile(zoom, column, row)), 0, 0);
  const { data } = context.getImageData(0, 0, TILE, TILE);
  // Four bytes per pixel, of which the alpha is left out.
  return (x: number, y: number) => [...data.subarray((y * TILE + x) * 4, (y * TILE + x) * 4 + 3)];
}

it.each([7, 10, 13, 16])('neighbouring tiles fit together at zoom %i', async (zoom) => {
  const [column = 0, row = 0] = at(zoom, 37.545, 127.02).map(Math.floor);
  const [left, right] = [await read(zoom, column, row), await read(zoom, column + 1, row)];
  const breaks = Array.from({ length: TILE }, (_, y) => {
    // The last pixel column of one tile against the first of the next.
    const [one, other] = [left(TILE - 1, y), right(0, y)];
    return Math.max(...one.map((part, index) => Math.abs(part - (other[index] ?? 0))));
  }).filter((difference) => difference > 60);
  // 512 / 50 is 10.24, so up to ten rows may differ strongly, as where a road or shore crosses the
  // edge.
  expect(breaks.length).toBeLessThan(TILE / 50);
});

it.each([
  ['the sea off Sokcho', 38.2, 128.9, true],
  ['the Han river at Banpo', 37.5135, 126.9945, true],
  ['the top of Seoraksan', 38.1194, 128.4656, false],
  ['a field near Naju', 35.0, 126.78, false],
])('draws %s', async (_, latitude, longitude, isWater) => {
  const [x = 0, y = 0] = at(13, latitude, longitude);
  const tile = await read(13, Math.floor(x), Math.floor(y));
  const [red = 0, , blue = 0] = tile(Math.floor((x % 1) * TILE), Math.floor((y % 1) * TILE));
  // Water counts as clearly bluer than red.
  expect(blue > red + 30).toBe(isWater);
});
