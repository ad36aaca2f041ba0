import { observer } from 'mobx-react-lite';
import { Children, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '@/stores/usePagedList';

type SequentialSectionsProps = {
  /** The lists of the sections, from top to bottom. */
  lists: readonly Pick<PagedList<unknown>, 'failure' | 'isLoaded'>[];
  /** The sections, including those without a list. */
  children: ReactNode;
  /** Shown below all sections. */
  footer: ReactNode;
};

/**
 * Shows sections from top to bottom, each only after those above it have loaded, so that none is
 * pushed down.
 */
export const SequentialSections = observer(function SequentialSections({
  lists,
  children,
  footer,
}: SequentialSectionsProps) {
  const sections = Children.toArray(children);
  const waiting = lists.findIndex(({ failure, isLoaded }) => !isLoaded && !failure);
  const reached = waiting < 0 ? sections.length : waiting + 1;
  // Visible sections stay, even while a list is retried.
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
