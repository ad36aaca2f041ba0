/*
 * Draws a crew as a card that pushes the crew's detail screen, handing over the id together with
 * the record that withPhotos returns.
 */
import { StyleSheet } from 'react-native';
import { coverOf, withPhotos } from '@/components/crew/crewRecord';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PictureTile } from '@/ui/picture/PictureTile';

/** A small crew card: picture and title. */
export const ProfileCrewSimpleListItem = ({ data }: { data: CrewData }) => (
  <Pressable
    accessibilityRole="link"
    accessibilityLabel={data.title}
    onPress={() => push(SCREEN_CREW_DETAIL, { crewId: data.id, crewData: withPhotos(data) })}
  >
    <PictureTile uri={getThumbnailUrl(coverOf(data), 300)} style={styles.picture} />
    <CustomText fontWeight="medium" style={styles.title} props={{ numberOfLines: 2 }}>
      {data.title}
    </CustomText>
  </Pressable>
);

/**
 * The picture fills whatever width the parent gives, so the card sets none itself. Only the bottom
 * corner at the end of the line is rounded, which is the left one in right-to-left layouts, and
 * overflow cuts the picture to it.
 */
const styles = StyleSheet.create({
  // The rounded corner that all crew pictures have.
  picture: { width: '100%', height: 80, borderBottomEndRadius: 20, overflow: 'hidden' },
  title: { ...typeScale.detail, marginTop: 4 },
});
