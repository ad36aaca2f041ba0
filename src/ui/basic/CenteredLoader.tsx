import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Loader } from './Loader';

/** A loading indicator in the middle of what surrounds it. What lies below can still be used. */
export const CenteredLoader = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={styles.place}>
    <View style={style}>
      <Loader />
    </View>
  </View>
);

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
