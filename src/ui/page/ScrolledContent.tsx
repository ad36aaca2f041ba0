/*
 * Renders a page's scrolling content, with the page's heading as its first child. It works both
 * alone and in a tab below a shared header, which it detects by `useCollapsingHeader`. Scroll
 * events go to the page and, in a tab, to the shared header too. With `refresh`, the same scroll
 * view is drawn inside `Refreshable`, which supplies the refresh control.
 */
import type { ReactNode, Ref } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEvent } from '@/foundation/useEvent';
import { ScrollView } from '../basic/ScrollView';
import { type FormHandle, useFormHandle } from '../form/useFormHandle';
import { useCollapsingHeader } from '../list/collapsingHeader';
import { Refreshable } from '../list/Refreshable';
import type { RefreshableProps } from '../list/Refreshable.types';
import { PageHeading, usePageScroll } from './PageContent';
import { CollapsingScrollView } from './tabbed/CollapsingScrollView';
import { useKeepEndVisible } from './useKeepEndVisible';

type ScrolledContentProps = {
  /** Adds pull-to-refresh. */
  refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
  /** The last field has the focus, and must not be covered by the keyboard. */
  isTypingAtEnd?: boolean;
  style?: ScrollViewProps['contentContainerStyle'];
  children: ReactNode;
  ref?: Ref<FormHandle>;
};

/** The scrolling content of a page, if it isn't a list. */
export function ScrolledContent({
  refresh,
  isTypingAtEnd = false,
  style,
  children,
  ref,
}: ScrolledContentProps) {
  // Counts only without a footer: an inset of 34 then gives a bottom padding of 66, while with a
  // footer it is 20.
  const { bottom } = useSafeAreaInsets();
  const { onScroll, hasFoot } = usePageScroll();
  const endInSight = useKeepEndVisible(isTypingAtEnd);
  useFormHandle(ref, endInSight.ref);
  // Lets the shared header move this content, without animation. The result is falsy outside such
  // tabs, so every use below allows for that.
  const sharedHeader = useCollapsingHeader({
    scrollTo: (y) => endInSight.ref.current?.scrollTo({ y, animated: false }),
    refresh: refresh?.onRefresh,
  });
  const Scroller = sharedHeader ? CollapsingScrollView : ScrollView;
  const follow = useEvent((event: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScroll(event);
    sharedHeader?.onScroll(event);
  });
  // A function, because `Refreshable` takes one as its child and calls it with the control;
  // without `refresh` it is called directly, with none.
  const draw = (refreshControl?: ScrollViewProps['refreshControl']) => (
    <Scroller
      {...endInSight}
      refreshControl={refreshControl}
      scrollEventThrottle={16}
      onScroll={follow}
      contentContainerStyle={[
        { paddingBottom: hasFoot ? 20 : bottom + 32 },
        sharedHeader && {
          paddingTop: sharedHeader.height,
          minHeight: sharedHeader.minContentHeight,
        },
        style,
      ]}
    >
      <PageHeading />
      {children}
    </Scroller>
  );
  return refresh ? (
    <Refreshable {...refresh} offset={sharedHeader?.height}>
      {draw}
    </Refreshable>
  ) : (
    draw()
  );
}
