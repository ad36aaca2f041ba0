/*
 * Builds surfboards and a kayak as lists of parts. A board starts as a flat outline computed from
 * length, half width and nose shape; its stripes are cut from that same outline, and the finished
 * board is tipped over to lie down. The kayak is modelled lying along x from the start. The
 * `water` table supplies the measurements and the shared beach view.
 */
import {
  cord,
  limb,
  type Part,
  panel,
  plate,
  put,
  type Ring,
  raised,
  type Spot,
  wire,
} from '../solid';
import { DARK, type Look, type Thing, WHITE } from './thing';

/** From the tail to the nose; the larger `point`, the blunter the nose. */
function outlineOf(length: number, wide: number, point: number): [number, number][] {
  const side = Array.from({ length: 21 }, (_, index): [number, number] => {
    const along = index / 10 - 1;
    // Both formulas give 1 at the middle, so the halves join smoothly. The split is needed because
    // a negative `along` raised to a fraction such as 3.2 is NaN. Halfway to the nose, a `point`
    // of 3.2 keeps 0.92 of the width and 1.6 keeps 0.74.
    const shape = along < 0 ? (1 - along ** 4) ** 0.5 : (1 - along ** point) ** 0.75;
    // The minimum of 0.05 keeps tail and nose from shrinking to a single point. `wide` is half the
    // board's width, as the other side is mirrored.
    return [wide * Math.max(0.05, shape), (index / 20) * length];
  });
  return [...side, ...side.toReversed().map(([x, y]): [number, number] => [-x, y])];
}

function surfboard(
  { main, accent }: Look,
  length: number,
  wide: number,
  point: number,
  deck: string,
): Part[] {
  const shape = outlineOf(length, wide, point);
  // The filter keeps the loop order, so the points left form a closed strip. Outline points lie
  // 0.05 of the length apart: 0.42 to 0.58 keeps those at 0.45, 0.5 and 0.55.
  const band = (color: string, from: number, to: number) =>
    panel(
      color,
      ...shape
        .filter(([, y]) => y >= length * from && y <= length * to)
        .map(([x, y]): Spot => [x * 0.99, y, 0.037]),
    );
  return put(
    [
      plate(deck, shape, 0.07),
      ...raised(0.3, band(main, 0.58, 0.74), band(accent, 0.42, 0.58)),
      ...raised(0.5, wire('#a47e50', 0.018, [0, 0.03, 0.045], [0, length - 0.04, 0.045])),
      // The leash.
      ...raised(
        0.6,
        cord(
          DARK,
          0.025,
          [0, 0.1, 0.05],
          [0.2, 0.02, 0.06],
          [0.5, 0.16, 0],
          [0.42, 0.5, 0],
          [0.62, 0.62, 0],
        ),
      ),
    ],
    { lean: -90, at: [0, 0.05, length / 2] },
  );
}

/** A touring kayak with its paddle. */
const kayak = ({ main, accent }: Look): Part[] => {
  const hull: Ring[] = [
    [[-1.9, 0.34, 0], 0.02, 0.04],
    [[-1.4, 0.22, 0], 0.17, 0.13],
    [[-0.6, 0.18, 0], 0.3, 0.17],
    [[0.4, 0.18, 0], 0.31, 0.17],
    [[1.3, 0.22, 0], 0.18, 0.14],
    [[1.9, 0.36, 0], 0.02, 0.04],
  ];
  const blade = (side: number) =>
    limb(
      accent,
      [
        [[side * 1.02, 0.46, 0.42], 0.02, 0.03],
        [[side * 1.2, 0.46, 0.44], 0.09, 0.015],
        [[side * 1.42, 0.46, 0.46], 0.05, 0.01],
      ],
      { sides: 8 },
    );
  return [
    limb(main, hull, { sides: 16, steps: 4 }),
    ...raised(
      0.5,
      limb(
        '#24272c',
        [
          [[-0.4, 0.34, 0], 0.07, 0.015],
          [[0, 0.35, 0], 0.21, 0.02],
          [[0.42, 0.34, 0], 0.1, 0.015],
        ],
        { sides: 12 },
      ),
    ),
    ...raised(
      0.4,
      wire(WHITE, 0.02, [-1.3, 0.32, 0.04], [-0.7, 0.35, 0.05]),
      wire(DARK, 0.05, [0.8, 0.34, -0.06], [1, 0.33, 0.06]),
    ),
    ...raised(0.8, wire(DARK, 0.035, [-1.05, 0.46, 0.42], [1.05, 0.46, 0.42]), blade(-1), blade(1)),
  ];
};

/**
 * Sand is listed twice, giving it two of the three entries to pick from.
 */
const beach = { grounds: ['sand', 'sand', 'deck'] as Thing['grounds'], pitch: 44, turn: 52 };

export const water = {
  surfboard: { ...beach, build: (look) => surfboard(look, 2.75, 0.3, 3.2, '#f2ead6') },
  softboard: {
    ...beach,
    build: (look) => surfboard({ ...look, accent: WHITE }, 2.3, 0.31, 2.4, '#5fa9c4'),
  },
  shortboard: { ...beach, build: (look) => surfboard(look, 1.85, 0.26, 1.6, WHITE) },
  kayak: { ...beach, pitch: 22, turn: -26, build: kayak },
} satisfies Record<string, Thing>;
