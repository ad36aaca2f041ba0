/*
 * Paints complete landscape pictures onto a Stage, one function per scene name in the exported
 * record. A scene picks an hour, lays down its background and then adds shapes from back to front,
 * so the order of the calls decides what covers what. Positions are mostly fractions of the
 * picture that stage.x and stage.y turn into drawing units, mixed with fixed offsets in those
 * units. The hour is handed on to the helpers, which tint their colours with it through inLight so
 * that one scene works in several kinds of light. Random variation comes from stage.random, while
 * stage.series selects among the hours a scene allows.
 */
import { paintPerson, paintRider } from './people';
import type { Stage } from './stage';
import {
  type Hour,
  hours,
  inLight,
  paintClouds,
  paintFirs,
  paintGrass,
  paintPath,
  paintRidge,
  paintSky,
  paintTrees,
  paintWater,
  round,
} from './stage';
import { paintThing } from './things';
import { write } from './words';

/**
 * A scene returns nothing; its result is what it leaves on the stage, so it is meant to be called
 * once per picture.
 */
type Scene = (stage: Stage) => void;

/**
 * Also tinted paler with inLight for a distant row of trees, while the untinted list serves the
 * near ones.
 */
const autumn = ['#d9622b', '#e39a2e', '#c23f2c', '#c98a3a', '#8a9a3c'];
const summer = ['#5d8f4a', '#74a556', '#48793f', '#8ab565'];

/** Several mountain ranges, paler with their distance. */
function ranges(
  stage: Stage,
  hour: Hour,
  from: number,
  to: number,
  color = '#4d6b5c',
  snow?: string,
): void {
  // The third argument falls from 0.72 through 0.45 to 0.18 as the ridges come nearer, which gives
  // the depth. Without a snow colour, the undefined value is passed on untinted.
  const far = inLight(color, hour, 0.72);
  paintRidge(stage, from, 0.2, far, { snow: snow && inLight(snow, hour, 0.4), foot: hour.haze });
  // The middle ridge sits halfway: from 0.6 and to 0.78 put it at 0.69. Its foot takes 0.7, close
  // to the 0.72 of the ridge behind, so it fades towards that one.
  paintRidge(stage, (from + to) / 2, 0.17, inLight(color, hour, 0.45), {
    foot: inLight(color, hour, 0.7),
  });
  // The nearest ridge must come last, because it covers the lower parts of the other two.
  paintRidge(stage, to, 0.12, inLight(color, hour, 0.18), { foot: inLight(color, hour, 0.4) });
}

/** A rock in the foreground for people to stand on. */
function rock(stage: Stage, at: number, hour: Hour, peak = 0.5): number {
  const top = stage.y(at);
  const middle = stage.x(peak);
  const { width, height } = stage;
  const stone = inLight('#8d8a84', hour);
  // Sideways offsets grow with the picture while the drops below the top are fixed. At a width of
  // 1000, w is 100 and the flat top runs from 60 left of the middle to 100 right of it.
  const w = width / 10;
  stage.fill(
    `M${round(middle - 5 * w)} ${height}L${round(middle - 3 * w)} ${top + 150}L${round(middle - 1.7 * w)} ${top + 30}L${middle - 60} ${top}H${round(middle + w)}L${round(middle + 2.2 * w)} ${top + 70}L${round(middle + 3.4 * w)} ${top + 190}L${round(middle + 5.4 * w)} ${height}z`,
    stone,
  );
  // The lit face is translucent white over the stone, so it follows the hour without a colour of
  // its own. Its corners repeat points of the outline above and have to move with them.
  stage.fill(
    `M${middle - 60} ${top}H${round(middle + w)}L${round(middle + 0.4 * w)} ${top + 90}L${round(middle - 1.2 * w)} ${top + 120}L${round(middle - 1.7 * w)} ${top + 30}z`,
    '#ffffff',
    0.16,
  );
  // The shaded side reuses the right-hand outline and meets the lit face at middle + 0.4w, top +
  // 90. Changing that point in one path alone opens a gap or an overlap.
  stage.fill(
    `M${round(middle + w)} ${top}L${round(middle + 2.2 * w)} ${top + 70}L${round(middle + 3.4 * w)} ${top + 190}L${round(middle + 5.4 * w)} ${height}H${round(middle + 1.2 * w)}L${round(middle + 0.4 * w)} ${top + 90}z`,
    '#141a30',
    0.2,
  );
  return top;
}

/**
 * Lays a gently rolling ground from the height at down to the bottom edge, hiding the feet of
 * whatever was painted there before. Scenes therefore call it after their distant firs and ridges
 * and before paths and people.
 */
function meadow(
  stage: Stage,
  at: number,
  hour: Hour,
  colors = ['#6f9a4f', '#86ad5e', '#557f41'],
): void {
  // The order of the colours matters: main tone, light tone, dark tone. A replacement list needs
  // all three in that order.
  const [near = '', light = '', dark = ''] = colors.map((color) => inLight(color, hour));
  const { width, height } = stage;
  const y = stage.y(at);
  // T mirrors the previous control point, which keeps the hill smooth. With the first control at
  // 0.3 of the width and y - 30, and the joint at 0.6 and y + 6, the second lands at 0.9 and y +
  // 42.
  stage.fill(
    `M0 ${y + 20}Q${width * 0.3} ${y - 30} ${width * 0.6} ${y + 6}T${width} ${y}V${height}H0z`,
    stage.fade([
      [0, light],
      [1, near],
    ]),
  );
  // The tufts start a little below the edge of the hill, so they grow on the ground and not along
  // the skyline.
  paintGrass(stage, at + 0.04, [dark, light], 46, 90);
}

