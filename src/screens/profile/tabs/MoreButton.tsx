/*
 * Draws an outlined button with the caller's text, and leaves it to onPress which list opens.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** Opens the whole list below its first rows. */
export const MoreButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable accessibilityRole="link" style={styles.button} onPress={onPress}>
    <CustomText fontWeight="medium" style={typeScale.card}>
      {text}
    </CustomText>
  </Pressable>
);

/**
 * The button brings its own margins, so the sections that use it put it straight below their rows
 * without a wrapper.
 */
const styles = StyleSheet.create({
  button: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 20,
    marginHorizontal: 20,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
});
