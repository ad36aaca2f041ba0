/*
 * Shows the crew's album as a grid of tiles in a paged list, with loading and refreshing left to
 * `page`. `keyOfTile` gives the keys, since a post's id alone can occur more than once.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '@/foundation/strings';
import { PagedListView } from '@/ui/list/PagedListView';
import { CrewAlbumListItem, keyOfTile } from './CrewAlbumListItem';
import type { PostsProps } from './PostsTab';

/** The crew's album: the first picture of every post. */
export const AlbumTab = observer(function AlbumTab({
  page,
  padding,
}: Pick<PostsProps, 'page' | 'padding'>) {
  // The spacer above the tiles is left out of an empty album, where `emptyText` applies instead.
  return (
    <PagedListView
      id="crew-album"
      areTiles
      estimatedItemSize={130}
      keyOf={keyOfTile}
      list={page.album}
      listTop={page.albumTop}
      refresh={{ isRefreshing: page.isRefreshing, onRefresh: page.refresh }}
      header={page.album.items.length > 0 ? <View style={{ height: 20 }} /> : undefined}
      emptyText={strings.created_album_list_empty}
      padding={padding}
      renderItem={({ item, index }) => (
        <CrewAlbumListItem data={item} crewData={page.crewData} index={index} />
      )}
    />
  );
});
