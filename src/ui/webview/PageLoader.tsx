import { StyleSheet, View } from 'react-native';
import { Loader } from '../basic/Loader';

/** Covers a web page until it has loaded. */
export const PageLoader = () => (
  <View style={styles.place}>
    <Loader />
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
