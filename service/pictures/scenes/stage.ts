/*
 * Collects a picture as pieces of SVG and offers the scenery that scenes are built from. The
 * functions of a stage share one list of layers and append to it, so whatever is painted later
 * covers what came before. The paint functions take positions as shares of the picture, convert
 * them with `stage.x` and `stage.y`, and vary their shapes with the stage's random source. A scene
 * therefore works from far to near, beginning with `paintSky`, which fills the whole picture.
 */
import type { Random } from '../../world/random';
import type { Frame } from '../camera';
import { mix, shade } from '../color';

type Stops = [at: number, color: string, opacity?: number][];

/**
 * A picture that is painted in layers, from the sky to the foreground. With `lift` below 1 the
 * horizon and everything on it are higher, and the foreground is deeper.
 */
export function createStage({ width, height }: Frame, random: Random, series = 0, lift = 1) {
  const layers: string[] = [];
  // Numbers the gradients, so that their ids are unique within one stage.
  let count = 0;
  const stopsOf = (stops: Stops) =>
    stops
      .map(
        ([at, color, opacity = 1]) =>
          `<stop offset="${at}" stop-color="${color}"${opacity < 1 ? ` stop-opacity="${opacity}"` : ''}/>`,
      )
      .join('');
  const name = () => {
    count += 1;
    return `s${count}`;
  };
  const fill = (path: string, color: string, opacity = 1) => {
    layers.push(
      `<path d="${path}" fill="${color}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`,
    );
  };
  // The round caps matter to callers: a path without length such as "M5 5h0" becomes a dot. A
  // thickness below 0.5 rounds to 0 and leaves nothing to see.
  const line = (path: string, color: string, thick: number, opacity = 1) => {
    layers.push(
      `<path d="${path}" fill="none" stroke="${color}" stroke-width="${round(thick)}" stroke-linecap="round" stroke-linejoin="round"${opacity < 1 ? ` stroke-opacity="${opacity}"` : ''}/>`,
    );
  };
  /** A gradient from top to bottom, or in the direction of `x2` and `y2`. */
  const fade = (stops: Stops, direction = 'x2="0" y2="1"') => {
    // The definition becomes a layer of its own, and the returned reference is used in place of a
    // colour. Its stops span the box around the painted shape, not the picture.
    const id = name();
    layers.push(`<linearGradient id="${id}" ${direction}>${stopsOf(stops)}</linearGradient>`);
    return `url(#${id})`;
  };
  // The light falls off quickly: a strength of 0.8 is down to 0.44 at a quarter of the radius and
  // reaches 0 at the rim.
  const glow = (x: number, y: number, radius: number, color: string, strength = 1) => {
    const id = name();
    layers.push(
      `<radialGradient id="${id}">${stopsOf([
        [0, color, strength],
        [0.25, color, strength * 0.55],
        [1, color, 0],
      ])}</radialGradient>` +
        `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="url(#${id})"/>`,
    );
  };
  const disc = (x: number, y: number, radius: number, color: string, opacity = 1) => {
    layers.push(
      `<circle cx="${round(x)}" cy="${round(y)}" r="${round(radius)}" fill="${color}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`,
    );
  };
  // The lower edge itself isn't lifted, so that the ground still reaches it.
  const y = (part: number) => round((part < 1 ? part * lift : part) * height);
  // With a lift of 0.8 and a height of 1000, `y(0.5)` gives 400, but `y(1)` is still 1000.
  return {
    ...{ width, height, random, fill, line, fade, glow, disc, y },
    /** Pictures of one series show the same hour of the day. */
    series,
    /** Converts a share of the width or height, from 0 to 1, to pixels. */
    x: (part: number) => round(part * width),
    band: (from: number, to: number, color: string, opacity = 1) =>
      fill(`M0 ${y(from)}H${width}V${y(to)}H0z`, color, opacity),
    // The markup goes in as it is, so a caller that opens a group must also add its end.
    add: (svg: string) => layers.push(svg),
    svg: () => layers.join(''),
  };
}
export type Stage = ReturnType<typeof createStage>;

export const round = (value: number) => Math.round(value);

/**
 * The light at an hour of the day: three colours of the sky from top to horizon, the sun's colour,
 * the haze, and the brightness.
 */
