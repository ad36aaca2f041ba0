import { useEffect } from 'react';
import { navigationRef } from '@/navigation/handle';
import { leave } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { startChatClient } from './client';

/** Renders nothing. Keeps the chat connection open while a user is signed in. */
export function WebSocketComponent() {
  const stores = useStore();
  const toast = useToast();
  useEffect(
    () =>
      startChatClient(stores, {
        openRoutes: () => navigationRef.getRootState()?.routes ?? [],
        closeScreens: (key, count) => {
          toast.show(key, { data: { nickname: stores.AuthStore.userInfo?.nickname } });
          leave(count);
        },
      }),
    [stores, toast],
  );
  return null;
}
