import { type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Refreshable } from '../list/Refreshable';
import type { RefreshableProps } from '../list/Refreshable.types';
import { SharedHeadContext } from '../list/sharedHead';

type TabScrollProps = Pick<ScrollViewProps, 'onScroll'> & {
  refresh: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
  /** The lower end leaves room for the phone's own bar, if nothing else is said. */
  paddingBottom?: number;
  children: ReactNode;
};

/** What a tab of a `TabbedPage` holds in place of a list. */
export function TabScroll({ refresh, onScroll, paddingBottom, children }: TabScrollProps) {
  const { bottom } = useSafeAreaInsets();
  const head = useContext(SharedHeadContext);
  const ref = useRef<ScrollView>(null);
  const join = head?.join;
  useLayoutEffect(() => join?.((y) => ref.current?.scrollTo({ y, animated: false })), [join]);
  const draw = head?.renderScrollComponent ?? ((props) => <ScrollView {...props} />);
  return (
    <Refreshable {...refresh} offset={head?.above}>
      {(refreshControl) =>
        draw({
          ref,
          refreshControl,
          keyboardShouldPersistTaps: 'handled',
          scrollEventThrottle: 16,
          onScroll: (event) => {
            head?.onScroll(event);
            onScroll?.(event);
          },
          contentContainerStyle: {
            paddingTop: head?.above,
            paddingBottom: paddingBottom ?? bottom,
            minHeight: head?.leastHeight,
          },
          children,
        } as ScrollViewProps)
      }
    </Refreshable>
  );
}
