import { Pressable, StyleSheet } from 'react-native';
import { CustomText } from '@/components/CustomText';
import { Icon } from '@/components/Icon';

/** A section's title, which leads to the whole list. */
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
    marginBottom: 12,
    paddingHorizontal: 20,
  },
  title: { flex: 1, fontSize: 20, lineHeight: 24 },
});
