// Places on the map are kilometres in the usual web projection, true in the middle of Korea.

const AROUND = 40_075 * Math.cos((36.5 * Math.PI) / 180);

export type Spot = readonly [x: number, y: number];

export function spotAt(latitude: number, longitude: number): Spot {
  const north = Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360));
  return [((longitude + 180) / 360) * AROUND, (0.5 - north / (2 * Math.PI)) * AROUND];
}

/** Pixels in a kilometre, where the whole world is `size` pixels wide at zoom 0. */
export const scaleAt = (zoom: number, size: number) => (size * 2 ** zoom) / AROUND;

/** A number from 0 to 1 that belongs to a pair of whole numbers. */
export function chanceAt(x: number, y: number): number {
  let mixed = Math.imul(x, 374_761_393) + Math.imul(y, 668_265_263);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 1_274_126_177);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 4_294_967_296;
}

/** Soft waves from 0 to 1, about one unit long. */
export function waves(x: number, y: number): number {
  const column = Math.floor(x);
  const row = Math.floor(y);
  const dx = x - column;
  const dy = y - row;
  const across = dx * dx * dx * (dx * (dx * 6 - 15) + 10);
  const down = dy * dy * dy * (dy * (dy * 6 - 15) + 10);
  const a = chanceAt(column, row);
  const b = chanceAt(column + 1, row);
  const c = chanceAt(column, row + 1);
  const d = chanceAt(column + 1, row + 1);
  return a + (b - a) * across + (c - a) * down + (a - b - c + d) * across * down;
}

/** A line through all the spots, without corners. */
export function smooth(spots: readonly Spot[], steps = 8): Spot[] {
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

/** Moves a spot a little, its neighbours with it: roads and streets wind. */
export function bend([x, y]: Spot, length: number, most: number): Spot {
  return [
    x + (waves(x / length, y / length) - 0.5) * 2 * most,
    y + (waves(x / length + 71, y / length + 37) - 0.5) * 2 * most,
  ];
}

/** How far a spot is from a stretch of a line. */
export function distanceTo(x: number, y: number, [ax, ay]: Spot, [bx, by]: Spot): number {
  const [dx, dy] = [bx - ax, by - ay];
  const part = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1)));
  return Math.hypot(x - ax - part * dx, y - ay - part * dy);
}
