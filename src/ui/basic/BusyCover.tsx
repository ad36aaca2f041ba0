import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useDelayedFlag } from '../motion/useDelayedFlag';
import { Loader } from './Loader';

/** Lies over what is being sent, and takes its touches; a header above `top` keeps them. */
export function BusyCover({ top = 0 }: { top?: number }) {
  const isLate = useDelayedFlag(true);
  return <View style={[styles.cover, { top }, isLate && styles.pale]}>{isLate && <Loader />}</View>;
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  pale: { backgroundColor: colors.$white_a50 },
});
