import { observer } from 'mobx-react-lite';
import { FeedListItem } from '@/components/post/FeedListItem';
import { SCREEN_MY_PROFILE_FEED, SCREEN_PROFILE_FEED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { profileSources } from '@/stores/profileSources';
import { useStore } from '@/stores/root';
import { PagedListView } from '@/ui/list/PagedListView';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { TitledPage } from '@/ui/page/TitledPage';
import { useMemberList } from './useMemberList';

export function ProfileFeedScreen() {
  const [{ profileId, listType }] = useScreenParams(SCREEN_PROFILE_FEED);
  useLeaveOnEvent('blocked', profileId);
  return <ProfileFeed key={listType} userId={profileId} listType={listType} />;
}

export function MyProfileFeedScreen() {
  const [{ listType }] = useScreenParams(SCREEN_MY_PROFILE_FEED);
  return <ProfileFeed key={listType} listType={listType} />;
}

/** `reloadAfter` is the kind of new record that adds a post to the list. */
const kinds = {
  create: {
    title: strings.created_feed,
    empty: strings.registered_feed_list_empty,
    reloadAfter: 'post',
  },
  join: {
    title: strings.joined_feed,
    empty: strings.joined_feed_list_empty,
    reloadAfter: 'comment',
  },
  like: { title: strings.liked_feed, empty: strings.liked_feed_list_empty, reloadAfter: 'post' },
} as const;

type ProfileFeedProps = {
  /** Set for another member's profile. */
  userId?: number;
  listType: keyof typeof kinds;
};

/** The posts that a member has written, commented on or bookmarked. */
const ProfileFeed = observer(function ProfileFeed({ userId, listType }: ProfileFeedProps) {
  const posts = useMemberList(profileSources.posts(useStore(), listType, userId));
  const { title, empty, reloadAfter } = kinds[listType];
  useReloadAfterCreate(reloadAfter, posts);
  return (
    <TitledPage title={title} count={posts.total}>
      <PagedListView
        id="profile-posts"
        list={posts}
        emptyText={empty}
        drawing="campfire"
        estimatedItemSize={200}
        renderItem={({ item }) => (
          <FeedListItem data={item} screen="profile" line="inset" entryPoint="profile" />
        )}
      />
    </TitledPage>
  );
});
