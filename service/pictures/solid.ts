// Objects are built from a few 3D shapes: x points to the right, y up, z to the viewer.

export type Spot = readonly [x: number, y: number, z: number];
/** `lift` draws a part above the one that it lies on, even if that is larger. */
type Lifted = { lift?: number };
export type Face = Lifted & {
  kind: 'face';
  points: Spot[];
  color: string;
  /** Visible from its front only, because it belongs to a closed body. */
  isOuter?: boolean;
  /** Emits light, so it is never shaded. */
  isLit?: boolean;
};
export type Wire = Lifted & { kind: 'wire'; points: Spot[]; color: string; width: number };
/** Faces and lines that cast one shadow together. */
export type Part = (Face | Wire)[];

export const add = (a: Spot, b: Spot): Spot => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const less = (a: Spot, b: Spot): Spot => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const times = (a: Spot, by: number): Spot => [a[0] * by, a[1] * by, a[2] * by];
export const dot = (a: Spot, b: Spot) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
export const cross = (a: Spot, b: Spot): Spot => [
  a[1] * b[2] - a[2] * b[1],
  a[2] * b[0] - a[0] * b[2],
  a[0] * b[1] - a[1] * b[0],
];
export const unit = (a: Spot): Spot => times(a, 1 / (Math.hypot(...a) || 1));
export const middleOf = (points: readonly Spot[]): Spot =>
  times(
    points.reduce((sum, point) => add(sum, point), [0, 0, 0]),
    1 / points.length,
  );
export const normalOf = ([a, b, c, d]: readonly Spot[]): Spot =>
  a && b && c ? unit(cross(less(d ? c : b, a), less(d ?? c, b))) : [0, 1, 0];

const face = (color: string, points: Spot[], isOuter = false): Face => ({
  ...{ kind: 'face', color, points, isOuter },
});
/** Orders the points so that the face points away from the middle of its body. */
const outer = (color: string, points: Spot[], from: Spot): Face => {
  const isInside = dot(normalOf(points), less(middleOf(points), from)) < 0;
  return face(color, isInside ? [...points].reverse() : points, true);
};

/** A flat shape, visible from both sides. */
export const panel = (color: string, ...points: Spot[]): Part => [face(color, points)];

/** A curved surface of cloth or metal: `at` returns its points, from 0 to 1 in both directions. */
export function sheet(
  color: string | ((across: number, along: number) => string),
  [columns, rows]: [number, number],
  at: (across: number, along: number) => Spot,
): Part {
  const part: Part = [];
  for (let row = 0; row < rows; row += 1) {
    for (let column = 0; column < columns; column += 1) {
      const [left, right] = [column / columns, (column + 1) / columns];
      const [top, bottom] = [row / rows, (row + 1) / rows];
      const shade = typeof color === 'string' ? color : color(left, top);
      part.push(face(shade, [at(left, top), at(right, top), at(right, bottom), at(left, bottom)]));
    }
  }
  return part;
}

/** A cuboid; `at` is the middle of its underside. */
export function block(color: string, [x, y, z]: Spot, [width, height, depth]: Spot): Part {
  const corner = (right: number, up: number, front: number): Spot => [
    x + ((right * 2 - 1) * width) / 2,
    y + up * height,
    z + ((front * 2 - 1) * depth) / 2,
  ];
  const middle: Spot = [x, y + height / 2, z];
  return (
    [
      ['000', '100', '110', '010'],
      ['001', '101', '111', '011'],
      ['000', '001', '011', '010'],
      ['100', '101', '111', '110'],
      ['000', '100', '101', '001'],
      ['010', '110', '111', '011'],
    ] as const
  ).map((corners) => {
    const points = corners.map((code) => {
      const [right, up, front] = [...code].map(Number);
      return corner(right ?? 0, up ?? 0, front ?? 0);
    });
    return outer(color, points, middle);
  });
}

/** A flat outline in x and y, extruded by `depth`. */
export function plate(color: string, outline: [x: number, y: number][], depth: number): Part {
  const front = outline.map(([x, y]): Spot => [x, y, depth / 2]);
  const back = outline.map(([x, y]): Spot => [x, y, -depth / 2]);
  const area = outline.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = outline[(index + 1) % outline.length] as [number, number];
    return sum + x * nextY - nextX * y;
  }, 0);
  if (area < 0) return plate(color, [...outline].reverse(), depth);
  return [
    face(color, front, true),
    face(color, [...back].reverse(), true),
    ...front.map((point, index) => {
      const next = (index + 1) % front.length;
      return face(color, [point, back[index], back[next], front[next]] as Spot[], true);
    }),
  ];
}

export type Ring = [at: Spot, wide: number, deep?: number];
type LimbOptions = {
  sides?: number;
  /** The number of rings interpolated in between, for a smooth shape. */
  steps?: number;
  /** The colour at each position, from 0 at the first ring to 1 at the last. */
  stripes?: (along: number) => string;
};

/**
 * A round body defined by a series of rings, for sleeves, boots, sleeping bags or pots. Upright
 * ones are `wide` in x and `deep` in z; lying ones are `wide` on the ground and `deep` upwards.
 */
