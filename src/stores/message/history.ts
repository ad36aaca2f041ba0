import type { Id } from '@/api/endpoint';
import type { ChatMessage } from '@/records';
import { changeWhere } from '../merge';
import {
  joined,
  reloaded,
  type ShownMessage,
  withMessage,
  withOneReader,
  withoutDeleted,
  withSmoothCounts,
} from './messages';

type Messages = readonly ShownMessage[];

type Rooms = {
  /** Newest first; nothing while the room isn't loaded. */
  read: (roomId: Id) => Messages | undefined;
  write: (roomId: Id, messages: Messages) => void;
  /** Whether everything new is told at once. */
  isLive: () => boolean;
};

type Notes = {
  /** An older stretch is shown: newer messages are still to be loaded. */
  isInPast?: boolean;
  /**
   * Messages that came live and have no place yet: the first page is on its way, or an older stretch
   * is shown. What brings the present puts them in.
   */
  early?: ShownMessage[];
  /** Up to here all messages are there. Since the socket closed, some may be missing behind it. */
  sure?: number;
};

/**
 * Puts together what was said in each room, from pages, jumps and live messages in whatever order they
 * come: nothing is missing between two messages, doubled, or back after it was deleted.
 */
export function createHistory({ read, write, isLive }: Rooms) {
  const rooms = new Map<string, Notes>();
  /** Ids of deleted messages, which a page on its way may still hold. */
  const deleted = new Set<number>();

  const notesOf = (roomId: Id): Notes => {
    const notes = rooms.get(String(roomId)) ?? {};
    rooms.set(String(roomId), notes);
    return notes;
  };
  const newestOf = (roomId: Id) => read(roomId)?.[0]?.id ?? 0;
  const show = (roomId: Id, messages: Messages) =>
    write(
      roomId,
      withoutDeleted(messages, (id) => deleted.has(id)),
    );
  const change = (roomId: Id, changed: (messages: Messages) => Messages) => {
    const loaded = read(roomId);
    const next = loaded && changed(loaded);
    if (next && next !== loaded) show(roomId, next);
  };
  /** The messages of a room that has come to the present. */
  const present = (roomId: Id): Messages => {
    const notes = notesOf(roomId);
    const { early = [] } = notes;
    notes.isInPast = false;
    notes.early = undefined;
    return joined(read(roomId) ?? [], early);
  };
  const noteSure = (roomId: Id) => {
    notesOf(roomId).sure = isLive() ? undefined : newestOf(roomId);
  };

  return {
    newestOf,
    /** A page is on its way. */
    expect(roomId: Id): void {
      notesOf(roomId).early ??= [];
    },
    /** `reachesPresent`: nothing newer follows. */
    addPage(roomId: Id, page: Messages, isNewest: boolean, reachesPresent: boolean): void {
      const loaded = read(roomId);
      const { isInPast, sure = newestOf(roomId) } = notesOf(roomId);
      // While newer pages are to follow, those will bring what has come.
      const isStillInPast = loaded && isInPast && !isNewest && !reachesPresent;
      const known = isStillInPast ? loaded : present(roomId);
      const takesPlace = isNewest || !loaded;
      show(
        roomId,
        withSmoothCounts(takesPlace ? reloaded(known, page, sure) : joined(known, page)),
      );
      if (takesPlace) noteSure(roomId);
    },
    /** The page won't come. What came live still has a place to go. */
    endWithoutPage(roomId: Id, isShown: boolean): void {
      if (notesOf(roomId).isInPast) return;
      const known = present(roomId);
      if (isShown) show(roomId, known);
    },
    /** Shows a stretch from anywhere. `hasNewer`: newer pages are to follow. */
    jump(roomId: Id, page: readonly ChatMessage[], hasNewer = false): void {
      const messages = joined([], page);
      // What was said while the jump was on its way comes with no other page.
      show(roomId, withSmoothCounts(hasNewer ? messages : reloaded(present(roomId), messages)));
      noteSure(roomId);
      if (hasNewer) Object.assign(notesOf(roomId), { isInPast: true, early: [] });
    },
    /** Puts in what was just said, if the room shows the present. */
    insert(roomId: Id, message: ShownMessage): void {
      const { isInPast, early } = notesOf(roomId);
      if (read(roomId) && !isInPast) change(roomId, (loaded) => withMessage(loaded, message));
      else early?.push(message);
    },
    remove(roomId: Id, messageId: number): void {
      deleted.add(messageId);
      const loaded = read(roomId);
      if (loaded) show(roomId, loaded);
    },
    pin: (roomId: Id, messageId: number, isPinned: boolean): void =>
      change(roomId, (loaded) =>
        changeWhere(
          loaded,
          ({ id }) => id === messageId,
          (message) => ({ ...message, is_pinned: isPinned }),
        ),
      ),
    /** Somebody has read up to a message. */
    countReader: (roomId: Id, lastReadId: number): void =>
      change(roomId, (loaded) => withOneReader(loaded, lastReadId)),
    /** The room is no longer loaded. */
    close(roomId: Id): void {
      const notes = notesOf(roomId);
      if (notes.isInPast) Object.assign(notes, { isInPast: false, early: undefined });
    },
    /** The socket has closed: from here on something may be missing. */
    noteGap(roomIds: readonly Id[]): void {
      for (const roomId of roomIds) notesOf(roomId).sure ??= newestOf(roomId);
    },
    clear(): void {
      rooms.clear();
      deleted.clear();
    },
  };
}