export type Hour = { sky: [string, string, string]; sun: string; haze: string; light: number };
export const hours = {
  dawn: { sky: ['#5a7fae', '#f0b59a', '#ffe2b0'], sun: '#fff0c4', haze: '#f3c3a4', light: 0.86 },
  day: { sky: ['#5fa3d4', '#a9d3ea', '#e2f1f4'], sun: '#ffffff', haze: '#cfe3ea', light: 1.04 },
  dusk: { sky: ['#3d4a86', '#d6758a', '#ffb877'], sun: '#ffd9a0', haze: '#d98f8c', light: 0.72 },
  night: { sky: ['#0d1530', '#1f2f5c', '#40588a'], sun: '#f3efd8', haze: '#33487a', light: 0.4 },
  mist: { sky: ['#b9c7cc', '#d6dfe0', '#eaeeec'], sun: '#ffffff', haze: '#dfe6e5', light: 0.92 },
  winter: { sky: ['#86b4da', '#c6dcec', '#f0f5f8'], sun: '#ffffff', haze: '#dbe7f0', light: 1.02 },
} satisfies Record<string, Hour>;

/**
 * The haze is mixed in after the shading and so keeps its own brightness: 0 for `far` leaves the
 * shaded colour, 1 gives pure haze.
 */
export const inLight = (color: string, { light, haze }: Hour, far = 0) =>
  mix(shade(color, light), haze, far);

export function paintSky(
  stage: Stage,
  hour: Hour,
  sunX: number,
  sunY: number,
  horizon = 0.7,
): void {
  const { sky, sun } = hour;
  // With the horizon at 0.7 the stops are 0, 0.42 and 0.7; below it the last colour continues
  // until the ground covers it.
  stage.band(
    0,
    1,
    stage.fade([
      [0, sky[0]],
      [horizon * 0.6, sky[1]],
      [horizon, sky[2]],
    ]),
  );
  // This compares the object itself, so callers must pass `hours.night` and not a copy, which
  // would be painted with a daytime sun and no stars.
  const isNight = hour === hours.night;
  if (isNight) {
    // Every star is a line without length that the round caps turn into a dot. The first 60 are
    // small and faint, the other 30 larger and brighter.
    const stars = Array.from(
      { length: 90 },
      () => `M${stage.random.whole(0, stage.width)} ${stage.random.whole(0, stage.y(horizon))}h0`,
    );
    stage.line(stars.slice(0, 60).join(''), '#ffffff', 4, 0.6);
    stage.line(stars.slice(60).join(''), '#fff6d8', 7, 0.85);
  }
  stage.glow(
    stage.x(sunX),
    stage.y(sunY),
    stage.width * (isNight ? 0.25 : 0.55),
    sun,
    isNight ? 0.5 : 0.9,
  );
  // In mist just the glow remains, without a disc.
  if (hour !== hours.mist) stage.disc(stage.x(sunX), stage.y(sunY), stage.width * 0.035, sun);
}

export function paintClouds(
  stage: Stage,
  count: number,
  from: number,
  to: number,
  color = '#ffffff',
  opacity = 0.55,
): void {
  const { random } = stage;
  for (let index = 0; index < count; index += 1) {
    const [x, y] = [
      random.whole(0, stage.width),
      stage.y(from + (to - from) * (random.whole(0, 100) / 100)),
    ];
    const wide = random.whole(120, 300);
    const puffs = [-0.7, -0.3, 0.1, 0.45, 0.8].map((place) => {
      // Puffs shrink towards the ends of the cloud. With `wide` at 200 and a random factor of 1,
      // the radius is 47 at place 0.1 and 28 at 0.8.
      const radius = (wide / 4) * (1 - Math.abs(place) * 0.55) * (random.whole(80, 120) / 100);
      return `M${round(x + place * wide - radius)} ${y}a${round(radius)} ${round(radius)} 0 0 1 ${round(radius * 2)} 0`;
    });
    // Puffs and base form one path, so the places where they overlap don't become more opaque.
    stage.fill(
      `${puffs.join('')}M${x - wide} ${y}h${wide * 2}q${-wide * 0.2} 26 ${-wide} 26t${-wide} -26z`,
      color,
      opacity,
    );
  }
}

