/*
 * Shapes tents and tarps as sheets of cloth over a local function `at`, which maps a fraction
 * across and one along to a point. Details such as doors and arches take their points from the
 * same function, so they follow the cloth when its measurements change; a factor near 1 sets them
 * just off its surface. The front is towards positive z and the ground at y 0. The tarp also
 * borrows chairs from the furniture.
 */
import {
  add,
  cord,
  limb,
  type Part,
  panel,
  put,
  type Ring,
  raised,
  type Spot,
  sheet,
  times,
  wire,
} from '../solid';
import { seat } from './furniture';
import { DARK, type Look, STEEL, type Thing } from './thing';

const peg = (from: Spot, to: Spot): Part[] => [wire('#e9e4d4', 0.012, from, to)];

/** A dome over a rectangle, with poles over its corners and the door in front. */
function dome({ main, accent }: Look, width: number, depth: number, height: number): Part[] {
  const at = (across: number, along: number): Spot => {
    const angle = across * 2 * Math.PI;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Pushes a circle out towards a rectangle: 1 on the axes and about 1.19 on the diagonals,
    // where the corners are.
    const square = (x ** 4 + z ** 4) ** -0.25;
    const rise = along * (Math.PI / 2);
    const far = Math.cos(rise) ** 0.85 * square;
    // Between the poles the cloth hangs a little.
    const slack = 1 - 0.06 * Math.sin(along * Math.PI) * Math.cos(angle * 2) ** 2;
    // `slack` is 1 on the diagonals, so the cloth stays close to its poles, and falls to 0.94
    // halfway up the middle of a wall.
    return [x * width * far * slack, height * Math.sin(rise) * slack, z * depth * far * slack];
  };
  const over = (across: number, along: number, up = 1.015) => times(at(across, along), up);
  // Goes from the ground to the top, so the four calls at the diagonals make two crossing arches.
  const pole = (across: number) =>
    cord(STEEL, 0.022, ...[0, 0.25, 0.5, 0.75, 1].map((along) => over(across, along)));
  // The two lists are read in step, so a point added to one needs its partner; a missing height
  // becomes 0. They centre on 0.25, the front.
  const door = [0.185, 0.2, 0.225, 0.25, 0.275, 0.3, 0.315].map((across, index) =>
    over(across, [0.06, 0.45, 0.6, 0.65, 0.6, 0.45, 0.06][index] ?? 0, 1.01),
  );
  return [
    sheet(
      (across, along) => (along < 0.1 ? DARK : across > 0.125 && across < 0.375 ? accent : main),
      [32, 10],
      at,
    ),
    ...raised(0.3, panel('#2a2d35', ...door), cord('#f4ead0', 0.018, ...door)),
    ...[0.125, 0.375, 0.625, 0.875].map(pole),
    ...[0.125, 0.375].flatMap((across) => {
      const foot = at(across, 0);
      return peg(over(across, 0.45), [foot[0] * 1.4, 0, foot[2] * 1.5]);
    }),
    // What lies inside the open door.
    limb(accent, [
      [[-0.3, 0.07, depth * 0.72], 0.09, 0.07],
      [[0.3, 0.07, depth * 0.72], 0.09, 0.07],
    ]),
  ];
}

/** Arches in a row; `beam` is how thick they are. */
function tunnel({ main, accent }: Look, length: number, height: number, beam: number): Part[] {
  const at = (across: number, along: number): Spot => {
    const angle = across * Math.PI;
    // Both ends narrow to 72%, and the full size is reached about 8% of the way in.
    const end = Math.min(1, 0.72 + 1.1 * Math.sin(along * Math.PI));
    // `across` has to stay between 0 and 1: beyond that the sine turns negative and its fractional
    // power gives NaN.
    return [
      Math.cos(angle) * height * 0.95 * end,
      Math.sin(angle) ** 0.75 * height * end,
      (0.5 - along) * length,
    ];
  };
  const arch = (along: number) => {
    const spots = [0, 0.15, 0.3, 0.5, 0.7, 0.85, 1].map((across) => times(at(across, along), 1.01));
    // A `beam` over 0.05 gives fat tubes in the accent colour, as for `airtent` with 0.1; the
    // 0.035 of `tunneltent` gives thin dark poles.
    return beam > 0.05
      ? limb(
          accent,
          spots.map((spot): Ring => [spot, beam]),
          { sides: 8, steps: 2 },
        )
      : cord(DARK, beam, ...spots);
  };
  const front = (across: number) => add(times(at(across, 0), 0.99), [0, 0, 0.01]);
  const corner = (side: number): Spot => [side * height * 0.66, height * 0.78, length / 2 + 1];
  return [
    sheet((_, along) => (along > 0.62 ? accent : main), [16, 12], at),
    panel(main, ...[0, 0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9, 1].map(front)),
    ...raised(
      0.3,
      panel(
        '#33363d',
        ...[0.14, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.86].map((across) => {
          // Shrinks the curve of the front into a doorway, keeps it at least 0.02 off the ground
          // and sets it 0.02 before the wall.
          const [x, y, z] = front(across);
          return [x * 0.86, Math.max(0.02, y * 0.86 - 0.05), z + 0.02] as Spot;
        }),
        [height * 0.5, 0.02, length / 2 + 0.02],
      ),
    ),
    ...[0, 0.33, 0.66, 1].map(arch),
    // The door is put up as a roof.
    sheet(accent, [6, 3], (across, along) => {
      const [left, right] = [corner(-1), corner(1)];
      const near = add(times(left, 1 - across), times(right, across));
      // The front counts from right to left but the roof from left to right. Running from 0.8 down
      // to 0.2 matches them; otherwise the roof would twist.
      const far = front(0.8 - across * 0.6);
      return add(times(far, 1 - along), times(near, along));
    }),
    wire(STEEL, 0.025, corner(-1), [-height * 0.66, 0, length / 2 + 1.05]),
    wire(STEEL, 0.025, corner(1), [height * 0.66, 0, length / 2 + 1.05]),
    ...peg(corner(-1), [-height * 1.2, 0, length / 2 + 1.7]),
    ...peg(corner(1), [height * 1.2, 0, length / 2 + 1.7]),
  ];
}

