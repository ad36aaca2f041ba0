import { bend, chanceAt, type Spot } from './field';

// The made-up streets lie on a grid of blocks that is bent as a whole: each corner is the same
// wherever it is asked from, so that neighbouring tiles join.

/** Kilometres between the smallest streets. Every fourth is a road, every twelfth a main road. */
const BLOCK = 0.11;
export const ROAD = 4;
export const MAIN = 12;

const bent = (spot: Spot): Spot => bend(bend(spot, 4, 0.45), 1.1, 0.07);

const corners = new Map<number, Spot>();
export function corner(column: number, row: number): Spot {
  const key = column * 1_000_003 + row;
  const known = corners.get(key);
  if (known) return known;
  const shift = (chance: number) => (chance - 0.5) * 0.3;
  const spot = bent([
    (column + shift(chanceAt(column, row))) * BLOCK,
    (row + shift(chanceAt(row + 977, column))) * BLOCK,
  ]);
  if (corners.size > 50_000) corners.clear();
  corners.set(key, spot);
  return spot;
}

/** Where a spot would lie on the grid before it was bent. */
function unbent([x, y]: Spot): Spot {
  let found: Spot = [x, y];
  for (let round = 0; round < 8; round += 1) {
    const [atX, atY] = bent(found);
    found = [found[0] + x - atX, found[1] + y - atY];
  }
  return found;
}

/** Calls back for the blocks in a square of the map and around it, `step` blocks at a time. */
export function eachBlock(
  { x, y, width }: { x: number; y: number; width: number },
  step: number,
  use: (column: number, row: number) => void,
): void {
  const edges = [0, 0.5, 1].flatMap((right) =>
    [0, 0.5, 1].map((down) => unbent([x + right * width, y + down * width])),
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

/** Some of the quarters between roads are parks, others rows of high houses. */
export function quarterOf(column: number, row: number): 'park' | 'towers' | 'houses' {
  const chance = chanceAt(Math.floor(column / ROAD) * 13 + 5, Math.floor(row / ROAD) * 7 + 3);
  return chance < 0.07 ? 'park' : chance < 0.34 ? 'towers' : 'houses';
}
