import type { ReactNode } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEndInSight } from '../form/useEndInSight';
import { Refreshable } from '../list/Refreshable';
import type { RefreshableProps } from '../list/Refreshable.types';
import { PageHeading, usePageScroll } from './PageContent';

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
  const draw = (refreshControl?: ScrollViewProps['refreshControl']) => (
    <ScrollView
      {...endInSight}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={onScroll}
      contentContainerStyle={[{ flexGrow: 1, paddingBottom: hasFoot ? 20 : bottom + 32 }, style]}
    >
      <PageHeading />
      {children}
    </ScrollView>
  );
  return refresh ? <Refreshable {...refresh}>{draw}</Refreshable> : draw();
}
