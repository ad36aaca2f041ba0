import type { Picture } from '../../src/api/types';
import type { PictureKind } from './draw';

/** Numbers from here on are dark pictures, and from the second on round signs. */
export const EVENING = 10_000;
export const SIGN = 21_000;
export const isSign = (id: number) => id >= SIGN;
export const isEvening = (id: number) => id >= EVENING && !isSign(id);

const heights = [1200, 900, 1500];

/** The picture's number also decides its shape and its colours. */
export const pictureSize = (id: number) => ({ width: 1200, height: heights[id % 3] ?? 1200 });

export function pictureAt(origin: string, kind: PictureKind, id: number): Picture {
  return { id, url: `${origin}/pictures/${kind}-${id}.JPEG`, ...pictureSize(id) };
}
