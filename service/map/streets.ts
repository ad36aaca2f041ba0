import type { View } from './drawTile';
import { bend, chanceAt, type Spot } from './field';
import { colorOf, type Raster } from './raster';
import { createTerrain } from './terrain';

/** Kilometres between the smallest streets; every fourth is a road, every twelfth a main road. */
const BLOCK = 0.11;

const street = colorOf('#ffffff');
const edge = colorOf('#d9d3c8');
const main = colorOf('#fde9a9');
const mainEdge = colorOf('#dcbf72');
const trail = colorOf('#a0764e');

/** A corner of the town's blocks; the same wherever it is asked from. */
const corner = (column: number, row: number): Spot => {
  const [jitterX, jitterY] = [chanceAt(column, row), chanceAt(row + 977, column)];
  return bend(
    bend([(column + (jitterX - 0.5) * 0.3) * BLOCK, (row + (jitterY - 0.5) * 0.3) * BLOCK], 4, 0.9),
    1.1,
    0.09,
  );
};

type Lines = { streets: Spot[][]; roads: Spot[][]; mains: Spot[][]; trails: Spot[][] };

/** Streets below the rivers, main roads above them. */
export function drawStreets(raster: Raster, view: View, drawRivers: () => void): void {
  const { zoom, scale, toPixels } = view;
  if (zoom < 12) {
    drawRivers();
    return;
  }
  const { streets, roads, mains, trails } = linesIn(raster, view);
  const draw = (lines: Spot[][], kilometres: number, least: number, color = street) => {
    for (const line of lines) raster.line(toPixels(line), Math.max(least, kilometres * scale));
    raster.paint(color);
  };
  if (zoom >= 15) draw(streets, 0.0095, 2, edge);
  if (zoom >= 14) draw(streets, 0.007, 1.2);
  if (zoom >= 13) draw(roads, 0.019, 3.5, edge);
  draw(roads, 0.015, 1.6);
  for (const line of trails) {
    const path = toPixels(line);
    for (let index = 0; index + 3 < path.length; index += 4) {
      raster.line(path.slice(index, index + 4), zoom > 14 ? 3 : 2);
    }
  }
  raster.paint(trail, 0.7);
  drawRivers();
  draw(mains, 0.032, 5, mainEdge);
  draw(mains, 0.026, 3, main);
}

function linesIn(raster: Raster, { x, y, scale, zoom }: View): Lines {
  const width = raster.size / scale;
  const terrain = createTerrain({ x, y, width }, 1);
  const lines: Lines = { streets: [], roads: [], mains: [], trails: [] };
  const margin = 1.3;
  const step = zoom < 14 ? 4 : 1;
  const start = (from: number) => Math.floor((from - margin) / BLOCK / step) * step;
  const end = (from: number) => Math.ceil((from + width + margin) / BLOCK);
  for (let row = start(y); row < end(y); row += step) {
    for (let column = start(x); column < end(x); column += step) {
      const here = corner(column, row);
      const built = terrain.builtAt(...here);
      const hills = terrain.hillsAt(...here, built);
      for (const [index, nextColumn, nextRow] of [
        [row, column + step, row],
        [column, column, row + step],
      ] as const) {
        const line = [here, corner(nextColumn, nextRow)];
        if (hills > 0.33) {
          if (index % 12 === 0 && chanceAt(Math.floor(column / 12), row) < 0.5) {
            lines.trails.push(line);
          }
        } else if (index % 12 === 0) lines.mains.push(line);
        else if (built < 0.22) continue;
        else if (index % 4 === 0) lines.roads.push(line);
        else if (chanceAt(column * 7 + nextColumn, row * 3 + nextRow) < 0.85) {
          lines.streets.push(line);
        }
      }
    }
  }
  return lines;
}
