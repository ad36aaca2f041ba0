import { shade } from './color';
import {
  add,
  dot,
  type Face,
  middleOf,
  normalOf,
  type Part,
  type Spot,
  times,
  unit,
  type Wire,
} from './solid';

export type Frame = { width: number; height: number };
export type Point = [x: number, y: number];

const sun = unit([-0.55, 1, 0.62]);

/**
 * `focus` is the position of the frame's centre within the object, from -1 to 1 in both directions.
 */
type Framing = { closeness?: number; focus?: Point };

/** A perspective camera that looks down from the front and fits all parts into the frame. */
export function createCamera(
  parts: Part[],
  frame: Frame,
  pitch: number,
  { closeness = 1, focus = [0, 0] }: Framing = {},
) {
  const tilt = (pitch * Math.PI) / 180;
  const [down, ahead] = [Math.sin(tilt), Math.cos(tilt)];
  const spots = parts.flatMap((part) => part.flatMap(({ points }) => points));
  const reach = Math.max(...spots.map(([x, y, z]) => Math.hypot(x, y, z)));
  const distance = reach * 5;
  const depth = ([, y, z]: Spot) => z * ahead + y * down;
  const seen = (spot: Spot): Point => {
    const near = distance / Math.max(distance * 0.1, distance - depth(spot));
    return [spot[0] * near, (spot[2] * down - spot[1] * ahead) * near];
  };
  // Ropes may extend beyond the frame.
  const all = parts
    .flat()
    .filter((piece) => piece.kind === 'face' || piece.width > reach * 0.005)
    .flatMap(({ points }) => points)
    .map(seen);
  const sides = (axis: 0 | 1) => {
    const values = all.map((point) => point[axis]);
    return [Math.min(...values), Math.max(...values)] as const;
  };
  const [left, right] = sides(0);
  const [top, bottom] = sides(1);
  // Lists crop pictures to their central square.
  const square = Math.min(frame.width, frame.height);
  const scale =
    Math.min((square * 0.84) / (right - left), (square * 0.77) / (bottom - top)) * closeness;
  const middle: Point = [
    (left + right) / 2 + (focus[0] * (right - left)) / 2,
    (top + bottom) / 2 + (focus[1] * (bottom - top)) / 2,
  ];
  return {
    ...{ frame, reach, scale, depth, distance },
    to: (spot: Spot): Point => {
      const [x, y] = seen(spot);
      return [
        frame.width / 2 + (x - middle[0]) * scale,
        frame.height * 0.52 + (y - middle[1]) * scale,
      ];
    },
    /** The vector from the middle of the floor to the camera. */
    eye: [0, down * distance, ahead * distance] as Spot,
  };
}

export type Camera = ReturnType<typeof createCamera>;

const whole = (value: number) => Math.round(value);

/** A closed SVG path, written as short as possible. */
export function outline(points: readonly Point[]): string {
  let [x, y] = [0, 0];
  return `${points
    .map((point, index) => {
      const [nextX, nextY] = [whole(point[0]), whole(point[1])];
      const [dx, dy] = [nextX - x, nextY - y];
      [x, y] = [nextX, nextY];
      return index
        ? `${index === 1 ? 'l' : dx < 0 ? '' : ' '}${dx}${dy < 0 ? '' : ' '}${dy}`
        : `M${x} ${y}`;
    })
    .join('')}z`;
}

/** Enlarges a face slightly, so that no gap shows between neighbouring faces. */
function grown(points: Point[]): Point[] {
  const x = points.reduce((sum, point) => sum + point[0], 0) / points.length;
  const y = points.reduce((sum, point) => sum + point[1], 0) / points.length;
  return points.map(([atX, atY]) => {
    const far = Math.hypot(atX - x, atY - y) || 1;
    return [atX + ((atX - x) / far) * 2.2, atY + ((atY - y) / far) * 2.2];
  });
}

/**
 * The brightness of a face by its angle to the light, in a few steps; undefined if it faces away.
 */
function lightOn(face: Face, camera: Camera): number | undefined {
  const normal = normalOf(face.points);
  const middle = middleOf(face.points);
  const toEye = unit(add(camera.eye, times(middle, -1)));
  const facing = dot(normal, toEye);
  if (face.isOuter && facing <= 0) return undefined;
  if (face.isLit) return 1;
  const front = facing < 0 ? times(normal, -1) : normal;
  const direct = Math.max(0, dot(front, sun));
  const shine = Math.max(0, dot(front, unit(add(sun, toEye)))) ** 24;
  const light = 0.5 + 0.56 * direct + 0.07 * front[1] + 0.14 * shine;
  return Math.round(light * 30) / 30;
}

type Box = readonly [left: number, top: number, right: number, bottom: number];
type Drawn = { depth: number; style: string; path: string; box: Box };
type Layer = { style: string; paths: string[]; boxes: Box[] };

const boxOf = (points: Point[], margin: number): Box => {
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  return [
    Math.min(...xs) - margin,
    Math.min(...ys) - margin,
    Math.max(...xs) + margin,
    Math.max(...ys) + margin,
  ];
};
const overlap = (a: Box, b: Box) => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];

