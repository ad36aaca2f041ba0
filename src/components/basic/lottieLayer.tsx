// As much of the Lottie format as scripts/assets.mts writes: layers that move, turn and grow, with a
// picture or with lines that are drawn bit by bit.

type Handle = { x: number; y: number };
type Key = { t: number; s: number[]; i: Handle; o: Handle };
type Property = { k: number | number[] | Key[] };
type Point = [x: number, y: number];
type Line = { ty: 'sh'; ks: { k: { c: boolean; v: Point[]; i: Point[]; o: Point[] } } };
type Trim = { ty: 'tm'; e: Property };
type Stroke = { ty: 'st'; c: Property; o: Property; w: Property };
type Shape = Line | Trim | Stroke;

export type Layer = {
  nm: string;
  ks: Record<'a' | 'p' | 'r' | 's', Property>;
  refId?: string;
  shapes?: { it: Shape[] }[];
};
export type Picture = { id: string; w: number; h: number; p: string };
type Frames = { first: number; last: number; timing: KeyframeAnimationOptions };

type Css = (value: readonly number[]) => string | number;

/** Properties for an element whose styles stand still or go from key to key. */
function moving({ first, last, timing }: Frames, styles: Record<string, [Property, Css]>) {
  const style: Record<string, string | number> = {};
  const moves: Keyframe[][] = [];
  for (const [name, [{ k }, css]] of Object.entries(styles)) {
    const [start, ...more] = [k].flat();
    if (typeof start !== 'object') {
      style[name] = css([k].flat() as number[]);
      continue;
    }
    const keys = [start, ...(more as Key[])];
    const end = keys.at(-1) ?? start;
    if (end.t <= first) {
      style[name] = css(end.s);
      continue;
    }
    moves.push(
      [{ ...start, t: first }, ...keys, { ...end, t: last }].map(({ t, s, i, o }) => ({
        offset: (t - first) / (last - first),
        easing: `cubic-bezier(${o.x},${o.y},${i.x},${i.y})`,
        [name]: css(s),
      })),
    );
  }
  return { style, ref: (element: Element | null) => animateWhileThere(element, moves, timing) };
}

/** A browser goes on animating an element that has been taken away, and draws each frame for it. */
export function animateWhileThere(
  element: Element | null,
  moves: Keyframe[][],
  timing: KeyframeAnimationOptions,
  onFinish: (() => void) | null = null,
): () => void {
  const animations = element ? moves.map((keyframes) => element.animate(keyframes, timing)) : [];
  for (const animation of animations) animation.onfinish = onFinish;
  return () => {
    for (const animation of animations) animation.cancel();
  };
}

const isA =
  <Type extends Shape['ty']>(type: Type) =>
  (shape: Shape): shape is Extract<Shape, { ty: Type }> =>
    shape.ty === type;
const share: Css = ([percent = 0]) => percent / 100;

export function drawLayer({ nm, ks, refId, shapes }: Layer, pictures: Picture[], frames: Frames) {
  const picture = pictures.find(({ id }) => id === refId);
  return (
    <g
      key={nm}
      {...moving(frames, {
        translate: [ks.p, ([x, y]) => `${x}px ${y}px`],
        rotate: [ks.r, ([angle]) => `${angle}deg`],
        scale: [ks.s, ([x = 0, y = 0]) => `${x / 100} ${y / 100}`],
        transform: [ks.a, ([x = 0, y = 0]) => `translate(${-x}px,${-y}px)`],
      })}
    >
      {picture && <image href={picture.p} width={picture.w} height={picture.h} />}
      {shapes?.flatMap(({ it }) => drawLines(it, frames))}
    </g>
  );
}

function drawLines(shapes: Shape[], frames: Frames) {
  const [trim] = shapes.filter(isA('tm'));
  const [stroke] = shapes.filter(isA('st'));
  if (!trim || !stroke) return [];
  return shapes.filter(isA('sh')).map(({ ks }) => {
    const d = pathOf(ks.k);
    return (
      <path
        key={d}
        d={d}
        fill="none"
        strokeLinecap="round"
        strokeLinejoin="round"
        // The line is as long as its one dash, which is pushed out of it as far as it isn't drawn.
        pathLength={1}
        strokeDasharray={1}
        {...moving(frames, {
          stroke: [stroke.c, (color) => `rgb(${color.slice(0, 3).map((part) => part * 255)})`],
          strokeWidth: [stroke.w, ([width = 0]) => width],
          strokeOpacity: [stroke.o, share],
          strokeDashoffset: [trim.e, ([percent = 0]) => 1 - percent / 100],
        })}
      />
    );
  });
}

/** Each point has two handles, which stand relative to it. */
function pathOf({ c: isClosed, v: points, i: before, o: after }: Line['ks']['k']): string {
  const handle = ([x, y]: Point = [0, 0], [dx, dy]: Point = [0, 0]) => `${x + dx} ${y + dy}`;
  const curves = points.map((point, index) =>
    index === 0
      ? `M${handle(point)}`
      : `C${handle(points[index - 1], after[index - 1])} ${handle(point, before[index])} ${handle(point)}`,
  );
  return curves.join('') + (isClosed ? 'z' : '');
}
