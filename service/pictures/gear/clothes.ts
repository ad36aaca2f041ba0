/*
 * Models clothing as stacks of elliptical rings joined into limbs, with seams, zips and cords laid
 * on top. Upper garments all come from top and legwear from trousers, and a wetsuit is one of
 * each, overlapped. Both builders shape one arm or leg and mirror it across x. The exported table
 * turns the colours of a Look into options for these builders, so most garments differ only in
 * what they pass.
 */
import { cord, limb, mirrored, type Part, put, type Ring, raised, type Spot, wire } from '../solid';
import { DARK, type Look, type Thing, WHITE } from './thing';

type Top = {
  color: string;
  trim: string;
  /** How much the filling bulges between its seams. */
  puff?: number;
  hood?: boolean;
  /**
   * Both kinds close at the neck, but 'half' begins at the chest, and 'whole' also adds two
   * slanted pocket lines.
   */
  zip?: 'whole' | 'half';
  /**
   * Colour of the shoulders and the upper 30% of the sleeves; without it they take the main
   * colour.
   */
  yoke?: string;
  isTight?: boolean;
};

/** On a hanger: arms hang down at the sides. */
function top({ color, trim, puff = 0, hood, zip, yoke, isTight }: Top): Part[] {
  const slim = isTight ? 0.82 : 1;
  // Padded garments need more rings, because filling and seams alternate ring by ring. An odd
  // count makes both the hem and the top edge a narrow seam.
  const count = puff ? 13 : 5;
  const body = Array.from({ length: count }, (_, index): Ring => {
    const up = index / (count - 1);
    // With puff 0.08 the rings alternate between 1.08 and 0.92. That moves the depth between 0.216
    // and 0.184, but the width by only about half a percent. Without puff the factor is 1 and the
    // body is smooth.
    const bulge = 1 + (index % 2 ? puff : -puff);
    const wide =
      (0.5 - 0.03 * Math.sin(up * Math.PI) * (isTight ? 2.4 : 1)) * slim * (0.94 + bulge * 0.06);
    return [[0, up * 1.12, 0], wide, 0.2 * bulge];
  });
  // The first ring repeats the height and width of the last body ring, so that the two limbs meet
  // at 1.12 without a step.
  const shoulders: Ring[] = [
    [[0, 1.12, 0], 0.5 * slim, 0.2],
    [[0, 1.24, 0], 0.44 * slim, 0.19],
    [[0, 1.34, 0], 0.22, 0.15],
    [[0, 1.42, 0], 0.17, 0.14],
  ];
  const steps = puff ? 10 : 4;
  const sleeve = Array.from({ length: steps }, (_, index): Ring => {
    const down = index / (steps - 1);
    const bulge = 1 + (index % 2 ? puff : -puff) * 0.8;
    // The sleeve leaves the shoulder at x 0.42 and ends at x 0.72, near the hem, narrowing from
    // 0.15 to 0.105 before bulge and slimness are applied.
    return [
      [(0.42 + 0.3 * down) * slim, 1.17 - 1.02 * down, 0.02 + 0.08 * down],
      (0.15 - 0.045 * down) * bulge * slim,
    ];
  });
  const arm = limb(color, sleeve, {
    sides: 10,
    steps: puff ? 1 : 3,
    stripes: (along) => (along > 0.94 ? trim : along < 0.3 && yoke ? yoke : color),
  });
  // Runs up the chest from hem to neck. The last point steps back to z 0.16, as the neck is less
  // deep than the body, and a half zip uses only the two points from 1.1 up.
  const front: Spot[] = [0.02, 0.35, 0.7, 1.1, 1.4].map((y) => [0, y, y > 1.3 ? 0.16 : 0.215]);
  return [
    ...put(
      [wire('#8f979d', 0.014, [0, 1.42, 0], [0, 1.62, 0], [0.05, 1.66, 0], [0.04, 1.72, 0])],
      {},
    ),
    limb(color, body, {
      sides: 18,
      steps: puff ? 1 : 3,
      stripes: (along) => (along < 0.04 ? trim : color),
    }),
    ...raised(
      0.02,
      limb(yoke ?? color, shoulders, {
        sides: 18,
        steps: 2,
        // Dark only at exactly 1, the very end of the limb at the neck.
        stripes: (along) => (along === 1 ? '#25272c' : (yoke ?? color)),
      }),
    ),
    arm,
    ...mirrored([arm]),
    ...(hood
      ? raised(
          0.05,
          limb(
            color,
            [
              [[0, 1.34, -0.06], 0.2, 0.15],
              [[0, 1.48, -0.1], 0.24, 0.17],
              [[0, 1.62, -0.12], 0.2, 0.14],
              [[0, 1.7, -0.12], 0.08, 0.06],
            ],
            { sides: 12, steps: 2 },
          ),
          limb(
            '#26282d',
            [
              [[0, 1.36, 0.05], 0.1, 0.05],
              [[0, 1.5, 0.06], 0.14, 0.03],
              [[0, 1.62, 0.01], 0.08, 0.02],
            ],
            { sides: 10, steps: 2 },
          ),
        )
      : []),
    ...(zip ? raised(0.3, wire(trim, 0.022, ...front.slice(zip === 'half' ? 3 : 0))) : []),
    ...(zip === 'whole'
      ? raised(
          0.3,
          wire(trim, 0.014, [0.2, 0.3, 0.2], [0.3, 0.56, 0.17]),
          wire(trim, 0.014, [-0.2, 0.3, 0.2], [-0.3, 0.56, 0.17]),
        )
      : []),
    ...raised(0.3, wire(WHITE, 0.03, [0.2, 0.98, 0.19], [0.3, 0.98, 0.165])),
  ];
}

