/*
 * Paints small figures as thick rounded lines between joints, which are stored as shares of the
 * person's height. `paintPerson` takes a pose, turns its joints into pixels and adds the parts
 * from back to front, so the order of its calls decides what covers what. `paintRider` draws a
 * bicycle in the same measure and then puts a person in the `ride` pose on it.
 */
import { shade } from '../color';
import { round, type Stage } from './stage';

/**
 * Here y grows upwards and x points where the person looks; `at` in `paintPerson` flips and
 * mirrors them for the SVG.
 */
type Joint = [x: number, y: number];
type Pose = {
  head: Joint;
  neck: Joint;
  hip: Joint;
  /**
   * The second leg is painted after the first and covers it where they cross.
   */
  legs: [knee: Joint, foot: Joint][];
  /**
   * The first arm goes behind the coat, the second in front of it; a third would not be painted.
   */
  arms: [elbow: Joint, hand: Joint][];
};

/**
 * The positions of the joints for a person of height 1 who looks to the right; the feet are at 0.
 */
const poses = {
  stand: {
    head: [0, 0.92],
    neck: [0, 0.8],
    hip: [0, 0.48],
    legs: [
      [
        [-0.05, 0.25],
        [-0.06, 0],
      ],
      [
        [0.05, 0.25],
        [0.06, 0],
      ],
    ],
    arms: [
      [
        [-0.13, 0.64],
        [-0.12, 0.48],
      ],
      [
        [0.13, 0.64],
        [0.12, 0.48],
      ],
    ],
  },
  walk: {
    head: [0.05, 0.91],
    neck: [0.03, 0.79],
    hip: [0, 0.48],
    legs: [
      [
        [-0.04, 0.25],
        [-0.17, 0.03],
      ],
      [
        [0.1, 0.27],
        [0.13, 0],
      ],
    ],
    arms: [
      [
        [-0.08, 0.62],
        [0.02, 0.5],
      ],
      [
        [0.14, 0.66],
        [0.22, 0.54],
      ],
    ],
  },
  run: {
    head: [0.12, 0.9],
    neck: [0.09, 0.78],
    hip: [0, 0.48],
    legs: [
      [
        [0.16, 0.42],
        [0.12, 0.18],
      ],
      [
        [-0.08, 0.24],
        [-0.27, 0.16],
      ],
    ],
    arms: [
      [
        [-0.06, 0.62],
        [-0.02, 0.5],
      ],
      [
        [0.2, 0.62],
        [0.3, 0.72],
      ],
    ],
  },
  cheer: {
    head: [0, 0.92],
    neck: [0, 0.8],
    hip: [0, 0.48],
    legs: [
      [
        [-0.07, 0.25],
        [-0.1, 0],
      ],
      [
        [0.07, 0.25],
        [0.1, 0],
      ],
    ],
    arms: [
      [
        [-0.16, 0.92],
        [-0.22, 1.1],
      ],
      [
        [0.16, 0.92],
        [0.22, 1.1],
      ],
    ],
  },
  sit: {
    head: [0.01, 0.62],
    neck: [-0.01, 0.5],
    hip: [-0.04, 0.2],
    legs: [
      [
        [0.17, 0.26],
        [0.2, 0],
      ],
      [
        [0.2, 0.24],
        [0.28, 0],
      ],
    ],
    arms: [
      [
        [0.06, 0.34],
        [0.16, 0.32],
      ],
      [
        [-0.08, 0.34],
        [0.08, 0.28],
      ],
    ],
  },
  climb: {
    head: [0, 0.86],
    neck: [0, 0.75],
    hip: [0.03, 0.46],
    legs: [
      [
        [-0.16, 0.36],
        [-0.12, 0.12],
      ],
      [
        [0.17, 0.3],
        [0.13, 0.02],
      ],
    ],
    arms: [
      [
        [-0.13, 0.86],
        [-0.1, 1.08],
      ],
      [
        [0.16, 0.76],
        [0.22, 0.94],
      ],
    ],
  },
  surf: {
    head: [0.06, 0.7],
    neck: [0.04, 0.58],
    hip: [-0.05, 0.34],
    legs: [
      [
        [0.15, 0.24],
        [0.18, 0],
      ],
      [
        [-0.16, 0.2],
        [-0.2, 0],
      ],
    ],
    arms: [
      [
        [0.2, 0.54],
        [0.34, 0.6],
      ],
      [
        [-0.14, 0.52],
        [-0.28, 0.58],
      ],
    ],
  },
  ride: {
    head: [0.2, 0.95],
    neck: [0.14, 0.84],
    hip: [-0.12, 0.6],
    legs: [
      [
        [0.1, 0.5],
        [0.04, 0.26],
      ],
      [
        [0.04, 0.42],
        [-0.02, 0.16],
      ],
    ],
    arms: [
      [
        [0.24, 0.7],
        [0.34, 0.62],
      ],
      [
        [0.22, 0.7],
        [0.33, 0.62],
      ],
    ],
  },
  ski: {
    head: [0.12, 0.76],
    neck: [0.08, 0.64],
    hip: [-0.08, 0.38],
    legs: [
      [
        [0.1, 0.26],
        [0, 0.03],
      ],
      [
        [0.12, 0.24],
        [0.04, 0.03],
      ],
    ],
    arms: [
      [
        [0.14, 0.46],
        [0.26, 0.46],
      ],
      [
        [0.1, 0.46],
        [0.22, 0.42],
      ],
    ],
  },
  fish: {
    head: [0, 0.92],
    neck: [0, 0.8],
    hip: [0, 0.48],
    legs: [
      [
        [-0.05, 0.25],
        [-0.06, 0],
      ],
      [
        [0.05, 0.25],
        [0.07, 0],
      ],
    ],
    arms: [
      [
        [0.06, 0.62],
        [0.18, 0.6],
      ],
      [
        [0.1, 0.64],
        [0.2, 0.64],
      ],
    ],
  },
} satisfies Record<string, Pose>;

