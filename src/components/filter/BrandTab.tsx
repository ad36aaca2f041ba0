import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { type Dispatch, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Brand } from '@/api/types';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_DEFAULT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CustomText } from '../basic/CustomText';
import { CustomTextInput } from '../basic/CustomTextInput';
import { Drawing } from '../basic/Drawing';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import type { FilterAction } from './filterDraft';
import { chosenIds, type FilterDraft } from './filterState';

const ROW = 48;

/** Chooses brands that have something on sale. */
export const BrandTab = observer(function BrandTab({
  draft,
  dispatch,
}: {
  draft: FilterDraft;
  dispatch: Dispatch<FilterAction>;
}) {
  const { brandList } = useStore().DataStore;
  const [text, setText] = useState('');
  const list = useRef<LegendListRef>(null);
  const search = (typed: string) => {
    setText(typed);
    // The list may have been scrolled, past all that is found.
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  const chosen = chosenIds(draft, 'brand');
  const brands = brandList.filter(
    ({ name, product_count = 0 }) => product_count > 0 && name.includes(text),
  );
  return (
    <View style={styles.tab}>
      <View style={styles.search}>
        <Icon name="search" size={32} />
        <CustomTextInput
          hasBtnClear
          style={styles.input}
          props={{
            value: text,
            onChangeText: search,
            placeholder: strings.input_search_brand_placeholder,
            accessibilityLabel: strings.input_search_brand_placeholder,
            maxLength: MAX_LENGTH_INPUT_DEFAULT,
          }}
        />
      </View>
      {brands.length === 0 ? (
        <View style={styles.empty}>
          <Drawing name="backpack" size={100} />
          <CustomText style={styles.emptyText}>{strings.product_search_list_empty}</CustomText>
        </View>
      ) : (
        <LegendList
          ref={list}
          data={brands}
          extraData={chosen}
          keyExtractor={({ id }) => String(id)}
          estimatedItemSize={ROW}
          recycleItems
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          style={styles.list}
          renderItem={({ item }) => (
            <BrandRow
              brand={item}
              isOn={chosen.includes(item.id)}
              onPress={() => dispatch({ type: 'brand', id: item.id })}
            />
          )}
        />
      )}
    </View>
  );
});

function BrandRow({ brand, isOn, onPress }: { brand: Brand; isOn: boolean; onPress: () => void }) {
  return (
    <Pressable
      answer="ground"
      accessibilityRole="checkbox"
      aria-checked={isOn}
      style={styles.row}
      onPress={onPress}
    >
      <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={styles.name}>
        {brand.name}
      </CustomText>
      {isOn && <Icon name="check" size={28} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  input: { flex: 1, minHeight: 52, ...typeScale.title },
  list: { flex: 1 },
  row: {
    minHeight: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
  },
  name: { flex: 1, ...typeScale.title },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  emptyText: { ...typeScale.body, textAlign: 'center', color: colors.$txt_secondary },
});
