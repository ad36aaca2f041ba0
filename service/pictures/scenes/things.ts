/*
 * Draws one piece of gear at a spot in a scene: the chosen parts are turned, given a square camera
 * of their own and added to the stage as one translated SVG group, shadow first so that the gear
 * covers it.
 */
import { createCamera, drawParts, drawShadow } from '../camera';
import { bikes } from '../gear/bikes';
import { kitchen } from '../gear/kitchen';
import { tents } from '../gear/tents';
import type { Thing } from '../gear/thing';
import { water } from '../gear/water';
import { put } from '../solid';
import type { Stage } from './stage';

const things = { ...tents, ...kitchen, ...water, ...bikes };

/**
 * Paints a piece of gear into a landscape. Its middle, lower edge and width are shares of the
 * picture's size.
 */
export function paintThing(
  stage: Stage,
  name: keyof typeof things,
  x: number,
  foot: number,
  wide: number,
): void {
  const thing: Thing = things[name];
  const look = {
    main: stage.random.one(['#e2713a', '#e0a63a', '#4c8f8a', '#5b82b5']),
    accent: '#ece3cf',
    number: 1,
  };
  const size = stage.width * wide;
  const parts = put(thing.build(look), { turn: thing.turn ?? 0 });
  const camera = createCamera(parts, { width: size, height: size }, 10);
  const left = Math.round(stage.x(x) - size / 2);
  // Chosen so that a point at height 0, at 0.4 of the camera's reach towards the viewer, lands on
  // `foot`, not the edge of the square.
  const top = Math.round(stage.y(foot) - camera.to([0, 0, camera.reach * 0.4])[1]);
  stage.add(
    `<g transform="translate(${left} ${top})">${drawShadow(parts, camera, 0.3, false)}${drawParts(parts, camera)}</g>`,
  );
}
