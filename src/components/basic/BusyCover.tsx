import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Loader } from './Loader';

/** What is over sooner needs no sign of it. */
const LATE = 300;

/** Lies over what is being sent, and takes its touches. */
export function BusyCover() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), LATE);
    return () => clearTimeout(timer);
  }, []);
  return <View style={[styles.cover, isLate && styles.pale]}>{isLate && <Loader />}</View>;
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  pale: { backgroundColor: colors.$white_a50 },
});
