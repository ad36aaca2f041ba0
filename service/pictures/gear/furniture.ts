/*
 * Turns a set of colours into lists of solid parts for chairs, tables, mats and sleeping bags. The
 * exported table picks a builder for each name and fixes its measurements, while colours come from
 * the look or are set there. Builders work around their own origin with y as height above the
 * ground at 0, so a finished piece can be placed again elsewhere with `put`.
 */
import { block, cord, hoop, limb, type Part, put, raised, type Spot, sheet, wire } from '../solid';
import { DARK, type Look, type Thing, WOOD } from './thing';

/** A folding chair; the tall one has wooden arms. */
export function seat({ main }: Look, isTall: boolean): Part[] {
  const back = isTall ? 1.15 : 0.85;
  const frame = isTall ? WOOD : DARK;
  // Called with -0.4 and 0.4, so the signed x mirrors one description to both sides. Multiplying
  // by 0.96 draws the back inwards at the top, and by 1.1 moves the arm outwards, whichever the
  // sign.
  const side = (x: number): Part[] => [
    wire(frame, 0.032, [x, 0, 0.36], [x, 0.5, -0.28], [x * 0.96, back + 0.04, -0.5]),
    wire(frame, 0.032, [x, 0, -0.36], [x, 0.48, 0.34]),
    ...(isTall ? [block(WOOD, [x * 1.1, 0.64, 0], [0.09, 0.03, 0.68])] : []),
  ];
  return [
    sheet(main, [8, 12], (across, along): Spot => {
      const x = (across - 0.5) * 0.78;
      const hang = 0.09 * Math.cos((across - 0.5) * Math.PI);
      const part = along * 2;
      // The first half of the cloth is the back, the second the seat. At the side edges, where
      // `hang` is 0, both formulas give height 0.36 and depth -0.24 when `part` is 1; change one
      // alone and the cloth no longer meets the seat there.
      if (part < 1) return [x, back - part * (back - 0.36) - hang * 0.3, -0.5 + part * 0.26 - hang];
      return [x, 0.36 + (part - 1) * 0.1 - hang, -0.24 + (part - 1) * 0.58];
    }),
    ...side(-0.4),
    ...side(0.4),
    wire(frame, 0.028, [-0.4, 0.02, 0.36], [0.4, 0.02, 0.36]),
  ];
}

/** Boards side by side on crossed legs. */
function table(boards: string[], legs: string, height: number, thickness: number): Part[] {
  // Five boards get 0.124 each and fill 93% of it, which leaves narrow gaps. Below, taking half of
  // the last index away centres them: with five, the offsets run from -2 to 2 widths.
  const width = 0.62 / boards.length;
  const leg = (x: number) => [
    wire(legs, 0.045, [x, 0, -0.3], [x, height, 0.28]),
    wire(legs, 0.045, [x, 0, 0.3], [x, height, -0.28]),
  ];
  return [
    ...raised(
      0.7,
      ...boards.map((color, index) =>
        block(
          color,
          [0, height, (index - (boards.length - 1) / 2) * width],
          [1.15, thickness, width * 0.93],
        ),
      ),
    ),
    ...leg(-0.46),
    ...leg(0.46),
    wire(legs, 0.03, [-0.46, height / 2, 0], [0.46, height / 2, 0]),
  ];
}

/** A cup on the table, which shows its size. */
const cup = (color: string, at: Spot): Part[] => [
  limb(
    color,
    [
      [at, 0.05],
      [[at[0], at[1] + 0.1, at[2]], 0.06],
    ],
    { steps: 1, stripes: (along) => (along === 1 ? '#5b3d2a' : color) },
  ),
  cord(
    color,
    0.014,
    [at[0] + 0.05, at[1] + 0.08, at[2]],
    [at[0] + 0.1, at[1] + 0.05, at[2]],
    [at[0] + 0.05, at[1] + 0.025, at[2]],
  ),
];

/** A mat, flat at one end and rolled up at the other. */
function mat(color: string, under: string, isRibbed: boolean): Part[] {
  // The absolute value folds the sine upwards, so the ridges never sink below the sheet's base
  // height of 0.07, just over the 0.065 thick underside.
  const wave = (value: number) =>
    isRibbed ? 0.022 * Math.abs(Math.sin(value * 34)) : 0.012 * Math.abs(Math.sin(value * 50));
  return [
    ...raised(
      0.9,
      sheet(
        color,
        [4, 30],
        (across, along): Spot => [along * 1.7 - 0.75, 0.07 + wave(along), (across - 0.5) * 0.6],
      ),
    ),
    block(under, [0.1, 0, 0], [1.7, 0.065, 0.6]),
    ...raised(
      1.2,
      limb(
        color,
        [
          [[-0.86, 0.17, -0.31], 0.17],
          [[-0.86, 0.17, 0.31], 0.17],
        ],
        { steps: 1, sides: 18, stripes: () => under },
      ),
    ),
    ...raised(
      1.3,
      ...[0.04, 0.08, 0.12].map((radius) => hoop(color, 0.012, [-0.86, 0.17, 0.318], radius, 14)),
    ),
  ];
}

