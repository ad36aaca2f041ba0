import { createContext, type ReactElement } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

/** What a list needs to know that stands beside others, below a head which gives way to all of them. */
export type SharedHead = {
  /** Height of what lies over the list while it stands at its start. */
  above: number;
  /** How far the head gives way. */
  travel: number;
  /** With so much content even a short list scrolls the head away. */
  leastHeight: number;
  /** Hands over how the list is moved, and gets back how it leaves. */
  join: (scrollTo: (offset: number) => void) => () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** On phones the scroll view itself moves the head, without waiting for a script. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement<ScrollViewProps>;
};

export const SharedHeadContext = createContext<SharedHead | undefined>(undefined);
