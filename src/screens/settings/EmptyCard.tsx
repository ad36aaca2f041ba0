import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing, type DrawingName } from '@/ui/drawing/Drawing';

type EmptyCardProps = { drawing: DrawingName; text: string; onPress: () => void };

/** The placeholder of an empty list, which adds the first card when tapped. */
export const EmptyCard = ({ drawing, text, onPress }: EmptyCardProps) => (
  <Pressable accessibilityRole="button" style={styles.card} onPress={onPress}>
    <Drawing name={drawing} size={64} />
    <CustomText style={styles.text}>{text}</CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 12,
    paddingVertical: 32,
    paddingHorizontal: 20,
    borderWidth: 1.4,
    borderRadius: 16,
    borderColor: colors.$border_2,
  },
  text: { ...typeScale.row, textAlign: 'center', color: colors.$txt_secondary },
});
