/*
 * Builds lanterns, a burner, pots and fires, largely from round bodies stacked along the vertical
 * axis. `turnedBody` makes one ring per outline point, and the builders list such bodies from the
 * ground up, often starting one where the last ended. `flame` serves both the oil lantern and the
 * fire pit, and glowing pieces pass through `lit`. The exported table joins the builders to shared
 * defaults.
 */
import {
  cord,
  limb,
  lit,
  type Part,
  panel,
  put,
  type Ring,
  raised,
  type Spot,
  wire,
} from '../solid';
import { DARK, type Look, STEEL, type Thing } from './thing';

/** A round body by its outline: radius at each height. */
const turnedBody = (color: string, ...outline: [radius: number, height: number][]): Part =>
  limb(
    color,
    outline.map(([radius, height]): Ring => [[0, height, 0], radius]),
    { steps: 1, sides: 26 },
  );

/**
 * `foot` is the height of both ends and `top` that of the middle. The shoulders round the arch: a
 * radius of 0.3 and a top of 1.22 put them at x 0.27 and a height of about 1.13.
 */
const handle = (radius: number, foot: number, top: number, color = STEEL): Part =>
  cord(
    color,
    0.022,
    [-radius, foot, 0],
    [-radius * 0.9, top * 0.93, 0],
    [0, top, 0],
    [radius * 0.9, top * 0.93, 0],
    [radius, foot, 0],
  );

/** Tongues of fire, each with a bright heart. */
const flame = (x: number, y: number, height: number, width = height / 3): Part[] => {
  // Sizes scale from the foot at (x, y), so the smaller tongues stay rooted in the larger ones: a
  // height of 0.5 gives tips 0.5, 0.36 and 0.21 above it.
  const tongue = (color: string, size: number, front: number) => {
    const at = (across: number, up: number): Spot => [
      x + across * width * size,
      y + up * height * size,
      front,
    ];
    return lit(
      panel(
        color,
        at(-0.55, 0),
        at(-1, 0.18),
        at(-0.85, 0.4),
        at(-0.3, 0.66),
        at(0.1, 1),
        at(0.2, 0.7),
        at(0.75, 0.45),
        at(0.95, 0.2),
        at(0.5, 0),
      ),
    );
  };
  return [
    ...raised(0.4, tongue('#f0702a', 1, 0)),
    ...raised(0.5, tongue('#ffab3d', 0.72, 0.01)),
    ...raised(0.6, tongue('#ffe79a', 0.42, 0.02)),
  ];
};

const ledLantern = ({ main }: Look): Part[] => [
  turnedBody(DARK, [0.3, 0], [0.32, 0.03], [0.31, 0.18]),
  lit(turnedBody('#ffe9b0', [0.27, 0.18], [0.28, 0.3], [0.28, 0.62], [0.26, 0.7])),
  turnedBody(main, [0.31, 0.7], [0.32, 0.76], [0.24, 0.86], [0.1, 0.9]),
  ...[-0.29, 0.29].map((x) => wire(main, 0.035, [x, 0.16, 0], [x, 0.72, 0])),
  ...raised(0.4, wire('#d8dde0', 0.035, [0, 0.09, 0.32], [0.001, 0.09, 0.32])),
  handle(0.24, 0.84, 1.2, DARK),
];

const gasLantern = ({ main }: Look): Part[] => [
  turnedBody(main, [0.26, 0], [0.33, 0.04], [0.34, 0.2], [0.26, 0.3], [0.1, 0.34]),
  turnedBody(STEEL, [0.22, 0.34], [0.24, 0.38]),
  lit(turnedBody('#f9eecb', [0.2, 0.38], [0.25, 0.5], [0.25, 0.68], [0.19, 0.82])),
  ...raised(0.3, lit(turnedBody('#fff9df', [0.06, 0.5], [0.09, 0.58], [0.06, 0.68]))),
  turnedBody(main, [0.34, 0.82], [0.33, 0.85], [0.18, 0.98], [0.12, 1.06], [0.04, 1.08]),
  ...raised(0.3, wire('#c9a24a', 0.05, [0.3, 0.14, 0.2], [0.42, 0.14, 0.28])),
  handle(0.28, 0.84, 1.38),
];

