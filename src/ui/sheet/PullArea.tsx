import { createContext, type ReactNode, useContext } from 'react';
import {
  type GestureResponderHandlers,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

/** Drag handlers of a sheet that can only be dragged by its handle bar. */
export const PullContext = createContext<GestureResponderHandlers | undefined>(undefined);

type PullAreaProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

/** Makes a sheet's title draggable like the handle bar above it. */
export const PullArea = ({ children, style }: PullAreaProps) => (
  <View {...useContext(PullContext)} style={[styles.area, style]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  // Otherwise dragging with a mouse selects the text.
  area: { alignSelf: 'stretch', userSelect: 'none' },
});
