import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AddKeywordNotification } from '@/components/search/AddKeywordNotification';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';

/** Bottom padding of the list, so that the button doesn't cover its end. */
export function useKeywordButtonPadding() {
  const { bottom } = useSafeAreaInsets();
  return { paddingBottom: 104 + bottom };
}

/** A floating button at the lower edge, hidden together with the filter rows. */
export function KeywordButton({ isShown }: { isShown: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const away = useAnimatedTo(isShown ? 0 : 1, { duration: 300 });
  const between = (shown: number, hidden: number) =>
    away.interpolate({ inputRange: [0, 1], outputRange: [shown, hidden] });
  return (
    <Animated.View
      pointerEvents={isShown ? 'box-none' : 'none'}
      style={[
        styles.place,
        {
          opacity: between(1, 0),
          transform: [{ translateY: between(-(bottom + 20), height) }],
        },
      ]}
    >
      <AddKeywordNotification
        isRegisterKeyword
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
});
