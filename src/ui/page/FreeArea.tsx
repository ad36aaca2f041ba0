import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SharedHeadContext } from '../list/sharedHead';

/** Centres something in what a `ScrolledContent` leaves free, also below a head that gives way. */
export function FreeArea({ children }: { children: ReactNode }) {
  const travel = useContext(SharedHeadContext)?.travel ?? 0;
  return <View style={[styles.area, { marginBottom: travel }]}>{children}</View>;
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, justifyContent: 'center', paddingVertical: 32 },
});