/** A mountain range, with a shaded side for each peak. */
export function paintRidge(
  stage: Stage,
  at: number,
  high: number,
  color: string,
  options: { snow?: string; peaks?: number; foot?: string } = {},
): void {
  const { random, width, height } = stage;
  const { snow, peaks = random.whole(3, 5), foot } = options;
  const base = stage.y(at);
  const points: [number, number][] = [];
  // Odd points are peaks and even ones valleys, so the range starts and ends with a valley.
  for (let index = 0; index <= peaks * 2; index += 1) {
    // The ends lie outside the picture: with 3 peaks the first point is around -10 percent of the
    // width and the last around 110. The random shift of 0.2 is too small to swap neighbours.
    const x = ((index - 0.5 + random.whole(-20, 20) / 100) / (peaks * 2 - 1)) * width;
    const up = index % 2 ? random.whole(65, 100) / 100 : random.whole(10, 40) / 100;
    points.push([x, base - up * high * height]);
  }
  const rough = (from: [number, number], to: [number, number]): [number, number][] =>
    [0.25, 0.5, 0.75].map((part) => [
      from[0] + (to[0] - from[0]) * part + random.whole(-10, 10),
      from[1] + (to[1] - from[1]) * part + random.whole(-12, 12) * high * 3,
    ]);
  // Three rough points follow every point but the last, so point `index` is found at `index * 4`
  // in `edge`. The slices below depend on this.
  const edge = points.flatMap((point, index): [number, number][] => {
    const next = points[index + 1];
    return next ? [point, ...rough(point, next)] : [point];
  });
  const text = (list: [number, number][]) =>
    list.map(([x, y]) => `${round(x)} ${round(y)}`).join('L');
  const body = foot
    ? stage.fade([
        [0, color],
        [1, foot],
      ])
    : color;
  // The shape extends 40 pixels past both sides and down to the lower edge, so no gap shows under
  // the range.
  stage.fill(
    `M${text([[-40, base + 80], ...edge, [width + 40, base + 80]])}L${width + 40} ${height}H-40z`,
    body,
  );
  for (let index = 1; index < points.length; index += 2) {
    const [x, y] = points[index] as [number, number];
    // Five points: the peak, three rough ones and the next valley. `side` then leads back up to
    // the peak in a zigzag, which gives the shaded face its ragged border.
    const after = edge.slice(index * 4, index * 4 + 5);
    const deep = (base - y) * 0.9;
    const side: [number, number][] = [
      [x + deep * 0.35, y + deep * 1.05],
      [x - deep * 0.05, y + deep * 0.7],
      [x + deep * 0.12, y + deep * 0.42],
      [x - deep * 0.03, y + deep * 0.2],
    ];
    stage.fill(`M${text([...after, ...side])}z`, '#141a30', 0.16);
    if (snow) {
      // The snow starts halfway down the left slope, passes over the peak and ends halfway down
      // the right one. Both slices come from `edge`, so it follows the outline exactly.
      const before = edge.slice(index * 4 - 2, index * 4 + 1);
      const cap = edge.slice(index * 4 + 1, index * 4 + 3);
      const low = deep * 0.3;
      stage.fill(
        `M${text([...before, ...cap, [x + low * 0.5, y + low * 1.1], [x + low * 0.1, y + low * 0.7], [x - low * 0.4, y + low * 1.2]])}z`,
        snow,
        0.92,
      );
    }
  }
}

/** A row of firs; each is a stack of branches, lighter towards the sun. */
export function paintFirs(
  stage: Stage,
  at: number,
  tall: number,
  count: number,
  color: string,
  snow?: string,
): void {
  const { random, width } = stage;
  let trees = '';
  let bright = '';
  for (let index = 0; index < count; index += 1) {
    const size = tall * stage.height * (random.whole(65, 115) / 100);
    // Every tree has its own slot, and the slots begin 60 pixels before the left edge and end 60
    // after the right one.
    const x = round(((index + random.whole(0, 90) / 100) / count) * (width + 120) - 60);
    const y = round(stage.y(at) + random.whole(-10, 18));
    for (const [up, wide] of [
      [0, 0.26],
      [0.25, 0.21],
      [0.5, 0.15],
    ] as const) {
      const [half, bottom] = [round(size * wide), round(y - size * up)];
      // The three tiers overlap: they cover 0 to 0.52, 0.25 to 0.77 and 0.5 to 1 of the tree's
      // size.
      const top = round(y - size * Math.min(1, up + 0.52));
      trees += `M${x} ${top}L${x + half} ${bottom}Q${x} ${bottom + round(half * 0.2)} ${x - half} ${bottom}z`;
      bright += `M${x} ${top}L${x - half} ${bottom}L${x - round(half * 0.25)} ${bottom - round(half * 0.3)}z`;
    }
  }
  stage.fill(trees, color);
  // With snow the left sides are almost opaque; without it they get a faint white tint.
  stage.fill(bright, snow ?? '#ffffff', snow ? 0.9 : 0.1);
}

