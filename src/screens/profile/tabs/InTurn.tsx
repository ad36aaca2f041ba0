import { observer } from 'mobx-react-lite';
import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '@/stores/usePagedList';

type InTurnProps = {
  /** Of the sections, from the top. */
  lists: readonly Pick<PagedList<unknown>, 'failure' | 'isLoaded'>[];
  /** The sections, and others without a list. */
  children: ReactNode;
  /** Below all of them. */
  footer: ReactNode;
};

/** Sections that come from the top down, each after the rows above it: so none is pushed away. */
export const InTurn = observer(function InTurn({ lists, children, footer }: InTurnProps) {
  const sections = Children.toArray(children);
  const waiting = lists.findIndex(({ failure, isLoaded }) => !isLoaded && !failure);
  const reached = waiting < 0 ? sections.length : waiting + 1;
  // What has come stays, also while a list is tried again.
  const [shown, setShown] = useState(reached);
  if (reached > shown) setShown(reached);
  return (
    <>
      <View style={styles.sections}>{sections.slice(0, shown)}</View>
      {shown >= sections.length && footer}
    </>
  );
});

const styles = StyleSheet.create({ sections: { gap: 60, paddingTop: 20 } });
