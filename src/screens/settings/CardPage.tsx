import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DrawingName } from '@/components/basic/Drawing';
import { TitledPage } from '@/components/form/TitledPage';
import { EmptyCard } from '@/components/list/EmptyCard';
import { ListState, type ListStateProps } from '@/components/list/ListState';
import type { PagedList } from '@/stores/usePagedList';

type CardPageProps = {
  title: string;
  /** Adds a card, also by a press on the empty one. */
  action: { text: string; onPress: () => void };
  list: PagedList<unknown>;
  /** The store asks for something, maybe for another screen, and refuses the list meanwhile. */
  isBusy: boolean;
  empty: { drawing: DrawingName; text: string };
  foot?: ReactNode;
  children: ReactNode;
};

/** The few cards of something that the user has registered. */
export const CardPage = observer(function CardPage({
  title,
  action,
  list,
  isBusy,
  empty,
  foot,
  children,
}: CardPageProps) {
  const hasNone = list.items.length === 0;
  const isRefused = !list.isLoaded && !list.isLoading && !list.failure;
  useEffect(() => {
    if (isRefused && !isBusy) list.retry();
  }, [list, isRefused, isBusy]);
  return (
    <TitledPage
      title={title}
      action={action}
      refresh={{ isRefreshing: list.isRefreshing, onRefresh: () => list.refresh() }}
      foot={!hasNone && foot}
    >
      <View style={styles.cards}>
        {children}
        {hasNone && list.isLoaded && <EmptyCard {...empty} onPress={action.onPress} />}
      </View>
      {hasNone && !list.isLoaded && (
        <ListState list={isRefused ? waiting : list} emptyText={empty.text} />
      )}
    </TitledPage>
  );
});

const waiting: ListStateProps['list'] = {
  failure: undefined,
  isLoaded: false,
  isLoading: true,
  isRefreshing: false,
  retry: () => undefined,
};

const styles = StyleSheet.create({ cards: { gap: 12, paddingTop: 20, paddingHorizontal: 20 } });
