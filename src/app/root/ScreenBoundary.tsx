import type { ParamListBase } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { Component, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { crashlyticsErrorTrack } from '@/foundation/tracking/tracking';
import { TransitionWatch } from '@/navigation/useHasSlidIn';
import { BackButton } from '@/ui/basic/BackButton';
import { LoadFailure } from '@/ui/list/ListState';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { TabMoveQuestion } from '@/ui/page/TabMoveQuestion';

type Screen = {
  children: ReactElement;
  navigation: NativeStackNavigationProp<ParamListBase>;
};

/**
 * The root navigator's `screenLayout`: wraps each screen in its own error boundary, and asks before a
 * move to a tab discards its input.
 */
export const guardScreen = ({ children, navigation }: Screen) => (
  <ScreenBoundary onPressBack={navigation.canGoBack() ? () => navigation.goBack() : undefined}>
    <TransitionWatch navigation={navigation}>
      {children}
      <TabMoveQuestion />
    </TransitionWatch>
  </ScreenBoundary>
);

type Props = {
  children: ReactNode;
  onPressBack?: () => void;
  /** Called before the screen is rendered again. */
  onPressAgain?: () => void;
};

/**
 * An error boundary: a screen that can't be rendered shows an error, and the rest of the app keeps
 * working.
 */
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
  return (
    <View style={styles.screen}>
      <HeaderBand style={styles.header}>
        {onPressBack && <BackButton onPress={onPressBack} />}
      </HeaderBand>
      <LoadFailure onRetry={onPressAgain} />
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
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
});
