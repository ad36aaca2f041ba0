import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PlaceChips } from '@/components/search/PlaceChips';
import { SCREEN_SEARCH_ADDRESS } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { Place } from '@/records';
import type { MediaList } from '@/ui/form/media/mediaList';
import { PlaceRow } from '@/ui/form/PlaceRow';
import type { ChangeForm } from '../postForm';
import type { PostScreen } from '../postVariants';
import { usePlaceSuggestions } from './usePlaceSuggestions';

type PlaceSectionProps = {
  place?: Place;
  media: MediaList;
  /** The screen to which the place search returns. */
  screen: PostScreen;
  change: ChangeForm;
};

const isElsewhere = (place: Place, other?: Place): boolean =>
  place.latitude !== other?.latitude && place.longitude !== other?.longitude;

/** The post's place, with suggestions from its photos and the phone's position. */
export const PlaceSection = memo(function PlaceSection({
  place,
  media,
  screen,
  change,
}: PlaceSectionProps) {
  const suggested = usePlaceSuggestions(media).filter(
    (each, index, all) => isElsewhere(each, place) && (index === 0 || isElsewhere(each, all[0])),
  );
  const search = () =>
    push(SCREEN_SEARCH_ADDRESS, { recommendLocationList: suggested, returnScreen: screen });
  return (
    <View>
      <PlaceRow place={place} onPress={search} onClear={() => change({ place: undefined })} />
      {!place && suggested.length > 0 && (
        <View style={styles.chips}>
          <PlaceChips places={suggested} onPick={(chosen) => change({ place: chosen })} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({ chips: { paddingTop: 12 } });
