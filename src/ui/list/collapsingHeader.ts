import { createContext, type ReactElement, useContext, useLayoutEffect } from 'react';
import type {
  Animated,
  NativeScrollEvent,
  NativeSyntheticEvent,
  ScrollViewProps,
} from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** Lets a header control the visible list below it, when the user drags the header. */
export type ListControls = {
  scrollTo: (offset: number) => void;
  /** The list's own pull-to-refresh. */
  refresh?: () => void;
};

/** What a list needs to know if it is one of several tabs below a shared, collapsing header. */
export type CollapsingHeader = {
  /** Height of everything over the list while the header is expanded. */
  height: number;
  /** The distance by which the header collapses. */
  travel: number;
  /** The minimum height of the content, with which even a short list can collapse the header. */
  minContentHeight: number;
  /** Follows the scroll position of the list while it is visible. */
  scrollOffset?: Animated.Value;
  /** Registers the list. Returns the function that unregisters it. */
  join: (list: ListControls) => () => void;
  /** Scrolls back to the first row after all rows were removed, without moving the header. */
  scrollToRows: () => void;
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** On phones, the scroll view moves the header natively, without waiting for JavaScript. */
  renderScrollComponent?: (props: ScrollViewProps) => ReactElement<ScrollViewProps>;
};

export const CollapsingHeaderContext = createContext<CollapsingHeader | undefined>(undefined);

/** Connects a list to its shared header. Returns undefined if there is none. */
export function useCollapsingHeader(list: ListControls): CollapsingHeader | undefined {
  const header = useContext(CollapsingHeaderContext);
  const scrollTo = useEvent(list.scrollTo);
  const refresh = useEvent(() => list.refresh?.());
  const join = header?.join;
  useLayoutEffect(() => join?.({ scrollTo, refresh }), [join]);
  return header;
}
