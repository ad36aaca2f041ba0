/*
 * Draws one random mark in a single colour on a plain ground, sometimes inside a ring. The ground
 * fills the picture in pixels, while ring and mark share a group that moves their origin to the
 * middle and scales them, so the group must be closed after the last shape.
 */
import { mix } from '../color';
import { round, type Stage } from './stage';

const colors = [
  '#1f3d36',
  '#23355c',
  '#7a2e2a',
  '#2b2d33',
  '#8a5a1f',
  '#2f6a6c',
  '#4d3a66',
  '#c0532a',
];

/** Shop logos, drawn within 200 by 200 around the middle. */
const marks = [
  'M-84 56L-24 -52L8 6L30 -28L86 56z',
  'M-84 34Q-56 -10 -28 34T28 34T84 34V62Q56 18 28 62T-28 62T-84 62zM-84 -20Q-56 -64 -28 -20T28 -20T84 -20V6Q56 -38 28 6T-28 6T-84 6z',
  'M0 -84L52 -6H30L66 52H12V84H-12V52H-66L-30 -6H-52z',
  'M0 -70L84 60H26L0 10L-26 60H-84z',
  'M0 -86L20 -20L86 0L20 20L0 86L-20 20L-86 0L-20 -20z',
  'M-80 40A80 80 0 0 1 80 40zM-92 54H92V68H-92zM-60 80H60V92H-60z',
  'M30 -80A84 84 0 1 0 80 30A66 66 0 0 1 30 -80z',
];

export function logo(stage: Stage): void {
  const { random, width, height } = stage;
  const color = random.one(colors);
  const isDark = random.chance(0.5);
  const [ground, ink] = isDark ? [color, '#f6f0e2'] : [mix(color, '#ffffff', 0.88), color];
  const [x, y] = [round(width / 2), round(height / 2)];
  stage.band(0, 1, ground);
  // At a width of 660 the scale is 2, and the ring's 248 units become 496 pixels.
  const scale = width / 330;
  stage.add(`<g transform="translate(${x} ${y}) scale(${scale.toFixed(2)})">`);
  if (random.chance(0.5)) stage.line('M-124 0a124 124 0 1 0 248 0a124 124 0 1 0 -248 0', ink, 7);
  stage.fill(random.one(marks), ink);
  stage.add('</g>');
}
