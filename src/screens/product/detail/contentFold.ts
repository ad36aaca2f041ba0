import { MAX_PRODUCT_CONTENT_IMAGE_LIST_HEIGHT } from '@/foundation/config';

/** The visible height of a picture while the long pictures are folded. */
export type Shown = number | 'whole';

/**
 * The height that folding hides. `heights` are in the order of the pictures, 0 for those that
 * haven't loaded.
 */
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
    // Below a picture of unknown height, the right place to crop isn't known.
    return index > 0 && !heights[index - 1] ? 0 : Math.max(0, room);
  });
}
