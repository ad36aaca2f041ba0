import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';

/**
 * A white card in the middle of the window, with a title above a line. Large letters may make the
 * text longer than the phone: it scrolls then, and the button stays in reach.
 */
export function NoticeCard({
  title,
  button,
  children,
}: {
  title: string;
  button: ReactNode;
  children: ReactNode;
}) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View
      style={[styles.window, { paddingTop: top + 20, paddingBottom: bottom + 20 }]}
      pointerEvents="box-none"
    >
      <View style={styles.card} accessibilityViewIsModal>
        <View style={styles.title}>
          <CustomText fontWeight="bold" style={styles.titleText} props={{ role: 'heading' }}>
            {title}
          </CustomText>
        </View>
        <ScrollView style={styles.text} alwaysBounceVertical={false}>
          {children}
        </ScrollView>
        {button}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'center', paddingHorizontal: 38 },
  card: { flexShrink: 1, borderRadius: 16, overflow: 'hidden', backgroundColor: colors.$white },
  title: {
    marginHorizontal: 20,
    paddingVertical: 16,
    borderBottomWidth: 2,
    borderBottomColor: colors.$black,
  },
  text: { flexGrow: 0, flexShrink: 1 },
  titleText: { ...typeScale.title, textAlign: 'center' },
});
