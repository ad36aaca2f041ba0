import { useState } from 'react';
import type { Picture } from '@/records';
import type { PictureSize } from '@/ui/picture/Image';
import { foldableHeight, foldedHeights } from './contentFold';

/** The long pictures below a product's description, folded beyond a certain height. */
export function useContentImages(width: number, images: readonly Picture[] = []) {
  const [isFolded, setIsFolded] = useState(true);
  // Height divided by width, since foldable phones change the width. Keyed by address, because the
  // seller can replace a picture.
  const [ratios, setRatios] = useState<Readonly<Record<string, number>>>({});
  const heights = images.map(({ url }) => Math.round((ratios[url] ?? 0) * width));
  const shown = foldedHeights(heights);
  return {
    isFolded,
    /** Of all pictures, unfolded. */
    height: heights.reduce((sum, height) => sum + height, 0),
    foldableHeight: foldableHeight(heights),
    toggle: () => setIsFolded(!isFolded),
    setSize: (url: string, size: PictureSize) =>
      size.height > 0 &&
      setRatios((last) => (last[url] ? last : { ...last, [url]: size.height / size.width })),
    rows: images.map((image, index) => ({
      ...image,
      shown: isFolded ? (shown[index] ?? 'whole') : ('whole' as const),
    })),
  };
}

export type ContentImages = ReturnType<typeof useContentImages>;
export type ContentImageRow = ContentImages['rows'][number];
