import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { asOneLine } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import type { CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { coverOf, withPhotos } from './crewRecord';

type SearchCrewListItemProps = {
  ref?: Ref<View>;
  data: CrewData;
  /** Set among the popular crews on the search's start page. */
  screen?: 'initSearch';
  /** Reports the chosen result to the search. */
  sendSearchTrack?: () => void;
};

/** A crew as a list row. */
export function SearchCrewListItem({
  ref,
  data,
  screen,
  sendSearchTrack,
}: SearchCrewListItemProps) {
  const { id, title = '', description } = data;
  const open = () => {
    sendSearchTrack?.();
    if (screen === 'initSearch') trackEvent('search', { type: 'popular_crew', query: title });
    push(SCREEN_CREW_DETAIL, { crewId: id, crewData: withPhotos(data), entryPoint: 'search' });
  };
  return (
    <Pressable
      ref={ref}
      accessibilityRole="link"
      accessibilityLabel={title}
      feedback="highlight"
      style={styles.row}
      onPress={open}
    >
      <View style={styles.box}>
        <Image source={{ uri: getThumbnailUrl(coverOf(data), 300) }} style={styles.picture} />
      </View>
      <View style={styles.texts}>
        <CustomText fontWeight="bold" style={typeScale.card} props={{ numberOfLines: 1 }}>
          {title}
        </CustomText>
        {description ? (
          <CustomText style={styles.description} props={{ numberOfLines: 2 }}>
            {asOneLine(description)}
          </CustomText>
        ) : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
  },
  box: {
    width: 52,
    height: 52,
    borderWidth: 0.5,
    borderBottomEndRadius: 8,
    borderColor: colors.$gray30,
    backgroundColor: colors.$gray10,
    overflow: 'hidden',
  },
  picture: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 2 },
  description: { ...typeScale.detail, color: colors.$txt_secondary },
});
