/*
 * Connects a paged list of blocked users to the action that unblocks them. The list object is
 * shared: the view renders its items, and the unblock hook receives the same object along with its
 * request. Each row gets the resulting handler for its release button.
 */
import { observer } from 'mobx-react-lite';
import { deletetAccountsUsersUseridBlock, getAccountsUsersUseridBlockUsers } from '@/api/accounts';
import { UserBlockedListItem } from '@/components/user/UserBlockedListItem';
import { useUnblock } from '@/components/user/useUnblock';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { ScrolledPage } from '@/ui/page/ScrolledPage';

/** The people whom the user has blocked, with a button that unblocks them. */
export const SettingBlockedUserScreen = observer(function SettingBlockedUserScreen() {
  const { AuthStore, UserStore } = useStore();
  // Hooks can't be skipped, so the list needs a number even while there is no user info; -1 fills
  // that gap.
  const userId = AuthStore.userInfo?.id ?? -1;
  const users = usePagedList({
    name: 'getAccountsUsersUseridBlockUsers',
    read: (config) => getAccountsUsersUseridBlockUsers(userId, config),
  });
  const unblock = useUnblock(users, {
    name: 'deletetAccountsUsersUseridBlock',
    // Takes the id first and leaves the config to a second call, which gives the inner function
    // the same shape as read above.
    send: (id) => (config) => deletetAccountsUsersUseridBlock(id, config),
    expects: 204,
    onDone: UserStore.onUserUnblocked,
  });
  return (
    <ScrolledPage title={strings.blocked_user}>
      <PagedListView
        id="blocked-users"
        list={users}
        emptyText={strings.blocked_user_empty}
        drawing="person"
        estimatedItemSize={64}
        renderItem={({ item }) => (
          <UserBlockedListItem data={item} handlePressBtnRelease={unblock} />
        )}
      />
    </ScrolledPage>
  );
});
