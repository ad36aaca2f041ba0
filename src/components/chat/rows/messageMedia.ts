import type { ChatMessage } from '@/records';
import type { ChatEntry } from '../list/chatRows';

type Sized = { width?: number; height?: number };

export type ShownMedium = {
  /** Address of the photo, or of the video's still. */
  uri: string;
  /** A file on this phone, shown as it is, so that the sender doesn't wait for a thumbnail. */
  isLocal?: boolean;
  videoUrl?: string;
};

/** The media of a message, for lists outside its room. Old messages only have `images`. */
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

/** The video of a message, from the phone or from the service. */
export function videoOf(message: ChatEntry) {
  const [pick] = message.localMedias ?? [];
  const media = 'medias' in message ? message.medias?.[0] : undefined;
  const still: Sized | undefined = pick ?? media?.image;
  return {
    pick,
    stillUrl: media?.image?.url,
    videoUrl: media?.video?.url ?? pick?.uri ?? '',
    /** Height divided by width. */
    shape: still?.width && still.height ? still.height / still.width : 1,
  };
}

/** A tile's share of the bubble's width, its aspect ratio and the size of its thumbnail. */
type Tile = { share: 0.5 | 1; ratio: number; size: 300 | 900 };

const square: Tile = { share: 0.5, ratio: 1, size: 300 };
const grids: readonly Tile[][] = [
  [{ share: 1, ratio: 1, size: 900 }],
  [{ share: 1, ratio: 3 / 4, size: 900 }],
  [square, square],
  [square, square, { share: 1, ratio: 2, size: 900 }],
  [square, square, square, square],
];

/** At most four pictures are shown; the last one shows how many more there are. */
export const gridOf = (count: number): readonly Tile[] =>
  grids[Math.min(count, grids.length - 1)] ?? [];
