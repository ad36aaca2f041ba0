import { useEffect } from 'react';
import { navigationRef } from '@/navigation/handle';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { startChatClient } from './client';

/** The app's line to the chats. Draws nothing, and stands for as long as a user is signed in. */
export function WebSocketComponent() {
  const stores = useStore();
  const toast = useToast();
  useEffect(
    () =>
      startChatClient(stores, {
        currentRoute: () => navigationRef.getCurrentRoute(),
        closeScreen: (key) => {
          toast.show(key, { data: { nickname: stores.AuthStore.userInfo?.nickname } });
          navigationRef.goBack();
        },
      }),
    [stores, toast],
  );
  return null;
}