/** Houses and towers with lit windows. */
function city(stage: Stage, at: number, hour: Hour, tall: number): void {
  // Collects all houses in one path and all windows in another, so the whole city takes two
  // drawing calls however many houses there are.
  const { random, width } = stage;
  const base = stage.y(at);
  let [houses, windows] = ['', ''];
  // Starts left of the edge and steps by a distance drawn separately from the house width, so
  // neighbours may overlap or leave a gap. The last house may run past the right edge.
  for (let x = -10; x < width; x += random.whole(34, 80)) {
    // The height is a quarter to the whole of tall times the picture height: tall 0.16 on a height
    // of 1000 gives 40 to 160.
    const [wide, high] = [
      random.whole(36, 84),
      round(tall * stage.height * (random.whole(25, 100) / 100)),
    ];
    houses += `M${x} ${base}v${-high}h${wide}v${high}z`;
    // The limits keep windows off the roof and the right wall. A house 40 high and 36 wide gets
    // rows at 14 and 31 and columns at 8 and 22, so four places, each lit with a chance of 0.42.
    for (let up = 14; up < high - 8; up += 17) {
      for (let across = 8; across < wide - 6; across += 14) {
        if (random.chance(0.42)) windows += `M${x + across} ${base - up}h5`;
      }
    }
  }
  stage.fill(houses, inLight('#5f6b7d', hour, 0.25));
  // Below a light of 0.75 the windows glow warm and strong; from 0.75 on they are pale and faint.
  // The bridge uses the same limit for its lamps, so the two change together.
  stage.line(windows, hour.light < 0.75 ? '#ffdf8e' : '#eaf4f8', 6, hour.light < 0.75 ? 0.9 : 0.4);
}

function bridge(stage: Stage, at: number, hour: Hour): void {
  const { width } = stage;
  const y = stage.y(at);
  const steel = inLight('#9aa7b2', hour, 0.15);
  const span = width / 4;
  let arches = '';
  // Five arches are needed for four spans because the first starts 60 units outside the picture.
  // At a width of 1600 they start at -60, 340, 740, 1140 and 1540; four would stop at 1540 and
  // leave the right edge bare.
  for (let index = 0; index < 5; index += 1) {
    // Each arch ends where the next begins. A quadratic curve reaches half the height of its
    // control point, so a span of 400 with its control 168 up rises 84. The second part drops a
    // pillar of 46 from the start of the arch.
    arches += `M${round(index * span - 60)} ${y}q${round(span / 2)} ${-round(span * 0.42)} ${round(span)} 0M${round(index * span - 60)} ${y}v46`;
  }
  stage.line(arches, steel, 10);
  // The deck goes on after the arches and covers their ends with its thicker line.
  stage.line(`M0 ${y}H${width}`, steel, 16);
  if (hour.light < 0.75) {
    stage.line(
      Array.from({ length: 24 }, (_, index) => `M${round((index / 23) * width)} ${y - 14}h0`).join(
        '',
      ),
      '#ffe6a3',
      11,
      0.95,
    );
  }
}

/**
 * Scatters boulders around one height. They are painted in the order drawn, not sorted by depth,
 * so a higher one may cover a lower one.
 */
function rocks(stage: Stage, at: number, count: number, color: string): void {
  const { random } = stage;
  for (let index = 0; index < count; index += 1) {
    const [x, y, size] = [
      random.whole(0, stage.width),
      stage.y(at) + random.whole(-20, 50),
      random.whole(30, 90),
    ];
    // The steps add up to twice the size across and to zero in height, so the foot is level: size
    // 50 gives a boulder 100 wide and 45 high.
    stage.fill(
      `M${x - size} ${y}l${round(size * 0.3)} ${-round(size * 0.7)}l${size} ${-round(size * 0.2)}l${round(size * 0.7)} ${round(size * 0.9)}z`,
      color,
    );
    // The highlight starts at the upper left corner of the boulder, which is 0.3 of the size in
    // from its foot and 0.7 up.
    stage.fill(
      `M${x - round(size * 0.7)} ${y - round(size * 0.7)}l${size} ${-round(size * 0.2)}l${-round(size * 0.3)} ${round(size * 0.5)}z`,
      '#ffffff',
      0.22,
    );
  }
}

/**
 * Takes the hour by the remainder of the series, so consecutive series walk through the names and
 * begin again. With four names, series 6 gives 6 % 4 = 2, the third name. Repeating a name gives
 * it a larger share. An index without an entry falls back to day.
 */
const hourOf = (stage: Stage, ...names: (keyof typeof hours)[]) =>
  hours[names[stage.series % names.length] ?? 'day'];
/**
 * Draws anew at each call, so a scene whose people should all head the same way has to call it
 * once and keep the result.
 */
const side = (stage: Stage): 1 | -1 => (stage.random.chance(0.5) ? 1 : -1);

/**
 * The satisfies check at the end gives each function its stage type and still keeps the exact
 * scene names in the type of the record, which an annotation as Record would widen to string.
 */
