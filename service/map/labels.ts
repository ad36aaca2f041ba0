/*
 * Chooses the names shown on a tile and writes them with their marks. Fixed labels are placed once
 * per zoom level for the whole map; from zoom 15, names for made-up streets and parks are added
 * tile by tile, wherever the fixed ones leave room. Positions stay in kilometres until drawing,
 * when the tile's corner and scale turn them into pixels. A label crossing an edge is drawn by
 * each tile it touches, so both must reach the same choice.
 */
import { knownAreas, places } from '../world/texts/places';
import type { View } from './drawTile';
import { randomAt, type Spot, spotAt } from './geometry';
import { corner, eachBlock, MAIN, quarterOf, ROAD } from './grid';
import { peaks, rivers, towns } from './korea';
import { type Pen, textWidth } from './pen';
import { createTerrain } from './terrain';

type Style = { size: number; color: string; mark?: 'peak' | 'dot' };
/** Shown at the zoom levels `from` to `to`. */
type Label = { text: string; at: Spot; from: number; to: number; style: Style };

const ink = '#3d4347';
const pale = '#6d7478';
const green = '#3f7a45';
const blue = '#4b86ab';
const brown = '#7a5a3c';

const styles = {
  capital: { size: 34, color: ink },
  city: { size: 28, color: ink },
  town: { size: 24, color: ink },
  village: { size: 22, color: pale },
  district: { size: 26, color: pale },
  sea: { size: 30, color: blue },
  river: { size: 20, color: blue },
  park: { size: 24, color: green },
  peak: { size: 21, color: brown, mark: 'peak' },
  place: { size: 22, color: green, mark: 'dot' },
  street: { size: 19, color: pale },
  garden: { size: 20, color: green },
} satisfies Record<string, Style>;

const label = (text: string, at: Spot, from: number, to: number, style: Style): Label => ({
  text,
  at,
  from,
  to,
  style,
});

/** The most important first: a label that would overlap an earlier one is left out. */
const everything = (): Label[] => [
  label('동해', spotAt(37.6, 130.2), 5, 9, styles.sea),
  label('서해', spotAt(36.4, 125.2), 5, 9, styles.sea),
  label('남해', spotAt(34.2, 128.2), 6, 9, styles.sea),
  ...towns
    .filter(({ rank }) => rank < 4)
    .map(({ name, at, rank }) =>
      label(name, at, rank === 3 ? 8 : 5, 12, rank === 3 ? styles.town : styles.capital),
    ),
  ...peaks
    .filter(({ park }) => park)
    .map(({ name, at }) => label(`${name}국립공원`, [at[0], at[1] + 1.4], 9, 12, styles.park)),
  ...places.map(({ name = '', latitude = 0, longitude = 0 }) =>
    label(name, spotAt(latitude, longitude), 13, 22, styles.place),
  ),
  ...knownAreas.map(({ dong, latitude, longitude }) =>
    label(dong, spotAt(latitude, longitude), 13, 16, styles.district),
  ),
  ...peaks.map(({ name, at, height }) =>
    label(`${name} ${height}m`, at, height > 1000 ? 9 : 11, 22, styles.peak),
  ),
  ...towns
    .filter(({ rank }) => rank > 3)
    .map(({ name, at, rank }) => label(name, at, rank === 4 ? 9 : 11, 14, styles.village)),
  ...rivers.map(({ name, line, width }) =>
    label(
      name,
      line[Math.floor(line.length * 0.42)] as Spot,
      width > 0.3 ? 10 : 13,
      22,
      styles.river,
    ),
  ),
];

/**
 * Width in pixels, measured at the style's size.
 */
type Placed = Label & { width: number };
/**
 * The zoom level is enough as a key, because placing depends on the scale and not on the tile's
 * position.
 */
const placed = new Map<number, Placed[]>();

/**
 * Clearance along one axis is enough. Labels of sizes 24 and 28 need more than 52 * 0.75 + 12 = 51
 * pixels between their centres vertically, or half their joint width plus 16 horizontally.
 */
const isFree = (one: Placed, others: Placed[], scale: number) =>
  others.every(
    (other) =>
      Math.abs(one.at[0] - other.at[0]) * scale > (one.width + other.width) / 2 + 16 ||
      Math.abs(one.at[1] - other.at[1]) * scale > (one.style.size + other.style.size) * 0.75 + 12,
  );

