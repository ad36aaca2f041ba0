import { type ReactNode, useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { useFootBelowToasts } from '../toast/bars';

type SheetFootProps = {
  /** False once the sheet closes: toasts then appear where they will stay. */
  isVisible?: boolean;
  style: ViewStyle;
  children: ReactNode;
};

/** The buttons at the foot of a sheet. Toasts appear above them. */
export function SheetFoot({ isVisible = true, style, children }: SheetFootProps) {
  const [height, setHeight] = useState(0);
  useFootBelowToasts(isVisible ? height : 0);
  return (
    <View
      style={style}
      onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
    >
      {children}
    </View>
  );
}