export const landscapes = {
  /** The first light over the ridges. */
  sunrise: (stage) => {
    const hour = hours.dawn;
    const x = stage.random.whole(25, 75) / 100;
    paintSky(stage, hour, x, 0.42, 0.55);
    paintClouds(stage, 5, 0.08, 0.34, '#ffd7bd', 0.5);
    ranges(stage, hour, 0.6, 0.78, '#54607e');
    // This second bank of clouds lies over the feet of the ranges and is painted before the rock,
    // so the rock rises out of it.
    paintClouds(stage, 9, 0.66, 0.78, '#fff1e2', 0.6);
    const top = rock(stage, 0.76, hour, 0.4);
    paintPerson(stage, stage.x(0.4), top + 8, {
      size: 190,
      pose: stage.random.one(['cheer', 'stand']),
      pack: true,
      light: 0.7,
    });
    paintPerson(stage, stage.x(0.48), top + 10, { size: 180, pose: 'stand', light: 0.7 });
  },
  /** A ridge by day, with people on their way. */
  mountain: (stage) => {
    // Day is listed twice, so it comes up for two of every four series.
    const hour = hourOf(stage, 'day', 'day', 'mist', 'dusk');
    paintSky(stage, hour, 0.75, 0.2, 0.6);
    paintClouds(stage, 4, 0.1, 0.35);
    ranges(stage, hour, 0.52, 0.7);
    paintFirs(stage, 0.76, 0.1, 26, inLight('#35594a', hour, 0.1));
    meadow(stage, 0.74, hour);
    // The path begins just below the top of the meadow and ends at 1.02, past the bottom edge, so
    // its end never shows.
    paintPath(stage, 0.755, 1.02, stage.random.whole(30, 70) / 100, inLight('#d6c19a', hour));
    paintPerson(stage, stage.x(0.5), stage.y(0.87), {
      size: 170,
      pose: 'walk',
      pack: true,
      pole: true,
      light: hour.light,
    });
    paintPerson(stage, stage.x(0.6), stage.y(0.83), {
      size: 130,
      pose: 'walk',
      pack: true,
      light: hour.light,
    });
  },
  trailrun: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn');
    paintSky(stage, hour, 0.25, 0.2, 0.6);
    ranges(stage, hour, 0.54, 0.7);
    paintFirs(stage, 0.78, 0.2, 15, inLight('#35594a', hour, 0.1));
    meadow(stage, 0.76, hour);
    paintPath(stage, 0.77, 1.02, 0.8, inLight('#c9ae84', hour));
    // The const assertion keeps each row a tuple of three numbers. Size shrinks as the runners
    // move up the picture, which places them further along the path.
    for (const [x, y, size] of [
      [0.36, 0.93, 290],
      [0.54, 0.88, 240],
      [0.68, 0.84, 190],
    ] as const) {
      paintPerson(stage, stage.x(x), stage.y(y), {
        size,
        pose: 'run',
        pack: true,
        light: hour.light,
      });
    }
  },
  /** Up by headlamp, the city below. */
  nightmountain: (stage) => {
    const hour = hours.night;
    paintSky(stage, hour, 0.8, 0.16, 0.6);
    // Night scenes use ready-mixed dark colours for ridges and firs instead of tinting them with
    // the hour.
    paintRidge(stage, 0.55, 0.12, '#25365f', { foot: '#43568a' });
    city(stage, 0.6, hour, 0.08);
    stage.glow(stage.x(0.5), stage.y(0.6), stage.width * 0.6, '#ffbf6b', 0.35);
    // Scatters 130 points of light below the city as streets. They have to come before the next
    // ridge, whose dark shape cuts them off towards the viewer.
    stage.line(
      Array.from(
        { length: 130 },
        () =>
          `M${stage.random.whole(0, stage.width)} ${stage.y(0.61) + stage.random.whole(0, 120)}h0`,
      ).join(''),
      '#ffd98c',
      7,
      0.8,
    );
    paintRidge(stage, 0.8, 0.12, '#121b33', { peaks: 2 });
    paintFirs(stage, 0.95, 0.16, 9, '#0c1428');
    for (const [x, y, size] of [
      [0.34, 0.86, 190],
      [0.5, 0.83, 170],
      [0.64, 0.8, 150],
    ] as const) {
      paintPerson(stage, stage.x(x), stage.y(y), {
        size,
        pose: 'walk',
        pack: true,
        lamp: true,
        light: 0.5,
      });
    }
  },
  /** Leaves in their colours along the way. */
  autumn: (stage) => {
    const hour = hours.day;
    paintSky(stage, hour, 0.7, 0.15, 0.5);
    paintRidge(stage, 0.5, 0.2, inLight('#b5764a', hour, 0.45), { foot: hour.haze });
    paintTrees(
      stage,
      0.56,
      0.16,
      16,
      autumn.map((color) => inLight(color, hour, 0.25)),
    );
    meadow(stage, 0.56, hour, ['#b98d4a', '#d3a75c', '#9c6f38']);
    paintPath(stage, 0.57, 1.02, 0.5, '#e3cfa6');
    paintPerson(stage, stage.x(0.49), stage.y(0.76), { size: 190, pose: 'walk', pack: true });
    paintPerson(stage, stage.x(0.58), stage.y(0.75), { size: 180, pose: 'walk' });
    // Here paintTrees gets a list of positions instead of a number of trees. The two large trees
    // at the edges come after the walkers and frame them, leaving the middle open.
    paintTrees(stage, 0.86, 0.52, [0.08, 0.94], autumn);
    stage.line(
      Array.from(
        { length: 70 },
        () =>
          `M${stage.random.whole(0, stage.width)} ${stage.random.whole(stage.y(0.5), stage.height)}h9`,
      ).join(''),
      '#d9622b',
      12,
      0.8,
    );
  },
  /** Wet woods after the rain. */
  mistforest: (stage) => {
    const hour = hours.mist;
    paintSky(stage, hour, 0.5, 0.25, 0.7);
    // Each row of firs is taller and less faded than the one behind it. The mist is painted inside
    // the loop, so it veils the foot of its own row and the next row stands clear in front of it.
    for (const [at, tall, far] of [
      [0.52, 0.24, 0.75],
      [0.64, 0.34, 0.5],
      [0.76, 0.44, 0.25],
    ] as const) {
      paintFirs(stage, at, tall, 13, inLight('#2f5346', hour, far));
      // The band is transparent at both ends and thickest at 0.7 of its depth. For the first row
      // it runs from 0.42 to 0.64 and is thickest at about 0.57, just below the foot of the firs.
      stage.band(
        at - 0.1,
        at + 0.12,
        stage.fade([
          [0, '#f1f5f4', 0],
          [0.7, '#f1f5f4', 0.75],
          [1, '#f1f5f4', 0],
        ]),
      );
    }
    meadow(stage, 0.78, hour, ['#59774d', '#728f61', '#42603c']);
    paintPath(stage, 0.78, 1.02, 0.45, '#a39a86');
    paintPerson(stage, stage.x(0.47), stage.y(0.88), {
      size: 200,
      pose: 'walk',
      pack: true,
      pole: true,
      light: 0.9,
    });
  },
  /** The stone on the top, and a picnic before it. */
  summit: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn');
    paintSky(stage, hour, 0.2, 0.2, 0.6);
    paintClouds(stage, 5, 0.12, 0.4);
    ranges(stage, hour, 0.62, 0.78, '#56728a');
    const top = rock(stage, 0.74, hour, 0.52);
    const [x, y] = [stage.x(0.55), top + 12];
    // The steps cancel out to 124 across and none in height, so the stone stands level and centred
    // on x, 236 high. The highlight after it covers the left half and ends at x.
    stage.fill(`M${x - 62} ${y}l10 -190q8 -42 52 -46q44 4 52 46l10 190z`, '#a9a59c');
    stage.fill(`M${x - 46} ${y}l8 -180q6 -34 38 -40v220z`, '#ffffff', 0.25);
    // The Korean word for the summit is centred on the stone, and the two strokes below it stand
    // in for smaller writing.
    stage.add(
      write(['정상'], { x, y: y - 124, size: 42, weight: 700, anchor: 'middle', color: '#4c4740' }),
    );
    stage.line(`M${x - 26} ${y - 90}h52M${x - 18} ${y - 66}h36`, '#4c4740', 8, 0.7);
    paintPerson(stage, stage.x(0.38), top + 26, {
      size: 210,
      pose: 'cheer',
      pack: true,
      light: hour.light,
    });
    paintPerson(stage, stage.x(0.68), top + 40, {
      size: 210,
      pose: 'sit',
      faces: -1,
      light: hour.light,
    });
  },
  forestpath: (stage) => {
    const hour = hours.day;
    paintSky(stage, hour, 0.5, 0.3, 0.6);
    paintTrees(
      stage,
      0.55,
      0.3,
      15,
      summer.map((color) => inLight(color, hour, 0.35)),
    );
    meadow(stage, 0.56, hour);
    paintPath(stage, 0.57, 1.02, stage.random.whole(40, 60) / 100, '#d9c7a0');
    paintPerson(stage, stage.x(0.5), stage.y(0.74), { size: 160, pose: 'walk', pack: true });
    paintTrees(stage, 0.84, 0.62, [0.04, 0.95], summer);
    // A slanted, nearly transparent beam of light. It comes last so that it falls over the people
    // and trees too.
    stage.fill(
      `M0 0H${stage.x(0.5)}L${stage.x(0.9)} ${stage.height}H${stage.x(0.4)}z`,
      '#fff6cf',
      0.14,
    );
  },
  /** Along the river by day. */
  riverrun: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn', 'dusk');
    paintSky(stage, hour, 0.72, 0.3, 0.45);
    paintClouds(stage, 4, 0.08, 0.3);
    city(stage, 0.47, hour, 0.16);
    // The fourth argument repeats the horizontal position given to paintSky. Every scene with
    // water does this, so change both together.
    paintWater(stage, 0.47, hour, 0.72, 0.66);
    bridge(stage, 0.51, hour);
    meadow(stage, 0.65, hour);
    paintPath(stage, 0.66, 1.02, stage.random.whole(10, 90) / 100, inLight('#c98a76', hour));
    // Drawn once before the loop, so all three runners go the same way.
    const faces = side(stage);
    for (const [x, y, size] of [
      [0.5, 0.9, 260],
      [0.38, 0.86, 230],
      [0.62, 0.82, 200],
    ] as const) {
      paintPerson(stage, stage.x(x), stage.y(y), { size, pose: 'run', faces, light: hour.light });
    }
  },
  /** The same river by night, with the lamps in it. */
  rivernight: (stage) => {
    const hour = hours.night;
    paintSky(stage, hour, 0.2, 0.14, 0.5);
    city(stage, 0.5, hour, 0.22);
    paintWater(stage, 0.5, hour, 0.2, 0.72);
    // Streaks of light hang from just below the waterline. The bridge and the meadow come later
    // and cover them where they meet.
    stage.line(
      Array.from(
        { length: 34 },
        () =>
          `M${stage.random.whole(0, stage.width)} ${stage.y(0.52)}v${stage.random.whole(60, 200)}`,
      ).join(''),
      '#ffcf7d',
      9,
      0.3,
    );
    bridge(stage, 0.55, hour);
    meadow(stage, 0.71, hour);
    paintPath(stage, 0.72, 1.02, 0.7, '#6d5f6b');
    for (const x of [0.08, 0.82]) {
      // The height is used as a length: from 0.84 up by 0.34 puts the top of the post at 0.5, and
      // the arm reaches 30 further right. The glow sits at its tip. This holds while stage.y is a
      // plain multiple of the height.
      stage.line(`M${stage.x(x)} ${stage.y(0.84)}v${-stage.y(0.34)}q0 -20 30 -20`, '#39435c', 11);
      stage.glow(stage.x(x) + 34, stage.y(0.49), 230, '#ffe3a0', 0.8);
    }
    paintPerson(stage, stage.x(0.46), stage.y(0.9), { size: 260, pose: 'run', light: 0.62 });
    paintPerson(stage, stage.x(0.32), stage.y(0.87), { size: 230, pose: 'run', light: 0.62 });
  },
  race: (stage) => {
    const hour = hourOf(stage, 'mist', 'day');
    paintSky(stage, hour, 0.5, 0.2, 0.5);
    city(stage, 0.5, hour, 0.24);
    stage.band(
      0.5,
      1,
      stage.fade([
        [0, inLight('#9ba1a8', hour)],
        [1, inLight('#7c838c', hour)],
      ]),
    );
    paintPath(stage, 0.5, 1.02, 0.5, inLight('#8b929b', hour));
    const [left, right] = [stage.x(0.14), stage.x(0.86)];
    stage.line(
      `M${left} ${stage.y(0.72)}V${stage.y(0.3)}M${right} ${stage.y(0.72)}V${stage.y(0.3)}`,
      '#e2603a',
      26,
    );
    // The beam is painted over the tops of the posts. At a height of 1000 it covers 240 to 344
    // while the posts end at 300, so no joint shows. It reaches 16 past the post centres, 3 beyond
    // their half thickness of 13.
    stage.fill(`M${left - 16} ${stage.y(0.24)}H${right + 16}v104H${left - 16}z`, '#e2603a');
    stage.add(
      `<text x="${stage.x(0.5)}" y="${stage.y(0.24) + 74}" font-size="68" font-weight="800" letter-spacing="16" text-anchor="middle" fill="#fff" font-family="sans-serif">FINISH</text>`,
    );
    // Sorted from back to front, so nearer runners cover those behind. Only the last row is above
    // 280 and cheers; the others are still running.
    for (const [x, y, size] of [
      [0.3, 0.76, 190],
      [0.68, 0.78, 200],
      [0.42, 0.84, 240],
      [0.56, 0.92, 290],
    ] as const) {
      paintPerson(stage, stage.x(x), stage.y(y), {
        size,
        pose: size > 280 ? 'cheer' : 'run',
        light: hour.light,
      });
    }
  },
  ducks: (stage) => {
    const hour = hours.dawn;
    paintSky(stage, hour, 0.3, 0.3, 0.45);
    paintTrees(
      stage,
      0.44,
      0.14,
      18,
      summer.map((color) => inLight(color, hour, 0.4)),
    );
    // The water begins slightly above the feet of the trees and is painted after them, which gives
    // a clean shoreline.
    paintWater(stage, 0.43, hour, 0.3);
    // One large duck leads four small ones. Size above 1 also selects the colours of the grown
    // bird, so scaling a duckling past 1 would change its plumage.
    for (const [x, y, size] of [
      [0.34, 0.62, 1.5],
      [0.5, 0.66, 0.75],
      [0.6, 0.65, 0.75],
      [0.7, 0.67, 0.75],
      [0.79, 0.655, 0.75],
    ] as const) {
      const [atX, atY] = [stage.x(x), stage.y(y)];
      // Every offset goes through this, so one drawing serves both sizes: 40 becomes 60 for the
      // large duck and 30 for a small one.
      const s = (value: number) => round(value * size);
      stage.line(`M${atX - s(70)} ${atY + s(14)}h${s(190)}`, '#ffffff', 6, 0.5);
      stage.fill(
        `M${atX - s(52)} ${atY}q${s(10)} ${s(34)} ${s(60)} ${s(32)}q${s(60)} ${-s(2)} ${s(62)} ${-s(48)}q${-s(40)} ${s(14)} ${-s(70)} ${-s(2)}z`,
        size > 1 ? '#8a6a4a' : '#e8c25a',
      );
      stage.disc(atX - s(40), atY - s(18), s(19), size > 1 ? '#3c7350' : '#eccb66');
      stage.fill(`M${atX - s(56)} ${atY - s(22)}l${-s(22)} ${s(9)}l${s(22)} ${s(5)}z`, '#e08a35');
      stage.disc(atX - s(46), atY - s(22), s(3), '#1d1d22');
    }
    paintGrass(stage, 0.86, ['#5f7f45', '#7d9c58'], 130, 60);
  },
  /** Riding past fields or along the water. */
  ride: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn', 'dusk');
    paintSky(stage, hour, 0.25, 0.28, 0.5);
    paintClouds(stage, 5, 0.08, 0.32);
    ranges(stage, hour, 0.46, 0.56, '#5a7f78');
    paintWater(stage, 0.57, hour, 0.25, 0.7);
    meadow(stage, 0.68, hour);
    const y = stage.y(0.86);
    // The road reaches from 40 above y to 70 below it, which puts the stripe at y + 14 almost in
    // its middle. The second rider is smaller and 16 higher, on the far side.
    stage.fill(`M0 ${y - 40}H${stage.width}V${y + 70}H0z`, inLight('#9da2a6', hour));
    stage.line(`M0 ${y + 14}H${stage.width}`, '#f5efdc', 7, 0.8);
    const faces = side(stage);
    paintRider(stage, stage.x(0.32), y, 300, faces, hour.light);
    paintRider(stage, stage.x(0.7), y - 16, 280, faces, hour.light);
    paintGrass(stage, 0.95, [inLight('#5d8540', hour)], 90, 70);
  },
  /** Tents between the trees. */
  campsite: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn');
    paintSky(stage, hour, 0.8, 0.2, 0.5);
    paintRidge(stage, 0.5, 0.16, inLight('#5d7f6c', hour, 0.5), { foot: hour.haze });
    paintFirs(stage, 0.6, 0.26, 17, inLight('#37604b', hour, 0.15));
    meadow(stage, 0.58, hour);
    paintThing(stage, 'tent', 0.3, 0.8, 0.5);
    paintThing(stage, 'tarp', 0.74, 0.76, 0.46);
    paintPerson(stage, stage.x(0.53), stage.y(0.84), { size: 190, pose: 'sit', light: hour.light });
    paintThing(stage, 'firepit', 0.62, 0.87, 0.12);
  },
  /** Sitting around the fire. */
  campfire: (stage) => {
    const hour = hours.night;
    paintSky(stage, hour, 0.2, 0.14, 0.6);
    paintFirs(stage, 0.64, 0.36, 13, '#132138');
    stage.band(
      0.62,
      1,
      stage.fade([
        [0, '#1f2b33'],
        [1, '#2f3a2e'],
      ]),
    );
    // The firelight goes on the ground before the tent and the people, so they stand in front of
    // it. The tent's own glow follows the tent and shines through it.
    stage.glow(stage.x(0.5), stage.y(0.8), stage.width * 0.62, '#ff9d45', 0.75);
    paintThing(stage, 'tent', 0.2, 0.76, 0.36);
    stage.glow(stage.x(0.2), stage.y(0.71), 210, '#ffdd9a', 0.6);
    paintPerson(stage, stage.x(0.3), stage.y(0.88), { size: 300, pose: 'sit', light: 0.75 });
    paintPerson(stage, stage.x(0.72), stage.y(0.88), {
      size: 300,
      pose: 'sit',
      faces: -1,
      light: 0.75,
    });
    paintThing(stage, 'firepit', 0.51, 0.92, 0.25);
    const sparks = Array.from(
      { length: 24 },
      () =>
        `M${stage.x(0.42) + stage.random.whole(0, 220)} ${stage.random.whole(stage.y(0.35), stage.y(0.75))}h0`,
    );
    stage.line(sparks.join(''), '#ffc56b', 7, 0.9);
  },
  starcamp: (stage) => {
    const hour = hours.night;
    paintSky(stage, hour, 0.85, 0.12, 0.7);
    // The Milky Way.
    const dust = Array.from({ length: 170 }, () => {
      // Along runs down the band from 0 to 1. Beside adds two draws, so points gather near the
      // centre line and thin out towards about 0.13 on either side.
      const along = stage.random.whole(0, 100) / 100;
      const beside = (stage.random.whole(-10, 10) + stage.random.whole(-10, 10)) / 150;
      // The band falls from upper left to lower right, with beside pushing a point across it.
      // Halfway along, a beside of 0 gives 0.43 and 0.32, and 0.1 gives 0.53 and 0.26.
      return `M${stage.x(0.12 + along * 0.62 + beside)} ${stage.y(along * 0.64 - beside * 0.6)}h0`;
    });
    stage.line(dust.join(''), '#e4e8ff', 6, 0.5);
    paintRidge(stage, 0.72, 0.14, '#1a2747', { foot: '#2b3c68' });
    meadow(stage, 0.74, hour);
    paintThing(stage, 'tent', 0.42, 0.88, 0.5);
    stage.glow(stage.x(0.42), stage.y(0.8), 300, '#ffd98c', 0.7);
    paintPerson(stage, stage.x(0.78), stage.y(0.9), { size: 230, pose: 'stand', light: 0.55 });
  },
  raincamp: (stage) => {
    const hour = hours.mist;
    paintSky(stage, hour, 0.5, 0.1, 0.6);
    paintFirs(stage, 0.58, 0.32, 15, inLight('#3c5f52', hour, 0.35));
    meadow(stage, 0.58, hour, ['#5d7c50', '#738f61', '#48663f']);
    paintThing(stage, 'tarp', 0.5, 0.84, 0.84);
    // The rain comes last and covers the whole picture, tarp included. Each stroke leans 10 left
    // over a fall of 44.
    stage.line(
      Array.from(
        { length: 130 },
        () =>
          `M${stage.random.whole(0, stage.width)} ${stage.random.whole(0, stage.height)}l-10 44`,
      ).join(''),
      '#ffffff',
      4,
      0.42,
    );
  },
  lake: (stage) => {
    const hour = hourOf(stage, 'dawn', 'day', 'mist');
    paintSky(stage, hour, 0.6, 0.3, 0.45);
    ranges(stage, hour, 0.42, 0.5, '#4d7168');
    paintFirs(stage, 0.53, 0.09, 34, inLight('#2f5547', hour, 0.2));
    paintWater(stage, 0.52, hour, 0.6);
    paintPerson(stage, stage.x(0.46), stage.y(0.8), { size: 230, pose: 'sit', light: hour.light });
    // The kayak is painted after the paddler, so its hull hides the lower part of the sitting
    // figure.
    paintThing(stage, 'kayak', 0.5, 0.83, 0.66);
    stage.line(
      `M${stage.x(0.12)} ${stage.y(0.84)}h${stage.x(0.76)}M${stage.x(0.3)} ${stage.y(0.87)}h${stage.x(0.5)}`,
      '#ffffff',
      6,
      0.4,
    );
  },
  /** Waves, and somebody on one of them. */
  wave: (stage) => {
    const hour = hourOf(stage, 'day', 'dusk', 'dawn');
    paintSky(stage, hour, 0.75, 0.3, 0.42);
    paintClouds(stage, 4, 0.06, 0.28);
    paintWater(stage, 0.42, hour, 0.75);
    const [w, y] = [stage.width, stage.y(0.74)];
    const sea = stage.fade([
      [0, inLight('#7cc7c9', hour)],
      [1, inLight('#1f6d84', hour)],
    ]);
    // The crest stands at 0.56 of the width, the lip curls over to 0.72, and the edge then turns
    // back to 0.6 to form the hollow. The rest closes along the bottom, so the wave is solid down
    // to the edge.
    stage.fill(
      `M0 ${y + 40}C${w * 0.2} ${y} ${w * 0.3} ${y - 290} ${w * 0.56} ${y - 300}C${w * 0.8} ${y - 300} ${w * 0.84} ${y - 130} ${w * 0.72} ${y - 110}C${w * 0.76} ${y - 200} ${w * 0.56} ${y - 190} ${w * 0.6} ${y - 60}C${w * 0.66} ${y + 40} ${w * 0.86} ${y + 40} ${w} ${y + 30}V${stage.height}H0z`,
      sea,
    );
    // The foam follows the crest and ends with the same curve as the body of the wave. Reshaping
    // one means reshaping the other.
    stage.line(
      `M${w * 0.26} ${y - 150}C${w * 0.36} ${y - 280} ${w * 0.44} ${y - 300} ${w * 0.56} ${y - 300}C${w * 0.8} ${y - 300} ${w * 0.84} ${y - 130} ${w * 0.72} ${y - 110}`,
      '#ffffff',
      26,
      0.9,
    );
    stage.line(
      Array.from(
        { length: 44 },
        () =>
          `M${stage.random.whole(round(w * 0.55), w)} ${y + stage.random.whole(-40, 90)}h${stage.random.whole(10, 70)}`,
      ).join(''),
      '#ffffff',
      14,
      0.75,
    );
    stage.line(`M${w * 0.29} ${y - 6}L${w * 0.53} ${y - 42}`, '#f4ead0', 22);
    // The board's middle lies at 0.41 of the width and y - 24, so the surfer at y - 30 stands on
    // it. Move the two together.
    paintPerson(stage, w * 0.41, y - 30, { size: 290, pose: 'surf', light: hour.light });
  },
  beach: (stage) => {
    const hour = hourOf(stage, 'day', 'dusk');
    paintSky(stage, hour, 0.6, 0.32, 0.45);
    paintClouds(stage, 4, 0.08, 0.3);
    paintWater(stage, 0.44, hour, 0.6, 0.72);
    const [w, y] = [stage.width, stage.y(0.68)];
    stage.fill(
      `M0 ${y}Q${w * 0.25} ${y + 60} ${w * 0.5} ${y + 16}T${w} ${y + 30}V${stage.height}H0z`,
      '#ffffff',
      0.85,
    );
    // The sand repeats the curve of the white shape 26 to 32 units lower. What stays uncovered
    // between them is the strip of foam.
    stage.fill(
      `M0 ${y + 26}Q${w * 0.25} ${y + 92} ${w * 0.5} ${y + 42}T${w} ${y + 56}V${stage.height}H0z`,
      stage.fade([
        [0, inLight('#d9c08e', hour)],
        [1, inLight('#efdcb2', hour)],
      ]),
    );
    paintPerson(stage, stage.x(0.34), stage.y(0.88), {
      size: 230,
      pose: 'walk',
      light: hour.light,
    });
    paintPerson(stage, stage.x(0.46), stage.y(0.87), {
      size: 220,
      pose: 'walk',
      light: hour.light,
    });
    paintThing(stage, 'shortboard', 0.76, 0.92, 0.36);
  },
  /** High above the water. */
  seacliff: (stage) => {
    const hour = hourOf(stage, 'day', 'dusk');
    paintSky(stage, hour, 0.25, 0.3, 0.5);
    paintClouds(stage, 4, 0.06, 0.3);
    paintWater(stage, 0.48, hour, 0.25);
    const [w, h] = [stage.width, stage.height];
    const stone = inLight('#a38f76', hour);
    stage.fill(
      `M${w} ${h * 0.4}L${w * 0.74} ${h * 0.42}L${w * 0.56} ${h * 0.47}L${w * 0.5} ${h * 0.55}L${w * 0.54} ${h * 0.68}L${w * 0.46} ${h * 0.8}L${w * 0.5} ${h}H${w}z`,
      stone,
    );
    stage.fill(
      `M${w * 0.5} ${h * 0.55}L${w * 0.54} ${h * 0.68}L${w * 0.46} ${h * 0.8}L${w * 0.5} ${h}H${w * 0.62}L${w * 0.6} ${h * 0.78}L${w * 0.66} ${h * 0.62}L${w * 0.56} ${h * 0.47}z`,
      '#1b2038',
      0.24,
    );
    stage.line(
      `M${w * 0.7} ${h * 0.5}l30 150l-40 120l30 160M${w * 0.86} ${h * 0.48}l-20 200l40 190`,
      '#1b2038',
      9,
      0.2,
    );
    // The grass is laid over the top of the cliff and hides its edge. It has to come before the
    // two people, whose feet at 0.42 of the height rest on it.
    stage.fill(
      `M${w} ${h * 0.37}L${w * 0.74} ${h * 0.4}L${w * 0.54} ${h * 0.465}L${w * 0.7} ${h * 0.47}L${w} ${h * 0.46}z`,
      inLight('#7da253', hour),
    );
    stage.line(
      Array.from(
        { length: 30 },
        () =>
          `M${stage.random.whole(round(w * 0.3), round(w * 0.5))} ${h - stage.random.whole(10, 190)}h${stage.random.whole(20, 90)}`,
      ).join(''),
      '#ffffff',
      12,
      0.7,
    );
    paintPerson(stage, w * 0.72, h * 0.42, {
      size: 160,
      pose: 'stand',
      pack: true,
      faces: -1,
      light: hour.light,
    });
    paintPerson(stage, w * 0.8, h * 0.42, {
      size: 150,
      pose: 'stand',
      faces: -1,
      light: hour.light,
    });
  },
  fishing: (stage) => {
    const hour = hourOf(stage, 'dusk', 'dawn');
    paintSky(stage, hour, 0.62, 0.38, 0.5);
    paintClouds(stage, 5, 0.08, 0.34, '#ffd9c4', 0.45);
    paintRidge(stage, 0.5, 0.08, inLight('#4a5f7c', hour, 0.4));
    paintWater(stage, 0.49, hour, 0.62);
    rocks(stage, 0.88, 9, inLight('#6d6a66', hour));
    const [x, y] = [stage.x(0.3), stage.y(0.84)];
    paintPerson(stage, x, y, { size: 290, pose: 'fish', light: 0.6 });
    // The rod starts near the angler's hands and the fishing line starts at its tip. Both follow x
    // and y, but their offsets are fixed, so a different size for the person needs new ones.
    stage.line(`M${x + 50} ${y - 170}L${x + 400} ${y - 400}`, '#2a2c30', 7);
    stage.line(
      `M${x + 400} ${y - 400}Q${x + 470} ${y - 260} ${x + 480} ${y - 90}`,
      '#ffffff',
      3,
      0.8,
    );
  },
  swim: (stage) => {
    const hour = hours.day;
    paintSky(stage, hour, 0.4, 0.2, 0.35);
    paintRidge(stage, 0.36, 0.08, inLight('#5d8a72', hour, 0.4));
    paintWater(stage, 0.35, hour, 0.4);
    for (const [x, y, size] of [
      [0.42, 0.7, 1],
      [0.74, 0.54, 0.6],
    ] as const) {
      // Arm, head, ripples and float hang on one point and scale with size, line widths included.
      // The head covers the root of the arm, and the ripples cross over the head so that the
      // swimmer lies in the water.
      const [atX, atY] = [stage.x(x), stage.y(y)];
      const s = (value: number) => round(value * size);
      stage.line(
        `M${atX + s(30)} ${atY}q${s(40)} ${-s(130)} ${s(150)} ${-s(60)}`,
        '#e6b48f',
        s(34),
      );
      stage.disc(atX, atY - s(16), s(46), '#e9673c');
      stage.line(
        `M${atX - s(150)} ${atY + s(16)}h${s(340)}M${atX - s(90)} ${atY + s(44)}h${s(200)}`,
        '#ffffff',
        s(13),
        0.75,
      );
      stage.disc(atX - s(230), atY + s(6), s(36), '#f2913d');
      stage.line(`M${atX - s(194)} ${atY + s(6)}L${atX - s(60)} ${atY + s(8)}`, '#f4ead0', s(6));
    }
  },
  /** Climbing on real rock. */
  crag: (stage) => {
    const hour = hours.day;
    paintSky(stage, hour, 0.12, 0.15, 0.7);
    ranges(stage, hour, 0.76, 0.86, '#5a7d6a');
    const [w, h] = [stage.width, stage.height];
    stage.fill(
      `M${w * 0.26} ${h}L${w * 0.34} ${h * 0.66}L${w * 0.3} ${h * 0.42}L${w * 0.42} ${h * 0.2}L${w * 0.56} ${h * 0.1}L${w * 0.8} 0H${w}V${h}z`,
      '#b9a78f',
    );
    stage.fill(
      `M${w * 0.56} ${h * 0.1}L${w * 0.62} ${h * 0.36}L${w * 0.54} ${h * 0.6}L${w * 0.62} ${h}H${w}V0H${w * 0.8}z`,
      '#1b2038',
      0.17,
    );
    stage.fill(
      `M${w * 0.42} ${h * 0.2}L${w * 0.5} ${h * 0.42}L${w * 0.42} ${h * 0.6}L${w * 0.34} ${h * 0.66}L${w * 0.3} ${h * 0.42}z`,
      '#ffffff',
      0.22,
    );
    stage.line(
      `M${w * 0.7} ${h * 0.1}l50 210l-60 170l70 250M${w * 0.44} ${h * 0.7}l60 90l-30 130M${w * 0.86} ${h * 0.2}l-30 190l60 210`,
      '#6d5c48',
      8,
      0.45,
    );
    // The rope comes before the climber, who therefore lies on top of it where they meet.
    stage.line(`M${w * 0.58} 0Q${w * 0.56} ${h * 0.2} ${w * 0.52} ${h * 0.42}`, '#e2603a', 7);
    paintPerson(stage, w * 0.5, h * 0.62, { size: 320, pose: 'climb' });
    paintFirs(stage, 1, 0.16, 7, '#3d6350');
  },
  /** Coloured holds on a wall indoors. */
  boulderwall: (stage) => {
    // Indoors there is no sky and no hour, so the colours are used as they stand. Taking y off the
    // stage works as long as the method doesn't rely on this.
    const { random, width: w, height: h, y } = stage;
    stage.band(
      0,
      1,
      stage.fade([
        [0, '#e6e1d6'],
        [1, '#cfc8ba'],
      ]),
    );
    stage.fill(`M0 0H${w * 0.42}L${w * 0.36} ${y(0.86)}H0z`, '#b7bfc0');
    stage.fill(`M${w * 0.42} 0H${w}V${y(0.82)}L${w * 0.36} ${y(0.86)}z`, '#d8d1c2');
    stage.fill(`M${w * 0.7} 0H${w}V${y(0.82)}L${w * 0.78} ${y(0.835)}z`, '#1b2038', 0.1);
    const colors = ['#e2603a', '#f0b83f', '#3f8d93', '#4577b0', '#c8485a', '#6d9a4b'];
    for (let index = 0; index < 46; index += 1) {
      // The local y hides the outer one, even inside its own initialiser, so the height has to be
      // asked through stage.y here; plain y would throw. The limit of 0.78 keeps the holds above
      // the mat.
      const [x, y, size] = [
        random.whole(20, w - 20),
        random.whole(20, stage.y(0.78)),
        random.whole(14, 36),
      ];
      const color = random.one(colors);
      // A shadow shifted down and right, the hold itself, and a small highlight shifted up and
      // left make each hold stand out from the wall.
      stage.add(
        `<ellipse cx="${x + 6}" cy="${y + 9}" rx="${size}" ry="${round(size * 0.7)}" fill="#1b2038" opacity=".2"/><ellipse cx="${x}" cy="${y}" rx="${size}" ry="${round(size * 0.7)}" fill="${color}"/><ellipse cx="${x - 4}" cy="${y - 5}" rx="${round(size * 0.5)}" ry="${round(size * 0.28)}" fill="#fff" opacity=".3"/>`,
      );
    }
    stage.fill(
      `M0 ${y(0.86)}L${w * 0.36} ${y(0.86)}L${w} ${y(0.82)}V${h}H0z`,
      stage.fade([
        [0, '#3f6f86'],
        [1, '#2f586c'],
      ]),
    );
    paintPerson(stage, w * random.one([0.45, 0.55, 0.62]), y(0.78), { size: 360, pose: 'climb' });
    paintPerson(stage, w * 0.22, y(0.95), { size: 330, pose: 'stand' });
  },
  /** Firs under fresh snow. */
  snowforest: (stage) => {
    const hour = hours.winter;
    paintSky(stage, hour, 0.7, 0.2, 0.55);
    paintRidge(stage, 0.52, 0.22, inLight('#7f9ab5', hour, 0.4), {
      snow: '#ffffff',
      foot: hour.haze,
    });
    paintFirs(stage, 0.62, 0.22, 18, inLight('#4d7078', hour, 0.35), '#f4f8fb');
    const [w, y] = [stage.width, stage.y(0.62)];
    stage.fill(
      `M0 ${y}Q${w * 0.3} ${y - 40} ${w * 0.6} ${y + 10}T${w} ${y}V${stage.height}H0z`,
      stage.fade([
        [0, '#fbfdff'],
        [1, '#cfdeec'],
      ]),
    );
    paintFirs(stage, 0.86, 0.5, 4, '#3f6468', '#f7fafc');
    // Footprints alternate by 24 between left and right while the sine sways the trail by up to
    // 30. Index 3 lands about 49 right of the middle and 36 below the start.
    stage.line(
      Array.from(
        { length: 14 },
        (_, index) =>
          `M${round(w * 0.5 + Math.sin(index / 3) * 30 + (index % 2) * 24)} ${stage.y(0.9) + index * 12}h6`,
      ).join(''),
      '#9fb6cb',
      12,
      0.8,
    );
    paintPerson(stage, stage.x(0.5), stage.y(0.88), {
      size: 230,
      pose: 'walk',
      pack: true,
      pole: true,
    });
    stage.line(
      Array.from(
        { length: 60 },
        () => `M${stage.random.whole(0, w)} ${stage.random.whole(0, stage.height)}h0`,
      ).join(''),
      '#ffffff',
      11,
      0.8,
    );
  },
  slope: (stage) => {
    const hour = hours.winter;
    paintSky(stage, hour, 0.2, 0.18, 0.5);
    paintRidge(stage, 0.5, 0.26, inLight('#7d93ad', hour, 0.25), {
      snow: '#ffffff',
      foot: hour.haze,
    });
    // The tracks, the skier and the spray are placed to suit this slope, which falls from 0.46 on
    // the left to 0.8 on the right.
    const { width: w, height: h, y } = stage;
    stage.fill(
      `M0 ${y(0.46)}Q${w * 0.4} ${y(0.5)} ${w} ${y(0.8)}V${h}H0z`,
      stage.fade([
        [0, '#ffffff'],
        [1, '#c9daea'],
      ]),
    );
    paintFirs(stage, 0.52, 0.14, 7, '#46696e', '#f4f8fb');
    stage.line(
      `M0 ${y(0.58)}Q${w * 0.3} ${y(0.6)} ${w * 0.46} ${y(0.78)}M0 ${y(0.6)}Q${w * 0.28} ${y(0.62)} ${w * 0.44} ${y(0.785)}`,
      '#a9c1d8',
      8,
      0.8,
    );
    stage.line(`M${w * 0.4} ${y(0.76)}L${w * 0.66} ${y(0.86)}`, '#e2603a', 15);
    paintPerson(stage, w * 0.54, y(0.8), { size: 330, pose: 'ski' });
    // The spray stays left of the skier, on the uphill side, and is painted afterwards so that it
    // flies in front.
    stage.line(
      Array.from(
        { length: 40 },
        () =>
          `M${stage.random.whole(round(w * 0.2), round(w * 0.46))} ${stage.random.whole(y(0.68), y(0.84))}h0`,
      ).join(''),
      '#ffffff',
      20,
      0.85,
    );
  },
  /** Everybody in one picture. */
  crew: (stage) => {
    const hour = hourOf(stage, 'day', 'dawn', 'dusk');
    paintSky(stage, hour, 0.2, 0.2, 0.6);
    paintClouds(stage, 4, 0.08, 0.3);
    ranges(stage, hour, 0.52, 0.64, '#56776a');
    meadow(stage, 0.66, hour);
    const count = stage.random.whole(5, 7);
    for (let index = 0; index < count; index += 1) {
      // Spreads the people evenly from 0.16 to 0.84. With five of them the second stands at 0.16 +
      // 0.25 * 0.68 = 0.33. The count must stay above 1, or the division has no valid result.
      const x = 0.16 + (index / (count - 1)) * 0.68;
      const pose = stage.random.one(['cheer', 'stand', 'cheer', 'stand'] as const);
      // Every second person stands 0.04 lower, which makes two staggered rows.
      paintPerson(stage, stage.x(x), stage.y(0.84 + (index % 2) * 0.04), {
        size: 360,
        pose,
        light: hour.light,
      });
    }
    // The two sitting in front come after the standing row to cover it, and face opposite ways
    // depending on their half of the picture.
    for (const x of [0.3, 0.68]) {
      paintPerson(stage, stage.x(x), stage.y(0.96), {
        size: 360,
        pose: 'sit',
        faces: x < 0.5 ? 1 : -1,
        light: hour.light,
      });
    }
  },
} satisfies Record<string, Scene>;
