import { type Ref, useContext, useMemo } from 'react';
import { Animated, type ScrollView, type ScrollViewProps } from 'react-native';
import { SharedHeadContext } from '../../list/sharedHead';

/** The scroll view of a tab. On phones the head follows it without waiting for a script. */
export function HeadScroller({ onScroll, ...props }: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const offset = useContext(SharedHeadContext)?.moves;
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
  // A tap on an iPhone's upper edge does nothing while more than one view listens to it.
  return <Animated.ScrollView {...props} scrollsToTop={offset !== undefined} onScroll={follow} />;
}
