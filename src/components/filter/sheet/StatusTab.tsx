import { observer } from 'mobx-react-lite';
import type { Dispatch } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { chosenIds, type FilterDraft } from '../filterChoices';
import { filterKinds } from '../filterKinds';
import type { FilterAction } from './filterDraft';

/** Filters products by condition, or crews by membership. */
export const StatusTab = observer(function StatusTab({
  draft,
  dispatch,
}: {
  draft: FilterDraft;
  dispatch: Dispatch<FilterAction>;
}) {
  const { DataStore } = useStore();
  const status = chosenIds(draft, 'status')[0] ?? 0;
  return (
    <ScrollView contentContainerStyle={styles.tab}>
      {filterKinds[draft.screen].statuses(DataStore).map(({ id, name }) => {
        const isOn = id === status;
        return (
          <View key={id} style={styles.cell}>
            <Pressable
              accessibilityRole="radio"
              aria-checked={isOn}
              style={[styles.button, isOn && styles.on]}
              onPress={() => dispatch({ type: 'status', id })}
            >
              <CustomText
                fontWeight={isOn ? 'bold' : 'medium'}
                style={[styles.text, isOn && { color: colors.$white }]}
              >
                {name}
              </CustomText>
            </Pressable>
          </View>
        );
      })}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  tab: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 16, paddingVertical: 16 },
  cell: { width: '33.33%', padding: 4 },
  button: {
    flexGrow: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray80_dark,
  },
  on: { borderColor: colors.$active, backgroundColor: colors.$active },
  text: { ...typeScale.card, textAlign: 'center', color: colors.$gray60 },
});
