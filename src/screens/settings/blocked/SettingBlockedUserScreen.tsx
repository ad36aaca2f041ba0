import { observer } from 'mobx-react-lite';
import { deletetAccountsUsersUseridBlock, getAccountsUsersUseridBlockUsers } from '@/api/accounts';
import { PagedListView } from '@/components/list/PagedListView';
import { ScrolledPage } from '@/components/page/ScrolledPage';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { UserBlockedListItem } from '@/components/user/UserBlockedListItem';
import { strings } from '@/foundation/strings';
import { removeById } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';

/** Whom the user has blocked. One press releases somebody. */
export const SettingBlockedUserScreen = observer(function SettingBlockedUserScreen() {
  const userId = useStore().AuthStore.userInfo?.id ?? -1;
  const toast = useToast();
  const releases = useRequest('deletetAccountsUsersUseridBlock', 'write');
  const users = usePagedList({
    name: 'getAccountsUsersUseridBlockUsers',
    read: (config) => getAccountsUsersUseridBlockUsers(userId, config),
  });
  const release = async (id: number) => {
    const nickname = users.items.find((user) => user.id === id)?.nickname ?? '';
    try {
      const response = await releases.run((config) => deletetAccountsUsersUseridBlock(id, config), {
        expects: 204,
      });
      if (response?.status !== 204) return;
      users.change((items) => removeById(items, id));
      toast.hideAll();
      toast.show('unblockedUser', { data: { nickname } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
  return (
    <ScrolledPage title={strings.blocked_user}>
      <PagedListView
        id="blocked-users"
        list={users}
        emptyText={strings.blocked_user_empty}
        estimatedItemSize={60}
        renderItem={({ item }) => (
          <UserBlockedListItem data={item} handlePressBtnRelease={release} />
        )}
      />
    </ScrolledPage>
  );
});