export function limb(
  color: string,
  rings: Ring[],
  { sides = 14, steps = 3, stripes }: LimbOptions = {},
): Part {
  const smooth = steps > 1 ? between(rings, steps) : rings;
  const whole = less((smooth.at(-1) as Ring)[0], (smooth[0] as Ring)[0]);
  const isUpright = Math.abs(whole[1]) > Math.hypot(whole[0], whole[2]);
  const reference: Spot = isUpright ? [0, 0, 1] : [0, 1, 0];
  const hoops = smooth.map(([at, wide, deep = wide], index) => {
    const before = (smooth[Math.max(0, index - 1)] as Ring)[0];
    const after = (smooth[Math.min(smooth.length - 1, index + 1)] as Ring)[0];
    const along = unit(less(after, before));
    const side = unit(cross(along, reference));
    const up = cross(side, along);
    return Array.from({ length: sides }, (_, place) => {
      const angle = (place / sides) * 2 * Math.PI;
      return add(at, add(times(side, wide * Math.cos(angle)), times(up, deep * Math.sin(angle))));
    });
  });
  const part: Part = [];
  const last = hoops.length - 1;
  hoops.forEach((hoop, index) => {
    const next = hoops[index + 1];
    const shade = stripes?.(index / last) ?? color;
    const inside = middleOf([...hoop, ...(next ?? [])]);
    if (index === 0 || index === last) {
      const toward = hoops[index ? last - 1 : 1] as Spot[];
      part.push(outer(shade, hoop, middleOf(toward)));
    }
    if (!next) return;
    hoop.forEach((point, place) => {
      const beside = (place + 1) % sides;
      const points = [point, hoop[beside], next[beside], next[place]] as Spot[];
      part.push(outer(shade, points, inside));
    });
  });
  return part;
}

function between(rings: Ring[], steps: number): Ring[] {
  const found: Ring[] = [];
  const at = (index: number) => rings[Math.min(rings.length - 1, Math.max(0, index))] as Ring;
  for (let index = 0; index < rings.length - 1; index += 1) {
    for (let step = 0; step < steps; step += 1) {
      const curve = (read: (ring: Ring) => number) =>
        bow(
          read(at(index - 1)),
          read(at(index)),
          read(at(index + 1)),
          read(at(index + 2)),
          step / steps,
        );
      found.push([
        [curve(([spot]) => spot[0]), curve(([spot]) => spot[1]), curve(([spot]) => spot[2])],
        Math.max(
          0.001,
          curve(([, wide]) => wide),
        ),
        Math.max(
          0.001,
          curve(([, wide, deep = wide]) => deep),
        ),
      ]);
    }
  }
  found.push(at(rings.length - 1));
  return found;
}

const bow = (a: number, b: number, c: number, d: number, t: number) =>
  0.5 *
  (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

/** A line with a thickness, for poles, cords, seams or spokes. */
export const wire = (color: string, width: number, ...points: Spot[]): Part =>
  points.slice(1).map(
    (point, index): Wire => ({
      ...{ kind: 'wire', color, width },
      points: [points[index] as Spot, point],
    }),
  );

/** A line that curves smoothly through all the points. */
export function cord(color: string, width: number, ...points: Spot[]): Part {
  const rings = points.map((point): Ring => [point, 1]);
  return wire(color, width, ...between(rings, 6).map(([at]) => at));
}

/** A ring around `at` that faces the viewer. */
export const hoop = (color: string, width: number, at: Spot, radius: number, corners = 28): Part =>
  wire(
    color,
    width,
    ...Array.from({ length: corners + 1 }, (_, index): Spot => {
      const angle = (index / corners) * 2 * Math.PI;
      return [at[0] + radius * Math.cos(angle), at[1] + radius * Math.sin(angle), at[2]];
    }),
  );

export type Move = {
  at?: Spot;
  /** Rotation in degrees: around the vertical axis, then forwards, then sideways. */
  turn?: number;
  lean?: number;
  roll?: number;
  size?: number;
};

/** Moves, rotates or scales parts. */
export function put(
  parts: Part[],
  { at = [0, 0, 0], turn = 0, lean = 0, roll = 0, size = 1 }: Move,
) {
  const [a, b, c] = [turn, lean, roll].map((angle) => (angle * Math.PI) / 180) as [
    number,
    number,
    number,
  ];
  const move = ([x, y, z]: Spot): Spot => {
    const [rolledX, rolledY] = [
      x * Math.cos(c) - y * Math.sin(c),
      x * Math.sin(c) + y * Math.cos(c),
    ];
    const [leantY, leantZ] = [
      rolledY * Math.cos(b) - z * Math.sin(b),
      rolledY * Math.sin(b) + z * Math.cos(b),
    ];
    return add(at, [
      size * (rolledX * Math.cos(a) + leantZ * Math.sin(a)),
      size * leantY,
      size * (leantZ * Math.cos(a) - rolledX * Math.sin(a)),
    ]);
  };
  return parts.map(
    (part): Part =>
      part.map((piece) =>
        piece.kind === 'wire'
          ? { ...piece, width: piece.width * size, points: piece.points.map(move) }
          : { ...piece, points: piece.points.map(move) },
      ),
  );
}

export const raised = (by: number, ...parts: Part[]): Part[] =>
  parts.map((part) => part.map((piece) => ({ ...piece, lift: by })));

export const lit = (part: Part): Part =>
  part.map((piece) => (piece.kind === 'face' ? { ...piece, isLit: true } : piece));

/** The mirror image, for the other one of a pair. */
export const mirrored = (parts: Part[]): Part[] =>
  parts.map((part) =>
    part.map((piece) => {
      const points = piece.points.map(([x, y, z]): Spot => [-x, y, z]);
      return { ...piece, points: piece.kind === 'face' ? points.reverse() : points };
    }),
  );
