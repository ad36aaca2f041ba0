import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { placeLabel } from '@/foundation/place';
import type { Place } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';

type PlaceChipsProps = { places: readonly Place[]; onPick: (place: Place) => void };

/** Suggested places as chips. */
export const PlaceChips = ({ places, onPick }: PlaceChipsProps) => (
  <SideScroll contentContainerStyle={styles.chips}>
    {places.map((place) => (
      <Pressable
        key={`${place.latitude}_${place.longitude}`}
        accessibilityRole="button"
        hitSlop={4}
        style={styles.chip}
        onPress={() => onPick(place)}
      >
        <CustomText style={typeScale.card}>{placeLabel(place)}</CustomText>
      </Pressable>
    ))}
  </SideScroll>
);

const styles = StyleSheet.create({
  chips: { gap: 8, paddingHorizontal: 20, paddingVertical: 4 },
  chip: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
});
