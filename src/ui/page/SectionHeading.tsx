import { StyleSheet } from 'react-native';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

/** A section's title, which links to the whole list. */
export function SectionHeading({ title = '', onPress }: { title?: string; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="link" style={styles.row} onPress={onPress}>
      <CustomText fontWeight="bold" style={styles.title}>
        {title}
      </CustomText>
      <Icon name="chevronRight" size={24} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    // Higher than the text, so part of it counts as spacing.
    minHeight: 44,
    marginBottom: 2,
    paddingHorizontal: 20,
  },
  title: { flex: 1, ...typeScale.section },
});
