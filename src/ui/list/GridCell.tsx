import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsNarrow } from '../window/useIsNarrow';

/** Takes a third of its row or, where that is too narrow for the texts, half of it. */
export function GridCell({ children }: { children: ReactNode }) {
  const isNarrow = useIsNarrow();
  return <View style={[styles.cell, isNarrow && styles.half]}>{children}</View>;
}

const styles = StyleSheet.create({
  // The space between cells is padding within them, so that three fit exactly.
  cell: { width: '33.333%', paddingHorizontal: 1.5 },
  half: { width: '50%' },
});
