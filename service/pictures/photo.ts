import { createRandom } from '../world/random';
import { createCamera, drawParts, drawShadow, type Frame } from './camera';
import { paints } from './color';
import { packed } from './gear/packed';
import type { Look, Thing } from './gear/thing';
import { drawGround } from './grounds';
import { put } from './solid';

const accents = ['#ece3cf', '#39424d', '#e0a13a', '#c8502f', '#8fb0b5'];

/**
 * The view for each last digit of a photo's number: from the front, from another side, close up,
 * packed, from behind.
 */
const angles = [
  { turn: 0, pitch: 0 },
  { turn: 42, pitch: 4 },
  { turn: -14, pitch: 10, closeness: 2.1 },
  { turn: 20, pitch: 26, isPacked: true },
  { turn: 190, pitch: 2 },
];

/** The name of the colour that an object has in the photos with this number. */
export const paintOf = (number: number) => createRandom(number * 7_919).one(paints).name;

/** Photos whose numbers differ only in the last digit show the same object. */
function lookOf(id: number) {
  const number = Math.floor(id / 10);
  const random = createRandom(number * 7_919);
  const look: Look = { main: random.one(paints).color, accent: random.one(accents), number };
  return { look, random, angle: angles[id % angles.length] ?? { turn: 0, pitch: 0 } };
}

export function drawPhoto(thing: Thing, id: number, frame: Frame): string {
  const { look, random, angle } = lookOf(id);
  const ground = random.one(thing.grounds);
  const isHung = ground === 'wall';
  const isPacked = angle.isPacked && thing.packed;
  const turn = (thing.turn ?? 0) + random.whole(-12, 12) + (isHung ? angle.turn / 5 : angle.turn);
  const parts = isPacked ? packed(thing.packed ?? 'box', look) : put(thing.build(look), { turn });
  const pitch = isHung ? 0 : isPacked ? 22 : Math.min(84, (thing.pitch ?? 20) + angle.pitch);
  const camera = createCamera(parts, frame, pitch, {
    closeness: angle.closeness,
    focus: angle.closeness ? [random.whole(-4, 4) / 10, -0.25] : undefined,
  });
  return (
    drawGround(ground, camera, random) +
    drawShadow(parts, camera, ground === 'snow' ? 0.22 : 0.34, isHung) +
    drawParts(parts, camera) +
    vignette(frame)
  );
}

/** The object alone on a round background. */
export function drawSign(thing: Thing, id: number, frame: Frame): string {
  const { look } = lookOf(id * 10);
  const parts = put(thing.build(look), { turn: thing.turn ?? 0 });
  const camera = createCamera(parts, frame, thing.pitch ?? 20, { closeness: 0.84 });
  const [x, y] = [frame.width / 2, frame.height / 2];
  return (
    `<circle cx="${x}" cy="${y}" r="${x}" fill="#f6efe6"/>` +
    drawShadow(parts, camera, 0.24, false) +
    drawParts(parts, camera)
  );
}

/** The edges of a photo are a little darker. */
const vignette = ({ width, height }: Frame) =>
  '<radialGradient id="edge" r=".75"><stop offset=".6" stop-opacity="0"/>' +
  `<stop offset="1" stop-opacity=".2"/></radialGradient><path d="M0 0H${width}V${height}H0z" fill="url(#edge)"/>`;
