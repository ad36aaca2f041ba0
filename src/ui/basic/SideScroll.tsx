import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

type SideScrollProps = ScrollViewProps & { ref?: Ref<ScrollView> };

/** A row that a finger moves sideways. */
export const SideScroll = (props: SideScrollProps) => (
  <ScrollView
    horizontal
    // Otherwise pages around the row take the finger on Android.
    nestedScrollEnabled
    showsHorizontalScrollIndicator={false}
    {...props}
  />
);
