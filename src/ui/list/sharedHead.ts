import { createContext, type ReactElement, useContext, useLayoutEffect } from 'react';
import type {
  Animated,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollViewProps,
} from 'react-native';
import { useEvent } from '@/foundation/useEvent';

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
  /** Hands over how the list is moved, and gets back how it leaves. */
  join: (scrollTo: (offset: number) => void) => () => void;
  /** After the rows have gone: back to the first one, but the head stays as it is. */
  toRows: () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** On phones the scroll view itself moves the head, without waiting for a script. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement<ScrollViewProps>;
};

export const SharedHeadContext = createContext<SharedHead | undefined>(undefined);

/** For whatever scrolls: tells the head how it is moved. There is none outside a page with tabs. */
export function useSharedHead(scrollTo: (offset: number) => void): SharedHead | undefined {
  const head = useContext(SharedHeadContext);
  const move = useEvent(scrollTo);
  const join = head?.join;
  useLayoutEffect(() => join?.(move), [join]);
  return head;
}
