/*
 * Paints the background of a photo as a string of SVG, chosen by ground name. `outdoors` and
 * `room` turn palettes or a floor into drawing functions, and the `grounds` table holds one for
 * each name. Floors are projected through the same camera as the object, so their perspective
 * agrees with it. Later pieces of the string cover earlier ones, which makes the order of
 * concatenation matter. The random source is shared too: adding, removing or moving a call to it
 * changes what follows in the picture.
 */
import type { Random } from '../world/random';
import { type Camera, outline, type Point } from './camera';
import { shade } from './color';
import type { GroundName } from './gear/thing';

type Draw = (camera: Camera, random: Random) => string;

const fill = (path: string, color: string, opacity = 1) =>
  `<path d="${path}" fill="${color}"${opacity < 1 ? ` fill-opacity="${opacity}"` : ''}/>`;

/**
 * By default the colours run from top to bottom; pass `attributes` to change the direction. Stops
 * are fractions from 0 to 1 and should be in rising order.
 */
export const gradient = (
  id: string,
  stops: [at: number, color: string][],
  attributes = 'x2="0" y2="1"',
) =>
  `<linearGradient id="${id}" ${attributes}>${stops
    .map(([at, color]) => `<stop offset="${at}" stop-color="${color}"/>`)
    .join('')}</linearGradient>`;
/**
 * Position and radius are in picture units, not fractions of the filled shape. The colour fades
 * from `strength` at the centre to nothing at the radius.
 */
export const glow = (
  id: string,
  color: string,
  x: number,
  y: number,
  radius: number,
  strength = 1,
) =>
  `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${Math.round(x)}" cy="${Math.round(y)}" r="${Math.round(radius)}"><stop stop-color="${color}" stop-opacity="${strength}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
const whole = ({ width, height }: Camera['frame']) => `M0 0H${width}V${height}H0z`;

/** The back edge of the floor, in proportion to the size of the object. */
const back = (camera: Camera) => -camera.reach * 1.7;
/**
 * Takes x and z in multiples of the object's reach, so that the floor looks alike behind small and
 * large things. With a reach of 2, a z of -1.7 becomes -3.4, the same depth that `back` gives.
 */
const floorAt = (camera: Camera, x: number, z: number): Point =>
  camera.to([x * camera.reach, 0, z * camera.reach]);
/**
 * The height in the picture at which the floor ends. It can be zero or negative when the edge lies
 * above the frame, which callers that draw at this line have to allow for.
 */
const floorLine = (camera: Camera) => camera.to([0, 0, back(camera)])[1];

const wallColors = ['#e9e2d6', '#dfe3e1', '#e6dcd3', '#d8dedb', '#e8e6e0', '#cfd6d6'];

/** Light that falls through a window onto wall and floor. */
function windowLight(camera: Camera, random: Random): string {
  const start = random.whole(-14, 2) / 10;
  // The front edge is shifted to the right of the back edge, so the light falls at a slant. At the
  // back a pane is 0.75 wide and the second starts 0.9 further on, leaving a strip of 0.15 between
  // them like a window bar.
  const pane = (from: number) =>
    outline([
      floorAt(camera, from, -1.7),
      floorAt(camera, from + 0.75, -1.7),
      floorAt(camera, from + 1.5, 2),
      floorAt(camera, from + 0.7, 2),
    ]);
  return fill(pane(start) + pane(start + 0.9), '#fff6dc', 0.28);
}

/** Boards that run towards the viewer or across. */
function boards(camera: Camera, random: Random, colors: string[], isAcross: boolean): string {
  const width = isAcross ? 0.3 : 0.34;
  const paths = new Map<string, string>();
  const grain: string[] = [];
  for (let index = -12; index < 12; index += 1) {
    const [from, to] = [index * width, (index + 1) * width];
    // Each row starts somewhere between -5 and -3, so the joints of neighbouring rows do not line
    // up. Boards are 1.8 to 3.4 long and follow one another without gaps until the row passes 5.
    let start = -5 + random.whole(0, 20) / 10;
    while (start < 5) {
      const end = start + random.whole(18, 34) / 10;
      const corners = isAcross
        ? [
            [start, from],
            [end, from],
            [end, to],
            [start, to],
          ]
        : [
            [from, start],
            [to, start],
            [to, end],
            [from, end],
          ];
      // Limiting z to -1.7 cuts the boards off at the back edge, so that none runs up the wall. A
      // row that lies wholly behind it collapses to a line.
      const points = corners.map(([x = 0, z = 0]) =>
        floorAt(camera, x, Math.max(-1.7, Math.min(3.2, z))),
      );
      const color = random.one(colors);
      const isSeen = points.some(([, y]) => y > 0 && y < camera.frame.height * 1.4) && end > -1.7;
      if (isSeen) {
        // Boards of one colour are joined into a single path, so four colours give at most four
        // fill elements however many boards there are.
        paths.set(color, (paths.get(color) ?? '') + outline(points));
        const middle = from + width * (random.whole(25, 75) / 100);
        const [a, b] = isAcross
          ? [
              floorAt(camera, start, Math.max(-1.7, middle)),
              floorAt(camera, end, Math.max(-1.7, middle)),
            ]
          : [
              floorAt(camera, middle, Math.max(-1.7, start)),
              floorAt(camera, middle, Math.min(3.2, end)),
            ];
        grain.push(`M${a.map(Math.round).join(' ')}L${b.map(Math.round).join(' ')}`);
      }
      start = end;
    }
  }
  // The seams take their tone from the first colour of the list, so its order matters.
  const edge = shade(colors[0] ?? '', 0.68);
  return (
    `<g stroke="${edge}" stroke-width="2">${[...paths].map(([color, path]) => fill(path, color)).join('')}</g>` +
    `<path d="${grain.join('')}" stroke="${edge}" stroke-width="2" stroke-opacity=".22"/>`
  );
}

/** Blurred trees in the background. */
function trees(camera: Camera, random: Random, horizon: number, colors: string[]): string {
  const { width } = camera.frame;
  const crowns = Array.from({ length: 26 }, (_, index) => {
    const radius = random.whole(60, 170);
    // Dividing by 25 spreads the 26 crowns from the left edge to the right one before they are
    // shifted by up to 40.
    const x = (index / 25) * width + random.whole(-40, 40);
    const y = horizon - random.whole(10, 150);
    // The opacity is a point followed by one digit, here .4 to .8. The upper bound must stay below
    // 10, since `.10` would be fainter than `.4`.
    return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${random.one(colors)}" fill-opacity=".${random.whole(4, 8)}"/>`;
  });
  const lights = Array.from({ length: 12 }, () => {
    const [x, y] = [random.whole(0, width), horizon - random.whole(40, 330)];
    return `<circle cx="${x}" cy="${y}" r="${random.whole(10, 30)}"/>`;
  });
  return `${crowns.join('')}<g fill="#fff7d0" fill-opacity=".25">${lights.join('')}</g>`;
}

