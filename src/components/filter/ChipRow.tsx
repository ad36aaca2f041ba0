import { LinearGradient } from 'expo-linear-gradient';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import type { ScrollView } from '@/ui/basic/ScrollView';
import { SideScroll } from '@/ui/basic/SideScroll';
import { typeScale } from '@/ui/basic/typeScale';
import type { FilterChip } from './chipsOf';

type ChipRowProps = {
  chips: readonly FilterChip[];
  /** Called with the chip's index, which is that of its tab in the sheet. */
  onPressChip: (index: number) => void;
  /** Without it, the list can't be sorted. */
  sorting?: { title: string; isDefault: boolean; onPress: () => void };
  ref: Ref<ScrollView>;
};

/** The active filters as chips, each of which opens the filter sheet at its tab. */
export function ChipRow({ chips, onPressChip, sorting, ref }: ChipRowProps) {
  return (
    <View style={styles.row}>
      <SideScroll
        ref={ref}
        contentContainerStyle={[styles.chips, sorting && { paddingRight: SORTING + FADE }]}
      >
        {chips.map(({ tab, title, text, isOn }, index) => (
          <Pressable
            key={tab}
            accessibilityRole="button"
            accessibilityLabel={text || title}
            style={styles.touch}
            onPress={() => onPressChip(index)}
          >
            <View style={[styles.chip, isOn && { borderColor: colors.$sunrise_orange_60 }]}>
              <CustomText
                fontWeight={isOn ? 'bold' : 'regular'}
                style={[styles.text, isOn && { color: colors.$sunrise_orange_60 }]}
                props={{ numberOfLines: 1 }}
              >
                {text}
              </CustomText>
              <Icon
                name="chevronRight"
                size={16}
                color={isOn ? colors.$sunrise_orange_60 : colors.$gray60}
                style={styles.down}
              />
            </View>
          </Pressable>
        ))}
      </SideScroll>
      {sorting && (
        <View style={styles.sorting}>
          <LinearGradient
            colors={[colors.$white_a0, colors.$white]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={styles.fade}
          />
          <View style={styles.sortingButton}>
            <IconButton
              name="sort"
              size={20}
              color={sorting.isDefault ? colors.$black : colors.$sunrise_orange_60}
              label={labels.sorting(sorting.title)}
              onPress={sorting.onPress}
            />
            {!sorting.isDefault && <View style={styles.changed} />}
          </View>
        </View>
      )}
    </View>
  );
}

const SORTING = 52;
const FADE = 20;
const TOUCH = 44;
const ABOVE = 4;
const BELOW = 8;

/** Known in advance, so that a list below the row can be positioned before it is measured. */
export const CHIP_ROW_HEIGHT = ABOVE + TOUCH + BELOW;

const styles = StyleSheet.create({
  row: { backgroundColor: colors.$white },
  chips: { gap: 8, paddingHorizontal: 20, paddingTop: ABOVE, paddingBottom: BELOW },
  touch: { minHeight: TOUCH, justifyContent: 'center' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    maxWidth: 220,
    minHeight: 34,
    paddingLeft: 12,
    paddingRight: 8,
    borderWidth: 1,
    borderRadius: 17,
    borderColor: colors.$gray30,
  },
  text: { ...typeScale.card },
  down: { transform: [{ rotate: '90deg' }] },
  sorting: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    pointerEvents: 'box-none',
  },
  fade: { width: FADE, pointerEvents: 'none' },
  sortingButton: {
    width: SORTING,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: ABOVE,
    paddingBottom: BELOW,
    backgroundColor: colors.$white,
  },
  changed: {
    position: 'absolute',
    top: 12,
    right: 12,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: colors.$sunrise_orange_60,
  },
});
