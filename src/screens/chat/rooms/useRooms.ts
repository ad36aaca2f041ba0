import { useMemo, useState } from 'react';
import { errorStatus } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { latestFirst } from '@/foundation/latestFirst';
import { useStore } from '@/stores/root';
import { useValueWhenFocused } from '@/ui/list/useValueWhenFocused';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** The rooms of a list, with its pull to refresh. Read it in an observer. */
export function useRooms(productId?: number) {
  const { MessageStore } = useStore();
  const toast = useToast();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const all = useValueWhenFocused(MessageStore.messageRoomList);
  const rooms = useMemo(
    () => latestFirst(all, ({ product }) => productId === undefined || product?.id === productId),
    [all, productId],
  );

  async function refresh(): Promise<void> {
    if (isRefreshing) return;
    setIsRefreshing(true);
    MessageStore.getChatsChatroomsAsyncCancel();
    const read = (cursor?: string) =>
      MessageStore.getChatsChatroomsAsync({ page_size: PAGE_SIZE }, cursor);
    try {
      // The refresh indicator ends with the first page, while later ones are still loading.
      let answer = await read().finally(() => setIsRefreshing(false));
      while (answer?.data.next) answer = await read(answer.data.next);
    } catch (error) {
      if (errorStatus(error)) failureToast(toast, error);
    }
  }
  const { roomsState } = MessageStore;
  const state = {
    failure: roomsState === 'failed',
    isLoaded: roomsState === 'loaded',
    isLoading: true,
    isRefreshing,
    retry: refresh,
  };
  return { rooms, state, isRefreshing, refresh };
}
