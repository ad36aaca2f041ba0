/*
 * Shows the user's notifications as a paged list and, once a load has succeeded, asks UserStore to
 * mark them all as read.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { getUsersUseridNotifications } from '@/api/accounts';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { PagedListView } from '@/ui/list/PagedListView';
import { TitledPage } from '@/ui/page/TitledPage';
import { NotificationListItem } from './NotificationListItem';

/** The list of notifications. Opening it marks all as read. */
export const NotificationScreen = observer(function NotificationScreen() {
  const { AuthStore, UserStore } = useStore();
  const userId = AuthStore.userInfo?.id ?? -1;
  const notifications = usePagedList({
    name: 'getUsersUseridNotifications',
    read: (config) => getUsersUseridNotifications(userId, config),
  });
  const { isLoaded, isRefreshing } = notifications;
  const markAllRead = useEvent(() => {
    // After a failed load the notifications may not have been shown, so their marks are kept.
    if (notifications.failure) return;
    // An error is dropped without a message; the next successful refresh sends the request again.
    UserStore.postUsersUseridNotificationsReadAllAsync().catch(() => undefined);
  });
  // A refresh turns isRefreshing to true and back to false, and the second change marks what it
  // brought. markAllRead is left out of the dependencies, so only these two flags trigger the
  // effect.
  useEffect(() => {
    // After loading: otherwise the list would arrive without its unread marks.
    if (isLoaded && !isRefreshing) markAllRead();
  }, [isLoaded, isRefreshing]);
  return (
    <TitledPage title={strings.notification}>
      <PagedListView
        id="notifications"
        list={notifications}
        emptyText={strings.notification_empty}
        estimatedItemSize={72}
        recycleItems
        renderItem={({ item }) => <NotificationListItem data={item} />}
      />
    </TitledPage>
  );
});
