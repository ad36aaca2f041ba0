/*
 * Builds skis, snowboards, goggles and guards. Curved surfaces are functions of two fractions,
 * `across` and `along`, that return a point with y as height; a second function of the same
 * fractions may pick the colour. Skis, boards and guards are shaped upright around their own
 * origin and then tilted or moved with `put`, so measurements inside them ignore the final pose.
 */
import {
  block,
  cord,
  limb,
  mirrored,
  type Part,
  plate,
  put,
  raised,
  type Spot,
  sheet,
  wire,
} from '../solid';
import { DARK, type Look, STEEL, type Thing, WHITE } from './thing';

/** Standing in the snow side by side. */
function skis({ main, accent }: Look, waist: number): Part[] {
  const one = (color: string): Part[] => [
    sheet(
      (_, along) => (along < 0.3 ? color : along < 0.42 ? accent : along > 0.8 ? color : '#f1ede4'),
      [2, 20],
      (across, along): Spot => {
        // `along` starts at the tip, so 0 is 1.75 up and 1 is on the ground.
        const up = 1.75 * (1 - along);
        // Half the width. `waist` is taken off the middle: 0.018 leaves 0.042 there and 0.028
        // leaves 0.032, so it must stay below 0.06. The last term narrows the tip to 0.03.
        const side =
          0.06 - waist * Math.sin(along * Math.PI) + (along < 0.06 ? -0.5 * (0.06 - along) : 0);
        // Bends the top 12% forwards, from nothing up to 0.132 at the tip.
        const curl = along < 0.12 ? (0.12 - along) * 1.1 : 0;
        return [(across * 2 - 1) * side, up, curl - 0.02 * Math.sin(along * Math.PI)];
      },
    ),
    ...raised(
      0.3,
      block('#33373c', [0, 0.86, 0.03], [0.1, 0.14, 0.07]),
      block(color, [0, 0.58, 0.03], [0.1, 0.12, 0.09]),
      wire(STEEL, 0.02, [-0.03, 0.7, 0.04], [-0.03, 0.86, 0.04]),
      wire(STEEL, 0.02, [0.03, 0.7, 0.04], [0.03, 0.86, 0.04]),
    ),
  ];
  const pole = (x: number): Part[] => [
    wire(main, 0.018, [x, 0, 0.1], [x, 1.1, 0.02]),
    limb(
      DARK,
      [
        [[x, 1.08, 0.02], 0.024],
        [[x, 1.24, 0.01], 0.03],
      ],
      { sides: 8, steps: 1 },
    ),
    limb(
      DARK,
      [
        [[x, 0.09, 0.1], 0.05],
        [[x, 0.1, 0.1], 0.055],
      ],
      { sides: 10, steps: 1 },
    ),
  ];
  return [
    ...put(one(main), { at: [-0.1, 0, 0], roll: 4, lean: -5 }),
    ...put(one(main), { at: [0.12, 0, 0.02], roll: -3, lean: -5 }),
    ...put(pole(-0.42), { roll: -5 }),
    ...put(pole(0.44), { roll: 5 }),
  ];
}

function snowboard({ main, accent }: Look, hasBindings: boolean): Part[] {
  const side = Array.from({ length: 17 }, (_, index): [number, number] => {
    const up = index / 16;
    // Measured from the nearer end, so both ends are rounded alike. The sine comes close to 1 at
    // 0.18 and would fall again further in, which is why it is used just outside the range 0.18 to
    // 0.82.
    const end = Math.min(1, Math.sin(Math.min(up, 1 - up) * 8 + 0.12));
    return [
      Math.max(0.02, (0.15 - 0.02 * Math.sin(up * Math.PI)) * (up < 0.18 || up > 0.82 ? end : 1)),
      up * 1.56,
    ];
  });
  // The left edge is walked backwards so that the outline goes round once; in the same order as
  // the right it would cross itself.
  const shape = [...side, ...side.toReversed().map(([x, y]): [number, number] => [-x, y])];
  // Thicker than the board's 0.03, so the print stands clear of the surface rather than lying
  // level with it.
  const art = (points: [number, number][], color: string) =>
    raised(0.3, put([plate(color, points, 0.034)], {})[0] ?? []);
  const binding = (y: number): Part[] =>
    raised(
      0.6,
      block('#3b4046', [0, y - 0.05, 0.05], [0.27, 0.1, 0.06]),
      cord(DARK, 0.05, [-0.11, y, 0.05], [0, y, 0.2], [0.11, y, 0.05]),
      block('#2e3237', [0.1, y - 0.06, 0.13], [0.04, 0.13, 0.16]),
    );
  return put(
    [
      plate(main, shape, 0.03),
      ...art(
        [
          [-0.13, 0.5],
          [0.135, 0.95],
          [0.135, 1.16],
          [-0.13, 0.72],
        ],
        accent,
      ),
      ...art(
        [
          [-0.13, 0.78],
          [0.135, 1.22],
          [0.135, 1.28],
          [-0.13, 0.86],
        ],
        WHITE,
      ),
      ...art(
        [
          [-0.1, 0.2],
          [0, 0.36],
          [0.1, 0.2],
        ],
        accent,
      ),
      ...(hasBindings ? [...binding(0.5), ...binding(1.06)] : []),
    ],
    { lean: -8, roll: -24, at: [-0.3, 0.07, 0] },
  );
}

