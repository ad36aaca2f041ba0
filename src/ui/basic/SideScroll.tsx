import type { Ref } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView } from './ScrollView';

type SideScrollProps = ScrollViewProps & { ref?: Ref<ScrollView> };

/** A horizontally scrolling row. */
export const SideScroll = (props: SideScrollProps) => (
  <ScrollView
    horizontal
    // Otherwise, on Android, a surrounding pager takes the gesture.
    nestedScrollEnabled
    showsHorizontalScrollIndicator={false}
    // iOS scrolls to the top on a tap on the status bar only if a single scroll view allows it.
    scrollsToTop={false}
    {...props}
  />
);
