import { ScrollView, StyleSheet, View } from 'react-native';
import type { Place } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Loader } from '@/components/basic/Loader';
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

/** Before anything is found: places that lie near, and what can be searched for. */
export function SearchGuide({
  places,
  isSearching,
  onPick,
}: {
  places: readonly Place[];
  isSearching: boolean;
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
        {isSearching && <Loader style={styles.searching} />}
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
  searching: { alignSelf: 'center', marginTop: 20 },
});
