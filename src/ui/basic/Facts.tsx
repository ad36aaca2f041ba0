import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';

type FactsProps = {
  /** One element for each fact; empty ones are left out. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Short facts in a row with separators between them, in several rows if they need more room. */
export const Facts = ({ children, style }: FactsProps) => (
  <View style={[styles.frame, style]}>
    <View style={styles.row}>
      {Children.map(children, (fact) => fact && <View style={styles.fact}>{fact}</View>)}
    </View>
  </View>
);

const styles = StyleSheet.create({
  // Hides the separator before the first fact of a row.
  frame: { overflow: 'hidden' },
  row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 2, marginLeft: -9 },
  fact: {
    marginRight: 8,
    paddingLeft: 8,
    borderLeftWidth: 1,
    borderLeftColor: colors.$gray30,
  },
});
