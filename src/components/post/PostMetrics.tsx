/*
 * Renders each metric as a cell with a small label over a bold value. Normally the cells share one
 * line with dividers between them; on narrow screens they wrap and are set apart by gaps alone.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ShownMetric } from '@/foundation/activityRecord';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { useIsNarrow } from '@/ui/basic/largeTexts';
import { typeScale } from '@/ui/basic/typeScale';

/** The values of an activity record, side by side. */
export function PostMetrics({
  metrics,
  style,
}: {
  metrics: ShownMetric[];
  style?: StyleProp<ViewStyle>;
}) {
  const isNarrow = useIsNarrow();
  // Returns nothing at all for an empty list, so the caller's style leaves no blank space either.
  if (metrics.length === 0) return null;
  return (
    <View style={[styles.row, isNarrow && styles.wrapping, style]}>
      {metrics.map(({ key, label, value }, index) => (
        <View key={key} style={[styles.cell, index > 0 && !isNarrow && styles.next]}>
          <CustomText style={styles.label} props={oneLine}>
            {label}
          </CustomText>
          <CustomText fontWeight="bold" style={styles.value} props={oneLine}>
            {value}
          </CustomText>
        </View>
      ))}
    </View>
  );
}

const oneLine = { numberOfLines: 1 };

/**
 * A divider adds 12 + 1 + 12 = 25 points between cells. Wrapped cells go without it, as it would
 * also stand at the start of a line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap', columnGap: 24, rowGap: 8 },
  cell: { flexShrink: 1, minHeight: 32, justifyContent: 'center' },
  next: {
    marginLeft: 12,
    paddingLeft: 12,
    borderLeftWidth: 1,
    borderColor: colors.$gray30,
  },
  label: { ...typeScale.detail, color: colors.$txt_secondary },
  value: typeScale.card,
});
