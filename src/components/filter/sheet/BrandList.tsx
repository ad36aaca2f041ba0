/*
 * Shows a search field above a virtualised list of brands, and a loader or an empty message in
 * place of the list when there is nothing to show. The typed text is the only state here; the
 * chosen ids come from the parent, which has to update them after `onPress`. Typing narrows
 * `found`, which decides between the list and its replacements.
 */
import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_DEFAULT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { Brand } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Loader } from '@/ui/basic/Loader';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { EmptyState } from '@/ui/list/ListState';
import { useIsCramped } from '@/ui/window/GivingWay';

/**
 * Both the minimum height of a row and the size the list assumes before measuring; they should
 * change together.
 */
const ROW = 48;

type BrandListProps = {
  brands: readonly Brand[];
  /**
   * Ids of the chosen brands. `isMultiSelect` merely switches the announced role between checkbox
   * and radio; whether several can be chosen is up to the parent.
   */
  chosen: readonly number[];
  isMultiSelect?: boolean;
  onPress: (brand: Brand) => void;
};

/** A searchable list of brands. */
export function BrandList({ brands, chosen, isMultiSelect = false, onPress }: BrandListProps) {
  const [text, setText] = useState('');
  // Null while the loader or the empty message stands in for the list, hence the optional call in
  // `search`.
  const list = useRef<LegendListRef>(null);
  const isCramped = useIsCramped();
  const search = (typed: string) => {
    setText(typed);
    // The list may be scrolled further than the results reach.
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };
  // An empty text is part of every name, so all brands are shown before typing. The memo keeps the
  // same array when only the choice changes, so a tap doesn't give the list new data.
  const found = useMemo(
    () => brands.filter(({ name = '' }) => name.includes(text)),
    [brands, text],
  );
  // `extraData` is needed because the choice isn't part of `data`: without it, visible rows could
  // keep an outdated check mark. With "handled", a tap on a row counts while the keyboard is open
  // instead of just closing it.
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
      {found.length === 0 ? (
        <View style={styles.empty}>
          {brands.length === 0 ? (
            // The brands are still loading, on the first start of the app.
            <Loader style={styles.waiting} />
          ) : (
            // Otherwise it would cover the field.
            <EmptyState
              text={strings.product_search_list_empty}
              drawing={isCramped ? undefined : 'backpack'}
            />
          )}
        </View>
      ) : (
        <LegendList
          ref={list}
          data={found}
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
              role={isMultiSelect ? 'checkbox' : 'radio'}
              onPress={() => onPress(item)}
            />
          )}
        />
      )}
    </View>
  );
}

type BrandRowProps = {
  brand: Brand;
  isOn: boolean;
  role: 'checkbox' | 'radio';
  onPress: () => void;
};

/**
 * Rows are recycled for other brands while scrolling, so this must draw from its props alone;
 * local state would turn up on a different brand.
 */
function BrandRow({ brand, isOn, role, onPress }: BrandRowProps) {
  return (
    <Pressable
      feedback="highlight"
      accessibilityRole={role}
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

/**
 * `name` takes the free width, which keeps the check mark at the right edge, and a row may grow
 * beyond its minimum when a name wraps.
 */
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
  empty: { flex: 1, justifyContent: 'center' },
  waiting: { alignSelf: 'center' },
});
