import { createContext, type ReactElement, useContext, useLayoutEffect } from 'react';
import type {
  Animated,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollViewProps,
} from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** What a head that is touched does with the list that is shown. */
export type ListBelow = {
  scrollTo: (offset: number) => void;
  /** As if the list itself had been pulled down. */
  refresh?: () => void;
};

/** What a list needs to know that stands beside others, below a head which gives way to all of them. */
export type SharedHead = {
  /** Height of what lies over the list while it stands at its start. */
  above: number;
  /** How far the head gives way. */
  travel: number;
  /** With so much content even a short list scrolls the head away. */
  leastHeight: number;
  /** What the list moves while it is shown. */
  moves?: Animated.Value;
  /** Hands over the list, and gets back how it leaves. */
  join: (list: ListBelow) => () => void;
  /** After the rows have gone: back to the first one, but the head stays as it is. */
  toRows: () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** On phones the scroll view itself moves the head, without waiting for a script. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement<ScrollViewProps>;
};

export const SharedHeadContext = createContext<SharedHead | undefined>(undefined);

/** For whatever scrolls: tells the head how it is moved. There is none outside a page with tabs. */
export function useSharedHead(list: ListBelow): SharedHead | undefined {
  const head = useContext(SharedHeadContext);
  const scrollTo = useEvent(list.scrollTo);
  const refresh = useEvent(() => list.refresh?.());
  const join = head?.join;
  useLayoutEffect(() => join?.({ scrollTo, refresh }), [join]);
  return head;
}
