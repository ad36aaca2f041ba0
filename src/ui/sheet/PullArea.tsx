import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { PullGesture } from './PullGesture';
import { SheetDragContext } from './useSheetDrag';

/** A part of a sheet by which it can be dragged, such as its title. */
export function PullArea({ children, style }: PullAreaProps) {
  const drag = useContext(SheetDragContext);
  const area = <View style={[styles.area, style]}>{children}</View>;
  if (!drag) return area;
  return (
    <PullGesture drag={drag} activeOffsetY={[-5, 5]}>
      {area}
    </PullGesture>
  );
}

const styles = StyleSheet.create({ area: { alignSelf: 'stretch' } });
