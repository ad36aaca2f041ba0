import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { CollapsingHeaderContext } from '../list/collapsingHeader';

/** Centres its content in the free space of a `ScrolledContent`, also below a collapsing header. */
export function CenteredArea({ children }: { children: ReactNode }) {
  const travel = useContext(CollapsingHeaderContext)?.travel ?? 0;
  return <View style={[styles.area, { marginBottom: travel }]}>{children}</View>;
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, justifyContent: 'center', paddingVertical: 32 },
});
