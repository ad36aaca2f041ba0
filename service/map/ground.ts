import type { View } from './drawTile';
import { waves } from './field';
import { type Color, colorOf, type Raster } from './raster';
import { createTerrain } from './terrain';

/** Pixels between two looks at the ground; the colours between them are mixed. */
const STEP = 4;

const field = colorOf('#f4f2e4');
const meadow = colorOf('#e9efd3');
const built = colorOf('#ece8e1');
const forest = colorOf('#c9dfb4');
const summit = colorOf('#b3cf9f');

const soft = (from: number, to: number, value: number) => {
  const part = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return part * part * (3 - 2 * part);
};
const mix = (one: Color, other: Color, share: number): Color => [
  one[0] + (other[0] - one[0]) * share,
  one[1] + (other[1] - one[1]) * share,
  one[2] + (other[2] - one[2]) * share,
];

/** Paints the land: fields, forests and towns, with the light on their slopes. */
export function drawGround(raster: Raster, view: View, land: Float32Array): void {
  const { size } = raster;
  const columns = size / STEP + 2;
  const colors = colorsIn(view, columns);
  for (let pixel = 0; pixel < land.length; pixel += 1) {
    if (!land[pixel]) continue;
    const across = (pixel % size) / STEP;
    const down = Math.floor(pixel / size) / STEP;
    const right = across % 1;
    const below = down % 1;
    const first = (Math.floor(down) * columns + Math.floor(across)) * 3;
    const next = first + columns * 3;
    for (let part = 0; part < 3; part += 1) {
      const above =
        (colors[first + part] as number) * (1 - right) +
        (colors[first + part + 3] as number) * right;
      const under =
        (colors[next + part] as number) * (1 - right) + (colors[next + part + 3] as number) * right;
      raster.pixels[pixel * 3 + part] = above * (1 - below) + under * below;
    }
  }
}

function colorsIn({ x, y, scale, zoom }: View, columns: number): Float32Array {
  const unit = STEP / scale;
  const terrain = createTerrain({ x, y, width: columns * unit }, 2.5 * unit);
  const strength = (zoom < 9 ? 0.18 : zoom < 11 ? 0.16 : 0.3) / unit;
  const colors = new Float32Array(columns * columns * 3);
  // Light falls from the north-west, so each slope is seen against the looks above and before it.
  let above = new Float32Array(columns + 1);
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
      const slope = 2 * height - (heights[column] as number) - (above[column + 1] as number);
      const relief = soft(0.08, 0.36, hills);
      const light = 1 + relief * Math.max(-0.2, Math.min(0.13, slope * strength));
      const open = mix(field, meadow, soft(0.4, 0.6, waves(atX / 2.3, atY / 2.3)));
      const lived = mix(open, built, soft(0.22, 0.3, density));
      const color = mix(mix(lived, forest, soft(0.3, 0.36, hills)), summit, soft(0.5, 1, hills));
      colors.set(
        [color[0] * light, color[1] * light, color[2] * light],
        (row * columns + column) * 3,
      );
    }
    above = heights;
  }
  return colors;
}
