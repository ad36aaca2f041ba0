import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useColumns } from '../basic/largeTexts';

/** Takes a third of its row or, where that is too narrow for the texts, half of it. */
export function GridCell({ children }: { children: ReactNode }) {
  const columns = useColumns(3);
  return <View style={[styles.cell, columns === 2 && styles.half]}>{children}</View>;
}

const styles = StyleSheet.create({
  // The space between cells is padding within them, so that three fit exactly.
  cell: { width: '33.333%', paddingHorizontal: 1.5 },
  half: { width: '50%' },
});
