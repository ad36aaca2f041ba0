import { type ReactNode, useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { useFootBelowToasts } from '../toast/bars';

/** The buttons at the foot of a sheet. Toasts appear above them. */
export function SheetFoot({ style, children }: { style: ViewStyle; children: ReactNode }) {
  const [height, setHeight] = useState(0);
  useFootBelowToasts(height);
  return (
    <View
      style={style}
      onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
    >
      {children}
    </View>
  );
}
