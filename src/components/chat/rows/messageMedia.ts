import type { ChatMessage } from '@/records';
import type { ChatEntry } from '../list/chatRows';

type Sized = { width?: number; height?: number };

export type ShownMedium = {
  /** Of the photo, or of the video's first picture. */
  uri: string;
  /** What was picked on this phone is shown as it is: the sender never waits for a picture. */
  isLocal?: boolean;
  videoUrl?: string;
};

/** What a message holds, wherever it is told again outside its room. Old messages have photos alone. */
export function mediasOf({ medias = [], images = [] }: ChatMessage): ShownMedium[] {
  if (medias.length === 0) return images.map(({ url }) => ({ uri: url }));
  return medias.map(({ media_type, image, video }) => ({
    uri: image?.url ?? '',
    ...(media_type === 1 && { videoUrl: video?.url ?? '' }),
  }));
}

export function photosOf(message: ChatEntry): ShownMedium[] {
  const { localImages = [] } = message;
  if (localImages.length > 0) return localImages.map(({ uri }) => ({ uri, isLocal: true }));
  const { images, medias = [] } = 'images' in message || 'medias' in message ? message : {};
  const pictures = images ?? medias.map(({ image }) => image);
  return pictures.filter(Boolean).map(({ url }) => ({ uri: url }));
}

/** The one video of a message, from the phone or from the service. */
export function videoOf(message: ChatEntry) {
  const [pick] = message.localMedias ?? [];
  const media = 'medias' in message ? message.medias?.[0] : undefined;
  const still: Sized | undefined = pick ?? media?.image;
  return {
    pick,
    stillUrl: media?.image?.url,
    videoUrl: media?.video?.url ?? pick?.uri ?? '',
    /** Height for each point of width. */
    shape: still?.width && still.height ? still.height / still.width : 1,
  };
}

/** Parts of the bubble's width, and how wide each is for its height. */
type Tile = { share: 0.5 | 1; ratio: number; size: 300 | 900 };

const square: Tile = { share: 0.5, ratio: 1, size: 300 };
const grids: readonly Tile[][] = [
  [{ share: 1, ratio: 1, size: 900 }],
  [{ share: 1, ratio: 3 / 4, size: 900 }],
  [square, square],
  [square, square, { share: 1, ratio: 2, size: 900 }],
  [square, square, square, square],
];

/** At most four pictures are seen; the last one says how many more there are. */
export const gridOf = (count: number): readonly Tile[] =>
  grids[Math.min(count, grids.length - 1)] ?? [];
