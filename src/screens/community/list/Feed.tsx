/*
 * Shows posts page by page and decides which one may play its video. Rows come from FeedStore in
 * the tab and from a separate request on a pushed screen. Raising the list, creating a post, a
 * change that breaks the filter and, with a participation filter, a new comment each lead to a
 * reload.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { getBoards } from '@/api/boards';
import { FeedExpandListItem } from '@/components/post/FeedExpandListItem';
import { usePlayingPost } from '@/components/post/usePlayingPost';
import { useReadingReport } from '@/components/post/useReadingReport';
import { createButtonPadding } from '@/components/upload/CreateButton';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { useQueryWhenFocused } from '@/ui/list/useQueryWhenFocused';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { useReloadOutdatedRows } from '@/ui/list/useReloadOutdatedRows';
import { matchesFilter } from './communityQuery';
import { type SceneProps, useReloadWhenRaised } from './communityScene';

type FeedProps = SceneProps & {
  /** Whether the list is fully visible, so that a video may play. */
  canPlay: boolean;
};

/** The list of posts. */
export const Feed = observer(function Feed({
  type,
  query,
  isRaised,
  canPlay,
  ...props
}: FeedProps) {
  const { FeedStore } = useStore();
  // The two sources keep the rows of a pushed screen apart from those in FeedStore, so that a
  // filter there leaves the tab's list as it was.
  const posts = usePagedList<FeedData>(
    type === 'tab'
      ? {
          items: () => FeedStore.feedList,
          load: FeedStore.getBoardsAsync,
        }
      : { name: 'getBoardsFiltering', read: getBoards, holds: 'post' },
    useQueryWhenFocused(query),
  );
  useReloadWhenRaised(posts, isRaised);
  useReloadAfterCreate('post', posts, props.listTop.scrollToTop);
  // A change that carries no category counts as a match, as does any change while no category or
  // sport type is chosen. With category_ids "3,12" and no sport types, a post moved to category 5
  // no longer matches.
  useReloadOutdatedRows('post', posts, (post) => !matchesFilter(post, query));
  // With a filter for posts that the user has or hasn't commented on, new comments change the list.
  const isFilteredByComments = useEvent(() => query?.is_interacted !== undefined);
  useRecordEventsWhenFocused(
    (notify) => ({ created: (kind) => kind === 'comment' && isFilteredByComments() && notify() }),
    posts.reloadShownRows,
  );
  const { playing, viewabilityProps } = usePlayingPost(useReadingReport());
  // With the list lowered, behind cards or in the hidden tab, no row gets isViewable. The hook
  // still tracks the playing post, so playback can resume when the list is back up.
  const shown = canPlay ? playing : undefined;
  // The rows depend on shown, which isn't part of their data. Passing it as extraData makes the
  // list draw them again when another post starts to play. Row components are recycled for other
  // posts, so local state inside a row can outlive its post.
  return (
    <PagedListView
      {...props}
      {...viewabilityProps}
      id="posts"
      estimatedItemSize={450}
      recycleItems
      list={posts}
      emptyText={strings.feed_list_empty}
      drawing="campfire"
      padding={type === 'tab' ? createButtonPadding : undefined}
      extraData={shown}
      renderItem={({ item, index }) => (
        <View style={[styles.row, index > 0 && styles.ruled]}>
          <FeedExpandListItem
            data={item}
            isViewable={item.id === shown}
            entryPoint={item.is_pinned ? 'pinned' : 'find'}
          />
        </View>
      )}
    />
  );
});

const styles = StyleSheet.create({
  row: { paddingTop: 16, backgroundColor: colors.$white },
  ruled: { borderTopWidth: 1, borderTopColor: colors.$gray10 },
});
