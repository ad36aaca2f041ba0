/*
 * Paints the bottom layer of a tile from a coarse grid of terrain samples. Each sample's colour
 * blends from open land through towns to forest and summit, then is lightened or darkened by its
 * slope. The grid becomes a small image that is stretched over the tile, which smooths the steps
 * between samples.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { View } from './drawTile';
import { valueNoise } from './geometry';
import type { Pen } from './pen';
import { createTerrain } from './terrain';

/** Pixels between two samples of the ground; the colours between them are interpolated. */
const STEP = 4;

type Color = readonly [red: number, green: number, blue: number];

const field: Color = [244, 242, 228];
const meadow: Color = [233, 239, 211];
const built: Color = [236, 232, 225];
const forest: Color = [201, 223, 180];
const summit: Color = [179, 207, 159];

/** Smoothstep: 0 below `from`, 1 above `to`, and a soft transition between them. */
const soft = (from: number, to: number, value: number) => {
  const part = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return part * part * (3 - 2 * part);
};
const mix = (one: Color, other: Color, share: number): Color => [
  one[0] + (other[0] - one[0]) * share,
  one[1] + (other[1] - one[1]) * share,
  one[2] + (other[2] - one[2]) * share,
];

/** Draws the land: fields, forests and towns, with shaded slopes. */
export function drawGround({ context, size }: Pen, view: View): void {
  // For 512 pixels that makes 130 samples, so the stretched image reaches past the right and
  // bottom edges.
  const columns = size / STEP + 2;
  const samples = createCanvas(columns, columns);
  const pixels = samples.getContext('2d');
  const data = pixels.createImageData(columns, columns);
  data.data.set(colorsIn(view, columns));
  pixels.putImageData(data, 0, 0);
  // Half a step back puts the centre of sample 0 on pixel 0, the position it was computed for.
  context.drawImage(samples, -STEP / 2, -STEP / 2, columns * STEP, columns * STEP);
}

function colorsIn({ x, y, scale, zoom }: View, columns: number): Uint8ClampedArray {
  // Kilometres between two samples.
  const unit = STEP / scale;
  const terrain = createTerrain({ x, y, width: columns * unit }, 2.5 * unit);
  const strength = (zoom < 9 ? 0.18 : zoom < 11 ? 0.16 : 0.3) / unit;
  const colors = new Uint8ClampedArray(columns * columns * 4);
  // Hillshading: the light comes from the north-west, so a sample is compared with those to its
  // north and west.
  let above = new Float32Array(columns + 1);
  // Row and column -1 are computed for their heights alone, as neighbours of the first samples.
  // Heights are therefore stored one place further along.
  for (let row = -1; row < columns; row += 1) {
    const heights = new Float32Array(columns + 1);
    for (let column = -1; column < columns; column += 1) {
      const atX = x + column * unit;
      const atY = y + row * unit;
      const density = terrain.builtAt(atX, atY);
      const hills = terrain.hillsAt(atX, atY, density);
      const height = terrain.heightAt(atX, atY, hills);
      heights[column + 1] = height;
      if (row < 0 || column < 0) continue;
      // Positive where the ground rises towards the south-east, so that it faces the light.
      const slope = 2 * height - (heights[column] as number) - (above[column + 1] as number);
      const relief = soft(0.08, 0.36, hills);
      // Stays between 0.8 and 1.13, and near 1 where there are hardly any hills. Values beyond 255
      // are clamped by the array.
      const light = 1 + relief * Math.max(-0.2, Math.min(0.13, slope * strength));
      const open = mix(field, meadow, soft(0.4, 0.6, valueNoise(atX / 2.3, atY / 2.3)));
      const lived = mix(open, built, soft(0.22, 0.3, density));
      // Later mixes cover earlier ones: forest hides towns, and summits hide forest.
      const color = mix(mix(lived, forest, soft(0.3, 0.36, hills)), summit, soft(0.5, 1, hills));
      colors.set(
        [color[0] * light, color[1] * light, color[2] * light, 255],
        (row * columns + column) * 4,
      );
    }
    above = heights;
  }
  return colors;
}
