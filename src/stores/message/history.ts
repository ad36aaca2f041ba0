import type { Id } from '@/api/endpoint';
import type { ChatMessage } from '@/records';
import { changeWhere, removeWhere } from '../merge';
import {
  mergeMessages,
  type ShownMessage,
  withConsistentUnreadCounts,
  withMessage,
  withoutDeleted,
  withReadUpTo,
  withReloadedPage,
} from './messages';

type Messages = readonly ShownMessage[];

type Rooms = {
  /** Newest first; undefined while the room isn't loaded. */
  read: (roomId: Id) => Messages | undefined;
  write: (roomId: Id, messages: Messages) => void;
  /** Whether the socket is open, so that every new message arrives. */
  isLive: () => boolean;
};

type RoomState = {
  /** The room shows older messages, with newer ones still to be loaded. */
  isInPast?: boolean;
  /**
   * Messages from the socket that can't be inserted yet, because the first page is loading or the
   * room shows older messages. They are added once the newest messages are shown.
   */
  buffered?: ShownMessage[];
  /** No message up to this id is missing. Later ones may be, since the socket was closed. */
  completeUpTo?: number;
};

/**
 * Merges pages, jumps and live messages of each room, in whatever order they arrive, without gaps,
 * duplicates or deleted messages.
 */
export function createHistory({ read, write, isLive }: Rooms) {
  const rooms = new Map<string, RoomState>();
  /** Ids of deleted messages, which a page that is loading may still contain. */
  const deleted = new Set<number>();

  const stateOf = (roomId: Id): RoomState => {
    const state = rooms.get(String(roomId)) ?? {};
    rooms.set(String(roomId), state);
    return state;
  };
  const newestOf = (roomId: Id) => read(roomId)?.[0]?.id ?? 0;
  const remaining = (messages: Messages): Messages =>
    withoutDeleted(messages, (id) => deleted.has(id));
  const change = (roomId: Id, changed: (messages: Messages) => Messages) => {
    const loaded = read(roomId);
    const next = loaded && changed(loaded);
    if (next && next !== loaded) write(roomId, next);
  };
  /**
   * The room's messages, including the buffered ones; used once the room shows the newest messages.
   */
  const withBuffered = (roomId: Id): Messages => {
    const state = stateOf(roomId);
    const { buffered = [] } = state;
    state.isInPast = false;
    state.buffered = undefined;
    return mergeMessages(read(roomId) ?? [], remaining(buffered));
  };
  const markComplete = (roomId: Id) => {
    stateOf(roomId).completeUpTo = isLive() ? undefined : newestOf(roomId);
  };

  return {
    /** The room's loaded messages, newest first; undefined while it isn't loaded. */
    messagesOf: read,
    newestOf,
    /** Whether the room is loaded up to its newest messages. */
    showsNewest: (roomId: Id): boolean => read(roomId) !== undefined && !stateOf(roomId).isInPast,
    /** Whether the room shows the message, or never will since it was deleted. */
    hasHandled: (roomId: Id, messageId: number): boolean =>
      deleted.has(messageId) || Boolean(read(roomId)?.some(({ id }) => id === messageId)),
    /** Call it before loading a page. */
    beginPage(roomId: Id): void {
      stateOf(roomId).buffered ??= [];
    },
    /** `reachesPresent`: there are no newer messages after this page. */
    addPage(roomId: Id, page: Messages, isNewest: boolean, reachesPresent: boolean): void {
      const loaded = read(roomId);
      const { isInPast, completeUpTo } = stateOf(roomId);
      // Newer pages, still to be loaded, will contain the buffered messages.
      const isStillInPast = loaded && isInPast && !isNewest && !reachesPresent;
      const known = isStillInPast ? loaded : withBuffered(roomId);
      const takesPlace = isNewest || !loaded;
      const added = remaining(page);
      write(
        roomId,
        withConsistentUnreadCounts(
          takesPlace
            ? withReloadedPage(known, added, completeUpTo ?? newestOf(roomId), completeUpTo)
            : mergeMessages(known, added),
        ),
      );
      if (takesPlace || reachesPresent) markComplete(roomId);
    },
    /** The page failed to load: show the buffered messages without it. */
    endWithoutPage(roomId: Id, isShown: boolean): void {
      if (stateOf(roomId).isInPast) return;
      const known = withBuffered(roomId);
      if (isShown) write(roomId, known);
    },
    /** Shows a page from anywhere in the room. With `hasNewer`, newer pages can be loaded. */
    jump(roomId: Id, page: readonly ChatMessage[], hasNewer = false): void {
      const messages = mergeMessages([], remaining(page));
      // Messages that arrived during the jump are on no other page.
      write(
        roomId,
        withConsistentUnreadCounts(
          hasNewer
            ? messages
            : withReloadedPage(withBuffered(roomId), messages, 0, stateOf(roomId).completeUpTo),
        ),
      );
      markComplete(roomId);
      if (hasNewer) Object.assign(stateOf(roomId), { isInPast: true, buffered: [] });
    },
    /** Adds a new message if the room shows the newest ones; otherwise keeps it for later. */
    insert(roomId: Id, message: ShownMessage): void {
      const { isInPast, buffered } = stateOf(roomId);
      const [added] = remaining([message]);
      if (!added) return;
      if (read(roomId) && !isInPast) change(roomId, (loaded) => withMessage(loaded, added));
      else buffered?.push(added);
    },
    remove(roomId: Id, messageId: number): void {
      deleted.add(messageId);
      change(roomId, remaining);
    },
    pin: (roomId: Id, messageId: number, isPinned: boolean): void =>
      change(roomId, (loaded) =>
        changeWhere(
          loaded,
          ({ id }) => id === messageId,
          (message) => ({ ...message, is_pinned: isPinned }),
        ),
      ),
    /** A member has read all messages up to this one. */
    countReader: (roomId: Id, lastReadId: number): void =>
      change(roomId, (loaded) => withReadUpTo(loaded, lastReadId)),
    /**
     * Keeps showing the messages from before the gap, if there is one, and no new ones. Newer pages,
     * still to be loaded, lead from there to the newest messages.
     */
    stayBeforeGap(roomId: Id): void {
      const last = stateOf(roomId).completeUpTo || newestOf(roomId);
      change(roomId, (loaded) => removeWhere(loaded, ({ id }) => id > last));
      markComplete(roomId);
      Object.assign(stateOf(roomId), { isInPast: true, buffered: [] });
    },
    keepNewest: (roomId: Id, count: number): void =>
      change(roomId, (loaded) => loaded.slice(0, count)),
    /** The room counts as not loaded from now on. */
    close(roomId: Id): void {
      const state = stateOf(roomId);
      if (state.isInPast) Object.assign(state, { isInPast: false, buffered: undefined });
    },
    /** The socket has closed: messages may be missing from now on. */
    markGap(roomIds: readonly Id[]): void {
      for (const roomId of roomIds) stateOf(roomId).completeUpTo ??= newestOf(roomId);
    },
    clear(): void {
      rooms.clear();
      deleted.clear();
    },
  };
}