/**
 * The legs hang from y 0 down to -length. Above a length of 1 they taper to an ankle 0.12 wide,
 * while shorter ones stay 0.2 wide at the hem. Tightness scales these widths.
 */
function trousers(color: string, trim: string, length: number, isTight = false): Part[] {
  const slim = isTight ? 0.78 : 1;
  const leg = limb(
    color,
    [
      [[0.2, 0, 0], 0.2 * slim, 0.17 * slim],
      [[0.17, -length * 0.5, 0.02], 0.17 * slim, 0.16 * slim],
      [[0.2, -length, 0], (length > 1 ? 0.12 : 0.2) * slim, (length > 1 ? 0.11 : 0.18) * slim],
    ],
    { sides: 12, stripes: (along) => (along > 0.93 ? trim : color) },
  );
  return [
    leg,
    ...mirrored([leg]),
    ...raised(
      0.03,
      limb(
        color,
        [
          [[0, -0.1, 0], 0.39 * slim, 0.19],
          [[0, 0.12, 0], 0.37 * slim, 0.18],
          [[0, 0.3, 0], 0.33 * slim, 0.16],
        ],
        { sides: 16, stripes: (along) => (along === 1 ? '#25272c' : along > 0.75 ? trim : color) },
      ),
    ),
    ...raised(
      0.3,
      wire(trim, 0.016, [0.27, 0.18, 0.13], [0.34, -0.02, 0.12]),
      wire(trim, 0.016, [-0.27, 0.18, 0.13], [-0.34, -0.02, 0.12]),
    ),
    ...raised(
      0.3,
      cord(WHITE, 0.012, [-0.02, 0.26, 0.17], [-0.05, 0.1, 0.2]),
      cord(WHITE, 0.012, [0.02, 0.26, 0.17], [0.06, 0.08, 0.2]),
    ),
  ];
}

/**
 * The waist of the trousers ends at 0.3 - 0.08 = 0.22, above the hem of the top at 0, so no gap
 * shows between them. The neck flag adds the hood.
 */
const wetsuit = ({ main }: Look, neck: boolean): Part[] => [
  ...top({ color: '#2c3036', trim: '#43484f', yoke: main, isTight: true, zip: 'half', hood: neck }),
  ...put(trousers('#2c3036', main, 1.15, true), { at: [0, -0.08, 0] }),
];

/**
 * Turning by x * 50 gives -15 and 15, so the two toes point away from each other's direction.
 */
const gaiters = ({ main }: Look): Part[] =>
  [-0.3, 0.3].flatMap((x) =>
    put(
      [
        limb(
          main,
          [
            [[0, 0, 0.06], 0.25, 0.3],
            [[0, 0.16, 0], 0.2, 0.22],
            [[0, 0.6, -0.02], 0.22, 0.23],
            [[0, 0.95, 0], 0.24, 0.24],
          ],
          { sides: 14, stripes: (along) => (along === 1 ? '#202226' : along < 0.35 ? DARK : main) },
        ),
        ...raised(
          0.3,
          wire(DARK, 0.045, [0, 0.05, 0.34], [0, 0.92, 0.24]),
          wire(WHITE, 0.03, [-0.1, 0.86, 0.235], [0.1, 0.86, 0.235]),
        ),
        cord(DARK, 0.035, [-0.24, 0.02, 0.05], [0, -0.03, 0.05], [0.24, 0.02, 0.05]),
      ],
      { at: [x, 0.03, 0], turn: x * 50 },
    ),
  );

/** Folded on the floor or hung in front of a wall. */
const hung = { grounds: ['wall'] as Thing['grounds'], pitch: 0, turn: -8 };

export const clothes = {
  jacket: {
    ...hung,
    // An undefined yoke makes the shoulders fall back to the main colour.
    build: ({ main, accent }) =>
      top({
        color: main,
        trim: DARK,
        hood: true,
        zip: 'whole',
        yoke: accent === '#39424d' ? accent : undefined,
      }),
  },
  downjacket: {
    ...hung,
    build: ({ main }) => top({ color: main, trim: DARK, puff: 0.08, hood: true, zip: 'whole' }),
  },
  fleece: {
    ...hung,
    // Beige cloth colours the whole body; with any other main colour the body is a fixed pale tone
    // and main appears only on the shoulders and upper sleeves.
    build: ({ main, accent }) =>
      top({ color: main === '#c9b48c' ? main : '#cfc3a8', trim: accent, zip: 'half', yoke: main }),
  },
  windbreaker: {
    ...hung,
    build: ({ main }) => top({ color: main, trim: WHITE, hood: true, zip: 'whole', yoke: WHITE }),
  },
  shirt: { ...hung, build: ({ main, accent }) => top({ color: main, trim: accent }) },
  trousers: {
    ...hung,
    // Main is left unused here: the accent picks one of two muted colours.
    build: ({ accent }) => trousers(accent === '#ece3cf' ? '#8a8069' : '#474d55', DARK, 1.35),
  },
  shorts: { ...hung, build: ({ main }) => trousers(main, DARK, 0.5) },
  wetsuit: { ...hung, build: (look) => wetsuit(look, false) },
  winterwetsuit: { ...hung, build: (look) => wetsuit(look, true) },
  gaiters: { grounds: ['wood', 'studio', 'snow'], pitch: 16, build: gaiters },
} satisfies Record<string, Thing>;
