import { observer } from 'mobx-react-lite';
import { PagedListView } from '@/components/list/PagedListView';
import { strings } from '@/foundation/strings';
import { CrewAlbumListItem } from './CrewAlbumListItem';
import type { PostsProps } from './PostsTab';

/** The first picture of every post. */
export const AlbumTab = observer(function AlbumTab({
  page,
  padding,
}: Pick<PostsProps, 'page' | 'padding'>) {
  return (
    <PagedListView
      id="crew-album"
      columns={3}
      estimatedItemSize={130}
      list={page.album}
      refresh={{ isRefreshing: page.isRefreshing, onRefresh: page.refresh }}
      emptyText={strings.created_album_list_empty}
      padding={padding}
      renderItem={({ item }) => <CrewAlbumListItem data={item} crewData={page.crew} />}
    />
  );
});
