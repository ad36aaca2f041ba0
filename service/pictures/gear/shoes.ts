/*
 * Builds a pair of shoes from one set of colours and measurements. `shoe` stacks sole, midsole,
 * foot and collar, then adds laces or straps; `pair` places two of them, and `boot` and `runner`
 * fill in measurements for the exported table. Heights in the upper are counted from the top of
 * the midsole, so thicker cushioning lifts everything above it.
 */
import { cord, limb, type Part, plate, put, type Ring, raised, wire } from '../solid';
import { DARK, type Look, type Thing, WHITE } from './thing';

type Shoe = {
  upper: string;
  trim: string;
  midsole: string;
  sole: string;
  /** Height of the shaft above the ankle, of the midsole, and how far the toe turns down. */
  shaft: number;
  cushion: number;
  hook?: number;
  isStrapped?: boolean;
};

const print: [number, number][] = [
  [-1.04, 0],
  [-0.98, 0.2],
  [-0.7, 0.3],
  [-0.3, 0.27],
  [0.1, 0.32],
  [0.5, 0.4],
  [0.85, 0.34],
  [1.08, 0.14],
  [1.12, -0.06],
  [1, -0.24],
  [0.7, -0.33],
  [0.2, -0.3],
  [-0.3, -0.26],
  [-0.7, -0.3],
  [-0.98, -0.2],
];

/** Heel at the left, toe at the right. */
function shoe({ upper, trim, midsole, sole, shaft, cushion, hook = 0, isStrapped }: Shoe): Part[] {
  // The 0.08 returns below as the sole's thickness and the midsole's start; the three must agree,
  // or the upper floats or sinks.
  const base = 0.08 + cushion;
  // `at` is the underside. The plate is centred on its thickness, hence the added half: a midsole
  // 0.24 thick starting at 0.08 has its middle at 0.2. `lean` lays the upright outline flat.
  const flat = (color: string, size: number, at: number, thick: number) =>
    put(
      [
        plate(
          color,
          print.map(([x, z]) => [x * size, z * size]),
          thick,
        ),
      ],
      { lean: -90, at: [0, at + thick / 2, 0] },
    );
  // Bends just the part in front of x 0, and more steeply towards the toe: a hook of 0.03 lowers
  // the tip at 1.08 by about 0.035.
  const down = (x: number) => -hook * Math.max(0, x) ** 2;
  const body: Ring[] = [
    [[-1, base + 0.22, 0], 0.14, 0.2],
    [[-0.88, base + 0.32, 0], 0.26, 0.32],
    [[-0.55, base + 0.34, 0], 0.29, 0.34],
    [[-0.15, base + 0.3, 0], 0.27, 0.31],
    [[0.25, base + 0.22 + down(0.25), 0], 0.32, 0.24],
    [[0.65, base + 0.14 + down(0.65), 0], 0.36, 0.18],
    [[0.95, base + 0.11 + down(0.95), 0], 0.27, 0.13],
    [[1.08, base + 0.09 + down(1.08), 0], 0.13, 0.08],
  ];
  const top = base + 0.62 + shaft;
  // Rings must climb in order. The extra one at 0.8 over `base` fits because a shaft above 0.3
  // puts `top` more than 0.92 over it.
  const collar: Ring[] = [
    [[-0.55, base + 0.36, 0], 0.36, 0.27],
    [[-0.6, base + 0.56, 0], 0.33, 0.25],
    ...(shaft > 0.3 ? [[[-0.64, base + 0.8, 0], 0.32, 0.25] as Ring] : []),
    [[-0.66, top, 0], 0.34, 0.26],
  ];
  const laces = Array.from({ length: shaft > 0.3 ? 7 : 5 }, (_, index): Part => {
    // Dividing by 4 even for seven laces lets `part` pass 1. From there x stops at -0.3 and the
    // height climbs faster, so the last two run up the shaft.
    const part = index / 4;
    const x = 0.36 - part * 0.62;
    const y = base + 0.42 + part * 0.24 + (part > 1 ? (part - 1) * 0.5 : 0);
    const at = Math.max(-0.3, x);
    return wire(
      isStrapped ? trim : WHITE,
      isStrapped ? 0.13 : 0.04,
      [at, y - 0.02, 0.15],
      [at - 0.03, y + 0.03, 0],
      [at - 0.06, y - 0.02, -0.15],
    );
  });
  return [
    ...flat(sole, 1, 0, 0.08),
    ...raised(0.05, ...flat(midsole, 0.98, 0.08, cushion)),
    ...raised(
      0.1,
      limb(upper, body, {
        sides: 14,
        steps: 2,
        stripes: (along) => (along > 0.86 || along < 0.12 ? trim : upper),
      }),
    ),
    ...raised(
      0.12,
      limb(upper, collar, {
        sides: 14,
        steps: 2,
        // The exact test for 1 darkens the very end of the collar, which makes it look open.
        stripes: (along) => (along === 1 ? '#23252a' : along > 0.75 ? trim : upper),
      }),
    ),
    ...raised(0.45, ...(isStrapped ? laces.slice(1, 3) : laces)),
    ...raised(
      0.4,
      cord(
        trim,
        0.05,
        [-0.5, base + 0.2, 0.31],
        [-0.1, base + 0.34, 0.28],
        [0.2, base + 0.1, 0.34],
      ),
    ),
  ];
}

const pair = (one: Shoe): Part[] => [
  ...put(shoe(one), { at: [0, 0, -0.48], turn: 4 }),
  ...put(shoe(one), { at: [0.18, 0, 0.5], turn: -16 }),
];

/**
 * Blue is kept on an exact match of the string; another main colour, or the same one spelled
 * differently, gives brown.
 */
const boot = ({ main, accent }: Look, shaft: number): Part[] =>
  pair({
    upper: main === '#3b6ea5' ? main : '#7c5f45',
    trim: DARK,
    midsole: accent,
    sole: '#26282c',
    shaft,
    cushion: 0.1,
  });
const runner = ({ main, accent }: Look, cushion: number, sole: string, midsole = WHITE): Part[] =>
  pair({ upper: main, trim: accent, midsole, sole, shaft: 0.02, cushion });

const floor = {
  grounds: ['wood', 'stone', 'studio', 'deck'] as Thing['grounds'],
  pitch: 27,
  turn: 28,
  packed: 'box' as const,
};

export const shoes = {
  boot: { ...floor, build: (look) => boot(look, 0.55) },
  lowboot: { ...floor, build: (look) => boot(look, 0.3) },
  trekkingshoe: {
    ...floor,
    build: (look) => runner({ ...look, accent: DARK }, 0.12, '#2a2c30', '#8b8f8a'),
  },
  shoe: { ...floor, build: (look) => runner(look, 0.24, '#e4e0d6') },
  racingshoe: {
    ...floor,
    // The replaced accent whitens the trim, while the one still read from `look` colours the sole.
    build: (look) => runner({ ...look, accent: WHITE }, 0.3, look.accent, '#f7f4ec'),
  },
  trailshoe: {
    ...floor,
    build: (look) => runner({ ...look, accent: DARK }, 0.17, '#34373b', look.accent),
  },
  climbingshoe: {
    ...floor,
    build: ({ main }) =>
      pair({
        upper: main,
        trim: DARK,
        midsole: '#33363b',
        sole: '#222428',
        shaft: 0,
        cushion: 0.03,
        hook: 0.03,
        isStrapped: true,
      }),
  },
} satisfies Record<string, Thing>;
