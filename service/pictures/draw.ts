import { createRandom } from '../world/random';
import { pictureSize } from './address';
import type { Frame } from './camera';
import { type GearName, gear } from './gear/gear';
import type { Thing } from './gear/thing';
import { drawPhoto, drawSign } from './photo';
import { drawAbout } from './scenes/about';
import { landscapes } from './scenes/landscapes';
import { logo } from './scenes/logo';
import { portraits } from './scenes/portraits';
import { poster } from './scenes/poster';
import { createStage, type Stage } from './scenes/stage';

const scenes = { ...landscapes, ...portraits, logo, poster } satisfies Record<
  string,
  (stage: Stage, id: number) => void
>;

/**
 * A thing or a scene; `sign_tent` is the thing on a round ground, `about_tent` a tall page on it,
 * and `cover_beach` a beach whose people are still whole when a low strip of it is shown.
 */
export type PictureKind =
  | GearName
  | keyof typeof scenes
  | `${'sign' | 'about'}_${GearName}`
  | `cover_${keyof typeof landscapes}`;

const COVER = 'cover_';
const COVER_LIFT = 0.78;

const thingNamed = (name: string): Thing | undefined =>
  Object.hasOwn(gear, name) ? gear[name as GearName] : undefined;

function draw(kind: string, id: number, frame: Frame): string | undefined {
  const scene = kind.replace(COVER, '');
  if (Object.hasOwn(scenes, scene)) {
    const random = createRandom(id * 7_919 + scene.length);
    const lift = kind === scene ? 1 : COVER_LIFT;
    const stage = createStage(frame, random, Math.floor(id / 10), lift);
    scenes[scene as keyof typeof scenes](stage, id);
    return stage.svg();
  }
  const [, style, name = ''] = /^(?:(sign|about)_)?(.+)$/.exec(kind) ?? [];
  const thing = thingNamed(name);
  if (!thing) return undefined;
  if (style === 'sign') return drawSign(thing, id, frame);
  if (style === 'about') return drawAbout(thing, name as GearName, id, frame);
  return drawPhoto(thing, id, frame);
}

/** `width` requests a smaller copy. Undefined for unknown kinds. */
export function drawPicture(kind: string, id: number, width?: number): string | undefined {
  const frame = pictureSize(kind, id);
  const drawing = draw(kind, id, frame);
  if (drawing === undefined) return undefined;
  const shown = width || frame.width;
  const height = Math.round((frame.height * shown) / frame.width);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${shown}" height="${height}" viewBox="0 0 ${frame.width} ${frame.height}">${drawing}</svg>`;
}
