/*
 * Builds a watch and a chest belt as lists of parts. Both bands are limbs whose rings are computed
 * along a curve, and the front pieces are stacked in small steps of z so that later layers lie
 * before earlier ones. The `wrist` table adds the view and the box they share.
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

/** A closed strap lying on its side, with the face in front. */
const strap = (color: string, wide: number): Part => {
  const rings = Array.from({ length: 15 }, (_, index): Ring => {
    // The arc starts at 117 degrees and sweeps 306, so its two ends stop on either side of the
    // top. Ring 7 of 0 to 14 is the lowest, at 270 degrees, where y is 0.48 - 0.46 = 0.02, just
    // above the floor.
    const angle = (index / 14) * Math.PI * 1.7 + Math.PI * 0.65;
    return [[0.5 * Math.cos(angle), 0.48 + 0.46 * Math.sin(angle), 0], wide, 0.035];
  });
  return limb(color, rings, { sides: 8, steps: 2 });
};

const watch = ({ main, accent }: Look): Part[] => {
  // The face is modelled around the origin, looking along z. The case ends at 0.08, the rim at
  // 0.09, the screen at 0.1, and the marks lie at 0.11; a new layer needs its own depth in this
  // order.
  const face: Part[] = [
    limb(
      '#34383d',
      [
        [[0, 0, -0.1], 0.36],
        [[0, 0, 0.04], 0.38],
        [[0, 0, 0.08], 0.34],
      ],
      { steps: 1, sides: 26 },
    ),
    ...raised(
      0.2,
      limb(
        accent === '#ece3cf' ? STEEL : accent,
        [
          [[0, 0, 0.08], 0.345],
          [[0, 0, 0.09], 0.33],
        ],
        { steps: 1, sides: 26 },
      ),
    ),
    ...raised(
      0.3,
      lit(
        limb(
          '#151a20',
          [
            [[0, 0, 0.09], 0.29],
            [[0, 0, 0.1], 0.285],
          ],
          { steps: 1, sides: 26 },
        ),
      ),
    ),
    ...raised(
      0.5,
      wire('#f2f5f0', 0.03, [-0.17, 0.1, 0.11], [-0.17, -0.04, 0.11]),
      wire(
        '#f2f5f0',
        0.03,
        [-0.09, 0.1, 0.11],
        [-0.01, 0.1, 0.11],
        [-0.01, 0.03, 0.11],
        [-0.09, 0.03, 0.11],
        [-0.09, -0.04, 0.11],
        [-0.01, -0.04, 0.11],
      ),
      wire('#f2f5f0', 0.03, [0.07, 0.1, 0.11], [0.17, 0.1, 0.11], [0.11, -0.04, 0.11]),
      cord('#e9673c', 0.03, [-0.2, -0.13, 0.11], [0, -0.2, 0.11], [0.14, -0.16, 0.11]),
      wire('#62c08c', 0.022, [-0.1, 0.19, 0.11], [0.12, 0.19, 0.11]),
    ),
    wire(STEEL, 0.06, [0.38, 0.1, 0], [0.42, 0.11, 0]),
    wire(STEEL, 0.06, [0.38, -0.1, 0], [0.42, -0.11, 0]),
  ];
  // The turn swings the loop from the x-y plane into the z-y plane. Its radius of 0.5 then puts
  // its front at z = 0.5, which is where the face goes.
  return [
    ...put([strap(main, 0.17)], { turn: 90 }),
    ...put(face, { at: [0, 0.55, 0.5], lean: -16 }),
  ];
};

const sensor = ({ main }: Look): Part[] => {
  const belt = Array.from({ length: 13 }, (_, index): Ring => {
    // Thirteen rings at steps of 30 degrees: the last falls on the first and closes the belt. It
    // starts at the back, so the seam is hidden and ring 6 is at the front, behind the main piece.
    const angle = (index / 12) * 2 * Math.PI - Math.PI / 2;
    const at: Spot = [0.9 * Math.cos(angle), 0.14, 0.45 * Math.sin(angle)];
    return [at, 0.02, 0.12];
  });
  return [
    limb(DARK, belt, { sides: 6, steps: 2 }),
    ...raised(
      0.3,
      limb(
        main,
        [
          [[-0.24, 0.14, 0.46], 0.05, 0.09],
          [[0, 0.14, 0.5], 0.07, 0.13],
          [[0.24, 0.14, 0.46], 0.05, 0.09],
        ],
        { sides: 12 },
      ),
    ),
    ...raised(
      0.5,
      panel(
        '#f4f1ea',
        [-0.05, 0.16, 0.58],
        [0, 0.1, 0.58],
        [0.05, 0.16, 0.58],
        [0.025, 0.19, 0.58],
        [0, 0.165, 0.58],
        [-0.025, 0.19, 0.58],
      ),
    ),
  ];
};

/**
 * `as const` keeps `'box'` a literal type, which `packed` requires.
 */
const small = { grounds: ['wood', 'studio', 'stone'] as Thing['grounds'], packed: 'box' as const };
export const wrist = {
  watch: { ...small, pitch: 14, turn: 18, build: watch },
  heartsensor: { ...small, pitch: 34, build: sensor },
} satisfies Record<string, Thing>;
