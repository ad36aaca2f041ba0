/*
 * Draws the town layer of a tile: parks, houses, streets, trails and river banks, then the rivers
 * through the callback, then main roads. Below zoom 12 only the rivers are drawn. What exists
 * where is decided block by block from the terrain and from pseudo-random draws, and collected in
 * lists before painting. Since later strokes cover earlier ones, the order of the calls decides
 * what lies on top.
 */
import type { View } from './drawTile';
import { randomAt, type Spot } from './geometry';
import { corner, eachBlock, MAIN, quarterOf, ROAD } from './grid';
import { rivers } from './korea';
import type { Path, Pen } from './pen';
import { createTerrain, type Terrain } from './terrain';

const white = '#ffffff';
const edge = '#d9d3c8';
const main = '#fde9a9';
const mainEdge = '#dcbf72';
/**
 * The last two digits are the opacity, so all dashes go into a single call and don't darken where
 * they meet.
 */
const trail = '#a0764ebf';
const green = '#cbe3b3';
const trees = '#a9cc8f';
const house = '#dfd8cc';
const houseEdge = '#cbc2b3';

type Lines = Record<'streets' | 'roads' | 'mains' | 'trails', Spot[][]>;

/** Draws parks, houses and streets below the rivers, and main roads above them, as bridges. */
export function drawStreets(pen: Pen, view: View, drawRivers: () => void): void {
  const { zoom, scale, toPixels } = view;
  if (zoom < 12) {
    drawRivers();
    return;
  }
  const terrain = createTerrain(view, 1);
  const lines = linesIn(view, terrain);
  // Widths follow the scale but never fall below the given number of pixels, which keeps roads
  // visible when zoomed out.
  const draw = (kind: keyof Lines, kilometres: number, least: number, color = white) =>
    pen.lines(lines[kind].map(toPixels), Math.max(least, kilometres * scale), color);
  if (zoom >= 13) drawBlocks(pen, view, terrain);
  if (zoom >= 15) draw('streets', 0.0095, 2, edge);
  if (zoom >= 14) draw('streets', 0.007, 1.2);
  if (zoom >= 13) draw('roads', 0.019, 3.5, edge);
  draw('roads', 0.015, 1.6);
  const trails = lines.trails.flatMap((line) => {
    const path = toPixels(line);
    const dash = (part: number) => [0, 1].map((axis) => mix(path, axis, part));
    // Four dashes per line, each 0.14 of its length: on a line of 100 pixels they run 0–14, 25–39,
    // 50–64 and 75–89.
    return [0, 0.25, 0.5, 0.75].map((part) => [...dash(part), ...dash(part + 0.14)]);
  });
  pen.lines(trails, zoom > 14 ? 4 : 2.4, trail);
  // Large rivers have green banks.
  for (const { width, line } of rivers) {
    // A river of width 0.1 gets a band of 0.266. It has to come before the rivers, which then
    // leave only its margins visible.
    if (width > 0.08) pen.lines([toPixels(line)], (width * 1.06 + 0.16) * scale, green);
  }
  drawRivers();
  draw('mains', 0.032, 5, mainEdge);
  draw('mains', 0.026, 3, main);
}

const mix = (path: number[], axis: number, part: number) =>
  (path[axis] ?? 0) * (1 - part) + (path[axis + 2] ?? 0) * part;

function linesIn(view: View, terrain: Terrain): Lines {
  const lines: Lines = { streets: [], roads: [], mains: [], trails: [] };
  // Below zoom 14 the small streets aren't drawn, so the grid is walked in larger steps.
  const step = view.zoom < 14 ? ROAD : 1;
  eachBlock(view, step, (column, row) => {
    const here = corner(column, row);
    const built = terrain.builtAt(...here);
    const hills = terrain.hillsAt(...here, built);
    // Each corner adds the edge to the next column and the one to the next row, so neighbours
    // don't add the same edge twice. The index is the grid line on which the edge lies, and
    // decides its rank.
    for (const [index, nextColumn, nextRow] of [
      [row, column + step, row],
      [column, column, row + step],
    ] as const) {
      const line = [here, corner(nextColumn, nextRow)];
      const isMain = index % MAIN === 0;
      if (hills > 0.33) {
        if (isMain && randomAt(Math.floor(column / MAIN), row) < 0.5) lines.trails.push(line);
      } else if (isMain) lines.mains.push(line);
      else if (built < 0.22) continue;
      else if (index % ROAD === 0) lines.roads.push(line);
      else if (quarterOf(column, row) === 'park') continue;
      else if (randomAt(column * 7 + nextColumn, row * 3 + nextRow) < 0.85)
        lines.streets.push(line);
    }
  });
  return lines;
}

/** The houses of a block: left, top, right and bottom edge, as shares of the block's size. */
const plans = {
  houses: [
    [0.14, 0.14, 0.44, 0.42],
    [0.54, 0.16, 0.86, 0.4],
    [0.14, 0.54, 0.38, 0.86],
    [0.48, 0.52, 0.86, 0.84],
  ],
  towers: [
    [0.12, 0.16, 0.88, 0.3],
    [0.12, 0.46, 0.88, 0.6],
    [0.12, 0.74, 0.7, 0.88],
  ],
} as const;

function drawBlocks(pen: Pen, view: View, terrain: Terrain): void {
  const { zoom, toPixels } = view;
  const isLived = (spot: Spot) => {
    const built = terrain.builtAt(...spot);
    // Slightly stricter than the 0.22 in linesIn, so no block is filled at a corner too sparsely
    // built for roads.
    return built > 0.24 && terrain.hillsAt(...spot, built) < 0.33;
  };
  const houses: Path[] = [];
  const parks: Path[] = [];
  const crowns: Spot[] = [];
  eachBlock(view, 1, (column, row) => {
    const quarter = quarterOf(column, row);
    if ((quarter !== 'park' && zoom < 15) || !isLived(corner(column, row))) return;
    const [a, b] = [corner(column, row), corner(column + 1, row)];
    const [c, d] = [corner(column + 1, row + 1), corner(column, row + 1)];
    if (quarter === 'park') {
      parks.push(toPixels([a, b, c, d]));
      crowns.push(a, [(a[0] + c[0]) / 2, (a[1] + c[1]) / 2]);
      return;
    }
    // Blends the four corners, so houses follow a crooked block: (0, 0) is a, (1, 1) is c and
    // (0.5, 0.5) the mean of all four.
    const at = (across: number, down: number): Spot => {
      const between = (axis: 0 | 1) =>
        (a[axis] * (1 - across) + b[axis] * across) * (1 - down) +
        (d[axis] * (1 - across) + c[axis] * across) * down;
      return [between(0), between(1)];
    };
    for (const [index, [left, top, right, bottom]] of plans[quarter].entries()) {
      if (randomAt(column * 5 + index, row) < 0.12) continue;
      houses.push(toPixels([at(left, top), at(right, top), at(right, bottom), at(left, bottom)]));
    }
  });
  pen.fill(parks, green);
  if (zoom < 15) return;
  pen.discs(
    crowns.map((spot) => toPixels([spot])),
    0.012 * view.scale,
    trees,
  );
  // The fill is even-odd, so house plans must not overlap: the shared area would stay empty.
  pen.fill(houses, house);
  if (zoom >= 16) pen.lines(houses, 1.5, houseEdge, true);
}
