import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { CustomText } from '@/ui/basic/CustomText';

/** Unseen, it keeps the mark from a line of its own. */
const JOINED = '\u2060';

/** A small icon behind the last word of the text around it. */
export const TextMark = ({ gap, children }: { gap: number; children: ReactNode }) => (
  <CustomText style={styles.joined}>
    {JOINED}
    <View style={[styles.mark, { paddingLeft: gap }]}>{children}</View>
  </CustomText>
);

const styles = StyleSheet.create({
  // Browsers break the line before an icon all the same, unless they are told not to.
  joined: { ...Platform.select<object>({ web: { whiteSpace: 'nowrap' } }) },
  mark: {
    transform: [{ translateY: Platform.OS === 'android' ? 3 : 0 }],
    // Or else a browser makes the line higher.
    ...Platform.select<object>({ web: { verticalAlign: 'top' } }),
  },
});
