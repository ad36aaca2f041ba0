import { type Ref, useContext, useMemo } from 'react';
import { Animated, type ScrollViewProps } from 'react-native';
import type { ScrollView } from '../../basic/ScrollView';
import { CollapsingHeaderContext } from '../../list/collapsingHeader';

/**
 * The scroll view of a tab. On phones it moves the header natively, without waiting for JavaScript.
 */
export function CollapsingScrollView({
  onScroll,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollView> }) {
  const offset = useContext(CollapsingHeaderContext)?.scrollOffset;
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
  // iOS scrolls to the top on a tap on the status bar only if a single scroll view allows it.
  return (
    <Animated.ScrollView
      keyboardShouldPersistTaps="handled"
      {...props}
      scrollsToTop={offset !== undefined}
      onScroll={follow}
    />
  );
}
