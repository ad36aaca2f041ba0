import { randomAt, type Spot, warp } from './geometry';

// The made-up streets are a grid of blocks, warped as a whole so that they wind. A corner's
// position depends only on its column and row, so that streets continue in the neighbouring tile.

/** Kilometres between the smallest streets. */
const BLOCK = 0.11;
/** Every fourth street is a road, every twelfth a main road. */
export const ROAD = 4;
export const MAIN = 12;

const warped = (spot: Spot): Spot => warp(warp(spot, 4, 0.45), 1.1, 0.07);

/** Corners are cached: each one belongs to four blocks, and often to several tiles. */
const corners = new Map<number, Spot>();
export function corner(column: number, row: number): Spot {
  const key = column * 1_000_003 + row;
  const known = corners.get(key);
  if (known) return known;
  const shift = (chance: number) => (chance - 0.5) * 0.3;
  const spot = warped([
    (column + shift(randomAt(column, row))) * BLOCK,
    (row + shift(randomAt(row + 977, column))) * BLOCK,
  ]);
  if (corners.size > 50_000) corners.clear();
  corners.set(key, spot);
  return spot;
}

/** The inverse of `warped`, approximated step by step. */
function unwarp([x, y]: Spot): Spot {
  let found: Spot = [x, y];
  for (let round = 0; round < 8; round += 1) {
    const [atX, atY] = warped(found);
    found = [found[0] + x - atX, found[1] + y - atY];
  }
  return found;
}

/** Calls `use` for each block in and around a square of the map, or only for every `step`th one. */
export function eachBlock(
  { x, y, width }: { x: number; y: number; width: number },
  step: number,
  use: (column: number, row: number) => void,
): void {
  const edges = [0, 0.5, 1].flatMap((right) =>
    [0, 0.5, 1].map((down) => unwarp([x + right * width, y + down * width])),
  );
  const span = (axis: 0 | 1) => {
    const values = edges.map((spot) => spot[axis] / BLOCK / step);
    return [
      (Math.floor(Math.min(...values)) - 2) * step,
      (Math.ceil(Math.max(...values)) + 2) * step,
    ] as const;
  };
  const [left, right] = span(0);
  const [top, bottom] = span(1);
  for (let row = top; row <= bottom; row += step) {
    for (let column = left; column <= right; column += step) use(column, row);
  }
}

/** What the quarter between roads that contains this block is built with. */
export function quarterOf(column: number, row: number): 'park' | 'towers' | 'houses' {
  const chance = randomAt(Math.floor(column / ROAD) * 13 + 5, Math.floor(row / ROAD) * 7 + 3);
  return chance < 0.07 ? 'park' : chance < 0.34 ? 'towers' : 'houses';
}
