/*
 * Models bicycles, helmets, glasses, lamps, pedals and a small computer as lists of coloured solid
 * parts. Each entry of the exported table joins view settings with a build function, which takes
 * the colours of a Look and passes them to a builder. The builders return plain arrays, so larger
 * things are put together by spreading smaller ones. Details that lie on another part go through
 * raised, while the computer, lamps and pedals are modelled in a simple pose and then moved by
 * put.
 */
import {
  block,
  cord,
  hoop,
  limb,
  lit,
  type Part,
  panel,
  plate,
  put,
  raised,
  type Spot,
  sheet,
  wire,
} from '../solid';
import { DARK, type Look, STEEL, type Thing, WHITE } from './thing';

/**
 * The accent colours the rims and, without travel, a short piece inside the frame. With travel
 * that piece gives way to a yellow strut, and the fork grows from 0.028 to 0.045 thick.
 */
type Bike = { main: string; accent: string; tyre: number; isDropped: boolean; travel?: boolean };

function wheel(x: number, tyre: number, accent: string): Part[] {
  // The height 0.36 is fixed for all tyres and is repeated in the rear and front spots of bike, so
  // they have to change together.
  const at: Spot = [x, 0.36, 0];
  // Dividing by 14, not 13, keeps the last spoke off the first. Spokes end at 0.31, just inside
  // the rim at 0.315 and the tyre at 0.345.
  const spokes = Array.from({ length: 14 }, (_, index) => {
    const angle = (index / 14) * 2 * Math.PI;
    return wire('#b9bfc4', 0.005, at, [
      x + 0.31 * Math.cos(angle),
      0.36 + 0.31 * Math.sin(angle),
      0,
    ]);
  });
  return [
    ...spokes,
    hoop(accent, 0.03, at, 0.315),
    hoop('#2a2c30', tyre, at, 0.345),
    ...raised(0.02, wire('#5c6268', 0.06, at, [x + 0.001, 0.36, 0])),
  ];
}

/** Seen from the side with the chain. */
function bike({ main, accent, tyre, isDropped, travel }: Bike): Part[] {
  // Stays and fork end at these spots, so their x values must equal those passed to wheel below.
  const [rear, front]: [Spot, Spot] = [
    [-0.52, 0.36, 0],
    [0.54, 0.36, 0],
  ];
  // The chain ring is centred here with radius 0.085, which is why the two chain lines start at
  // 0.3 + 0.085 = 0.385 and 0.3 - 0.085 = 0.215. Those heights are written out, so moving the
  // crank means moving them too.
  const crank: Spot = [-0.06, 0.3, 0];
  const seat: Spot = [-0.22, 0.82, 0];
  const head: Spot = [0.36, 0.84, 0];
  const low: Spot = [0.39, 0.7, 0];
  const tube = (thick: number, ...points: Spot[]) => wire(main, thick, ...points);
  // Dropped bars are two cords that start at one shared point and mirror each other through the
  // sign of side. A flat bar is a single wire from z -0.34 to 0.34.
  const bar: Part[] = isDropped
    ? [-1, 1].map((side) =>
        cord(
          DARK,
          0.03,
          [0.38, 0.96, 0],
          [0.4, 0.97, side * 0.17],
          [0.5, 0.95, side * 0.19],
          [0.54, 0.86, side * 0.2],
          [0.44, 0.82, side * 0.2],
        ),
      )
    : [wire(DARK, 0.03, [0.33, 1, -0.34], [0.36, 1, 0], [0.33, 1, 0.34])];
  return [
    ...wheel(-0.52, tyre, accent),
    ...wheel(0.54, tyre, accent),
    tube(0.042, seat, crank, low),
    tube(0.038, [-0.2, 0.76, 0], head, low),
    ...[-0.05, 0.05].flatMap((z) => [
      tube(0.022, [-0.2, 0.74, 0], [rear[0], rear[1], z]),
      tube(0.024, crank, [rear[0], rear[1], z]),
      wire(travel ? '#3b3f45' : main, travel ? 0.045 : 0.028, low, [front[0], front[1], z]),
    ]),
    ...(travel ? [wire('#d6a33a', 0.05, [-0.12, 0.62, 0.02], [0.08, 0.68, 0.02])] : []),
    wire(STEEL, 0.03, seat, [-0.25, 0.95, 0]),
    limb(
      DARK,
      [
        [[-0.4, 0.97, 0], 0.08, 0.025],
        [[-0.26, 0.98, 0], 0.06, 0.03],
        [[-0.1, 0.98, 0], 0.02, 0.02],
      ],
      { sides: 10 },
    ),
    wire(DARK, 0.035, head, [0.35, 0.95, 0], [0.38, 0.98, 0]),
    ...bar,
    ...raised(
      0.06,
      hoop('#6a7077', 0.02, [crank[0], crank[1], 0.05], 0.085, 18),
      wire('#41464c', 0.012, [-0.06, 0.385, 0.05], [-0.52, 0.41, 0.05]),
      wire('#41464c', 0.012, [-0.06, 0.215, 0.05], [-0.52, 0.31, 0.05]),
    ),
    ...raised(
      0.1,
      wire(DARK, 0.026, crank, [0.06, 0.2, 0.09]),
      wire(DARK, 0.04, [0.02, 0.2, 0.12], [0.1, 0.2, 0.12]),
    ),
    ...(travel ? [] : raised(0.05, wire(accent, 0.07, [0.02, 0.46, 0], [0.12, 0.56, 0]))),
  ];
}

