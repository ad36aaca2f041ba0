import type { Picture } from '@/records';

const LONGEST = 240;

/**
 * The room of a comment's photo: its longer side is 240 at most, and small ones stay small. Where a
 * narrow phone leaves less to it, it keeps its form.
 */
export function photoBox({ width = 0, height = 0 }: Partial<Picture> = {}) {
  // Without a size it still can be seen and opened.
  if (!width || !height) return { width: LONGEST, aspectRatio: 1 };
  const scale = Math.min(1, LONGEST / Math.max(width, height));
  return { width: width * scale, aspectRatio: width / height };
}
