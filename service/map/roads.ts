/*
 * Draws the road network between towns for one view, on top of what the pen already holds.
 * Highways are derived from the positions of the towns, once, and reused by later calls; motorways
 * come ready-made and are drawn last, so they cover the highways. Wider lines in a darker colour
 * go first and remain visible as borders.
 */
import type { View } from './drawTile';
import { type Spot, warp } from './geometry';
import { motorways, type Town, towns } from './korea';
import type { Pen } from './pen';

const distance = (one: Town, other: Town) =>
  Math.hypot(one.at[0] - other.at[0], one.at[1] - other.at[1]);

/** Highways between neighbouring towns, without those that would pass a third one on the way. */
function connect(): Spot[][] {
  return towns.flatMap((from, index) =>
    towns.slice(index + 1).flatMap((to) => {
      // With a length of 50 the limit is 49: a town 40 from one end and 45 from the other rules
      // the link out. The two ends never do, being a full length apart.
      const length = distance(from, to);
      const isOnWay = (other: Town) =>
        Math.max(distance(from, other), distance(other, to)) < length * 0.98;
      if (length > 60 || towns.some(isOnWay)) return [];
      const steps = Math.ceil(length / 1.5);
      return [
        Array.from({ length: steps + 1 }, (_, step): Spot => {
          const part = step / steps;
          const straight: Spot = [
            from.at[0] + (to.at[0] - from.at[0]) * part,
            from.at[1] + (to.at[1] - from.at[1]) * part,
          ];
          return warp(straight, 7, 1.6 * Math.sin(part * Math.PI));
        }),
      ];
    }),
  );
}
let highways: Spot[][] | undefined;

export function drawRoads(pen: Pen, { zoom, scale, toPixels }: View): void {
  const draw = (lines: Spot[][], width: number, color: string) =>
    pen.lines(lines.map(toPixels), width, color);
  highways ??= connect();
  // At higher zoom levels the streets are shown instead.
  if (zoom >= 8 && zoom < 14) {
    const width = Math.max(zoom < 10 ? 1.6 : 2.6, 0.03 * scale);
    if (zoom >= 10) draw(highways, width + 2.4, '#d9c79a');
    draw(highways, width, zoom < 10 ? '#e3cd93' : '#fdf0c4');
  }
  const width = Math.max(zoom < 8 ? 1.6 : 3, Math.min(zoom * 0.75 - 3, 0.045 * scale));
  const lines = motorways.map(({ line }) => line);
  if (zoom >= 9) draw(lines, width + 3, '#e0a04a');
  draw(lines, width, zoom < 9 ? '#f0b766' : '#fbd38a');
}
