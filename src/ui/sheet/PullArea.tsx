import { createContext, type ReactNode, useContext } from 'react';
import {
  type GestureResponderHandlers,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

/** From a sheet of which only the handle bar can be dragged. */
export const PullContext = createContext<GestureResponderHandlers | undefined>(undefined);

type PullAreaProps = { children: ReactNode; style?: StyleProp<ViewStyle> };

/** A sheet's own title: whoever can drag the handle bar above it can drag it there, too. */
export const PullArea = ({ children, style }: PullAreaProps) => (
  <View {...useContext(PullContext)} style={[styles.area, style]}>
    {children}
  </View>
);

const styles = StyleSheet.create({
  // A mouse that pulls it would mark the title instead.
  area: { alignSelf: 'stretch', userSelect: 'none' },
});
