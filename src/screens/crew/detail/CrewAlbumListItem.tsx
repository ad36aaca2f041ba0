import { StyleSheet } from 'react-native';
import type { CrewAlbumItem, CrewData } from '@/api/types';
import { Image } from '@/components/basic/Image';
import { labels } from '@/components/basic/labels';
import { Pressable } from '@/components/basic/Pressable';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_FEED_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';

type CrewAlbumListItemProps = { data: CrewAlbumItem; crewData?: CrewData };

/** A picture of the crew's album. It leads to its post. */
export const CrewAlbumListItem = ({ data, crewData }: CrewAlbumListItemProps) => (
  <Pressable
    accessibilityRole="link"
    accessibilityLabel={labels.photo}
    style={styles.tile}
    onPress={() =>
      push(SCREEN_CREW_FEED_DETAIL, {
        crewId: crewData?.id ?? -1,
        crewData,
        crewFeedId: data.id,
        crewFeedData: data,
        entryPoint: 'crew',
      })
    }
  >
    <Image
      source={{ uri: getThumbnailUrl(data.media?.image?.url ?? data.image?.url, 300) }}
      style={styles.picture}
    />
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { aspectRatio: 1, backgroundColor: colors.$gray10 },
  picture: { width: '100%', height: '100%' },
});
