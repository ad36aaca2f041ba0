import { coasts, roughen } from './coast';
import { type Spot, scaleAt } from './field';
import { drawGround } from './ground';
import { motorways, rivers } from './korea';
import { drawLabels } from './labels';
import { colorOf, createRaster } from './raster';
import { drawStreets } from './streets';

/** Twice as fine as the 256 points that a tile takes on the screen. */
export const TILE = 512;

const sea = colorOf('#b5d9ec');
const shore = colorOf('#8fbdd6');
const river = colorOf('#a9d2e8');

export type View = {
  zoom: number;
  /** Pixels in a kilometre. */
  scale: number;
  x: number;
  y: number;
  toPixels: (line: readonly Spot[]) => number[];
};

export function drawTile(zoom: number, column: number, row: number): Buffer {
  const scale = scaleAt(zoom, TILE);
  const [x, y] = [(column * TILE) / scale, (row * TILE) / scale];
  const toPixels = (line: readonly Spot[]) =>
    line.flatMap(([atX, atY]) => [(atX - x) * scale, (atY - y) * scale]);
  const view: View = { zoom, scale, x, y, toPixels };
  const raster = createRaster(TILE);

  raster.outline([0, 0, 0, TILE, TILE, TILE, TILE, 0]);
  raster.paint(sea);
  const land = coasts().land.map((ring) => toPixels(roughened(ring, view)));
  for (const ring of land) raster.outline(ring);
  drawGround(raster, view);
  for (const ring of land) raster.line(ring, 1.5, true);
  raster.paint(shore);

  drawStreets(raster, view, () => {
    for (const { width, line } of rivers) {
      const thickness = Math.max(width * scale, width > 0.3 ? 2.4 : width > 0.1 ? 1.2 : 0);
      if (zoom >= 9 || width >= 0.3) raster.line(toPixels(line), thickness);
    }
    raster.paint(river);
  });
  drawMotorways();
  drawLabels(raster, view);
  return raster.png();

  function drawMotorways(): void {
    const width = Math.max(zoom < 8 ? 1.6 : 3, Math.min(zoom * 0.75 - 3, 0.045 * scale));
    if (zoom >= 9) {
      for (const { line } of motorways) raster.line(toPixels(line), width + 3);
      raster.paint(colorOf('#e0a04a'));
    }
    for (const { line } of motorways) raster.line(toPixels(line), width);
    raster.paint(colorOf(zoom < 9 ? '#f0b766' : '#fbd38a'));
  }
}

/** Only what is near gets its bays. */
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
