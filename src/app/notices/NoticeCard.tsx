import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { Heading } from '@/ui/basic/Heading';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { useFootBelowToasts } from '@/ui/toast/bars';

/** Height of a toast with two lines, at the foot of the window. */
const TOAST = 92;
const BUTTON = 56;

/**
 * A white card in the middle of the window. With a large text size, its text scrolls and the button
 * stays visible.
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
  const { height } = useWindowDimensions();
  const [end, setEnd] = useState(0);
  const below = height - bottom - end;
  // On a small phone toasts would cover the button, so they are moved above it.
  useFootBelowToasts(end > 0 && below < TOAST ? below + BUTTON : 0);
  return (
    <View
      style={[styles.window, { paddingTop: top + 20, paddingBottom: bottom + 20 }]}
      pointerEvents="box-none"
    >
      <View
        style={styles.card}
        accessibilityViewIsModal
        onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
      >
        <View style={styles.title}>
          <Heading style={styles.titleText}>{title}</Heading>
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
