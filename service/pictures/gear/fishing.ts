/*
 * Models rods, reels, boxes and bags for fishing. Most bodies are limbs along one axis or plain
 * blocks, with fittings added at fixed offsets, so resizing a body means moving its fittings too.
 * A spinning reel is used both as a thing of its own and, smaller, on the rod that has a reel. The
 * exported table selects the variants by arguments: the number of rod pieces, whether there is a
 * reel, and whether a drum reel is electric.
 */
import { block, cord, hoop, limb, type Part, panel, put, raised, type Spot, wire } from '../solid';
import { DARK, type Look, STEEL, type Thing, WHITE } from './thing';

const CORK = '#c99f6b';

/**
 * Body, rotor, spool and front cap share one axis along x at height 0.24, each starting where the
 * one before ends: 0.06, 0.14 and 0.36. The foot lies above them at 0.63.
 */
const spinningReel = (main: string): Part[] => [
  wire('#4a5057', 0.05, [0, 0.62, 0], [0, 0.36, 0]),
  wire('#4a5057', 0.05, [-0.2, 0.63, 0], [0.22, 0.63, 0]),
  limb(
    main,
    [
      [[-0.34, 0.24, 0], 0.1, 0.14],
      [[-0.1, 0.24, 0], 0.15, 0.18],
      [[0.06, 0.24, 0], 0.1, 0.12],
    ],
    { sides: 12 },
  ),
  limb(
    '#3d4248',
    [
      [[0.06, 0.24, 0], 0.17],
      [[0.14, 0.24, 0], 0.19],
    ],
    { steps: 1, sides: 18 },
  ),
  limb(
    '#dfe8d8',
    [
      [[0.14, 0.24, 0], 0.13],
      [[0.36, 0.24, 0], 0.13],
    ],
    { steps: 1, sides: 18 },
  ),
  limb(
    main,
    [
      [[0.36, 0.24, 0], 0.17],
      [[0.42, 0.24, 0], 0.14],
      [[0.46, 0.24, 0], 0.05],
    ],
    { steps: 1, sides: 18 },
  ),
  ...raised(
    0.2,
    cord(STEEL, 0.02, [0.12, 0.4, 0.06], [0.34, 0.44, 0.1], [0.4, 0.24, 0.24], [0.14, 0.08, 0.1]),
  ),
  wire(STEEL, 0.035, [-0.14, 0.24, 0.14], [-0.14, 0.24, 0.3], [-0.32, 0.08, 0.32]),
  limb(
    DARK,
    [
      [[-0.32, 0.08, 0.3], 0.05],
      [[-0.32, 0.08, 0.42], 0.06],
    ],
    { sides: 10, steps: 1 },
  ),
];

/** Round side plates around the spool; an electric one tells the depth. */
const drumReel = (main: string, isElectric: boolean): Part[] => [
  limb(
    '#e4dcc2',
    [
      [[-0.22, 0.34, 0], 0.2],
      [[0.22, 0.34, 0], 0.2],
    ],
    { steps: 1, sides: 18 },
  ),
  limb(
    main,
    [
      [[-0.36, 0.34, 0], 0.26],
      [[-0.22, 0.34, 0], 0.3],
    ],
    { steps: 1, sides: 20 },
  ),
  limb(
    main,
    [
      [[0.22, 0.34, 0], 0.3],
      [[0.38, 0.34, 0], 0.26],
    ],
    { steps: 1, sides: 20 },
  ),
  block('#3d4248', [0, 0, 0], [0.5, 0.06, 0.2]),
  wire(STEEL, 0.05, [-0.22, 0.56, 0.16], [0.22, 0.56, 0.16]),
  wire(STEEL, 0.045, [0.38, 0.34, 0], [0.48, 0.34, 0]),
  wire(STEEL, 0.05, [0.48, 0.54, 0.1], [0.48, 0.14, -0.1]),
  ...[
    [0.54, 0.1],
    [0.14, -0.1],
  ].map(([y = 0, z = 0]) =>
    limb(
      DARK,
      [
        [[0.48, y, z], 0.045],
        [[0.62, y, z], 0.06],
      ],
      { steps: 1, sides: 10 },
    ),
  ),
  ...(isElectric
    ? [
        ...raised(0.2, block('#2f3338', [0, 0.6, -0.02], [0.5, 0.12, 0.34])),
        ...raised(
          0.5,
          panel(
            '#cfe3c6',
            [-0.18, 0.725, 0.1],
            [0.18, 0.725, 0.1],
            [0.18, 0.725, -0.12],
            [-0.18, 0.725, -0.12],
          ),
        ),
      ]
    : []),
];