/** Draws the parts back to front (painter's algorithm). */
export function drawParts(parts: Part[], camera: Camera): string {
  const drawn = parts
    .flat()
    .flatMap((piece) => (piece.kind === 'face' ? drawFace(piece, camera) : drawWire(piece, camera)))
    .sort((one, other) => one.depth - other.depth);
  const svg = layered(drawn).map(({ style, paths }) => `<path ${style} d="${paths.join('')}"/>`);
  return `<g stroke-linecap="round">${svg.join('')}</g>`;
}

/**
 * Merges faces of the same colour into one path, unless another colour lies between them: browsers
 * draw fewer paths faster.
 */
function layered(drawn: Drawn[]): Layer[] {
  const layers: Layer[] = [];
  for (const { style, path, box } of drawn) {
    let place = layers.length - 1;
    while (place >= 0) {
      const layer = layers[place] as Layer;
      if (layer.style === style) break;
      if (layer.boxes.some((other) => overlap(box, other))) place = 0;
      place -= 1;
    }
    const layer = layers[place] ?? { style, paths: [], boxes: [] };
    if (place < 0) layers.push(layer);
    layer.paths.push(path);
    layer.boxes.push(box);
  }
  return layers;
}

function drawFace(face: Face, camera: Camera): Drawn[] {
  const light = lightOn(face, camera);
  if (light === undefined) return [];
  const points = face.points.map(camera.to);
  return [
    {
      depth: camera.depth(middleOf(face.points)) + (face.lift ?? 0),
      style: `fill="${shade(face.color, light)}"`,
      // All outlines have the same direction: with opposite ones, overlapping faces would leave a
      // hole.
      path: outline(grown(turnOf(points) < 0 ? points.reverse() : points)),
      box: boxOf(points, -2),
    },
  ];
}

const turnOf = (points: Point[]) =>
  points.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = points[(index + 1) % points.length] as Point;
    return sum + x * nextY - nextX * y;
  }, 0);

/** A line, with a highlight along it if it is thick enough. */
function drawWire(wire: Wire, camera: Camera): Drawn[] {
  // Lines are drawn above the faces that they touch.
  const depth =
    camera.depth(middleOf(wire.points)) + (wire.lift ?? 0) + wire.width * 1.5 + camera.reach * 0.01;
  const near = camera.distance / (camera.distance - depth);
  const width = Math.max(1, whole(wire.width * camera.scale * near));
  const points = wire.points.map(camera.to);
  const stroke = (color: string, thick: number, up: number, lift: number): Drawn => ({
    depth: depth + lift,
    style: `stroke="${color}" stroke-width="${thick}"`,
    path: `M${points.map(([x, y]) => `${whole(x - up)} ${whole(y - up)}`).join('L')}`,
    box: boxOf(points, thick / 2),
  });
  const body = stroke(shade(wire.color, 0.8), width, 0, 0);
  if (width < 8) return [body];
  const shine = stroke(shade(wire.color, 1.2), whole(width * 0.35), width * 0.16, wire.width * 3);
  return [body, shine];
}

/** Draws the shadow on the floor, darkest where the parts touch it. */
export function drawShadow(
  parts: Part[],
  camera: Camera,
  strength: number,
  isHung: boolean,
): string {
  const floor = ([x, y, z]: Spot): Spot =>
    isHung
      ? [x + 0.1 + z * 0.5, y - 0.12 - z * 0.5, -0.3]
      : [x - (sun[0] / sun[1]) * y * 0.8, 0, z - (sun[2] / sun[1]) * y * 0.8];
  const bodies = parts.flatMap((part) => {
    const points = part.flatMap((piece) => (piece.kind === 'face' ? piece.points : []));
    return points.length > 2 ? [outline(hull(points.map(floor).map(camera.to)))] : [];
  });
  const wires = parts.flat().flatMap((piece) => {
    if (piece.kind === 'face' || piece.width * camera.scale < 3) return [];
    const [from, to] = piece.points.map(floor).map(camera.to) as [Point, Point];
    return [`M${from.map(whole).join(' ')}L${to.map(whole).join(' ')}`];
  });
  const soft = camera.frame.width / 100;
  const layer = (path: string, width: number) =>
    `<path d="${path}" stroke-width="${width}" opacity="${strength / 3}"/>`;
  const body = bodies.join('');
  const thin = wires.join('');
  return (
    '<g fill="#1b1d2b" stroke="#1b1d2b" stroke-linejoin="round" stroke-linecap="round">' +
    (body && layer(body, soft * 4) + layer(body, soft * 2) + layer(body, 0)) +
    (thin && layer(thin, soft * 1.5) + layer(thin, soft * 0.6)) +
    '</g>'
  );
}

/** The convex hull of some points. */
export function hull(points: Point[]): Point[] {
  const sorted = [...points].sort((a, b) => a[0] - b[0] || a[1] - b[1]);
  const half = (list: Point[]) => {
    const found: Point[] = [];
    for (const point of list) {
      while (found.length > 1) {
        const [a, b] = [found.at(-2), found.at(-1)] as [Point, Point];
        if ((b[0] - a[0]) * (point[1] - a[1]) > (b[1] - a[1]) * (point[0] - a[0])) break;
        found.pop();
      }
      found.push(point);
    }
    return found.slice(0, -1);
  };
  return [...half(sorted), ...half(sorted.reverse())];
}