/** Grass, stones or snowflakes: short strokes that are larger near the viewer. */
function scatter(
  camera: Camera,
  random: Random,
  colors: string[],
  count: number,
  tall: number,
): string {
  const { width, height } = camera.frame;
  const top = Math.max(0, floorLine(camera));
  return colors
    .map((color) => {
      let path = '';
      for (let index = 0; index < count; index += 1) {
        const near = random.whole(0, 100) / 100;
        // The power crowds the strokes towards the horizon: a `near` of 0.5 lands at about 0.38 of
        // the way down, not halfway. `near` also sets the size, from 0.25 to 1.25 times `tall`.
        const y = Math.round(top + (height - top) * near ** 1.4);
        const size = tall * (0.25 + near);
        const lean = random.whole(-6, 6) / 10;
        path += `M${random.whole(0, width)} ${y}l${Math.round(size * lean)} ${-Math.round(size)}`;
      }
      // The width has a floor of 3 so that low ground stays visible: a `tall` of 42 gives 4.7,
      // while 8 would give less than 1.
      return `<path d="${path}" stroke="${color}" stroke-width="${Math.max(3, tall / 9)}" stroke-linecap="round"/>`;
    })
    .join('');
}

const outdoors =
  (
    sky: [string, string],
    leaves: string[],
    ground: [string, string],
    blades: string[],
    tall: number,
  ): Draw =>
  (camera, random) => {
    // With the horizon above the frame there are no trees to draw, and the soil fills the whole
    // picture. Otherwise the soil goes on after the trees and covers the crowns that hang below
    // the horizon.
    const horizon = floorLine(camera);
    const { width, height } = camera.frame;
    return (
      gradient('sky', [
        [0, sky[0]],
        [1, sky[1]],
      ]) +
      gradient('soil', [
        [0, ground[0]],
        [1, ground[1]],
      ]) +
      fill(whole(camera.frame), 'url(#sky)') +
      (horizon > 0 ? trees(camera, random, horizon, leaves) : '') +
      fill(`M0 ${Math.round(Math.max(0, horizon))}H${width}V${height}H0z`, 'url(#soil)') +
      scatter(camera, random, blades, 80, tall)
    );
  };

