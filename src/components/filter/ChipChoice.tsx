import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SideScroll } from '@/ui/basic/SideScroll';
import { FormLabel } from '@/ui/form/FormRow';
import { useTabStrip } from '@/ui/list/useTabStrip';
import { CategoryFilterListItem } from './CategoryFilterListItem';

const NONE = -1;

type ChipChoiceProps<Item> = {
  label: string;
  items: readonly Item[];
  chosenId?: number;
  onChoose: (item: Item) => void;
};

/** A row of chips, one of which is selected. The initial scroll position shows the selected one. */
export function ChipChoice<Item extends { id: number; name?: string }>({
  label,
  items,
  chosenId = NONE,
  onChoose,
}: ChipChoiceProps<Item>) {
  const [openedAt] = useState(chosenId);
  const strip = useTabStrip(
    items.map(({ id }) => id),
    openedAt,
  );
  return (
    <View style={styles.section}>
      <View style={styles.label}>
        <FormLabel text={label} isRequired />
      </View>
      {/* Not a `TabStripScroll`, which would scroll to the selected chip after each change. */}
      <SideScroll
        ref={strip.scroller}
        style={!strip.isMeasured && styles.unseen}
        accessibilityRole="radiogroup"
        accessibilityLabel={label}
        contentContainerStyle={styles.chips}
      >
        {items.map((item) => (
          <View
            key={item.id}
            onLayout={({ nativeEvent }) => strip.setTabLayout(item.id, nativeEvent.layout)}
          >
            <CategoryFilterListItem
              isFillBG
              isUseIcon={false}
              text={item.name ?? ''}
              isOn={item.id === chosenId}
              props={{ onPress: () => onChoose(item) }}
            />
          </View>
        ))}
      </SideScroll>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  section: { gap: 12, paddingVertical: 16 },
  label: { paddingHorizontal: 20 },
  chips: { gap: 8, paddingHorizontal: 20, paddingVertical: 4 },
});
