import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '@/stores/usePagedList';
import type { DrawingName } from '@/ui/drawing/Drawing';
import { ListState } from '@/ui/list/ListState';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { TitledPage } from '@/ui/page/TitledPage';
import { EmptyCard } from './EmptyCard';

type CardPageProps = {
  title: string;
  /** Adds a card; the placeholder for an empty list does the same. */
  action: { text: string; onPress: () => void };
  list: PagedList<unknown>;
  empty: { drawing: DrawingName; text: string };
  foot?: ReactNode;
  children: ReactNode;
};

/** A page for the few addresses or accounts that the user has registered. */
export const CardPage = observer(function CardPage({
  title,
  action,
  list,
  empty,
  foot,
  children,
}: CardPageProps) {
  const hasNone = list.items.length === 0;
  return (
    <TitledPage title={title} action={action} foot={!hasNone && foot}>
      <ScrolledContent
        style={styles.page}
        refresh={{ isRefreshing: list.isRefreshing, onRefresh: () => list.refresh() }}
      >
        <View style={styles.cards}>
          {children}
          {hasNone && list.isLoaded && <EmptyCard {...empty} onPress={action.onPress} />}
        </View>
        {hasNone && !list.isLoaded && <ListState list={list} emptyText={empty.text} />}
      </ScrolledContent>
    </TitledPage>
  );
});

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  cards: { gap: 12, paddingTop: 20, paddingHorizontal: 20 },
});
