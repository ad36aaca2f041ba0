import { coasts, roughen } from './coast';
import { type Spot, scaleAt } from './geometry';
import { drawGround } from './ground';
import { rivers } from './korea';
import { drawLabels } from './labels';
import { createPen } from './pen';
import { drawRoads } from './roads';
import { drawStreets } from './streets';

/**
 * Width of a tile in pixels. On the screen it takes 256 points, so it is sharp at double density.
 */
export const TILE = 512;

const sea = '#b5d9ec';
const shore = '#8fbdd6';
const river = '#a9d2e8';
const border = '#a58fa899';

/** The square that a tile shows: its north-western corner and width in kilometres. */
export type View = {
  zoom: number;
  /** Pixels per kilometre. */
  scale: number;
  x: number;
  y: number;
  width: number;
  toPixels: (line: readonly Spot[]) => number[];
};

export function drawTile(zoom: number, column: number, row: number): Buffer {
  const scale = scaleAt(zoom, TILE);
  const [x, y] = [(column * TILE) / scale, (row * TILE) / scale];
  const toPixels = (line: readonly Spot[]) => {
    const path: number[] = [];
    for (const spot of line) path.push((spot[0] - x) * scale, (spot[1] - y) * scale);
    return path;
  };
  const view: View = { zoom, scale, x, y, width: TILE / scale, toPixels };
  const pen = createPen(TILE);

  drawGround(pen, view);
  drawStreets(pen, view, () => {
    for (const { width, line } of rivers) {
      const thickness = Math.max(width * scale, width > 0.3 ? 2.4 : width > 0.1 ? 1.2 : 0);
      if (zoom >= 9 || width >= 0.3) pen.lines([toPixels(line)], thickness, river);
    }
  });
  drawRoads(pen, view);
  // The sea is drawn over the land's roads and rivers, so that they end at the shore.
  const coast = coasts().land.map((ring) => toPixels(roughened(ring, view)));
  pen.fill([[0, 0, TILE, 0, TILE, TILE, 0, TILE], ...coast], sea);
  pen.lines(coast, 1.5, shore, true);
  pen.lines(coasts().border.map(toPixels), 3, border);
  drawLabels(pen, view);
  return pen.png();
}

/** Adds bays to the coast near the tile; elsewhere they would only cost time. */
function roughened(ring: readonly Spot[], { x, y, scale }: View): Spot[] {
  const found: Spot[] = [];
  const [reach, width, shortest] = [3, TILE / scale, 6 / scale];
  const isNear = ([atX, atY]: Spot) =>
    atX > x - reach && atX < x + width + reach && atY > y - reach && atY < y + width + reach;
  ring.forEach((to, index) => {
    const from = ring.at(index - 1) as Spot;
    if (isNear(from) || isNear(to)) roughen(from, to, shortest, (spot) => found.push(spot));
    else found.push(to);
  });
  return found;
}
