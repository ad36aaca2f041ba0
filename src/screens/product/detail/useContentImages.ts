import { useState } from 'react';
import type { Picture } from '@/records';
import { foldableHeight, foldedHeights } from './contentFold';

/** The long pictures below a product's description, folded beyond a certain height. */
export function useContentImages(images: readonly Picture[] = []) {
  const [isFolded, setIsFolded] = useState(true);
  // Keyed by address, because the seller can replace a picture.
  const [known, setKnown] = useState<Readonly<Record<string, number>>>({});
  const heights = images.map(({ url }) => known[url] ?? 0);
  const shown = foldedHeights(heights);
  return {
    isFolded,
    foldableHeight: foldableHeight(heights),
    toggle: () => setIsFolded(!isFolded),
    setHeight: (url: string, height: number) =>
      height > 0 && setKnown((last) => (last[url] ? last : { ...last, [url]: height })),
    rows: images.map((image, index) => ({
      ...image,
      shown: isFolded ? (shown[index] ?? 'whole') : ('whole' as const),
    })),
  };
}

export type ContentImages = ReturnType<typeof useContentImages>;
export type ContentImageRow = ContentImages['rows'][number];
