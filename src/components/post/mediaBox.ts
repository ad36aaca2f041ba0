import { isPicked, isVideo, type Medium } from '@/ui/form/media/mediaList';

export type Box = { width: number; height: number };

/** Of a strip of several. */
export const STRIP_HEIGHT = 200;

/** Width by height. What has no size counts as a square. */
function ratioOf(medium: Medium): number {
  const stored = isPicked(medium) ? medium : isVideo(medium) ? medium.video : medium.image;
  const { width, height } = stored ?? {};
  return width && height ? width / height : 1;
}

/** The sides that a flat, a square and a tall medium get, whatever their own. */
const shapes = {
  photo: { flat: [1, 3 / 4], square: [1, 1], tall: [1, 4 / 3] },
  video: { flat: [1, 9 / 16], square: [1, 1], tall: [9 / 16, 1] },
} as const;

function shapeOf(medium: Medium) {
  const ratio = ratioOf(medium);
  return shapes[isVideo(medium) ? 'video' : 'photo'][
    ratio === 1 ? 'square' : ratio > 1 ? 'flat' : 'tall'
  ];
}

/** The room of a photo or video, which it fills; `widest` is as wide as it may be. */
export function mediaBox(media: Medium, widest: number, isSingle: boolean, height: number): Box {
  if (!isSingle) return { width: Math.min(widest, height * ratioOf(media)), height };
  const [across, down] = shapeOf(media);
  return { width: widest * across, height: widest * down };
}

/** The room of one that a form shows. */
export function tileBox(medium: Medium, height = STRIP_HEIGHT): Box {
  const [across, down] = shapeOf(medium);
  return { width: (height * across) / down, height };
}

/**
 * The one that may play: the first video of a strip of which nothing is hidden. `offset` is how far
 * the strip was moved, `margin` the space before the first medium, `gap` the one between two.
 */
export function playableVideo(
  medias: readonly Medium[],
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
