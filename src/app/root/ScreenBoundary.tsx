import { Component, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { crashlyticsErrorTrack } from '@/foundation/tracking/tracking';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { LoadFailure } from '@/ui/list/ListState';

type Screen = {
  children: ReactElement;
  options: { headerShown?: boolean };
  navigation: { canGoBack(): boolean; goBack(): void };
};

/** For a stack's `screenLayout`: each screen catches its own errors. */
export const guardScreen = ({ children, options, navigation }: Screen) => (
  <ScreenBoundary
    // A header has a way back already.
    onPressBack={
      options.headerShown || !navigation.canGoBack() ? undefined : () => navigation.goBack()
    }
  >
    {children}
  </ScreenBoundary>
);

type Props = {
  children: ReactNode;
  onPressBack?: () => void;
  /** Before the screen is drawn again. */
  onPressAgain?: () => void;
};

/** A screen that can't be drawn says so, and leaves the rest of the app as it is. */
export class ScreenBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override componentDidCatch(error: unknown) {
    crashlyticsErrorTrack(error, 'ScreenBoundary Error');
  }

  override render() {
    const { children, onPressBack, onPressAgain } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <BrokenScreen
        onPressAgain={() => {
          onPressAgain?.();
          this.setState({ hasFailed: false });
        }}
        onPressBack={onPressBack}
      />
    );
  }
}

function BrokenScreen({
  onPressAgain,
  onPressBack,
}: {
  onPressAgain: () => void;
  onPressBack?: () => void;
}) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.screen}>
      <LoadFailure onRetry={onPressAgain} />
      {onPressBack && (
        <View style={[styles.back, { top: top + 8 }]}>
          <IconButton name="back" size={32} label={labels.back} onPress={onPressBack} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white,
  },
  back: { position: 'absolute', left: 14 },
});
