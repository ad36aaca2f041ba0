/*
 * Builds the parts of hiking and climbing gear from fixed coordinates in which y = 0 is the floor.
 * The `trail` table ties a builder to its backgrounds and camera angles; a caller passes a `Look`
 * to `build` and gets one flat list of parts back. The three packs share a builder and differ in
 * height, width, load and accent. Poles and crampons are modelled around the origin and then set
 * in place with `put`.
 */
import {
  cord,
  limb,
  type Part,
  plate,
  put,
  type Ring,
  raised,
  type Spot,
  sheet,
  wire,
} from '../solid';
import { DARK, type Look, STEEL, type Thing, WHITE } from './thing';

/** A backpack, seen from where its pockets are. */
function pack({ main, accent }: Look, height: number, wide: number, isLoaded: boolean): Part[] {
  // Heights and widths follow the arguments but depths are fixed, so a taller pack does not get
  // deeper. The body ends at 0.92 of the height and the lid starts at 0.9. For a height of 1.45
  // that is 1.334 and 1.305, an overlap that leaves no gap between them.
  const body: Ring[] = [
    [[0, 0.02, 0], wide * 0.8, 0.19],
    [[0, height * 0.2, 0], wide, 0.25],
    [[0, height * 0.6, 0], wide * 0.98, 0.25],
    [[0, height * 0.92, 0], wide * 0.8, 0.2],
  ];
  const lid: Ring[] = [
    [[0, height * 0.9, 0.02], wide * 0.9, 0.25],
    [[0, height * 1, 0.03], wide * 0.95, 0.27],
    [[0, height * 1.1, 0.01], wide * 0.8, 0.22],
  ];
  // These rings are centred close to the front of the body, so the pocket is partly sunk into it.
  // The dark line and the white mark below use fixed depths of 0.345 and 0.375 to lie just in
  // front of it, and must move along when these depths change.
  const pocket: Ring[] = [
    [[0, height * 0.16, 0.24], wide * 0.62, 0.07],
    [[0, height * 0.36, 0.26], wide * 0.66, 0.11],
    [[0, height * 0.56, 0.24], wide * 0.58, 0.06],
  ];
  // `side` is -1 or 1: it mirrors x and picks the colour. At 1.12 times the width the bottle
  // stands beside the widest ring of the body, at x = 0.38 for a width of 0.34.
  const bottle = (side: number): Part[] => [
    limb(
      side < 0 ? '#8fb7c9' : accent,
      [
        [[side * wide * 1.12, height * 0.1, 0], 0.075],
        [[side * wide * 1.12, height * 0.5, 0], 0.075],
        [[side * wide * 1.12, height * 0.56, 0], 0.04],
      ],
      { sides: 10, steps: 1 },
    ),
    ...raised(
      0.04,
      limb(
        DARK,
        [
          [[side * wide * 1.06, height * 0.05, 0], 0.11],
          [[side * wide * 1.08, height * 0.28, 0], 0.12],
        ],
        { sides: 10, steps: 1 },
      ),
    ),
  ];
  // The sign of `x` picks the shoulder, and since x is only multiplied, both straps stay mirror
  // images. Negative z is behind the pack, positive z is the pocket side.
  const strap = (x: number): Part[] => [
    cord(
      DARK,
      0.035,
      [x, height * 0.9, -0.18],
      [x, height * 0.86, -0.4],
      [x * 1.25, height * 0.45, -0.42],
      [x * 1.1, height * 0.15, -0.2],
    ),
    ...raised(
      0.3,
      wire(DARK, 0.025, [x * 0.7, height * 0.98, 0.28], [x * 0.7, height * 0.68, 0.27]),
    ),
  ];
  return [
    limb(main, body, { sides: 18 }),
    ...raised(0.05, limb(accent === WHITE ? main : accent, lid, { sides: 18 })),
    ...raised(0.1, limb(main, pocket, { sides: 14 })),
    ...raised(
      0.35,
      wire(DARK, 0.016, [-wide * 0.5, height * 0.46, 0.345], [wide * 0.5, height * 0.46, 0.345]),
      wire(WHITE, 0.03, [-0.05, height * 0.3, 0.375], [0.05, height * 0.3, 0.375]),
    ),
    ...bottle(-1),
    ...(isLoaded ? bottle(1) : []),
    ...strap(-0.16),
    ...strap(0.16),
    cord(
      DARK,
      0.035,
      [-0.06, height * 1.02, -0.22],
      [0, height * 1.14, -0.25],
      [0.06, height * 1.02, -0.22],
    ),
    ...(isLoaded
      ? raised(
          0.15,
          limb(
            '#e2b93f',
            [
              [[-0.4, height * 1.24, 0], 0.12],
              [[0.4, height * 1.24, 0], 0.12],
            ],
            { sides: 14, steps: 1 },
          ),
          wire(DARK, 0.03, [-0.2, height * 1.1, 0.2], [-0.2, height * 1.26, 0.13]),
          wire(DARK, 0.03, [0.2, height * 1.1, 0.2], [0.2, height * 1.26, 0.13]),
        )
      : []),
  ];
}