/** A sleeping bag with its sack beside it. */
function bag({ main, accent }: Look, puff: number): Part[] {
  const ribs = Array.from({ length: 17 }, (_, index) => {
    const along = index / 16;
    const wide = 0.2 + 0.16 * Math.sin(Math.min(1, along * 1.25) * Math.PI * 0.62);
    // Odd ribs swell and even ones shrink, which makes the quilting. With a puff of 0.2 the height
    // radius alternates between 0.104 and 0.156, while the width takes 30% of that change and
    // varies by 6%.
    const round = 1 + (index % 2 ? puff : -puff);
    return [[along * 1.9 - 0.95, 0.13, 0], wide * (1 + (round - 1) * 0.3), 0.13 * round] as [
      Spot,
      number,
      number,
    ];
  });
  return [
    limb(main, ribs, { sides: 16, steps: 2 }),
    limb(main, [
      [[0.92, 0.13, 0], 0.33, 0.13],
      [[1.1, 0.15, 0], 0.3, 0.15],
      [[1.26, 0.13, 0], 0.16, 0.1],
    ]),
    ...raised(
      0.25,
      limb(accent, [
        [[0.95, 0.24, 0], 0.17, 0.05],
        [[1.08, 0.28, 0], 0.17, 0.05],
        [[1.16, 0.25, 0], 0.1, 0.04],
      ]),
    ),
    cord('#f0e6cf', 0.012, [-0.3, 0.27, 0.14], [0.3, 0.28, 0.15], [0.85, 0.27, 0.16]),
    ...put(
      [
        limb(DARK, [
          [[0, 0, 0], 0.13],
          [[0, 0.06, 0], 0.16],
          [[0, 0.34, 0], 0.16],
          [[0, 0.42, 0], 0.06],
        ]),
        wire(accent, 0.02, [-0.165, 0.2, 0.02], [0, 0.2, 0.165], [0.165, 0.2, 0.02]),
      ],
      { at: [-0.35, 0, 0.55] },
    ),
  ];
}

const planks = ['#c2935f', '#b78651', '#c99c69', '#b58450', '#c0905c'];
/**
 * Written outside the table, these literals have no type to guide them; the cast and `as const`
 * stop them widening to `string[]` and `string`.
 */
const inside = {
  grounds: ['wood', 'deck', 'studio'] as Thing['grounds'],
  pitch: 24,
  turn: -28,
  packed: 'sack' as const,
};

export const furniture = {
  woodtable: {
    ...inside,
    // The cup's height of 0.455 is the board height 0.42 plus the thickness 0.035, so it must move
    // with the table.
    build: () => [
      ...table(planks, '#8d6239', 0.42, 0.035),
      ...raised(1.1, ...cup('#d9d4c7', [0.25, 0.455, 0.05])),
    ],
  },
  rolltable: {
    ...inside,
    build: ({ accent }) => [
      ...table(
        Array.from({ length: 9 }, () => '#c7ccd0'),
        '#5a6066',
        0.4,
        0.018,
      ),
      ...raised(1.1, ...cup(accent, [-0.2, 0.42, 0.06])),
    ],
  },
  chair: {
    ...inside,
    pitch: 16,
    build: (look) => [
      ...put(seat(look, false), { at: [-0.55, 0, 0], turn: 18 }),
      ...put(seat(look, false), { at: [0.55, 0, -0.15], turn: -14 }),
    ],
  },
  relaxchair: { ...inside, pitch: 16, build: (look) => seat(look, true) },
  foammat: { ...inside, pitch: 32, build: () => mat('#e2b93f', '#b9bfc4', true) },
  airmat: { ...inside, pitch: 32, build: ({ main }) => mat(main, DARK, false) },
  downbag: { ...inside, pitch: 38, build: (look) => bag(look, 0.2) },
  sleepingbag: { ...inside, pitch: 38, build: (look) => bag(look, 0.1) },
} satisfies Record<string, Thing>;
