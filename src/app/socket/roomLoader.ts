import { PAGE_SIZE } from '@/api/paging';
import { latestFirst } from '@/foundation/latestFirst';
import type { ChatRoom } from '@/records';
import { resultsOf } from '@/stores/paged';
import type { RootStore } from '@/stores/root';
import type { Clock } from './clock';

const RETRY_DELAY = 5_000;

type Rooms = readonly ChatRoom[];

/**
 * Loads the chat rooms page by page, and retries after a failure. Once all have been loaded, later
 * loads end where nothing has changed since.
 */
export function createRoomLoader({ MessageStore }: Pick<RootStore, 'MessageStore'>, clock: Clock) {
  let runs = 0;
  let cancelRetry = () => {};
  /** Whether the last load has reached its end. */
  let isComplete = false;
  /** How many rooms the service counts that aren't listed, because they have no messages. */
  let unlisted = 0;

  async function start(): Promise<void> {
    runs += 1;
    const run = runs;
    cancelRetry();
    // A refresh by the user that ends here may have brought the news of the first pages only.
    const isCatchingUp = isComplete && !MessageStore.isLoadingRooms;
    MessageStore.getChatsChatroomsAsyncCancel();
    isComplete = false;
    const loaded = new Set<number>();
    try {
      let next = '';
      do {
        const before = MessageStore.messageRoomList;
        const answer = await MessageStore.getChatsChatroomsAsync({ page_size: PAGE_SIZE }, next);
        if (run !== runs || !answer) return;
        const page = resultsOf(answer.data);
        for (const { id } of page) loaded.add(id);
        next = answer.data.next ?? '';
        if (next && !isCatchingUp) continue;
        const listed = latestFirst(MessageStore.messageRoomList);
        const others = (answer.data.total_count ?? 0) - listed.length;
        // If the user has left a room on another phone, only the last page tells which.
        const hasAllRooms = others === unlisted;
        if (!next) unlisted = others;
        else if (hasAllRooms && !hasNews(before, page) && isRestOld(listed, loaded)) break;
      } while (next);
      isComplete = true;
    } catch {
      if (run === runs) cancelRetry = clock.after(RETRY_DELAY, retry);
    }
  }

  /** If the user has refreshed the list meanwhile, that loads all rooms as well. */
  function retry(): void {
    if (!MessageStore.isLoadingRooms) start();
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

const unreadIn = ({ unread_message_count = 0 }: ChatRoom) => unread_message_count;

/** Whether a room of the page has a new message, or was read on another phone. */
function hasNews(before: Rooms, page: Rooms): boolean {
  const known = new Map(before.map((room) => [room.id, room]));
  return page.some((room) => {
    const last = known.get(room.id);
    return !last || last.last_chat?.id !== room.last_chat?.id || unreadIn(last) !== unreadIn(room);
  });
}

/** Whether all rooms that aren't loaded yet are older than the loaded ones, and were read. */
const isRestOld = (listed: Rooms, loaded: ReadonlySet<number>): boolean =>
  listed.slice(loaded.size).every((room) => !loaded.has(room.id) && unreadIn(room) === 0);
