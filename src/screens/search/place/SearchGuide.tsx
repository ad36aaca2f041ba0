import { ScrollView, StyleSheet, View } from 'react-native';
import type { Place } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { AboveKeyboard } from '@/components/sheet/AboveKeyboard';
import { colors } from '@/foundation/colors';
import { placeLabel } from '@/foundation/place';
import { strings } from '@/foundation/strings';

const examples = [
  strings.position_search_example_guide_1,
  strings.position_search_example_guide_2,
  strings.position_search_example_guide_3,
];

/** Before anything is typed: places that lie near, and what can be searched for. */
export function SearchGuide({
  places,
  onPick,
}: {
  places: readonly Place[];
  onPick: (place: Place) => void;
}) {
  return (
    <AboveKeyboard style={styles.free}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.guide}>
        {places.length > 0 && (
          <View style={styles.recommended}>
            <Heading text={strings.position_recommend} />
            <ScrollView
              horizontal
              showsHorizontalScrollIndicator={false}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={styles.chips}
            >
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
            </ScrollView>
          </View>
        )}
        <Heading text={strings.position_search_example} />
        {examples.map((example) => (
          <CustomText key={example} style={styles.example}>
            {example}
          </CustomText>
        ))}
      </ScrollView>
    </AboveKeyboard>
  );
}

const Heading = ({ text }: { text: string }) => (
  <CustomText fontWeight="bold" style={styles.heading} props={{ role: 'heading' }}>
    {text}
  </CustomText>
);

const styles = StyleSheet.create({
  free: { flex: 1 },
  guide: { paddingTop: 20, paddingBottom: 40 },
  recommended: { marginBottom: 22 },
  heading: { ...typeScale.title, marginHorizontal: 20, marginBottom: 8 },
  chips: { gap: 8, paddingHorizontal: 20, paddingVertical: 4 },
  chip: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  example: {
    ...typeScale.body,
    marginHorizontal: 20,
    marginBottom: 4,
    color: colors.$txt_secondary,
  },
});
