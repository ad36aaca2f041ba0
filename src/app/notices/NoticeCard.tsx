import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/CustomText';
import { colors } from '@/foundation/colors';

/** A white card in the middle of the window, with a title above a line if it has one. */
export function NoticeCard({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View style={styles.window} pointerEvents="box-none">
      <View style={styles.card} accessibilityViewIsModal>
        {title && (
          <View style={styles.title}>
            <CustomText fontWeight="bold" style={styles.titleText} props={{ role: 'heading' }}>
              {title}
            </CustomText>
          </View>
        )}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'center', paddingHorizontal: 38 },
  card: { borderRadius: 16, overflow: 'hidden', backgroundColor: colors.$white },
  title: {
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 2,
    borderBottomColor: colors.$black,
  },
  titleText: { fontSize: 16, lineHeight: 20, textAlign: 'center' },
});