const room =
  (floor: Draw, hasWindow = true): Draw =>
  (camera, random) => {
    const wall = random.one(wallColors);
    // The skirting board fills the 34 units above this line and a thin shadow the 8 below: for a
    // corner at 300, from 266 to 300 and from 300 to 308. Both come after the floor so that they
    // cover its back edge, and both are left out when the line is above the frame.
    const corner = Math.round(floorLine(camera));
    const { width } = camera.frame;
    return (
      gradient('wall', [
        [0, shade(wall, 1.25)],
        [1, shade(wall, 0.86)],
      ]) +
      fill(whole(camera.frame), 'url(#wall)') +
      floor(camera, random) +
      (corner > 0
        ? fill(`M0 ${corner - 34}H${width}V${corner}H0z`, shade(wall, 1.3)) +
          fill(`M0 ${corner}H${width}v8H0z`, '#3a2a1c', 0.35)
        : '') +
      (hasWindow && random.chance(0.6) ? windowLight(camera, random) : '')
    );
  };

const oak = ['#c9a577', '#c29c6d', '#d0ad81', '#bd9666'];
const walnut = ['#8d6a4c', '#866345', '#957253', '#7f5d40'];
const pine = ['#a39480', '#998a76', '#ab9c88', '#a08f78'];
const papers = ['#e8e4dc', '#dfe5e6', '#ecdfd5', '#dde3d6', '#e4dfe8', '#d5dde2'];

const grounds: Record<GroundName, Draw> = {
  wood: room((camera, random) =>
    boards(camera, random, random.chance(0.7) ? oak : walnut, random.chance(0.5)),
  ),
  deck: (camera, random) =>
    gradient('sky', [
      [0, '#b9cfae'],
      [1, '#7f9f74'],
    ]) +
    fill(whole(camera.frame), 'url(#sky)') +
    trees(camera, random, floorLine(camera), ['#6f9462', '#87a873', '#557a50', '#9cb985']) +
    boards(camera, random, pine, true),
  // There is no floor line here: the paper is brightest at 0.45 of the height and returns to its
  // own tone at 0.62, like a backdrop that curves into the floor.
  studio: (camera, random) => {
    const paper = random.one(papers);
    const { width, height } = camera.frame;
    return (
      gradient('paper', [
        [0, shade(paper, 1.1)],
        [0.45, shade(paper, 1.35)],
        [0.62, paper],
        [1, shade(paper, 0.9)],
      ]) +
      fill(whole(camera.frame), 'url(#paper)') +
      glow('lamp', '#ffffff', width * 0.3, height * 0.25, width * 0.7, 0.5) +
      fill(whole(camera.frame), 'url(#lamp)')
    );
  },
  // A flat wall without a floor, for things that hang. In half of the cases, if `chance` takes a
  // probability, a slanting band of light crosses it: in a picture 1000 wide, from 100-450 at the
  // top to 400-850 at the bottom.
  wall: (camera, random) => {
    const wall = random.one(wallColors);
    const { width, height } = camera.frame;
    return (
      gradient(
        'wall',
        [
          [0, shade(wall, 1.4)],
          [1, shade(wall, 0.84)],
        ],
        'x2="1" y2="1"',
      ) +
      fill(whole(camera.frame), 'url(#wall)') +
      (random.chance(0.5)
        ? fill(
            `M${width * 0.1} 0L${width * 0.45} 0L${width * 0.85} ${height}H${width * 0.4}z`,
            '#fff8e4',
            0.3,
          )
        : '')
    );
  },
  grass: outdoors(
    ['#cfe3ea', '#a9c59a'],
    ['#6d9a5b', '#88ae6c', '#567f4c', '#a3c285'],
    ['#8aac5e', '#6c9447'],
    ['#7ba352', '#9bbd6a', '#5d8540'],
    42,
  ),
  sand: outdoors(
    ['#a9d5ea', '#e7f4f4'],
    ['#bfe0e6', '#a6d3de', '#d4ebec'],
    ['#e9d9b4', '#dcc797'],
    ['#d6c08f', '#f0e3c4'],
    8,
  ),
  snow: outdoors(
    ['#b4cfe6', '#e9f1f7'],
    ['#c3d3de', '#a9bdca', '#d5e1e9'],
    ['#f6f9fc', '#dfe8f1'],
    ['#ffffff', '#d3dfeb'],
    7,
  ),
  stone: outdoors(
    ['#d5dfe4', '#b7c3b6'],
    ['#8ba07c', '#a3b592', '#748b69'],
    ['#b5b1a8', '#98948b'],
    ['#a5a198', '#c4c0b6', '#8b877e'],
    10,
  ),
};

export const drawGround = (name: GroundName, camera: Camera, random: Random): string =>
  grounds[name](camera, random);
