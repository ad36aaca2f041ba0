import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AddKeywordNotification } from '@/components/search/AddKeywordNotification';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';

const SLIDE = 300;
const SHOWN = 0;
const HIDDEN = 1;

/** For the list below: its last row, or what stands in place of rows, ends above the button. */
export function useKeywordButtonRoom() {
  const { bottom } = useSafeAreaInsets();
  return { paddingBottom: 104 + bottom };
}

/** Floats at the lower edge, and slides out of sight together with the filters. */
export function KeywordButton({ isShown }: { isShown: boolean }) {
  const { bottom } = useSafeAreaInsets();
  const [height, setHeight] = useState(0);
  const place = useAnimatedValue(SHOWN);
  useEffect(() => {
    const slide = Animated.timing(place, {
      toValue: isShown ? SHOWN : HIDDEN,
      duration: SLIDE,
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start();
    return () => slide.stop();
  }, [isShown, place]);
  const between = (shown: number, hidden: number) =>
    place.interpolate({ inputRange: [SHOWN, HIDDEN], outputRange: [shown, hidden] });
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
