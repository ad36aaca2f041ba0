import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { merge, mesh } from 'topojson-client';
import type { GeometryCollection, MultiPolygon, Polygon, Topology } from 'topojson-specification';
import { randomAt, type Spot, spotAt } from './geometry';

type Countries = Topology<{ countries: GeometryCollection }>;

/** South and North Korea, Japan, China and Russia, by their ISO numbers. */
const shown = ['410', '408', '392', '156', '643'];
const [west, east, south, north] = [117, 138, 28, 45];

/** Closed outlines of the land, and the border between South and North Korea. */
function read() {
  const file = join(__dirname, '..', '..', 'node_modules', 'world-atlas', 'countries-10m.json');
  const atlas: Countries = JSON.parse(readFileSync(file, 'utf8'));
  const { geometries } = atlas.objects.countries;
  const countries = geometries.filter(({ id }) => shown.includes(String(id)));
  const land = merge(atlas, countries as (Polygon | MultiPolygon)[]).coordinates.flat();
  const border = mesh(atlas, atlas.objects.countries, (one, other) => {
    const ids = [one, other].map((each) => String((each as { id?: string }).id));
    return ids.includes('410') && ids.includes('408');
  }).coordinates;
  const spot = ([longitude = 0, latitude = 0]: number[]) => spotAt(latitude, longitude);
  return {
    land: land
      .map(cut)
      .filter((ring) => ring.length > 2)
      .map((ring) => ring.map(spot)),
    border: border.map((line) => line.map(spot)),
  };
}

/** Clips an outline to the area around Korea. */
function cut(ring: number[][]): number[][] {
  const moved = ring.map(([longitude = 0, latitude = 0]) => [
    Math.min(east, Math.max(west, longitude)),
    Math.min(north, Math.max(south, latitude)),
  ]);
  return moved.filter(([x, y], index) => {
    const before = moved[index - 1];
    const after = moved[index + 1];
    const isOnSide = (of?: number[]) =>
      (of?.[0] === x && (x === west || x === east)) ||
      (of?.[1] === y && (y === south || y === north));
    return !(isOnSide(before) && isOnSide(after));
  });
}

let known: ReturnType<typeof read> | undefined;
export const coasts = () => {
  known ??= read();
  return known;
};

/**
 * Adds bays and headlands to a straight stretch of coast by moving its middle sideways, again and
 * again for each half. They are the same in whichever direction the coast is drawn.
 */
export function roughen(from: Spot, to: Spot, shortest: number, add: (spot: Spot) => void): void {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const length = Math.hypot(dx, dy);
  if (length > shortest && length < 40) {
    const chance = randomAt(
      Math.round((from[0] + to[0]) * 1e4),
      Math.round((from[1] + to[1]) * 1e4),
    );
    const side = (chance - 0.5) * 0.36 * (dx > 0 || (dx === 0 && dy > 0) ? 1 : -1);
    const middle: Spot = [(from[0] + to[0]) / 2 - dy * side, (from[1] + to[1]) / 2 + dx * side];
    roughen(from, middle, shortest, add);
    roughen(middle, to, shortest, add);
    return;
  }
  add(to);
}