/** Standing poles with straps and baskets. */
const poles = ({ main }: Look): Part[] =>
  [-1, 1].flatMap((side) =>
    put(
      [
        wire(STEEL, 0.016, [0, 0.02, 0], [0, 0.55, 0]),
        wire(main, 0.022, [0, 0.5, 0], [0, 1.1, 0]),
        ...raised(0.1, wire(DARK, 0.03, [0, 0.52, 0], [0, 0.56, 0])),
        limb(
          '#3a3d42',
          [
            [[0, 1.06, 0], 0.022],
            [[0, 1.2, 0], 0.026],
            [[0, 1.3, 0], 0.034],
            [[0, 1.33, 0], 0.02],
          ],
          { sides: 8 },
        ),
        cord(
          DARK,
          0.014,
          [0, 1.3, 0],
          [0.09 * side, 1.22, 0.05],
          [0.07 * side, 1.08, 0.07],
          [0, 1.24, 0.03],
        ),
        limb(
          DARK,
          [
            [[0, 0.09, 0], 0.05],
            [[0, 0.1, 0], 0.055],
          ],
          { sides: 12, steps: 1 },
        ),
      ],
      { at: [side * 0.17, 0, 0], roll: side * 11, lean: -6 },
    ),
  );

/** Steel frames with points below, rubber or straps above. */
function crampon({ main }: Look): Part[] {
  const teeth = (side: number): [number, number][] => {
    const points: [number, number][] = [[-1, 0.34]];
    // This makes six teeth: x takes -0.95, -0.63, -0.31, 0.01, 0.33 and 0.65, and 0.97 ends the
    // loop. A tooth is 0.17 wide, which leaves 0.15 of straight edge before the next, and its tip
    // stops at y = 0.02, just above the floor.
    for (let x = -0.95; x < 0.9; x += 0.32)
      points.push([x, 0.3], [x + 0.08, 0.02], [x + 0.17, 0.3]);
    // The upper edge leads back to the first point, so the outline goes round once without
    // crossing itself.
    return [...points, [1, 0.34], [1, 0.42], [-1, 0.42]].map(([x = 0, y = 0]) => [x * side, y]);
  };
  const side = (z: number) => put([plate('#8d969d', teeth(1), 0.03)], { at: [0, 0, z] });
  const across = (x: number) => wire('#98a0a6', 0.07, [x, 0.4, -0.3], [x, 0.4, 0.3]);
  return [
    ...side(-0.3),
    ...side(0.3),
    ...[-0.8, -0.3, 0.25, 0.75].map(across),
    ...raised(
      0.1,
      wire('#8d969d', 0.07, [0.95, 0.4, -0.2], [1.34, 0.12, -0.16]),
      wire('#8d969d', 0.07, [0.95, 0.4, 0.2], [1.34, 0.12, 0.16]),
    ),
    // Straps over the toes and the instep, and a cup for the heel.
    ...[0.72, 0.1].map((x) =>
      sheet(main, [10, 1], (across, along): Spot => {
        // Half a turn makes an arch: `across` at 0 gives z = 0.33 at rail height, 0.5 gives the
        // top at y = 0.82, and 1 gives z = -0.33. The ends land just outside the rails at 0.3.
        // This `across` is a number and hides the bar function of the same name.
        const angle = across * Math.PI;
        return [x + (along - 0.5) * 0.2, 0.4 + 0.42 * Math.sin(angle), 0.33 * Math.cos(angle)];
      }),
    ),
    sheet(DARK, [10, 2], (across, along): Spot => {
      // The half circle opens towards the toes: its middle reaches back to x = -1.12, and its ends
      // stop at x = -0.72 on both sides.
      const angle = (across - 0.5) * Math.PI;
      return [-0.72 - 0.4 * Math.cos(angle), 0.4 + along * 0.4, 0.34 * Math.sin(angle)];
    }),
    ...raised(0.4, wire(WHITE, 0.05, [0.04, 0.72, 0.24], [0.16, 0.72, 0.24])),
  ];
}

/**
 * Without the cast the list would widen to `string[]` and fail the `satisfies` check below.
 */
const floor = { grounds: ['wood', 'studio', 'grass', 'stone'] as Thing['grounds'] };

export const trail = {
  backpack: { ...floor, pitch: 12, turn: -24, build: (look) => pack(look, 0.95, 0.34, false) },
  bigpack: { ...floor, pitch: 12, turn: -24, build: (look) => pack(look, 1.45, 0.38, true) },
  lightpack: {
    ...floor,
    pitch: 12,
    turn: -24,
    build: (look) => pack({ ...look, accent: look.main }, 1.1, 0.3, false),
  },
  pole: { ...floor, pitch: 8, build: poles },
  crampons: {
    grounds: ['studio', 'stone', 'wood'],
    pitch: 30,
    turn: 38,
    // The centres are 1.22 apart in z and a crampon is about 0.68 wide, so the pair stays clear of
    // each other even with the second one turned.
    build: (look) => [
      ...put(crampon(look), { at: [-0.1, 0, -0.62] }),
      ...put(crampon(look), { at: [0.15, 0, 0.6], turn: -14 }),
    ],
  },
} satisfies Record<string, Thing>;
