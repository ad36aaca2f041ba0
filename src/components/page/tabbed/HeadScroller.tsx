import { createContext, useContext, useMemo } from 'react';
import { Animated, type ScrollViewProps } from 'react-native';

/** The value that the list in this tab moves; none while another tab is shown. */
export const MovedOffset = createContext<Animated.Value | undefined>(undefined);

/** The scroll view of a list on a phone, where the head follows it without waiting for a script. */
export function HeadScroller({ onScroll, ...props }: ScrollViewProps) {
  const offset = useContext(MovedOffset);
  const follow = useMemo(
    () =>
      offset
        ? Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
            useNativeDriver: true,
            listener: onScroll,
          })
        : onScroll,
    [offset, onScroll],
  );
  return <Animated.ScrollView {...props} onScroll={follow} />;
}
