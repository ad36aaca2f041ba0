import { isPicked, isVideo, type Medium } from '@/foundation/media/medium';

export type Box = { width: number; height: number };

/** Height of a strip with several media. */
export const STRIP_HEIGHT = 200;

/** Width divided by height. Media without a size count as square. */
function ratioOf(medium: Medium): number {
  const stored = isPicked(medium) ? medium : isVideo(medium) ? medium.video : medium.image;
  const { width, height } = stored ?? {};
  return width && height ? width / height : 1;
}

/** Fixed aspect ratios for landscape, square and portrait media. */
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

/** The size at which a photo or video is shown, at most `widest` wide. */
export function mediaBox(media: Medium, widest: number, isSingle: boolean, height: number): Box {
  if (!isSingle) return { width: Math.min(widest, height * ratioOf(media)), height };
  const [across, down] = shapeOf(media);
  return { width: widest * across, height: widest * down };
}

/** The size of a medium in a form. */
export function tileBox(medium: Medium, height = STRIP_HEIGHT): Box {
  const [across, down] = shapeOf(medium);
  return { width: (height * across) / down, height };
}

/**
 * The index of the video that may play: the first one that is fully visible in the strip. `offset`
 * is the scroll position, `margin` the space before the first medium, `gap` the space between two.
 */
export function playableVideo(
  medias: readonly Medium[],
  boxes: readonly Box[],
  { offset, width, margin, gap }: Record<'offset' | 'width' | 'margin' | 'gap', number>,
): number {
  let start = margin - offset;
  return medias.findIndex((media, index) => {
    const end = start + (boxes[index]?.width ?? 0);
    // Tolerates rounding errors.
    const isWhole = start > -0.5 && end < width + 0.5;
    start = end + gap;
    return isWhole && isVideo(media);
  });
}
