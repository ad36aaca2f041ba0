import type { Picture } from '@/records';

const MAX_SIDE = 240;

/**
 * The size of a comment's photo: its longer side is at most 240, and small photos aren't enlarged.
 * The aspect ratio is kept if a narrow phone leaves less space.
 */
export function photoBox({ width = 0, height = 0 }: Partial<Picture> = {}) {
  // A photo of unknown size gets a square.
  if (!width || !height) return { width: MAX_SIDE, aspectRatio: 1 };
  const scale = Math.min(1, MAX_SIDE / Math.max(width, height));
  return { width: width * scale, aspectRatio: width / height };
}
