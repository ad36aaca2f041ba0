import { type ComponentProps, useContext, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScrollView } from '../basic/ScrollView';
import { dragResponder } from '../motion/dragResponder';
import { SheetDragContext } from './useSheetDrag';

type SheetScrollProps = ComponentProps<typeof ScrollView>;

/** Scrolling content of a sheet. Pulling it down from its start drags the sheet. */
export function SheetScroll({ style, onScroll, ...props }: SheetScrollProps) {
  const drag = useContext(SheetDragContext);
  const [isAtStart, setIsAtStart] = useState(true);
  const latest = useRef(isAtStart);
  latest.current = isAtStart;
  const handlers = useMemo(
    () =>
      drag && dragResponder({ ...drag, canBegin: (distance) => latest.current && distance > 0 }),
    [drag],
  );
  return (
    <View {...handlers} style={[styles.frame, style]}>
      <ScrollView
        scrollEventThrottle={16}
        {...props}
        // Lets the browser scroll down only, so that the sheet gets the gesture in the other
        // direction.
        style={drag && isAtStart && ({ touchAction: 'pan-down' } as object)}
        onScroll={(event) => {
          setIsAtStart(event.nativeEvent.contentOffset.y <= 0);
          onScroll?.(event);
        }}
      />
    </View>
  );
}

export const renderSheetScroll = undefined;

const styles = StyleSheet.create({ frame: { flexGrow: 1, flexShrink: 1 } });
