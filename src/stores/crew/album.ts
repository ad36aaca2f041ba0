import type { CrewAlbumItem, FeedData } from '@/records';
import { changeWhere, crewPostId, removeWhere, sameId } from '../merge';

type Album = readonly CrewAlbumItem[];

/**
 * Updates an album after a change to a post. It shows the first picture of each post (`media`, or
 * `image` of older ones), newest post first; the service may also list all of them. Changes without
 * pictures leave it as it is.
 */
export function albumWith(album: Album, post: Partial<FeedData>, isWhole: boolean): Album {
  const { medias = [], images = [], is_writer } = post;
  const id = Number(crewPostId(post));
  const isOfPost = (tile: CrewAlbumItem) => sameId(tile.id, id);
  const pictures = (medias.length > 0 ? medias : images)
    .map((_, at) => ({ media: medias[at], image: medias[at]?.image ?? images[at] }))
    .filter(({ image }) => image);
  const tiles = album.filter(isOfPost);
  if (pictures.length === 0 || tiles.length > 0) {
    // Without `medias`, the post may be an older one, whose tile has only an `image`.
    const isGone = (tile: CrewAlbumItem) =>
      'medias' in post &&
      Boolean(post.medias ?? tile.media) &&
      tiles.indexOf(tile) >= pictures.length;
    return changeWhere(removeWhere(album, isGone), isOfPost, (tile) => ({
      ...tile,
      ...pictures[tiles.indexOf(tile)],
      is_writer: is_writer ?? tile.is_writer,
    }));
  }
  const older = album.findIndex((tile) => tile.id < id);
  // Its place is on a page that isn't loaded yet.
  if (older < 0 && !isWhole) return album;
  const place = older < 0 ? album.length : older;
  return [...album.slice(0, place), { id, ...pictures[0], is_writer }, ...album.slice(place)];
}
