import { useContext, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { dragResponder } from '../motion/dragResponder';
import type { PullAreaProps } from './PullArea.types';
import { SheetDragContext } from './useSheetDrag';

/** A part of a sheet by which it can be dragged, such as its title. */
export function PullArea({ children, style }: PullAreaProps) {
  const drag = useContext(SheetDragContext);
  const handlers = useMemo(() => drag && dragResponder({ ...drag, takesTouch: true }), [drag]);
  return (
    <View {...handlers} style={[styles.area, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // Otherwise dragging with a mouse selects the text.
  area: { alignSelf: 'stretch', userSelect: 'none' },
});
