// Converts line drawings to shapes of the Lottie format.

type Point = [x: number, y: number];
/** A line with the control points of its curves, each relative to its point. */
type Line = { c: boolean; v: Point[]; i: Point[]; o: Point[] };

type Key = [frame: number, value: number[]];
type Curve = { i: object; o: object };

/** Lottie's default easing is almost linear; `soft` starts and ends slowly. */
const even: Curve = { i: { x: 0.833, y: 0.833 }, o: { x: 0.167, y: 0.167 } };
export const soft: Curve = { i: { x: 0.3, y: 1 }, o: { x: 0.5, y: 0 } };

export function timed(keys: Key[], curve = even) {
  return { a: 1, k: keys.map(([t, s]) => ({ t, s, ...curve })) };
}

export const still = (value: number | number[]) => ({ a: 0, k: value });

/** Parses the SVG path commands that our drawings use: M, L, H, V, circular arcs and z. */
function lines(d: string): Line[] {
  const found: Line[] = [];
  let [x, y] = [0, 0];
  const line = () => found[found.length - 1] as Line;
  const add = (to: Point, handle: Point = [0, 0]) => {
    line().v.push(to);
    line().i.push(handle);
    line().o.push([0, 0]);
    [x, y] = to;
  };
  for (const [, command, rest] of d.matchAll(/([a-z])([^a-z]*)/gi)) {
    const n = (rest?.match(/-?[\d.]+/g) ?? []).map(Number) as [number, number, ...number[]];
    if (command === 'M') found.push({ c: false, v: [], i: [], o: [] });
    if (command === 'M' || command === 'L') add([n[0], n[1]]);
    else if (command === 'H') add([n[0], y]);
    else if (command === 'V') add([x, n[0]]);
    else if (command === 'z') line().c = true;
    else if (command === 'a') {
      const [radius, , , isLarge, isClockwise, dx, dy] = n as number[] as [
        number,
        number,
        number,
        number,
        number,
        number,
        number,
      ];
      for (const part of arc([x, y], [x + dx, y + dy], radius, isLarge, isClockwise)) {
        line().o[line().o.length - 1] = part.out;
        add(part.to, part.in);
      }
    } else throw new Error(`Unknown command ${command} in ${d}`);
  }
  return found;
}

/** Splits a circular arc into segments that Bézier curves can approximate. */
function arc(from: Point, to: Point, radius: number, isLarge: number, isClockwise: number) {
  const [dx, dy] = [(to[0] - from[0]) / 2, (to[1] - from[1]) / 2];
  const half = Math.hypot(dx, dy);
  const away = Math.sqrt(Math.max(0, radius ** 2 - half ** 2)) / half;
  const side = isLarge === isClockwise ? -1 : 1;
  const centre: Point = [from[0] + dx - side * away * dy, from[1] + dy + side * away * dx];
  const angle = (point: Point) => Math.atan2(point[1] - centre[1], point[0] - centre[0]);
  const start = angle(from);
  let turn = angle(to) - start;
  if (isClockwise && turn <= 0) turn += 2 * Math.PI;
  if (!isClockwise && turn >= 0) turn -= 2 * Math.PI;

  const pieces = Math.ceil(Math.abs(turn) / (Math.PI / 2) - 1e-6);
  const step = turn / pieces;
  const reach = (4 / 3) * Math.tan(step / 4) * radius;
  return Array.from({ length: pieces }, (_, index) => {
    const [a, b] = [start + index * step, start + (index + 1) * step];
    const end: Point = [centre[0] + radius * Math.cos(b), centre[1] + radius * Math.sin(b)];
    return {
      to: end,
      out: [-reach * Math.sin(a), reach * Math.cos(a)] as Point,
      in: [reach * Math.sin(b), -reach * Math.cos(b)] as Point,
    };
  });
}

function rgb(hex: string) {
  return [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255);
}

/** A line that is drawn progressively between two frames. */
export function path(
  d: string,
  stroke: { color: string; width: number; start: number; end: number },
) {
  const round = (line: Line) =>
    JSON.parse(JSON.stringify(line), (_, value) =>
      typeof value === 'number' ? Math.round(value * 100) / 100 : value,
    );
  return {
    ty: 'gr',
    it: [
      ...lines(d).map((line) => ({ ty: 'sh', ks: { a: 0, k: round(line) } })),
      {
        ty: 'tm',
        s: still(0),
        e: timed([
          [stroke.start, [0]],
          [stroke.end, [100]],
        ]),
        o: still(0),
        m: 1,
      },
      {
        ty: 'st',
        c: still([...rgb(stroke.color), 1]),
        // Hidden until it starts: the round line ends would otherwise appear as dots.
        o: timed([
          [stroke.start, [0]],
          [stroke.start + 1, [100]],
        ]),
        w: still(stroke.width),
        lc: 2,
        lj: 2,
      },
      {
        ty: 'tr',
        p: still([0, 0]),
        a: still([0, 0]),
        s: still([100, 100]),
        r: still(0),
        o: still(100),
      },
    ],
  };
}

/** A layer of lines that rotates, moves and scales around its `anchor`. */
export function layer(
  name: string,
  end: number,
  shapes: object[],
  place: { anchor: number[]; position: object; scale: object },
) {
  return {
    ddd: 0,
    ty: 4,
    nm: name,
    sr: 1,
    ks: {
      o: still(100),
      r: still(0),
      p: place.position,
      a: still(place.anchor),
      s: place.scale,
    },
    ao: 0,
    shapes,
    ip: 0,
    op: end,
    st: 0,
    bm: 0,
  };
}