/** Taken apart, its pieces side by side. */
function rod({ main }: Look, hasReel: boolean, pieces: number): Part[] {
  // Lays the pieces parallel along x, 0.24 apart in z. The values 0 and 1 for along map to x -1
  // and 1, and a value below 0 lets the grip stick out past the end: -0.04 gives -1.08.
  const at = (piece: number, along: number): Spot => [along * 2 - 1, 0.08, piece * 0.24 - 0.24];
  const guides = (piece: number) =>
    [0.35, 0.62, 0.9].flatMap((along, index) => {
      // Rings shrink towards the tip and from piece to piece, from 0.075 down to 0.027 on the
      // third piece.
      const size = 0.075 - piece * 0.018 - index * 0.006;
      const [x, y, z] = at(piece, along);
      // Lifting the ring by its own radius stands it on the rod instead of centring it there.
      return put([hoop(STEEL, 0.013, [0, 0, 0], size, 12)], { at: [x, y + size, z], turn: 70 });
    });
  // Each piece is 0.011 thinner than the one before. A fourth is still 0.009 thick, but a fifth
  // would come out negative, so pieces must not exceed 4. The first blank starts at 0.3, since
  // grip and reel seat cover it up to 0.31. The reel at x -0.66 matches 0.17 along the rod, within
  // the seat from 0.1 to 0.2. Rods in four pieces get no rings.
  return [
    ...Array.from({ length: pieces }, (_, piece) => [
      wire(main, 0.042 - piece * 0.011, at(piece, piece ? 0.06 : 0.3), at(piece, 0.97)),
      wire(DARK, 0.05 - piece * 0.011, at(piece, 0.93), at(piece, 0.98)),
      ...(pieces < 4 ? guides(piece) : []),
    ]).flat(),
    limb(
      CORK,
      [
        [at(0, -0.04), 0.05],
        [at(0, 0.1), 0.045],
      ],
      { sides: 10, steps: 1 },
    ),
    limb(
      '#3a3d42',
      [
        [at(0, 0.1), 0.036],
        [at(0, 0.2), 0.036],
      ],
      { sides: 10, steps: 1 },
    ),
    limb(
      CORK,
      [
        [at(0, 0.2), 0.05],
        [at(0, 0.31), 0.03],
      ],
      { sides: 10, steps: 1 },
    ),
    ...(hasReel
      ? put(spinningReel('#5b6268'), { at: [-0.66, 0.1, -0.02], size: 0.6, lean: 90 })
      : []),
  ];
}

/**
 * The tackle box repeats the first two to fill its eight compartments.
 */
const lures = ['#e2603a', '#f0c64a', '#5ba36e', '#4b86ab', '#d56b93', '#e9e3d2'];

/**
 * The box is closed at 0.34, and its contents are laid just above that height as layers. The
 * amounts given to raised grow from tray to dividers to lures, in the order in which they lie on
 * each other. The lid is a separate block behind the box, tilted back by 18.
 */
