import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { IconButton } from '../basic/IconButton';
import { labels } from '../basic/labels';

/** The quoted message or comment above the input, with a button that removes it. */
export function QuotePreview({ children, onClose }: { children: ReactNode; onClose: () => void }) {
  return (
    <View style={styles.line}>
      <View style={styles.answered}>{children}</View>
      <IconButton name="close" label={labels.close} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
    backgroundColor: colors.$gray10,
  },
  answered: { flex: 1 },
});
