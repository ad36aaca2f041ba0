import type { CrewAlbumItem, FeedData } from '@/records';
import { changeWhere, crewPostId, removeWhere, sameId } from '../merge';

type Album = readonly CrewAlbumItem[];

/**
 * Updates an album after a change to a post. It shows the first picture of each post (`media`, or
 * `image` of older ones), newest post first. Changes without pictures leave it as it is.
 */
export function albumWith(album: Album, post: Partial<FeedData>, isWhole: boolean): Album {
  const { medias, images, is_writer } = post;
  const id = Number(crewPostId(post));
  const isOfPost = (tile: CrewAlbumItem) => sameId(tile.id, id);
  const media = medias?.[0];
  const image = media?.image ?? images?.[0];
  // The post has no pictures left.
  if (medias && !image) return removeWhere(album, isOfPost);
  if (!image || album.some(isOfPost)) {
    const tiles = album.filter(isOfPost);
    // The service may list each of the post's pictures.
    const isGone = (tile: CrewAlbumItem) => tiles.indexOf(tile) >= (medias?.length ?? tiles.length);
    return changeWhere(removeWhere(album, isGone), isOfPost, (tile) => {
      const at = tiles.indexOf(tile);
      const picture = medias?.[at]?.image ?? images?.[at];
      return {
        ...tile,
        ...(picture && { media: medias?.[at], image: picture }),
        is_writer: is_writer ?? tile.is_writer,
      };
    });
  }
  const older = album.findIndex((tile) => tile.id < id);
  // Its place is on a page that isn't loaded yet.
  if (older < 0 && !isWhole) return album;
  const place = older < 0 ? album.length : older;
  return [...album.slice(0, place), { id, media, image, is_writer }, ...album.slice(place)];
}