const coats = [
  '#e2603a',
  '#f0b83f',
  '#3f8d93',
  '#4577b0',
  '#c8485a',
  '#6d9a4b',
  '#f2ead6',
  '#7d62a5',
];
const hairs = ['#2a2320', '#3d2c22', '#1f1f26', '#5b4030'];
const skins = ['#f0c8a6', '#e6b48f', '#f4d3b5'];

type Options = {
  pose?: keyof typeof poses;
  size: number;
  /**
   * A factor for `shade`; 1 is the default, and a scene passes less to darken the figure.
   */
  light?: number;
  pack?: boolean;
  faces?: 1 | -1;
  lamp?: boolean;
  pole?: boolean;
};

/** Paints a person whose feet are at this point; `size` is the height in pixels. */
export function paintPerson(stage: Stage, x: number, y: number, options: Options): void {
  const { pose = 'stand', size, light = 1, pack, faces = 1, lamp, pole } = options;
  const { random } = stage;
  const body: Pose = poses[pose];
  // For a person of size 200 at 500, 800 who faces -1, the joint [0.05, 0.91] becomes 500 - 10 and
  // 800 - 182, so "490 618".
  const at = ([dx, dy]: Joint) => `${round(x + dx * size * faces)} ${round(y - dy * size)}`;
  // Applies `light` to the colour, so callers pass the unlit one. Thickness is a share of the
  // height too, and `line` rounds it to whole pixels.
  const limb = (joints: Joint[], color: string, thick: number) =>
    stage.line(`M${joints.map(at).join('L')}`, shade(color, light), thick * size);
  const coat = random.one(coats);
  const trousers = random.one(['#3a4048', '#58606a', '#4a4438', '#2f3a4c']);
  const skin = random.one(skins);
  // The shadow on the ground comes first so that the feet stand on it. It falls to the right
  // whichever way the person faces.
  stage.add(
    `<ellipse cx="${round(x + size * 0.12)}" cy="${round(y)}" rx="${round(size * 0.24)}" ry="${round(size * 0.035)}" fill="#10142a" opacity=".25"/>`,
  );
  const [back, front] = body.arms;
  // This arm passes through `shade` twice, here with 0.8 and in `limb` with `light`, which sets it
  // off from the coat in front of it.
  limb([body.neck, ...(back ?? [])], shade(coat, 0.8), 0.075);
  for (const [knee, foot] of body.legs) {
    limb([body.hip, knee, foot], trousers, 0.085);
    // The shoe is a short line from the foot in the direction of view; at size 200 it is 10 pixels
    // long and 12 thick.
    limb([foot, [foot[0] + 0.05, foot[1]]], '#5b3f2e', 0.06);
  }
  // Negative x is behind the person, so the pack hangs on the back. It is painted before the coat,
  // which covers its inner part.
  if (pack) {
    const [nx, ny] = body.neck;
    const [hx, hy] = body.hip;
    limb(
      [
        [nx - 0.11, ny - 0.04],
        [hx - 0.1, hy + 0.1],
      ],
      random.one(coats),
      0.16,
    );
  }
  // The body starts a little below the neck because the round end of so thick a line reaches
  // another 0.085 upwards.
  limb([[body.neck[0], body.neck[1] - 0.03], body.hip], coat, 0.17);
  limb([body.neck, ...(front ?? [])], coat, 0.075);
  // Both ends are the same point: the round line caps turn this line without length into a dot,
  // the hand.
  if (front) limb([front[1], front[1]], skin, 0.06);
  // The pole runs from just above the front hand down to the ground, 0.08 further ahead. It needs
  // a size of 28 or more, as 0.018 of less rounds to a width of 0.
  if (pole && front)
    limb(
      [
        [front[1][0], front[1][1] + 0.03],
        [front[1][0] + 0.08, 0],
      ],
      '#c9ced2',
      0.018,
    );
  stage.disc(
    x + body.head[0] * size * faces,
    y - body.head[1] * size,
    size * 0.068,
    shade(skin, light),
  );
  // `disc` rounds its own values, but the path and the lamp below need the middle of the head
  // again.
  const [headX, headY] = [x + body.head[0] * size * faces, y - body.head[1] * size];
  const radius = round(size * 0.075);
  // A half circle slightly wider than the head, with a curved lower edge that leads back to its
  // start. A coat colour makes it look like a cap, a hair colour like hair.
  stage.fill(
    `M${round(headX - radius)} ${round(headY + radius * 0.3)}a${radius} ${radius} 0 0 1 ${radius * 2} ${-round(radius * 0.3)}q${-radius} ${-round(radius * 0.3)} ${-radius * 2} ${round(radius * 0.3)}z`,
    shade(random.chance(0.5) ? random.one(coats) : random.one(hairs), light),
  );
  if (lamp) {
    // The lamp sits on the side of the head that faces forward and keeps its full brightness,
    // whatever `light` is. The glow comes first so that the white dot stays sharp on top.
    stage.glow(headX + radius * faces, headY - radius * 0.3, size * 0.8, '#fff3c4', 0.75);
    stage.disc(headX + radius * faces, headY - radius * 0.3, size * 0.025, '#ffffff');
  }
}