function tipi({ main, accent }: Look): Part[] {
  const at = (across: number, along: number): Spot => {
    // Ridges lie at every eighth of `across`, so a sixteenth of a turn sets a flat side to the
    // front, where the door is.
    const angle = (across + 1 / 16) * 2 * Math.PI;
    const far = 1.45 * (1 - along) + 0.05;
    const eight = 1 - 0.05 * Math.sin(across * 8 * Math.PI) ** 2;
    return [Math.cos(angle) * far * eight, 2.2 * along, Math.sin(angle) * far * eight];
  };
  const edge = (across: number, along: number) => times(at(across, along), 1.01);
  return [
    sheet((_, along) => (along < 0.12 ? accent : main), [32, 8], at),
    ...raised(
      0.5,
      panel('#3a352f', edge(0.145, 0.02), edge(0.18, 0.62), edge(0.215, 0.02)),
      panel(accent, edge(0.215, 0.02), edge(0.18, 0.62), edge(0.25, 0.3), edge(0.265, 0.02)),
    ),
    wire('#8b6a45', 0.05, [0, 2.1, 0], [0.02, 2.5, 0]),
    ...[0.06, 0.31, 0.56, 0.81].flatMap((across) => {
      const [x, , z] = at(across, 0);
      return peg(edge(across, 0.5), [x * 1.4, 0, z * 1.4]);
    }),
  ];
}

/** A roof between two poles, with somewhere to sit below. */
function tarp(look: Look, side: number, isSquare = false): Part[] {
  const at = (across: number, along: number): Spot => {
    const out = across * 2 - 1;
    // Square cloth keeps a half width of 1.7; the other kind tapers from 2.05 in the middle to
    // 0.35 at the poles.
    const wide = isSquare ? 1.7 : 0.35 + 1.7 * Math.sin(along * Math.PI);
    const sag = 0.16 * Math.sin(along * Math.PI);
    // `side` is how far the edges drop below the ridge. The absolute value lets both sides fall
    // and spares the fractional power a negative base, which would give NaN.
    return [out * wide, 1.95 - sag - Math.abs(out) ** 1.3 * side, (0.5 - along) * 3.8];
  };
  // Where the side lines attach: the real corners, or two points near the widest part of the
  // tapered cloth.
  const corners = isSquare ? [0, 1] : [0.34, 0.66];
  return [
    sheet((across) => (Math.abs(across - 0.47) < 0.08 ? look.accent : look.main), [12, 12], at),
    ...[0, 1].flatMap((along) => {
      const [x, y, z] = at(0.5, along);
      return [wire(DARK, 0.035, [x, 0, z], [x, y + 0.1, z]), ...peg([x, y, z], [x, 0, z * 1.7])];
    }),
    ...corners.flatMap((along) =>
      [0, 1].flatMap((across) => {
        const [x, y, z] = at(across, along);
        return peg([x, y, z], [x * 1.45, 0, z * 1.3]);
      }),
    ),
    ...put(seat(look, false), { at: [-0.35, 0, 0.1], size: 0.75, turn: 25 }),
    ...put(seat(look, false), { at: [0.5, 0, -0.2], size: 0.75, turn: -25 }),
  ];
}

const outside = {
  grounds: ['grass', 'deck'] as Thing['grounds'],
  pitch: 14,
  turn: -28,
  packed: 'sack' as const,
};

export const tents = {
  tent: { ...outside, build: (look) => dome(look, 1.1, 0.85, 1.02) },
  popuptent: { ...outside, build: (look) => dome(look, 1.35, 0.8, 0.85) },
  tunneltent: { ...outside, build: (look) => tunnel(look, 3.4, 1.45, 0.035) },
  airtent: { ...outside, build: (look) => tunnel(look, 2.9, 1.5, 0.1) },
  tipi: { ...outside, build: tipi },
  tarp: { ...outside, pitch: 9, turn: -35, build: (look) => tarp(look, 0.95) },
  squaretarp: { ...outside, pitch: 9, turn: -35, build: (look) => tarp(look, 0.55, true) },
} satisfies Record<string, Thing>;
