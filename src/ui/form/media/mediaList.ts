import { isPicked, type Medium } from '@/foundation/media/medium';
import type { MediaPick } from '@/platform/media/pick.types';
import type { Media, MediaReference, MediaType, Picture, UploadedMedias } from '@/records';

/** In the order of picking. The cover is shown and sent first; by default it is the first item. */
export type MediaList = { readonly items: readonly Medium[]; readonly coverKey?: string };

/** A unique key within the list. */
export const mediumKey = (medium: Medium): string =>
  isPicked(medium) ? medium.id : `stored ${medium.image.id ?? medium.image.url}`;

export const storedMedia = (medias: readonly Media[] = []): MediaList => ({ items: medias });

export const storedPhotos = (images: readonly Picture[] = []): MediaList =>
  storedMedia(images.map((image) => ({ media_type: 0, image })));

export const picksOf = ({ items }: MediaList): MediaPick[] => items.filter(isPicked);

export const storedCount = ({ items }: MediaList): number =>
  items.filter((medium) => !isPicked(medium)).length;

/** Replaces the picked items by a new selection. */
export const withPicks = ({ items, coverKey }: MediaList, picks: MediaPick[]): MediaList => ({
  items: [...items.filter((medium) => !isPicked(medium)), ...picks],
  coverKey,
});

export const withCover = ({ items }: MediaList, cover: Medium): MediaList => ({
  items,
  coverKey: mediumKey(cover),
});

export function withoutMedium({ items, coverKey }: MediaList, removed: Medium): MediaList {
  const key = mediumKey(removed);
  return {
    items: items.filter((medium) => mediumKey(medium) !== key),
    coverKey: coverKey === key ? undefined : coverKey,
  };
}

/** All items, cover first. */
export const shownMedia = (list: MediaList): Medium[] => coverFirst(list, list.items);

/**
 * The media references for a request, cover first. `uploaded` contains the uploaded picks in their
 * order.
 */
export function mediaReferences(
  list: MediaList,
  { images, videos }: UploadedMedias,
): MediaReference[] {
  const stills = images.values();
  const films = videos.values();
  const references = list.items.map((medium) => {
    if (!isPicked(medium)) return reference(medium.media_type, medium.image.id, medium.video?.id);
    const still = stills.next().value?.id;
    return medium.kind === 'video'
      ? reference(1, still, films.next().value?.id)
      : reference(0, still);
  });
  return coverFirst(list, references);
}

/** The same for records with photos only. */
export const imageIds = (list: MediaList, uploaded: UploadedMedias): number[] =>
  mediaReferences(list, uploaded).flatMap(({ image }) => image?.id ?? []);

const reference = (media_type: MediaType, image?: number, video?: number): MediaReference => ({
  media_type,
  ...(image && { image: { id: image } }),
  ...(video && { video: { id: video } }),
});

/** Placeholder uploads for `hasChanges`, so that a form with new picks differs from one without. */
export function notUploaded(list: MediaList): UploadedMedias {
  const ids = picksOf(list).map((_, index) => ({ id: -1 - index }));
  return { images: ids, videos: ids };
}

function coverFirst<Value>({ items, coverKey }: MediaList, values: readonly Value[]): Value[] {
  const place = items.findIndex((medium) => mediumKey(medium) === coverKey);
  if (place < 1) return [...values];
  return [...values.slice(place, place + 1), ...values.filter((_, index) => index !== place)];
}