/** Placed once for the whole map of a zoom level, since a label can extend over several tiles. */
function labelsAt({ zoom, scale }: View): Placed[] {
  const known = placed.get(zoom);
  if (known) return known;
  const found: Placed[] = [];
  for (const one of everything()) {
    // Both limits are inclusive, and a label outside them takes no room from later ones.
    if (zoom < one.from || zoom > one.to) continue;
    const width = textWidth(one.text, one.style.size);
    const next = { ...one, width };
    if (isFree(next, found, scale)) found.push(next);
  }
  placed.set(zoom, found);
  // The cached array is shared by later calls, so callers must not change it.
  return found;
}

export function drawLabels(pen: Pen, view: View): void {
  const { x, y, scale } = view;
  const made = view.zoom < 15 ? [] : streetLabels(view);
  for (const { text, at, width, style } of [...labelsAt(view), ...made]) {
    const middle = (at[0] - x) * scale;
    const center = (at[1] - y) * scale;
    // Skips a label wholly beside the tile. With 512 pixels and a width of 100, it is kept while
    // its middle lies from -58 to 570.
    if (Math.abs(middle - pen.size / 2) > pen.size / 2 + width / 2 + 8) continue;
    if (Math.abs(center - pen.size / 2) > pen.size / 2 + 60) continue;
    const { size, color } = style;
    const mark = 'mark' in style ? style.mark : undefined;
    if (mark === 'peak') {
      pen.fill([[middle, center - 9, middle - 9, center + 7, middle + 9, center + 7]], brown);
    }
    if (mark === 'dot') {
      pen.discs([[middle, center]], 8, '#ffffff');
      pen.discs([[middle, center]], 5.5, green);
    }
    // The text is centred on the spot by its width. Its baseline sits a third of the letter size
    // lower, or a whole size further down to clear a mark.
    pen.write(text, middle - width / 2, center + size * (mark ? 1.35 : 0.35), size, color);
  }
}

const plants = '느티나무 은행나무 소나무 단풍 벚꽃 목련 버들 대나무 동백 매화 산수유 이팝'.split(
  ' ',
);
/**
 * The chance stays below 1, so the index stays inside the list: 0.5 of twelve plants gives index
 * 6.
 */
const named = (chance: number, ending: string) =>
  `${plants[Math.floor(chance * plants.length)]}${ending}`;

/** Names of made-up main roads and parks, where there is room between the other labels. */
function streetLabels(view: View): Placed[] {
  const found: Placed[] = [];
  const terrain = createTerrain(view, 1);
  const add = (text: string, at: Spot, style: Style) => {
    const built = terrain.builtAt(...at);
    // Names belong in built-up, fairly flat areas, since a street name on a forested slope would
    // label nothing visible.
    if (built < 0.24 || terrain.hillsAt(...at, built) > 0.33) return;
    const one = { ...label(text, at, 15, 22, style), width: textWidth(text, style.size) };
    // Compared with the fixed labels but not with those in `found`, which depend on the blocks
    // this tile visits. Otherwise neighbouring tiles could decide differently about the same name.
    if (isFree(one, labelsAt(view), view.scale)) found.push(one);
  };
  eachBlock(view, ROAD, (column, row) => {
    const [middle, down] = [column + ROAD / 2, row + ROAD / 2];
    // One label for every twelve blocks along a main road. In the stretch from column 0 to 11 it
    // sits at column 4 + 2 = 6, between two crossing roads.
    if (row % MAIN === 0 && column % MAIN === ROAD) {
      // The name comes from the row alone, so a road keeps it along its whole length.
      add(named(randomAt(row, 3), '로'), corner(middle, row), styles.street);
    }
    if (column % MAIN === 0 && row % MAIN === ROAD) {
      add(named(randomAt(5, column), '대로'), corner(column, down), styles.street);
    }
    // The step equals the size of a quarter, so each park is visited once and named at its centre
    // corner.
    if (quarterOf(column, row) === 'park') {
      add(named(randomAt(column, row), '공원'), corner(middle, down), styles.garden);
    }
  });
  return found;
}
