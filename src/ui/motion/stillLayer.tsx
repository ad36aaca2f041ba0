// Renders the last frame of a Lottie file, supporting only what scripts/assets.mts writes: image
// layers and shape layers with lines.

type Point = [x: number, y: number];
/**
 * A plain number, a list of numbers, or keyframes that each hold their values in `s`.
 */
type Property = { k: number | number[] | { s: number[] }[] };
type Line = { ty: 'sh'; ks: { k: { c: boolean; v: Point[]; i: Point[]; o: Point[] } } };
type Stroke = { ty: 'st'; c: Property; o: Property; w: Property };
type Shape = Line | Stroke;

export type Layer = {
  nm: string;
  ks: Record<'a' | 'p' | 'r' | 's', Property>;
  refId?: string;
  shapes?: { it: Shape[] }[];
};
export type Picture = { id: string; w: number; h: number; p: string };

/** The last value of a property, which is constant or has keyframes. */
function last({ k }: Property): number[] {
  // Wrapping and flattening gives all three forms one shape: 50 becomes [50], [10, 20] stays as it
  // is, and keyframes ending in `{ s: [100] }` yield [100].
  const values = [k].flat();
  const end = values.at(-1);
  return typeof end === 'object' ? end.s : (values as number[]);
}

/**
 * SVG applies the transforms from right to left: the anchor moves to the origin, then come scale,
 * rotation and position. With anchor 10, scale 50 (percent) and position 100, unrotated, x = 30
 * lands at (30 - 10) * 0.5 + 100 = 110.
 */
export function drawLayer({ nm, ks, refId, shapes }: Layer, pictures: Picture[]) {
  const picture = pictures.find(({ id }) => id === refId);
  const [x = 0, y = 0] = last(ks.p);
  const [width = 0, height = 0] = last(ks.s);
  const [anchorX = 0, anchorY = 0] = last(ks.a);
  const place = `translate(${x} ${y}) rotate(${last(ks.r)[0]})`;
  const size = `scale(${width / 100} ${height / 100}) translate(${-anchorX} ${-anchorY})`;
  return (
    <g key={nm} transform={`${place} ${size}`}>
      {picture && <image href={picture.p} width={picture.w} height={picture.h} />}
      {shapes?.map(({ it }) => drawLines(it))}
    </g>
  );
}

function drawLines(shapes: Shape[]) {
  const d = shapes.map((shape) => (shape.ty === 'sh' ? pathOf(shape.ks.k) : '')).join('');
  const stroke = shapes.find((shape): shape is Stroke => shape.ty === 'st');
  if (!stroke) return null;
  // Lottie's colour parts run from 0 to 1 and may include a fourth, alpha, which is dropped here:
  // [1, 0, 0.2, 1] becomes rgb(255,0,51).
  const color = last(stroke.c).slice(0, 3);
  return (
    <path
      key={d}
      d={d}
      fill="none"
      stroke={`rgb(${color.map((part) => part * 255)})`}
      strokeOpacity={(last(stroke.o)[0] ?? 0) / 100}
      strokeWidth={last(stroke.w)[0]}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
}

/** Each point has two Bézier handles, relative to it. */
function pathOf({ c: isClosed, v: points, i: before, o: after }: Line['ks']['k']): string {
  // A missing handle counts as [0, 0] and falls on the point itself.
  const handle = ([x, y]: Point = [0, 0], [dx, dy]: Point = [0, 0]) => `${x + dx} ${y + dy}`;
  // Each curve leaves by the previous point's `o` and arrives by its own `i`. Points [0, 0] and
  // [10, 0] with `o` [3, 3] and `i` [-3, 3] give "M0 0C3 3 7 3 10 0".
  const curves = points.map((point, index) =>
    index === 0
      ? `M${handle(point)}`
      : `C${handle(points[index - 1], after[index - 1])} ${handle(point, before[index])} ${handle(point)}`,
  );
  return curves.join('') + (isClosed ? 'z' : '');
}
