/*
 * Draws one square tile of the three-column album and opens the post it belongs to. The tile's
 * index decides its margins and its spoken label, while the picture comes from `media` first and
 * from `image` otherwise, in the key as well as on screen.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_FEED_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { CrewAlbumItem, CrewData } from '@/records';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { Image } from '@/ui/picture/Image';

type CrewAlbumListItemProps = {
  data: CrewAlbumItem;
  crewData: Partial<CrewData> & Pick<CrewData, 'id'>;
  /** Index in the album, which has three columns. */
  index: number;
};

/** The service may list several pictures of a post, all with the post's id. */
export const keyOfTile = ({ id, media, image }: CrewAlbumItem) =>
  `${id} ${(media?.image ?? image)?.url}`;

/**
 * Indexed by `index % 3`: tile 4 is in the middle. The order has to follow the columns from left
 * to right.
 */
const columns = ['left', 'middle', 'right'] as const;

/** A picture of the crew's album, which opens its post. */
export function CrewAlbumListItem({ data, crewData, index }: CrewAlbumListItemProps) {
  // At a width of 390 a column has 130 and a tile 128. The 2 left over hold the column margins
  // below, which add up to 2 at most.
  const side = Math.ceil(useWindowDimensions().width) / 3 - 2;
  const open = () =>
    push(SCREEN_CREW_FEED_DETAIL, {
      crewId: crewData.id,
      crewData,
      crewFeedId: data.id,
      crewFeedData: data,
      entryPoint: 'crew',
    });
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={`${labels.photo} ${index + 1}`}
      style={[
        styles.tile,
        { width: side, height: side },
        index > 2 && styles.below,
        styles[columns[index % 3] ?? 'left'],
      ]}
      onPress={open}
    >
      <Image
        source={{ uri: getThumbnailUrl(data.media?.image?.url ?? data.image?.url, 300) }}
        style={styles.picture}
      />
    </Pressable>
  );
}

/**
 * `below` applies from index 3 on, so the first row has no gap above it.
 */
const styles = StyleSheet.create({
  tile: { backgroundColor: colors.$gray10 },
  below: { marginTop: 1 },
  left: { marginLeft: 2 },
  middle: { marginHorizontal: 1 },
  right: {},
  picture: { width: '100%', height: '100%' },
});