const goggles = ({ main }: Look): Part[] => {
  const bent = (across: number, y: number, out = 0): Spot => {
    // Spreads the width over 1.9 radians of an ellipse, with the middle facing forwards. `out`
    // enlarges that ellipse, which holds the rim 0.02 off the lens.
    const angle = (across - 0.5) * 1.9;
    return [Math.sin(angle) * (0.74 + out), y, Math.cos(angle) * (0.5 + out)];
  };
  const edge = (across: number) => {
    // The small power makes the height grow fast at the sides. At both ends it is practically 0,
    // so the lower and upper edge meet at 0.4.
    const round = Math.min(1, Math.sin(across * Math.PI) ** 0.35);
    // Lifts the lower edge alone: from 0.13 to 0.3 in the middle, and by about 0.015 at an
    // `across` of 0.3.
    const nose = Math.exp(-((across - 0.5) ** 2) * 60) * 0.17;
    return [0.4 - 0.27 * round + nose, 0.4 + 0.27 * round] as const;
  };
  const rim = (side: 0 | 1) =>
    [0, 0.06, 0.15, 0.3, 0.42, 0.5, 0.58, 0.7, 0.85, 0.94, 1].map((across) =>
      bent(across, edge(across)[side], 0.02),
    );
  // The sum in the colour index reaches 5 in one corner, so it is capped at 4, the last colour.
  return [
    sheet(
      (across, along) =>
        ['#f2b45a', '#ea7f5c', '#c9588a', '#7560b3', '#3f78b8'][
          Math.min(4, Math.floor(across * 3 + along * 2))
        ] ?? '',
      [22, 6],
      (across, along) => {
        const [low, high] = edge(across);
        return bent(across, low + (high - low) * (1 - along));
      },
    ),
    ...raised(0.2, cord(DARK, 0.07, ...rim(0)), cord(DARK, 0.07, ...rim(1))),
    ...[-1, 1].map((side) =>
      sheet(
        (_, along) => (along > 0.35 && along < 0.65 ? WHITE : main),
        [10, 3],
        (across, along): Spot => {
          // Runs from about 1.6 radians beside the lens to 0 at the back, where the sine is 0 and
          // both halves of the strap meet.
          const turn = Math.PI * (0.62 - across * 0.62) * 0.82;
          return [
            side * Math.sin(turn) * 0.72,
            0.29 + along * 0.22,
            -0.4 - Math.cos(turn + 0.9) * 0.4 + 0.42 * (1 - across),
          ];
        },
      ),
    ),
  ];
};

/** Two for the knees and two for the wrists. */
const guards = ({ main }: Look): Part[] => {
  const knee: Part[] = [
    limb(
      DARK,
      [
        [[0, 0, 0], 0.2, 0.15],
        [[0, 0.35, 0.03], 0.22, 0.17],
        [[0, 0.7, 0], 0.21, 0.16],
      ],
      { sides: 14 },
    ),
    ...raised(
      0.2,
      limb(
        main,
        [
          [[0, 0.14, 0.14], 0.1, 0.05],
          [[0, 0.35, 0.17], 0.17, 0.08],
          [[0, 0.54, 0.14], 0.1, 0.05],
        ],
        { sides: 12 },
      ),
    ),
    ...raised(0.3, wire(WHITE, 0.03, [-0.06, 0.35, 0.26], [0.06, 0.35, 0.26])),
  ];
  const wrist: Part[] = [
    limb(
      '#4a5057',
      [
        [[0, 0, 0], 0.13, 0.1],
        [[0, 0.24, 0], 0.11, 0.09],
        [[0, 0.42, 0], 0.13, 0.08],
      ],
      { sides: 12 },
    ),
    ...raised(
      0.2,
      wire(main, 0.06, [-0.1, 0.12, 0.08], [0, 0.12, 0.12], [0.1, 0.12, 0.08]),
      wire(main, 0.06, [-0.1, 0.3, 0.07], [0, 0.3, 0.11], [0.1, 0.3, 0.07]),
    ),
  ];
  const half = [
    ...put(knee, { at: [0.26, 0, 0], turn: 8 }),
    ...put(wrist, { at: [0.72, 0, 0.14], turn: 16 }),
  ];
  // One side is shaped and the other mirrored from it, so a change to the knee or wrist reaches
  // both.
  return [...half, ...mirrored(half)];
};

const slope = { grounds: ['snow', 'snow', 'wood'] as Thing['grounds'], pitch: 5, turn: 12 };

export const snow = {
  ski: { ...slope, build: (look) => skis(look, 0.018) },
  carvingski: { ...slope, build: (look) => skis(look, 0.028) },
  snowboard: { ...slope, build: (look) => snowboard(look, false) },
  boardwithbindings: { ...slope, build: (look) => snowboard(look, true) },
  goggles: { grounds: ['wood', 'studio', 'snow'], pitch: 10, turn: 20, build: goggles },
  guards: { grounds: ['wood', 'studio'], pitch: 14, build: guards },
} satisfies Record<string, Thing>;
