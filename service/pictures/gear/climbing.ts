/*
 * Models a coiled rope, a harness and a row of quickdraws from bent wires, cords and limbs. Rings
 * come from loop, and snap adds a gate to one to make a carabiner, which both the harness and the
 * quickdraws use. The exported table gives each builder its pitch and grounds.
 */
import { cord, limb, type Part, put, type Ring, raised, type Spot, wire } from '../solid';
import { DARK, type Look, STEEL, type Thing } from './thing';

/**
 * Draws an upright ellipse around at. It takes one point more than there are corners, 17 for 16,
 * so that the last point falls on the first and closes the ring.
 */
const loop = (
  color: string,
  thick: number,
  wide: number,
  high: number,
  at: Spot,
  corners = 16,
): Part =>
  wire(
    color,
    thick,
    ...Array.from({ length: corners + 1 }, (_, index): Spot => {
      const angle = (index / corners) * 2 * Math.PI;
      return [at[0] + wide * Math.cos(angle), at[1] + high * Math.sin(angle), at[2]];
    }),
  );

/** A coil lying on the ground, tied in the middle. */
const rope = ({ main, accent }: Look): Part[] => [
  ...Array.from({ length: 11 }, (_, index) => {
    // Sines of the index make the turns uneven without random numbers, so the coil is the same on
    // each call. The width stays between 0.67 and 0.77.
    const [wide, shift] = [0.72 + 0.05 * Math.sin(index * 2.3), 0.04 * Math.cos(index * 3.1)];
    return put(
      [loop(main, 0.062, wide, 0.42 + 0.04 * Math.sin(index * 1.7), [shift, shift, 0], 22)],
      { lean: 90, at: [0, 0.05 + index * 0.022, 0], turn: index * 5 },
    );
  }).flat(),
  ...raised(
    0.5,
    ...Array.from({ length: 6 }, (_, index) =>
      cord(
        accent === '#39424d' ? main : accent,
        0.062,
        [-0.13 + index * 0.055, 0.06, 0.56],
        [-0.12 + index * 0.055, 0.38, 0.44],
        [-0.11 + index * 0.055, 0.3, 0.26],
      ),
    ),
  ),
  ...raised(
    0.3,
    cord(main, 0.062, [0.1, 0.34, 0.4], [0.5, 0.06, 0.74], [0.9, 0.03, 0.66], [1.1, 0.03, 0.8]),
  ),
];

/**
 * The loop is built at the origin and moved by put, while the gate adds at by itself. The gate
 * sits at the loop's half width of 0.1.
 */
const snap = (at: Spot, color: string): Part[] => [
  ...put([loop(color, 0.035, 0.1, 0.17, [0, 0, 0])], { at }),
  ...raised(
    0.1,
    wire(STEEL, 0.022, [at[0] + 0.1, at[1] - 0.08, at[2]], [at[0] + 0.09, at[1] + 0.1, at[2]]),
  ),
];

const draws = ({ main }: Look): Part[] => [
  wire('#8a6a48', 0.05, [-1.2, 1.02, 0], [1.2, 1.02, 0]),
  ...Array.from({ length: 12 }, (_, index) => {
    // Twelve places from -1.1 to 1.1, inside the bar's ends at 1.2. The upper loops reach 0.88 +
    // 0.17 = 1.05, just over the bar at 1.02.
    const x = -1.1 + index * 0.2;
    return [
      ...snap([x, 0.88, 0.03], index % 2 ? STEEL : '#4b5259'),
      wire(index % 2 ? main : DARK, 0.07, [x, 0.74, 0.03], [x, 0.44, 0.03]),
      ...snap([x, 0.3, 0.03], index % 2 ? '#4b5259' : main),
    ];
  }).flat(),
];

const harness = ({ main, accent }: Look): Part[] => {
  const belt = (x: number, y: number, wide: number, deep: number, thick: number, color: string) =>
    limb(
      color,
      Array.from({ length: 13 }, (_, index): Ring => {
        // Index 0 and 12 give the same angle, which closes the belt. The quarter turn puts that
        // joint at the front, where the waist belt has a cord running in front of it.
        const angle = (index / 12) * 2 * Math.PI + Math.PI / 2;
        return [[x + wide * Math.cos(angle), y, deep * Math.sin(angle)], 0.035, thick];
      }),
      { sides: 6, steps: 2 },
    );
  return [
    belt(0, 0.95, 0.5, 0.34, 0.09, main),
    belt(-0.28, 0.28, 0.25, 0.22, 0.07, main),
    belt(0.28, 0.28, 0.25, 0.22, 0.07, main),
    ...raised(
      0.3,
      cord(
        accent === '#39424d' ? '#d8502f' : accent,
        0.05,
        [0, 0.94, 0.38],
        [0.04, 0.64, 0.44],
        [0, 0.36, 0.3],
      ),
      cord(DARK, 0.04, [-0.28, 0.3, 0.24], [0, 0.38, 0.3], [0.28, 0.3, 0.24]),
      wire(STEEL, 0.07, [0.16, 0.95, 0.36], [0.24, 0.95, 0.34]),
    ),
    ...[-1, 1].flatMap((side) => [
      cord(DARK, 0.02, [side * 0.4, 0.88, 0.22], [side * 0.5, 0.7, 0.18], [side * 0.53, 0.88, 0]),
      wire(DARK, 0.025, [side * 0.3, 0.9, -0.3], [side * 0.3, 0.32, -0.2]),
    ]),
    ...snap([0.5, 0.64, 0.16], STEEL),
  ];
};

/**
 * Only the rope keeps these grounds; the other two entries replace them with a wall.
 */
const indoor = { grounds: ['wood', 'studio', 'stone'] as Thing['grounds'] };

export const climbing = {
  rope: { ...indoor, pitch: 34, build: rope },
  harness: { ...indoor, grounds: ['wall'], pitch: 8, build: harness },
  quickdraws: { ...indoor, grounds: ['wall'], pitch: 4, build: draws },
} satisfies Record<string, Thing>;
