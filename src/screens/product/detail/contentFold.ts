import { MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT } from '@/foundation/config';

/** How much of each picture shows while the long ones are folded: its height, or all of it. */
export type Shown = number | 'whole';

/** How much of them folding hides. Heights in the pictures' order, 0 while one isn't known. */
export const foldableHeight = (heights: readonly number[]) =>
  Math.max(
    0,
    heights.reduce((sum, height) => sum + height, -MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT),
  );

export function foldedHeights(heights: readonly number[]): Shown[] {
  let end = 0;
  return heights.map((height, index) => {
    const start = end;
    end += height;
    const room = MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT - start;
    if (end <= MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT) return 'whole';
    // Below a picture of unknown height nothing can be cut at the right place.
    return index > 0 && !heights[index - 1] ? 0 : Math.max(0, room);
  });
}
