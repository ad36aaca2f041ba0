import { PAGE_SIZE } from '@/api/paging';
import type { RootStore } from '@/stores/root';
import type { Clock } from './clock';

const RETRY_DELAY = 5_000;

/** Loads all chat rooms, page by page, and retries after a failure. */
export function createRoomLoader({ MessageStore }: Pick<RootStore, 'MessageStore'>, clock: Clock) {
  let runs = 0;
  let cancelRetry = () => {};

  async function start(): Promise<void> {
    runs += 1;
    const run = runs;
    cancelRetry();
    MessageStore.getChatsChatroomsAsyncCancel();
    try {
      let next = '';
      do {
        const answer = await MessageStore.getChatsChatroomsAsync({ page_size: PAGE_SIZE }, next);
        if (run !== runs || !answer) return;
        next = answer.data.next ?? '';
      } while (next);
    } catch {
      if (run === runs) cancelRetry = clock.after(RETRY_DELAY, retry);
    }
  }

  /** Waits while the user is refreshing the list, which may fail, too. */
  function retry(): void {
    if (MessageStore.isLoadingRooms) cancelRetry = clock.after(RETRY_DELAY, retry);
    else start();
  }

  return {
    start,
    end(): void {
      runs += 1;
      cancelRetry();
      MessageStore.getChatsChatroomsAsyncCancel();
    },
  };
}
