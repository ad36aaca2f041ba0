/*
 * Draws one area's address as a radio option, bold and with a check mark when chosen. It keeps no
 * state: the parent passes `isChosen` and reacts to `onPress`.
 */
import { StyleSheet } from 'react-native';
import type { Area } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** A row of the area list. */
export function AreaRow({
  area,
  isChosen,
  onPress,
}: {
  area: Area;
  isChosen: boolean;
  onPress: () => void;
}) {
  // The check is hidden by opacity and not removed, so the address keeps its width when the choice
  // changes.
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isChosen}
      style={styles.row}
      onPress={onPress}
    >
      <CustomText fontWeight={isChosen ? 'bold' : 'regular'} style={styles.text}>
        {area.address}
      </CustomText>
      <Icon name="check" size={24} style={{ opacity: isChosen ? 1 : 0 }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { ...typeScale.row, flex: 1 },
});