/** A rider with the whole bicycle. */
export function paintRider(
  stage: Stage,
  x: number,
  y: number,
  size: number,
  faces: 1 | -1,
  light = 1,
): void {
  // The radius is also the height of the wheel's centre, so the wheels touch the ground at `y`. At
  // size 200 both are 42 pixels.
  const wheel = size * 0.21;
  const at = (dx: number, dy: number) => `${round(x + dx * size * faces)} ${round(y - dy * size)}`;
  const dark = shade('#2c3036', light);
  // These are the x positions of the two axles; the frame below uses them again with a height of
  // 0.21, so they have to change together.
  for (const side of [-0.3, 0.34]) {
    const center = [round(x + side * size * faces), round(y - wheel)];
    stage.add(
      `<circle cx="${center[0]}" cy="${center[1]}" r="${round(wheel)}" fill="none" stroke="${dark}" stroke-width="${round(size * 0.026)}"/>`,
    );
  }
  // The points fit the `ride` pose: the handlebar ends at [0.34, 0.62], exactly at a hand, and the
  // saddle lies just under the hip. Whoever moves one must move the other.
  stage.line(
    `M${at(-0.3, 0.21)}L${at(-0.12, 0.55)}L${at(0.26, 0.55)}L${at(0.34, 0.21)}M${at(-0.12, 0.5)}L${at(0, 0.2)}L${at(0.26, 0.52)}M${at(-0.3, 0.21)}L${at(0, 0.2)}M${at(0.26, 0.55)}L${at(0.34, 0.62)}`,
    shade(stage.random.one(coats), light),
    size * 0.026,
  );
  paintPerson(stage, x, y, { pose: 'ride', size, faces, light });
}