/**
 * The flame gets a width of 0.045 in place of the default, about 0.067. It starts at 0.33 and is
 * 0.2 high, so its tip at 0.53 stays below the top of the glass at 0.68.
 */
const oilLantern = ({ main }: Look): Part[] => [
  turnedBody(main, [0.3, 0], [0.31, 0.04], [0.3, 0.13], [0.16, 0.2]),
  turnedBody(main, [0.13, 0.2], [0.15, 0.28]),
  lit(turnedBody('#fbe7b5', [0.14, 0.28], [0.21, 0.42], [0.2, 0.54], [0.12, 0.68])),
  ...flame(0, 0.33, 0.2, 0.045),
  turnedBody(main, [0.15, 0.68], [0.17, 0.74], [0.08, 0.8], [0.13, 0.84], [0.07, 0.92]),
  ...[-1, 1].map((side) =>
    cord(
      main,
      0.045,
      [side * 0.26, 0.1, 0],
      [side * 0.33, 0.34, 0],
      [side * 0.3, 0.68, 0],
      [side * 0.1, 0.82, 0],
    ),
  ),
  handle(0.3, 0.68, 1.22),
];

const burner = ({ main }: Look): Part[] => [
  turnedBody(main, [0.36, 0], [0.37, 0.04], [0.37, 0.3], [0.28, 0.42], [0.1, 0.46]),
  ...raised(0.05, wire('#f4ecd9', 0.09, [-0.2, 0.19, 0.32], [0.16, 0.19, 0.34])),
  turnedBody(STEEL, [0.07, 0.46], [0.08, 0.62], [0.17, 0.68], [0.18, 0.74]),
  ...Array.from({ length: 3 }, (_, index) => {
    // The arms stand a third of a turn apart. The added 0.5 radians puts them near 29, 149 and 269
    // degrees, so two reach forwards and one goes almost straight back.
    const angle = (index / 3) * 2 * Math.PI + 0.5;
    const at = (far: number, up: number): Spot => [
      far * Math.cos(angle),
      up,
      far * Math.sin(angle),
    ];
    return wire('#8f979d', 0.032, at(0.08, 0.62), at(0.34, 0.8), at(0.16, 0.84));
  }),
  ...[-0.1, 0, 0.1].flatMap((x) =>
    raised(0.2, lit(panel('#74b7ee', [x - 0.035, 0.75, 0], [x, 0.92, 0], [x + 0.035, 0.75, 0]))),
  ),
  wire('#8f979d', 0.03, [0.08, 0.55, 0.02], [0.3, 0.53, 0.1]),
];

const pots = (): Part[] => {
  // Handle and body scale with the pot, but the dark disc is set from the rim: it starts 0.016
  // over `height`, just above the rim's 0.015, so a taller rim needs a higher disc.
  const pot = (radius: number, height: number): Part[] => [
    turnedBody(
      '#9aa1a6',
      [radius * 0.94, 0],
      [radius, 0.03],
      [radius, height],
      [radius * 1.04, height + 0.015],
    ),
    ...raised(
      0.05,
      turnedBody('#7d8489', [radius * 0.93, height + 0.016], [radius * 0.93, height + 0.018]),
    ),
    cord(
      '#d0702f',
      0.025,
      [radius, height * 0.8, 0.05],
      [radius * 1.5, height * 0.75, 0.12],
      [radius * 1.5, height * 0.3, 0.12],
      [radius, height * 0.25, 0.05],
    ),
  ];
  return [
    ...put(pot(0.4, 0.36), { at: [-0.3, 0, -0.15], turn: 15 }),
    ...put(pot(0.28, 0.24), { at: [0.48, 0, 0.12], turn: -20 }),
    ...put([turnedBody('#a7aeb3', [0.4, 0], [0.4, 0.05], [0.1, 0.07], [0.04, 0.11])], {
      at: [0.05, 0, 0.62],
    }),
  ];
};

