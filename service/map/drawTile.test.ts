import { inflateSync } from 'node:zlib';
import { expect, it } from 'vitest';
import { drawTile, TILE } from './drawTile';
import { scaleAt, spotAt } from './field';

const at = (zoom: number, latitude: number, longitude: number) =>
  spotAt(latitude, longitude).map((place) => (place * scaleAt(zoom, TILE)) / TILE);

/** The colours of a drawn tile, row by row. */
function read(zoom: number, column: number, row: number) {
  const file = drawTile(zoom, column, row);
  const data = inflateSync(file.subarray(41, 41 + file.readUInt32BE(33)));
  const length = TILE * 3 + 1;
  for (let index = length; index < data.length; index += 1) {
    if (index % length) data[index] = (data[index] ?? 0) + (data[index - length] ?? 0);
  }
  return (x: number, y: number) => [
    ...data.subarray(y * length + 1 + x * 3, y * length + 4 + x * 3),
  ];
}

it.each([7, 10, 13, 16])('joins neighbouring tiles at zoom %i', (zoom) => {
  const [column = 0, row = 0] = at(zoom, 37.545, 127.02).map(Math.floor);
  const [left, right] = [read(zoom, column, row), read(zoom, column + 1, row)];
  const breaks = Array.from({ length: TILE }, (_, y) => {
    const [one, other] = [left(TILE - 1, y), right(0, y)];
    return Math.max(...one.map((part, index) => Math.abs(part - (other[index] ?? 0))));
  }).filter((difference) => difference > 60);
  expect(breaks.length).toBeLessThan(TILE / 50);
});

it.each([
  ['the sea off Sokcho', 38.2, 128.9, true],
  ['the Han river at Banpo', 37.5135, 126.9945, true],
  ['the top of Seoraksan', 38.1194, 128.4656, false],
  ['a field near Naju', 35.0, 126.78, false],
])('knows %s', (_, latitude, longitude, isWater) => {
  const [x = 0, y = 0] = at(13, latitude, longitude);
  const tile = read(13, Math.floor(x), Math.floor(y));
  const [red = 0, , blue = 0] = tile(Math.floor((x % 1) * TILE), Math.floor((y % 1) * TILE));
  expect(blue > red + 30).toBe(isWater);
});
