import { PAGE_SIZE } from '@/api/paging';
import type { RootStore } from '@/stores/root';
import type { Clock } from './clock';

const PAUSE = 5_000;

/** Reads the whole list of rooms, page by page, and begins again when that fails. */
export function createRoomWalk({ MessageStore }: Pick<RootStore, 'MessageStore'>, clock: Clock) {
  let walks = 0;
  let stopPause = () => {};

  async function start(): Promise<void> {
    walks += 1;
    const walk = walks;
    stopPause();
    MessageStore.getChatsChatroomsAsyncCancel();
    try {
      let next: string | undefined;
      do {
        const answer = await MessageStore.getChatsChatroomsAsync(
          { page_size: PAGE_SIZE },
          next ?? '',
        );
        next = walk === walks ? answer?.data.next : undefined;
      } while (next);
    } catch {
      if (walk === walks) stopPause = clock.after(PAUSE, startAgain);
    }
  }

  /** Somebody may have pulled the list, and so ended the walk: then all rooms are on their way. */
  function startAgain(): void {
    if (!MessageStore.isLoadingRooms) start();
  }

  return {
    start,
    end(): void {
      walks += 1;
      stopPause();
    },
  };
}