/**
 * Rows hold x and turn. Lifting by 0.3 of the distance from the middle gives the crossing logs
 * different heights: for a y of 0.6 they lie at 0.675, 0.615 and 0.66. The defaults of 0 never
 * apply, as each row has both numbers.
 */
const logs = (y: number): Part[] =>
  [
    [-0.25, 20],
    [0.05, -35],
    [0.2, 70],
  ].flatMap(([x = 0, turn = 0]) =>
    put(
      [
        limb(
          '#7a5638',
          [
            [[-0.32, 0, 0], 0.07],
            [[0.32, 0, 0], 0.065],
          ],
          { steps: 1, sides: 9 },
        ),
      ],
      { at: [x, y + Math.abs(x) * 0.3, 0], turn },
    ),
  );

const firePit = (): Part[] => {
  const at = (corner: number, far: number, y: number): Spot => {
    // The half corner of offset sets the corners on the diagonals, so the sides run parallel to
    // the axes. Corner 4 needs no wrapping, since a full turn lands on corner 0 again.
    const angle = ((corner + 0.5) / 4) * 2 * Math.PI;
    return [far * Math.cos(angle), y, far * Math.sin(angle)];
  };
  return [
    ...[0, 1, 2, 3].map((corner) =>
      panel(
        '#8d9398',
        at(corner, 0.34, 0.26),
        at(corner + 1, 0.34, 0.26),
        at(corner + 1, 0.74, 0.7),
        at(corner, 0.74, 0.7),
      ),
    ),
    ...[0, 1, 2, 3].map((corner) =>
      wire('#6d7378', 0.04, at(corner, 0.52, 0), at(corner, 0.36, 0.3)),
    ),
    ...logs(0.6),
    ...put([...flame(-0.15, 0.62, 0.5), ...flame(0.15, 0.6, 0.62), ...flame(0.02, 0.6, 0.78)], {}),
  ];
};

/**
 * The legs reach up to 0.14 while the pot starts at 0.1, so they join without a gap, and the lid
 * begins at 0.49, just over the rim at 0.48. The thin handle hangs down in front.
 */
const dutchOven = (): Part[] => [
  turnedBody('#34373b', [0.42, 0.1], [0.48, 0.14], [0.5, 0.46], [0.53, 0.48]),
  turnedBody('#3c4045', [0.54, 0.49], [0.54, 0.54], [0.46, 0.59], [0.08, 0.62]),
  ...raised(0.2, cord('#2b2e31', 0.05, [-0.09, 0.61, 0], [0, 0.7, 0], [0.09, 0.61, 0])),
  ...[0, 1, 2].map((leg) => {
    const angle = (leg / 3) * 2 * Math.PI + 0.5;
    return wire(
      '#2b2e31',
      0.07,
      [0.36 * Math.cos(angle), 0, 0.36 * Math.sin(angle)],
      [0.34 * Math.cos(angle), 0.14, 0.34 * Math.sin(angle)],
    );
  }),
  cord(
    '#777d82',
    0.022,
    [-0.52, 0.44, 0],
    [-0.5, 0.2, 0.42],
    [0, 0.1, 0.68],
    [0.5, 0.2, 0.42],
    [0.52, 0.44, 0],
  ),
];

const table = {
  grounds: ['wood', 'deck', 'studio', 'stone'] as Thing['grounds'],
  pitch: 20,
  packed: 'box' as const,
};

/**
 * An override has to follow `...table`; placed before it, the default would win.
 */
export const kitchen = {
  lantern: { ...table, build: ledLantern },
  gaslantern: { ...table, build: gasLantern },
  oillantern: { ...table, build: oilLantern },
  stove: { ...table, build: burner },
  pots: { ...table, pitch: 30, build: pots },
  firepit: { ...table, grounds: ['grass', 'stone', 'deck'], build: firePit },
  dutchoven: { ...table, pitch: 26, build: dutchOven },
} satisfies Record<string, Thing>;
