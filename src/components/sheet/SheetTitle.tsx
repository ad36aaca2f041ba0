/*
 * Draws a sheet's heading as bold text that screen readers announce as a header, with a line under
 * it; the margin keeps both 20 points from the sides.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';

/** What a sheet is about, over a thick rule. */
export const SheetTitle = ({ children }: { children: string }) => (
  <CustomText fontWeight="bold" style={styles.title} props={{ accessibilityRole: 'header' }}>
    {children}
  </CustomText>
);

const styles = StyleSheet.create({
  title: {
    ...typeScale.title,
    marginHorizontal: 20,
    paddingVertical: 14,
    borderBottomWidth: 3,
    borderBottomColor: colors.$active,
  },
});