function helmet({ main, accent }: Look, vents: number): Part[] {
  // Maps across, a full turn around the head, and along, from the rim at 0 to the crown at 1, to a
  // point on the shell. Height runs from 0.16 to 0.66. Above 1 the cosine of rise would turn
  // negative, and its power of 0.8 would be NaN.
  const at = (across: number, along: number): Spot => {
    const angle = across * 2 * Math.PI;
    const rise = along * (Math.PI / 2);
    // Stretches the back half only: x reaches 0.6 at the front but -0.708 at the back. The halves
    // still join smoothly, since x is 0 where the factor switches.
    const tail = Math.cos(angle) < 0 ? 1.18 : 1;
    return [
      Math.cos(angle) * 0.6 * Math.cos(rise) ** 0.8 * tail,
      0.16 + 0.5 * Math.sin(rise),
      Math.sin(angle) * 0.43 * Math.cos(rise) ** 0.8,
    ];
  };
  // Splits the circle into twice as many bands as vents and darkens the even ones. With 9 vents,
  // across 0.03 gives band 0, a vent, and 0.06 gives band 1, plain shell. Without the test for
  // vents above 0, a helmet with none would get one dark belt, as every band would be 0.
  const isVent = (across: number, along: number) =>
    vents > 0 && along > 0.2 && along < 0.8 && Math.floor(across * vents * 2) % 2 === 0;
  return [
    sheet(
      (across, along) => (isVent(across, along) ? '#2a2d32' : along < 0.1 ? accent : main),
      [36, 10],
      at,
    ),
    ...[-1, 1].map((side) =>
      cord(DARK, 0.022, [0.3, 0.2, side * 0.36], [0.08, -0.02, side * 0.3], [0.02, 0, side * 0.1]),
    ),
    ...[-1, 1].map((side) =>
      cord(DARK, 0.022, [-0.3, 0.2, side * 0.36], [0.08, -0.02, side * 0.3]),
    ),
  ];
}

/** Sports glasses: one bent lens and two arms. */
const glasses = ({ accent, main }: Look): Part[] => [
  sheet(
    (across) => (across < 0.35 ? '#e77b3c' : across < 0.7 ? '#c44f7b' : '#5a5fae'),
    [16, 3],
    (across, along): Spot => {
      // Runs from -1.05 to 1.05 radians, which puts the lens ends near x 0.61 and z 0.23, where
      // the arms begin.
      const angle = (across - 0.5) * 2.1;
      // Cuts a notch for the nose into the lower edge: the lens is 0.2 high in the middle and
      // close to 0.36 at the ends.
      const nose = Math.exp(-((across - 0.5) ** 2) * 160) * 0.16;
      return [Math.sin(angle) * 0.7, 0.46 - along * (0.36 - nose), Math.cos(angle) * 0.46];
    },
  ),
  ...raised(
    0.2,
    cord(
      main,
      0.035,
      ...[0, 0.25, 0.5, 0.75, 1].map((across): Spot => {
        // Repeats the curve of the lens, so that the frame follows its upper edge 0.01 above it. A
        // change to one formula needs the same change in the other.
        const angle = (across - 0.5) * 2.1;
        return [Math.sin(angle) * 0.7, 0.47, Math.cos(angle) * 0.46];
      }),
    ),
  ),
  ...[-1, 1].map((side) =>
    cord(
      accent === WHITE ? DARK : main,
      0.035,
      [side * 0.61, 0.45, 0.23],
      [side * 0.58, 0.42, -0.3],
      [side * 0.54, 0.24, -0.62],
    ),
  ),
];

const digits = (lines: [number, number, number, number][], z: number, color: string): Part[] =>
  lines.map(([x0, y0, x1, y1]) => wire(color, 0.028, [x0, y0, z], [x1, y1, z]));

/**
 * Modelled upright with the screen at z 0.09, just in front of the 0.16 deep case, and only then
 * tipped back as a whole. The upper strokes form the number 120, with a dividing line and two
 * shorter lines below.
 */
