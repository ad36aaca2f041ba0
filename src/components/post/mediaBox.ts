import type { Media } from '@/api/types';

export type Box = { width: number; height: number };

/** Of a strip of several. */
export const STRIP_HEIGHT = 200;

export const isVideo = ({ media_type }: Media): boolean => media_type === 1;

/** Width by height. What has no size counts as a square. */
function ratioOf(media: Media): number {
  const { width, height } = (isVideo(media) ? media.video : media.image) ?? {};
  return width && height ? width / height : 1;
}

/** The sides of a medium that a post has alone, for a flat, a square and a tall one. */
const alone = {
  photo: { flat: [1, 3 / 4], square: [1, 1], tall: [1, 4 / 3] },
  video: { flat: [1, 9 / 16], square: [1, 1], tall: [9 / 16, 1] },
} as const;

/** The room of a photo or video, which it fills; `widest` is as wide as it may be. */
export function mediaBox(media: Media, widest: number, isSingle: boolean, height: number): Box {
  const ratio = ratioOf(media);
  if (!isSingle) return { width: Math.min(widest, height * ratio), height };
  const shapes = alone[isVideo(media) ? 'video' : 'photo'];
  const [across, down] = shapes[ratio === 1 ? 'square' : ratio > 1 ? 'flat' : 'tall'];
  return { width: widest * across, height: widest * down };
}

/**
 * The one that may play: the first video of a strip of which nothing is hidden. `offset` is how far
 * the strip was moved, `margin` the space before the first medium, `gap` the one between two.
 */
export function playableVideo(
  medias: readonly Media[],
  boxes: readonly Box[],
  { offset, width, margin, gap }: Record<'offset' | 'width' | 'margin' | 'gap', number>,
): number {
  let start = margin - offset;
  return medias.findIndex((media, index) => {
    const end = start + (boxes[index]?.width ?? 0);
    // Half a point is lost in rounding.
    const isWhole = start > -0.5 && end < width + 0.5;
    start = end + gap;
    return isWhole && isVideo(media);
  });
}
