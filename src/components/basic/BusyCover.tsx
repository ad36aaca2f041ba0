import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Loader } from './Loader';

/** Lies over what is being sent, and takes its touches. */
export const BusyCover = () => (
  <View style={styles.cover}>
    <Loader />
  </View>
);

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white_a50,
  },
});
