import { ScrollView, StyleSheet, View } from 'react-native';
import type { Place } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { PlaceChips } from '@/components/search/PlaceChips';
import { AboveKeyboard } from '@/components/sheet/AboveKeyboard';
import { colors } from '@/foundation/colors';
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
            <PlaceChips places={places} onPick={onPick} />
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
  example: {
    ...typeScale.body,
    marginHorizontal: 20,
    marginBottom: 4,
    color: colors.$txt_secondary,
  },
});