const computer = ({ main }: Look): Part[] =>
  put(
    [
      block('#2b2e33', [0, 0, 0], [0.72, 1, 0.16]),
      ...raised(
        0.2,
        lit(
          panel(
            '#dfe7dc',
            [-0.29, 0.2, 0.09],
            [0.29, 0.2, 0.09],
            [0.29, 0.92, 0.09],
            [-0.29, 0.92, 0.09],
          ),
        ),
      ),
      ...raised(
        0.4,
        ...digits(
          [
            [-0.2, 0.85, -0.2, 0.6],
            [-0.1, 0.85, 0.04, 0.85],
            [0.04, 0.85, 0.04, 0.73],
            [0.04, 0.73, -0.1, 0.73],
            [-0.1, 0.73, -0.1, 0.6],
            [-0.1, 0.6, 0.04, 0.6],
            [0.12, 0.85, 0.22, 0.85],
            [0.12, 0.85, 0.12, 0.6],
            [0.22, 0.85, 0.22, 0.6],
            [0.12, 0.6, 0.22, 0.6],
            [-0.22, 0.48, 0.22, 0.48],
            [-0.2, 0.38, 0, 0.38],
            [-0.2, 0.28, 0.14, 0.28],
          ],
          0.1,
          '#33383b',
        ),
      ),
      ...raised(
        0.3,
        wire(main, 0.07, [-0.16, 0.1, 0.09], [-0.06, 0.1, 0.09]),
        wire(main, 0.07, [0.06, 0.1, 0.09], [0.16, 0.1, 0.09]),
      ),
    ],
    { lean: -58, at: [0, 0.12, 0.4] },
  );

/**
 * The glowing front starts at the same z as the end of the housing but with radius 0.16 against
 * 0.19, which leaves a rim of the housing around it.
 */
const lamp = (color: string, light: string): Part[] => [
  limb(
    color,
    [
      [[0, 0.2, -0.4], 0.13],
      [[0, 0.2, 0.2], 0.14],
      [[0, 0.2, 0.32], 0.19],
    ],
    { steps: 1, sides: 16 },
  ),
  ...raised(
    0.2,
    lit(
      limb(
        light,
        [
          [[0, 0.2, 0.32], 0.16],
          [[0, 0.2, 0.35], 0.13],
        ],
        { steps: 1, sides: 16 },
      ),
    ),
  ),
  block(DARK, [0, 0, -0.1], [0.14, 0.09, 0.2]),
];

/**
 * Drawn standing in the x-y plane with its axle pointing down; the pedals entry lays it flat with
 * a lean of -90.
 */
const pedal = (main: string): Part[] => [
  plate(
    main,
    [
      [-0.32, 0.12],
      [-0.1, 0.2],
      [0.3, 0.16],
      [0.36, 0],
      [0.3, -0.16],
      [-0.1, -0.2],
      [-0.32, -0.12],
    ],
    0.09,
  ),
  ...raised(
    0.1,
    panel(
      '#c9ced2',
      [-0.14, 0.1, 0.06],
      [0.2, 0.08, 0.06],
      [0.2, -0.08, 0.06],
      [-0.14, -0.1, 0.06],
    ),
  ),
  wire(STEEL, 0.07, [0, -0.18, 0], [0, -0.46, 0]),
];

const outside = {
  grounds: ['stone', 'grass', 'deck', 'wood'] as Thing['grounds'],
  pitch: 5,
  turn: -14,
};
/**
 * The constant is declared apart from the satisfies check, so without the casts 'box' would widen
 * to string and the grounds to string[].
 */
const small = {
  grounds: ['wood', 'studio', 'stone'] as Thing['grounds'],
  pitch: 24,
  turn: 26,
  packed: 'box' as const,
};

export const bikes = {
  bike: {
    ...outside,
    build: ({ main }) => bike({ main, accent: '#3b3f44', tyre: 0.026, isDropped: true }),
  },
  alloybike: {
    ...outside,
    // One accent colour becomes the frame colour itself; with any other the frame takes main. The
    // rims are steel either way.
    build: ({ main, accent }) =>
      bike({
        main: accent === '#39424d' ? accent : main,
        accent: STEEL,
        tyre: 0.03,
        isDropped: true,
      }),
  },
  mountainbike: {
    ...outside,
    build: ({ main, accent }) => bike({ main, accent, tyre: 0.065, isDropped: false }),
  },
  fullsuspension: {
    ...outside,
    build: ({ main, accent }) => bike({ main, accent, tyre: 0.07, isDropped: false, travel: true }),
  },
  helmet: { ...small, build: (look) => helmet(look, 9) },
  cityhelmet: { ...small, build: (look) => helmet(look, 0) },
  sportglasses: { ...small, pitch: 14, build: glasses },
  light: {
    ...small,
    build: ({ main }) => [
      ...put(lamp('#3a3e43', '#fff2bf'), { at: [-0.3, 0, 0] }),
      ...put(lamp(main, '#f0443a'), { at: [0.32, 0, 0.1], size: 0.75, turn: -14 }),
    ],
  },
  computer: { ...small, turn: 14, build: computer },
  pedals: {
    ...small,
    pitch: 40,
    // The turns 20 and 160 add up to 180, so the two axles point in mirrored directions.
    build: ({ main }) => [
      ...put(pedal(main), { lean: -90, at: [-0.4, 0.08, 0], turn: 20 }),
      ...put(pedal(main), { lean: -90, at: [0.42, 0.08, 0.1], turn: 160 }),
    ],
  },
} satisfies Record<string, Thing>;
