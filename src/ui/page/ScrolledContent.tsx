import type { ReactNode } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewProps,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEvent } from '@/foundation/useEvent';
import { Refreshable } from '../list/Refreshable';
import type { RefreshableProps } from '../list/Refreshable.types';
import { useSharedHead } from '../list/sharedHead';
import { PageHeading, usePageScroll } from './PageContent';
import { HeadScroller } from './tabbed/HeadScroller';
import { useEndInSight } from './useEndInSight';

type ScrolledContentProps = {
  /** Adds pull-to-refresh. */
  refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
  /** The last field has the focus, and must not be covered by the keyboard. */
  isTypingAtEnd?: boolean;
  style?: ScrollViewProps['contentContainerStyle'];
  children: ReactNode;
};

/** The scrolling content of a page, if it isn't a list. */
export function ScrolledContent({
  refresh,
  isTypingAtEnd = false,
  style,
  children,
}: ScrolledContentProps) {
  const { bottom } = useSafeAreaInsets();
  const { onScroll, hasFoot } = usePageScroll();
  const endInSight = useEndInSight(isTypingAtEnd);
  const head = useSharedHead({
    scrollTo: (y) => endInSight.ref.current?.scrollTo({ y, animated: false }),
    refresh: refresh?.onRefresh,
  });
  const Scroller = head ? HeadScroller : ScrollView;
  const follow = useEvent((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScroll(event);
    head?.onScroll(event);
  });
  const draw = (refreshControl?: ScrollViewProps['refreshControl']) => (
    <Scroller
      {...endInSight}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={follow}
      contentContainerStyle={[
        { paddingBottom: hasFoot ? 20 : bottom + 32 },
        head && { paddingTop: head.above, minHeight: head.leastHeight },
        style,
      ]}
    >
      <PageHeading />
      {children}
    </Scroller>
  );
  return refresh ? (
    <Refreshable {...refresh} offset={head?.above}>
      {draw}
    </Refreshable>
  ) : (
    draw()
  );
}
