import { type ScrollViewProps, StyleSheet } from 'react-native';
import { SideScroll } from '../basic/SideScroll';
import type { TabStrip } from './useTabStrip';

/** The scroll view of a tab strip, which reports its width and scroll position to the strip. */
export const TabStripScroll = ({
  strip,
  style,
  ...props
}: ScrollViewProps & { strip: TabStrip }) => (
  <SideScroll
    {...props}
    ref={strip.scroller}
    style={[style, !strip.isMeasured && styles.unseen]}
    scrollEventThrottle={16}
    onLayout={({ nativeEvent }) => strip.setView({ width: nativeEvent.layout.width })}
    onScroll={({ nativeEvent }) => strip.setView({ x: nativeEvent.contentOffset.x })}
  />
);

const styles = StyleSheet.create({ unseen: { opacity: 0 } });
