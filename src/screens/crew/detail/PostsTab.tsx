/*
 * Lists the crew's posts page by page and lets at most one of them play. `usePlayingPost` supplies
 * the viewability handlers for the list and the id of the post to play, which each card compares
 * with its own.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { usePlayingPost } from '@/components/post/usePlayingPost';
import { strings } from '@/foundation/strings';
import type { FeedData } from '@/records';
import { PagedListView } from '@/ui/list/PagedListView';
import { PostCard } from './PostCard';
import type { CrewPage } from './useCrewPage';

/**
 * `InformationTab` extends these props, so a change here reaches that tab too.
 */
export type PostsProps = {
  page: CrewPage;
  /** Whether the tab is open; videos play only then. */
  isShown: boolean;
  /**
   * Called from a card's menu button with that card's post.
   */
  onMore: (post: FeedData) => void;
  /** The user has stopped scrolling at a post. */
  onRead: (post: FeedData) => void;
  /** Bottom padding, for a floating button. */
  padding?: { paddingBottom: number };
};

/** All posts of the crew. */
export const PostsTab = observer(function PostsTab({
  page,
  isShown,
  onMore,
  onRead,
  padding,
}: PostsProps) {
  // The check keeps a hidden tab from reporting posts as read.
  const { playing, viewabilityProps } = usePlayingPost((post) => isShown && onRead(post));
  // Undefined matches no post, so nothing plays in a hidden tab. It is also the list's
  // `extraData`, without which rows already drawn wouldn't notice the change.
  const shown = isShown ? playing : undefined;
  return (
    <PagedListView
      {...viewabilityProps}
      id="crew-posts"
      estimatedItemSize={450}
      recycleItems
      list={page.posts}
      listTop={page.postsTop}
      refresh={{ isRefreshing: page.isRefreshing, onRefresh: page.refresh }}
      header={page.posts.items.length > 0 ? <View style={{ height: 10 }} /> : undefined}
      emptyText={strings.created_feed_list_empty}
      drawing="campfire"
      padding={padding}
      extraData={shown}
      renderItem={({ item, index }) => (
        <PostCard
          data={item}
          isFirst={index === 0}
          isViewable={item.id === shown}
          crewData={page.crewData}
          handlePressBtnFeedMore={onMore}
        />
      )}
    />
  );
});
