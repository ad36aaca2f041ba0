import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetSortingOption } from '@/components/filter/BottomSheetSortingOption';
import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { CategoryChip } from '@/ui/form/CategoryChip';
import type { ProfileStore } from '../page/useProfileRows';

/** The header of a member's products: filter chips and sorting. */
export const StoreHeader = observer(function StoreHeader({ store }: { store: ProfileStore }) {
  const { sortingOptionList } = useStore().DataStore;
  const [isSorting, setIsSorting] = useState(false);
  const order = sortingOptionList.find(({ query }) => query === store.sorting);
  const { total } = store.all;
  const choices = [
    { text: strings.total, count: total, isProgress: false },
    { text: strings.progressing, count: store.inProgress.total, isProgress: true },
  ];
  // Wait for the first chip's count, which would push the second one away.
  const isCounted = total !== undefined || store.all.failure !== undefined;
  return (
    <View style={styles.head}>
      <CustomText
        fontWeight="bold"
        style={typeScale.section}
        props={{ accessibilityRole: 'header' }}
      >
        {strings.sell_product}
      </CustomText>
      <View style={styles.row}>
        {isCounted && (
          <View accessibilityRole="tablist" style={styles.choices}>
            {choices.map(({ text, count, isProgress }) => (
              <CategoryChip
                key={text}
                role="tab"
                text={count === undefined ? text : `${text} ${getComma(count)}`}
                isOn={isProgress === store.isInProgress}
                onPress={() => store.setIsInProgress(isProgress)}
              />
            ))}
          </View>
        )}
        {order && (
          <Pressable
            accessibilityRole="button"
            hitSlop={{ top: 12, bottom: 12 }}
            style={styles.order}
            onPress={() => setIsSorting(true)}
          >
            <CustomText style={typeScale.card}>{strings[order.name]}</CustomText>
            <Icon name={order.query === 'latest' ? 'clock' : 'sort'} size={16} />
          </Pressable>
        )}
      </View>
      {isSorting && (
        <BottomSheetSortingOption
          screen="profile"
          sortingQuery={store.sorting}
          onCallback={(query = 'latest') => store.setSorting(query)}
          onDismiss={() => setIsSorting(false)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  head: { gap: 12, paddingTop: 20, paddingHorizontal: 20, paddingBottom: 12 },
  // With large texts the order moves below the chips.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    // The order stays in place when the chips appear.
    alignContent: 'center',
    gap: 8,
    minHeight: 36,
  },
  choices: { flexDirection: 'row', gap: 8 },
  order: { flexDirection: 'row', alignItems: 'center', gap: 4, marginLeft: 'auto' },
});