/** Round crowns on thin trunks, in several colours. */
export function paintTrees(
  stage: Stage,
  at: number,
  tall: number,
  where: number | number[],
  colors: string[],
): void {
  const { random, width, height } = stage;
  const size = tall * height;
  // A number spreads that many trees over equal slots with a random shift; a list places them at
  // exactly these shares of the width.
  const places =
    typeof where === 'number'
      ? Array.from(
          { length: where },
          (_, index) => ((index + random.whole(0, 100) / 100) / where) * (width + 100) - 50,
        )
      : where.map((part) => part * width);
  // The trunks come before the crowns, which hide their tops. At 0.5 of the size they reach even
  // the highest crown, whose lowest disc starts at 0.42.
  stage.line(
    places.map((x) => `M${round(x)} ${stage.y(at)}v${-round(size * 0.5)}`).join(''),
    '#4c3a2c',
    size * 0.05,
  );
  for (const x of places) {
    const color = random.one(colors);
    const high = size * (random.whole(75, 120) / 100);
    for (const [dx, up, radius, light] of [
      [0.12, 0.55, 0.24, 0.78],
      [-0.1, 0.6, 0.25, 0.95],
      [0.02, 0.78, 0.21, 1.08],
      [-0.1, 0.74, 0.1, 1.25],
    ] as const) {
      stage.disc(x + dx * size, stage.y(at) - up * high, radius * size, shade(color, light));
    }
  }
}

/** Water from `at` to the lower edge, with the sky's reflection and glitter below the sun. */
export function paintWater(stage: Stage, at: number, hour: Hour, sunX: number, to = 1): void {
  const { random, width } = stage;
  stage.band(
    at,
    to,
    stage.fade([
      [0, mix(hour.sky[2], '#3f7f95', 0.3)],
      [1, mix(hour.sky[0], '#123a52', 0.45)],
    ]),
  );
  let glints = '';
  let waves = '';
  for (let index = 0; index < 70; index += 1) {
    // The power crowds the strokes near the far shore: index 35 is half of the loop but lies only
    // 35 percent of the way down.
    const down = (index / 70) ** 1.5;
    const y = stage.y(at + (to - at) * down) + 6;
    // The glitter widens towards the viewer. With a width of 1000 it strays 40 pixels to each side
    // at the far shore and nearly 260 at the near end.
    const spread = 40 + down * width * 0.22;
    glints += `M${round(stage.x(sunX) + random.whole(-100, 100) * 0.01 * spread)} ${y}h${round(12 + down * 70)}`;
    waves += `M${random.whole(0, width)} ${y}h${round(20 + down * 120)}`;
  }
  stage.line(waves, '#ffffff', 4, 0.16);
  stage.line(glints, hour.sun, 6, 0.6);
}

/** A path that narrows with its distance. */
export function paintPath(
  stage: Stage,
  from: number,
  to: number,
  target: number,
  color: string,
): void {
  const { width } = stage;
  const [top, bottom] = [stage.y(from), stage.y(to)];
  const end = target * width;
  // The bow pushes the far half of the path one way and the near half the other, which bends it
  // into an S.
  const bow = stage.random.whole(-25, 25) * 0.01 * width;
  const edge = (wide: number) =>
    `C${round(end + bow + wide * 0.3)} ${round(top + (bottom - top) * 0.35)} ${round(width * 0.5 - bow + wide * 0.6)} ${round(top + (bottom - top) * 0.55)} ${round(width * 0.5 + wide)} ${round(bottom)}`;
  // The left side runs from bottom to top, so its control points come in the reverse order of
  // those in `edge`.
  const back = `C${round(width * 0.5 - bow - width * 0.2)} ${round(top + (bottom - top) * 0.55)} ${round(end + bow - width * 0.1)} ${round(top + (bottom - top) * 0.35)} ${round(end - 6)} ${round(top)}`;
  // The path is 12 pixels wide at the far end and 68 percent of the width at the near end.
  stage.fill(
    `M${round(end + 6)} ${round(top)}${edge(width * 0.34)}H${round(width * 0.5 - width * 0.34)}${back}z`,
    color,
  );
}

/** Tufts of grass, larger near the viewer. */
export function paintGrass(
  stage: Stage,
  from: number,
  colors: string[],
  tall = 50,
  count = 120,
): void {
  const { random, width, height } = stage;
  const top = stage.y(from);
  for (const color of colors) {
    let path = '';
    // `count` applies to one colour, so two colours give 240 tufts by default; later colours lie
    // over earlier ones.
    for (let index = 0; index < count; index += 1) {
      const near = (random.whole(0, 100) / 100) ** 0.8;
      // With `tall` at 50 the blades grow from 13 pixels at the far edge to 63 at the near one.
      const size = round(tall * (0.25 + near));
      // The factor 1.04 lets the nearest tufts start below the picture, so their roots are out of
      // sight.
      path += `M${random.whole(0, width)} ${round(top + (1.04 * height - top) * near)}l${random.whole(-16, 16)} ${-size}`;
    }
    stage.line(path, color, 5);
  }
}
