/*
 * Draws a scrolling list of named items and passes the pressed one to `onChoose`. It keeps no
 * choice of its own: the parent says through `isChosen` which item is current, and has to render
 * again after a change.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

/**
 * Names must be unique within `items`, since they serve as React keys.
 */
type ChoiceRowsProps<Item> = {
  items: readonly Item[];
  icon?: (item: Item) => ReactNode;
  /** Where one is taken already, the others are pale. */
  isChosen?: (item: Item) => boolean;
  onChoose: (item: Item) => void;
};

/** A sheet's list of names of which one is taken. It leaves room for the phone's own bar itself. */
export function ChoiceRows<Item extends { name: string }>({
  items,
  icon,
  isChosen,
  onChoose,
}: ChoiceRowsProps<Item>) {
  const { bottom } = useSafeAreaInsets();
  // With `isChosen` the rows are radio buttons, and each name it rejects is pale, so all are pale
  // if it accepts none. Without it they are plain buttons in full colour.
  return (
    <ScrollView
      style={styles.list}
      contentContainerStyle={{ paddingTop: 16, paddingBottom: bottom }}
      alwaysBounceVertical={false}
    >
      {items.map((item) => (
        <Pressable
          key={item.name}
          accessibilityRole={isChosen ? 'radio' : 'button'}
          aria-checked={isChosen?.(item)}
          answer="ground"
          style={styles.row}
          onPress={() => onChoose(item)}
        >
          {icon?.(item)}
          <CustomText
            fontWeight="bold"
            style={[
              typeScale.section,
              isChosen && !isChosen(item) && { color: colors.$txt_disabled },
            ]}
          >
            {item.name}
          </CustomText>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * Without a bottom inset, seven rows take 16 + 7 × 52 = 380 and fit into 428; an eighth makes 432,
 * and the list scrolls.
 */
const styles = StyleSheet.create({
  list: { maxHeight: 428 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20 },
});
