import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { type StringKey, strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { PagedListView } from '@/ui/list/PagedListView';
import { ProductResults } from './ProductResults';
import { useClickReport } from './reportClick';
import { TotalResults } from './TotalResults';
import { UserListItem } from './UserListItem';
import { useResultList } from './useResultList';

export type ResultsProps = {
  keyword: string;
  /** Whether the tab is open; the others load nothing yet. */
  isCurrent: boolean;
  openTab: (tab: number) => void;
};

const CrewResults = observer(function CrewResults({ keyword, isCurrent }: ResultsProps) {
  const { SearchStore } = useStore();
  const report = useClickReport(keyword);
  const crews = useResultList(
    { items: () => SearchStore.searchCrewList, load: SearchStore.getSearchesCrewsAsync },
    { keyword },
    isCurrent,
  );
  return (
    <PagedListView
      {...crews}
      id="found-crews"
      emptyText={strings.product_search_list_empty}
      drawing="crew"
      estimatedItemSize={72}
      renderItem={({ item }) => (
        <SearchCrewListItem data={item} sendSearchTrack={() => report('crew', item.id)} />
      )}
    />
  );
});

const PostResults = observer(function PostResults({ keyword, isCurrent }: ResultsProps) {
  const { SearchStore } = useStore();
  const posts = useResultList(
    { items: () => SearchStore.searchFeedList, load: SearchStore.getSearchesBoardsAsync },
    { keyword },
    isCurrent,
  );
  return (
    <PagedListView
      {...posts}
      id="found-posts"
      emptyText={strings.product_search_list_empty}
      drawing="campfire"
      estimatedItemSize={200}
      renderItem={({ item, index }) => (
        <FeedListItem data={item} line={index > 0 && 'above'} entryPoint="search" />
      )}
    />
  );
});

const PeopleResults = observer(function PeopleResults({ keyword, isCurrent }: ResultsProps) {
  const { SearchStore } = useStore();
  const report = useClickReport(keyword);
  const people = useResultList(
    { items: () => SearchStore.searchUserList, load: SearchStore.getSearchesUsersAsync },
    { keyword },
    isCurrent,
  );
  return (
    <PagedListView
      {...people}
      id="found-people"
      emptyText={strings.product_search_list_empty}
      drawing="person"
      estimatedItemSize={72}
      renderItem={({ item }) => (
        <UserListItem data={item} sendSearchTrack={() => report('user', item.id)} />
      )}
    />
  );
});

type ResultTab = { key: string; title: StringKey; Results: ComponentType<ResultsProps> };

/** The tabs of the results. Links and other screens select them by index. */
export const resultTabs: ResultTab[] = [
  { key: 'total', title: 'total', Results: TotalResults },
  { key: 'product', title: 'store', Results: ProductResults },
  { key: 'crew', title: 'crew', Results: CrewResults },
  { key: 'feed', title: 'post', Results: PostResults },
  { key: 'user', title: 'account', Results: PeopleResults },
];
