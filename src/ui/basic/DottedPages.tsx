/*
 * Keeps the index of the page at rest and draws one dot per page below the pager. `Pages` reports
 * each newly reached page through `onChange`, which moves the highlighted dot; a single page gets
 * no dots.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Pages, type PagesProps } from './Pages';

type DottedPagesProps = Omit<PagesProps, 'current' | 'onChange'> & {
  /** Space between the pages and the dots. */
  dotsGap: number;
};

/** A pager with page dots. */
export function DottedPages({ dotsGap, ...props }: DottedPagesProps) {
  const [current, setCurrent] = useState(0);
  const { count } = props;
  // The number of pages can shrink while a later one is current: with `current` at 4 and 3 pages
  // left, index 2 is shown.
  const shown = Math.min(current, count - 1);
  return (
    <>
      <Pages {...props} current={shown} onChange={setCurrent} />
      {count > 1 && (
        <View style={[styles.dots, { marginTop: dotsGap }]}>
          {Array.from({ length: count }, (_, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a dot is known by its place alone
            <View key={index} style={[styles.dot, index === shown && styles.current]} />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 6 },
  dot: {
    width: 6,
    height: 6,
    marginHorizontal: 4,
    borderRadius: 3,
    backgroundColor: colors.$disabled_2,
  },
  current: { backgroundColor: colors.$active },
});
