import { useEffect } from 'react';
import { PAGE_SIZE } from '@/api/paging';
import { useStore } from '@/stores/root';

/** Reads the whole list of chat rooms once after the sign-in: their unread messages are counted. */
export function useRoomList(): void {
  const { MessageStore } = useStore();
  useEffect(() => {
    const walk = async (cursor?: string): Promise<void> => {
      const response = await MessageStore.getChatsChatroomsAsync({ page_size: PAGE_SIZE }, cursor);
      if (response?.data.next) await walk(response.data.next);
    };
    // The rooms that the phone remembers stay.
    walk().catch(() => undefined);
    return () => MessageStore.getChatsChatroomsAsyncCancel();
  }, [MessageStore]);
}
