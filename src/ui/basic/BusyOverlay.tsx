import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { useDelayedFlag } from '../motion/useDelayedFlag';
import { Loader } from './Loader';

/** Blocks touches on a form that is being sent, except for the header above `top`. */
export function BusyOverlay({ top = 0 }: { top?: number }) {
  const isLate = useDelayedFlag(true);
  return <View style={[styles.cover, { top }, isLate && styles.pale]}>{isLate && <Loader />}</View>;
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  pale: { backgroundColor: colors.$white_a50 },
});