const tackleBox = ({ main }: Look): Part[] => [
  block(main, [0, 0, 0], [1.3, 0.34, 0.8]),
  ...raised(
    0.5,
    panel(
      '#d9dcd7',
      [-0.6, 0.345, 0.35],
      [0.6, 0.345, 0.35],
      [0.6, 0.345, -0.35],
      [-0.6, 0.345, -0.35],
    ),
  ),
  ...raised(
    0.7,
    ...[-0.3, 0, 0.3].map((x) => wire('#9fa59f', 0.016, [x, 0.35, 0.35], [x, 0.35, -0.35])),
    wire('#9fa59f', 0.016, [-0.6, 0.35, 0], [0.6, 0.35, 0]),
  ),
  ...raised(
    0.9,
    ...lures.concat(lures.slice(0, 2)).flatMap((color, index): Part[] => {
      // Places each lure in the middle of a compartment, four to a row. Index 5 gives column 1 of
      // the second row: x -0.15 and z 0.18.
      const [x, z] = [-0.45 + (index % 4) * 0.3, index < 4 ? -0.17 : 0.18];
      return [
        limb(
          color,
          [
            [[x - 0.1, 0.38, z], 0.01],
            [[x - 0.02, 0.38, z], 0.035],
            [[x + 0.09, 0.38, z], 0.012],
          ],
          { sides: 8, steps: 2 },
        ),
        wire(STEEL, 0.01, [x - 0.02, 0.36, z + 0.03], [x, 0.35, z + 0.07]),
      ];
    }),
  ),
  ...put([block(main, [0, 0, 0], [1.3, 0.8, 0.08])], { at: [0, 0.34, -0.42], lean: -18 }),
  ...raised(0.3, wire('#34383d', 0.07, [-0.14, 0.28, 0.41], [0.14, 0.28, 0.41])),
];

/**
 * The lid starts at the tub's height of 0.66 and overhangs it by 0.03 on each side. The plate on
 * it sits at 0.745, just above the lid's top at 0.74.
 */
const fishTub = ({ main }: Look): Part[] => [
  block(main, [0, 0, 0], [1.1, 0.66, 0.7]),
  ...raised(0.4, block(WHITE, [0, 0.66, 0], [1.16, 0.08, 0.76])),
  ...raised(0.6, block('#3b4046', [0, 0.745, 0], [0.5, 0.03, 0.3])),
  ...raised(
    0.5,
    cord(DARK, 0.05, [-0.5, 0.6, 0.38], [-0.2, 0.44, 0.5], [0.2, 0.44, 0.5], [0.5, 0.6, 0.38]),
  ),
  ...raised(0.4, wire(WHITE, 0.1, [-0.2, 0.26, 0.36], [0.2, 0.26, 0.36])),
];

/**
 * The front pocket is a flatter limb set forward at z 0.2, so it bulges out of the bag. Both ends
 * of the strap sit at height 0.6, inside the bag's upper part, which hides where they stop.
 */
const sideBag = ({ main, accent }: Look): Part[] => [
  limb(
    main,
    [
      [[0, 0.02, 0], 0.56, 0.2],
      [[0, 0.3, 0], 0.6, 0.25],
      [[0, 0.7, 0], 0.52, 0.18],
    ],
    { sides: 16 },
  ),
  ...raised(
    0.1,
    limb(
      accent,
      [
        [[0, 0.08, 0.2], 0.4, 0.08],
        [[0, 0.26, 0.22], 0.42, 0.11],
        [[0, 0.42, 0.2], 0.38, 0.07],
      ],
      { sides: 12 },
    ),
  ),
  ...raised(0.4, wire(DARK, 0.025, [-0.46, 0.54, 0.25], [0.46, 0.54, 0.25])),
  cord(
    DARK,
    0.05,
    [-0.5, 0.6, -0.04],
    [-0.4, 1.1, -0.12],
    [0.1, 1.24, -0.12],
    [0.5, 0.9, -0.08],
    [0.52, 0.6, -0.04],
  ),
];

/**
 * The rods replace this pitch with 46, as their pieces lie flat side by side.
 */
const shore = { grounds: ['deck', 'stone', 'wood'] as Thing['grounds'], pitch: 20, turn: 16 };

export const fishing = {
  rod: { ...shore, pitch: 46, build: (look) => rod(look, false, 2) },
  surfrod: { ...shore, pitch: 46, build: (look) => rod(look, true, 3) },
  longrod: { ...shore, pitch: 46, build: (look) => rod(look, false, 4) },
  reel: { ...shore, build: ({ main }) => spinningReel(main) },
  baitreel: { ...shore, turn: 28, build: ({ main }) => drumReel(main, false) },
  electricreel: { ...shore, turn: 28, build: ({ main }) => drumReel(main, true) },
  box: { ...shore, pitch: 34, build: tackleBox },
  fishtub: { ...shore, turn: -24, build: fishTub },
  sidebag: { ...shore, pitch: 12, build: sideBag },
} satisfies Record<string, Thing>;
