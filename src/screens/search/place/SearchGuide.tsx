import { StyleSheet, View } from 'react-native';
import { PlaceChips } from '@/components/search/PlaceChips';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { Place } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Loader } from '@/ui/basic/Loader';
import { typeScale } from '@/ui/basic/typeScale';
import { ScrolledContent } from '@/ui/page/ScrolledContent';

const examples = [
  strings.position_search_example_guide_1,
  strings.position_search_example_guide_2,
  strings.position_search_example_guide_3,
];

/** Shown before a search: nearby places, and examples of what can be searched for. */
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
    <ScrolledContent style={styles.guide}>
      {places.length > 0 && (
        <View style={styles.recommended}>
          <Heading style={styles.heading}>{strings.position_recommend}</Heading>
          <PlaceChips places={places} onPick={onPick} />
        </View>
      )}
      <Heading style={styles.heading}>{strings.position_search_example}</Heading>
      {examples.map((example) => (
        <CustomText key={example} style={styles.example}>
          {example}
        </CustomText>
      ))}
      {isSearching && <Loader style={styles.searching} />}
    </ScrolledContent>
  );
}

const styles = StyleSheet.create({
  guide: { paddingTop: 20 },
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
