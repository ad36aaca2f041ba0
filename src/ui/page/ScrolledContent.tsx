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
  /** For what loads anew when it is pulled down. */
  refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
  /** Somebody types in the last field, which the keyboard would cover. */
  isTypingAtEnd?: boolean;
  style?: ScrollViewProps['contentContainerStyle'];
  children: ReactNode;
};

/** What scrolls in a page, when it isn't a list. */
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
