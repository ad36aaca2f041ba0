import type { Picture } from '../../src/records';
import type { PictureKind } from './draw';

const WIDTH = 1200;
const heights = [1200, 900, 1500];

/**
 * The size depends on the kind, for most kinds also on the number. All pictures of one product have
 * the same.
 */
export function pictureSize(kind: string, id: number) {
  const size = (height: number) => ({ width: WIDTH, height });
  if (kind.startsWith('about_')) return size(id % 2 ? 2400 : 3000);
  if (kind.startsWith('cover_')) return size(900);
  if (kind === 'poster') return size(1600);
  if (kind.startsWith('sign_') || kind === 'person' || kind === 'logo') return size(WIDTH);
  return size(heights[Math.floor(id / 10) % heights.length] ?? WIDTH);
}

export function pictureAt(origin: string, kind: PictureKind, id: number): Picture {
  return { id, url: `${origin}/pictures/${kind}-${id}.JPEG`, ...pictureSize(kind, id) };
}
