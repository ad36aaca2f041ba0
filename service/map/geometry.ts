// Positions on the map are kilometres in the Web Mercator projection, whose scale is exact at the
// latitude of central Korea. The made-up parts of the map (streets, relief, bays) come from noise:
// the same position always gives the same value, so that neighbouring tiles fit together.

/** The Earth's circumference at that latitude. */
const AROUND = 40_075 * Math.cos((36.5 * Math.PI) / 180);

/** Kilometres from the north-western corner of the world map, to the east and to the south. */
export type Spot = readonly [x: number, y: number];

export function spotAt(latitude: number, longitude: number): Spot {
  const north = Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
  return [((longitude + 180) / 360) * AROUND, (0.5 - north / (2 * Math.PI)) * AROUND];
}

/**
 * Pixels per kilometre, with tiles of `size` pixels: at zoom 0 a single one shows the whole world.
 */
export const scaleAt = (zoom: number, size: number) => (size * 2 ** zoom) / AROUND;

/**
 * A pseudo-random number from 0 to 1 for two integers (a hash), always the same for the same pair.
 */
export function randomAt(x: number, y: number): number {
  let mixed = Math.imul(x, 374_761_393) + Math.imul(y, 668_265_263);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1_274_126_177);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4_294_967_296;
}

/** Value noise: smooth random hills and valleys from 0 to 1, about one unit wide. */
export function valueNoise(x: number, y: number): number {
  const column = Math.floor(x);
  const row = Math.floor(y);
  const dx = x - column;
  const dy = y - row;
  const across = dx * dx * dx * (dx * (dx * 6 - 15) + 10);
  const down = dy * dy * dy * (dy * (dy * 6 - 15) + 10);
  const a = randomAt(column, row);
  const b = randomAt(column + 1, row);
  const c = randomAt(column, row + 1);
  const d = randomAt(column + 1, row + 1);
  return a + (b - a) * across + (c - a) * down + (a - b - c + d) * across * down;
}

/** A smooth curve through all the spots (Catmull-Rom spline). */
export function smoothCurve(spots: readonly Spot[], steps = 8): Spot[] {
  const found: Spot[] = [];
  const at = (index: number) => spots[Math.min(spots.length - 1, Math.max(0, index))] as Spot;
  for (let index = 0; index < spots.length - 1; index += 1) {
    const [a, b, c, d] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    for (let step = 0; step < steps; step += 1) {
      const t = step / steps;
      const along = (axis: 0 | 1) =>
        0.5 *
        (2 * b[axis] +
          (c[axis] - a[axis]) * t +
          (2 * a[axis] - 5 * b[axis] + 4 * c[axis] - d[axis]) * t * t +
          (3 * b[axis] - a[axis] - 3 * c[axis] + d[axis]) * t * t * t);
      found.push([along(0), along(1)]);
    }
  }
  found.push(at(spots.length - 1));
  return found;
}

/**
 * Moves a spot by up to `most`, and its neighbours with it, so that straight roads and streets
 * wind. `length` is the length of the windings.
 */
export function warp([x, y]: Spot, length: number, most: number): Spot {
  return [
    x + (valueNoise(x / length, y / length) - 0.5) * 2 * most,
    y + (valueNoise(x / length + 71, y / length + 37) - 0.5) * 2 * most,
  ];
}

/** The distance of a position from the line segment between two spots. */
export function distanceTo(x: number, y: number, [ax, ay]: Spot, [bx, by]: Spot): number {
  const [dx, dy] = [bx - ax, by - ay];
  const part = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1)));
  return Math.hypot(x - ax - part * dx, y - ay - part * dy);
}
