import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SharedHeadContext } from '../list/sharedHead';

/** Centres its content in the free space of a `ScrolledContent`, also below a collapsing header. */
export function FreeArea({ children }: { children: ReactNode }) {
  const travel = useContext(SharedHeadContext)?.travel ?? 0;
  return <View style={[styles.area, { marginBottom: travel }]}>{children}</View>;
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, justifyContent: 'center', paddingVertical: 32 },
});
