import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { UserFollowListItem } from '@/components/user/UserFollowListItem';
import { SCREEN_CREW_FEED_LIKE, SCREEN_FEED_LIKE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import type { FollowUser } from '@/records';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { communityPost } from './communityPost';
import { crewPost } from './crewPost';
import type { PostKind } from './postKind';

export function FeedLikeScreen() {
  const [{ feedData }] = useScreenParams(SCREEN_FEED_LIKE);
  return <FeedLike kind={communityPost(feedData.id ?? -1)} />;
}

export function CrewFeedLikeScreen() {
  const [{ feedData, crewData }] = useScreenParams(SCREEN_CREW_FEED_LIKE);
  return <FeedLike kind={crewPost(crewData?.id ?? -1, feedData.id ?? -1)} />;
}

/** The people who like a post. */
const FeedLike = observer(function FeedLike({ kind }: { kind: PostKind }) {
  const users = usePagedList<FollowUser>({
    name: 'getBoardsBoardidLikedUsers',
    read: kind.readLikedUsers,
    holds: 'person',
  });
  return (
    <ScrolledPage title={strings.like}>
      <PagedListView
        id="liked-users"
        list={users}
        emptyText={strings.liked_user_list_empty}
        drawing="person"
        estimatedItemSize={64}
        header={<View style={styles.space} />}
        renderItem={({ item }) => <UserFollowListItem data={item} entryPoint="like_list" />}
      />
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  space: { height: 10 },
});
