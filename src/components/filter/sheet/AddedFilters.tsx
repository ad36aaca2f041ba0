/*
 * Draws the chosen options as a strip of chips that scrolls sideways. It keeps no state: a tap
 * hands the filter to `onRemove`, and the chip goes away once the parent passes a shorter list.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import type { AddedFilter } from './filterDraft';

/** The chosen options of all tabs, each with a button that removes it. */
export function AddedFilters({
  filters,
  onRemove,
}: {
  filters: readonly AddedFilter[];
  onRemove: (filter: AddedFilter) => void;
}) {
  // Without filters the strip takes up no height.
  if (filters.length === 0) return null;
  // The key joins part and id because ids repeat between parts: sport 2 is "record2", post
  // category 2 is "category2".
  return (
    <View>
      <SideScroll contentContainerStyle={styles.strip}>
        {filters.map((filter) => (
          <Pressable
            key={`${filter.part}${filter.id}`}
            accessibilityRole="button"
            accessibilityLabel={`${filter.name} ${labels.delete}`.trim()}
            hitSlop={{ top: 6, bottom: 6 }}
            style={styles.chip}
            onPress={() => onRemove(filter)}
          >
            <CustomText style={styles.text}>{filter.name}</CustomText>
            <Icon name="close" size={16} color={colors.$gray60} />
          </Pressable>
        ))}
      </SideScroll>
    </View>
  );
}

/**
 * The minimum height of 35 and the hit slop of 6 above and below make a touch area of 47.
 */
const styles = StyleSheet.create({
  strip: { gap: 16, paddingHorizontal: 20 },
  chip: { minHeight: 35, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { ...typeScale.card },
});
