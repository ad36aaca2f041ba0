import type { Media, MediaReference, Picture } from '../../src/records';
import { refuse } from '../core/answers';
import type { World } from './world';

type Reference = { id: number };

/** Resolves a media id from a form: a new upload, or a file of the edited record. */
const finder =
  (world: World, held: readonly Picture[]) =>
  ({ id }: Reference): Picture =>
    world.uploads.get(id) ?? held.find((each) => each.id === id) ?? refuse(400);

/** A picture in the short form of lists and summaries. */
export const onlyUrl = (picture?: Picture) => picture && { url: picture.url };

export function imagesOf(world: World, ids: number[] = [], held: Picture[] = []): Picture[] {
  return ids.map((id) => finder(world, held)({ id }));
}

export function mediasOf(
  world: World,
  references: MediaReference[] = [],
  held: Media[] = [],
): Media[] {
  const find = finder(
    world,
    held.flatMap(({ image, video }) => (video ? [image, video] : [image])),
  );
  return references.map(({ media_type, image, video }) => ({
    id: image?.id,
    media_type,
    image: image ? find(image) : { url: '' },
    video: video && find(video),
  }));
}
