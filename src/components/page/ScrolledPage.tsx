import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { AboveKeyboard } from '../sheet/AboveKeyboard';
import { useBarBelowToasts } from '../toast/bars';
import { ScrolledHeader } from './ScrolledHeader';

type ScrolledPageProps = {
  title?: string;
  /** Stays below what scrolls, also above the keyboard. */
  foot?: ReactNode;
  /** Draws the content; what scrolls in it tells so. */
  children: (onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void) => ReactNode;
};

/** A pushed screen: its title beside the way back, its content, and what stays at its foot. */
export const ScrolledPage = observer(function ScrolledPage({
  title,
  foot,
  children,
}: ScrolledPageProps) {
  const { bottom } = useSafeAreaInsets();
  const [isScrolled, setIsScrolled] = useState(false);
  const [footHeight, setFootHeight] = useState(0);
  useBarBelowToasts(foot ? footHeight - bottom : 0);
  return (
    <View style={styles.screen}>
      <ScrolledHeader title={title} isScrolled={isScrolled} />
      <AboveKeyboard style={styles.body}>
        {children(({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0))}
        {foot && (
          <View
            style={[styles.foot, { paddingBottom: bottom + 10 }]}
            onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
          >
            {foot}
          </View>
        )}
      </AboveKeyboard>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  body: { flex: 1 },
  foot: { paddingTop: 10, paddingHorizontal: 20 },
});
