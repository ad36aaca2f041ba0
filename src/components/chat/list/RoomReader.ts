import { makeAutoObservable, runInAction } from 'mobx';
import {
  getChatChatroomsRoomidMessagesMessageid,
  getChatsChatroomsRoomidMessages,
} from '@/api/chats';
import type { Id } from '@/api/endpoint';
import { errorStatus, isCanceled, isForbiddenOrMissing } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { sameId } from '@/foundation/sameId';
import type { ChatMessage, CursorPage } from '@/records';
import { resultsOf } from '@/stores/paged';
import type { RootStore } from '@/stores/root';
import { ownRequests } from '@/stores/useRequest';

/** Number of messages that a jump loads on each side of its target. */
const JUMP_SIZE = PAGE_SIZE / 3;

/** In place of a page's address: the messages next to the loaded ones. */
const NEXT_TO_LOADED = 'next to loaded';

/** From this number on, a chat lets go of messages that are far away from what is being read. */
const MANY = 20 * PAGE_SIZE;

type Load = 'newest' | 'past' | 'recent' | 'jump';

/**
 * What has failed: loading a page, loading the messages around a target, or finding the target
 * itself.
 */
export type Failure = { error: unknown; of: 'page' | 'jump' | 'message' };

/**
 * The readers of all open chats. While two pages show the same room, its reader is listed twice.
 */
const open: RoomReader[] = [];

/**
 * The reader of a room that is already open. A chat can be opened again above a page with unsaved
 * input, and both pages share the reader.
 */
export const openReader = (roomId: Id): RoomReader | undefined =>
  open.find((reader) => sameId(reader.roomId, roomId));

/** Registers a page that shows the room. Returns a function that unregisters it. */
export function startReading(reader: RoomReader): () => void {
  open.push(reader);
  // The page below may be showing old messages.
  if (reader.cursors.recent) reader.readNewest();
  return () => {
    open.splice(open.indexOf(reader), 1);
    if (!open.includes(reader)) reader.end();
  };
}

/**
 * Loads the messages of one room: the newest, further pages in both directions, and those around an
 * old message. One load runs at a time; loading the newest page or jumping cancels the running one.
 */
export class RoomReader {
  load: Load | undefined = undefined;
  /** The service has responded, with messages or an error. */
  hasAnswer = false;
  /**
   * The load that the user can retry. Until then, or until the socket reconnects, nothing else is
   * loaded.
   */
  failed: Exclude<Load, 'jump'> | undefined = undefined;
  /** The room isn't open to this user. */
  isRefused = false;
  /**
   * The addresses of the next page of older and of newer messages; empty at the end. Before the
   * first page has loaded, there is none for older ones.
   */
  cursors: { past?: string; recent: string } = { past: undefined, recent: '' };
  private run = 0;
  /** The newest messages are needed and haven't loaded yet. */
  private isBehind = true;
  /** Older messages were asked for and haven't loaded yet. The list asks only once. */
  private isPastWanted = false;
  private readonly checks = ownRequests('getChatChatroomsRoomidMessagesMessageid');
  private readonly jumps = ownRequests('getChatMessageListById');
  private readonly deletionChecks = ownRequests('getChatsChatroomsRoomidMessages');

  constructor(
    private readonly store: RootStore['MessageStore'],
    readonly roomId: Id,
    private readonly onFailure: (failure: Failure) => void,
  ) {
    makeAutoObservable<
      this,
      | 'store'
      | 'run'
      | 'isBehind'
      | 'isPastWanted'
      | 'checks'
      | 'jumps'
      | 'deletionChecks'
      | 'onFailure'
    >(
      this,
      {
        roomId: false,
        store: false,
        run: false,
        isBehind: false,
        isPastWanted: false,
        checks: false,
        jumps: false,
        deletionChecks: false,
        onFailure: false,
      },
      { autoBind: true },
    );
  }

  get messages() {
    return this.store.messageDetailChatList[String(this.roomId)] ?? [];
  }

  /**
   * Also fills the gap after a disconnection. Loaded messages are kept if the new page reaches
   * them.
   */
  readNewest(): Promise<boolean> {
    this.isBehind = true;
    return this.startLoad('newest', async () => {
      const page = await this.page('past');
      return () => {
        if (!page) return;
        this.isBehind = false;
        this.cursors.recent = '';
        const oldest = resultsOf(page).at(-1)?.id ?? 0;
        const isJoined =
          this.cursors.past !== undefined && (this.messages.at(-1)?.id ?? 0) < oldest;
        if (!isJoined) this.cursors.past = nextOf(page);
      };
    });
  }

  /** Ends a jump, too, that is still loading. */
  async returnToNewest(): Promise<void> {
    if (this.cursors.recent || this.load === 'jump') await this.readNewest();
  }

  /**
   * Loads what the socket has missed. While old messages are shown, their next pages lead to the
   * new ones, so that only a failed load is retried. With `keepsPlace`, that is also so for a user
   * who has scrolled away from the newest messages: these might replace the older ones. `middle` is
   * the message in the middle of the screen.
   */
  async catchUp(keepsPlace = false, middle: Id = ''): Promise<void> {
    this.isBehind = true;
    if (this.load === 'jump') return;
    if (keepsPlace && !this.cursors.recent && this.load !== 'newest' && this.messages.length > 0) {
      this.keepPlace();
    }
    if (!this.cursors.recent) await this.reload();
    else if (this.failed) await this.retry();
    if (keepsPlace && this.cursors.recent) await this.removeDeleted(middle).catch(() => undefined);
  }

  /**
   * Compares the messages around one with the service's: some may have been deleted meanwhile. Those
   * far away are left out, since that could take a hundred requests.
   */
  private async removeDeleted(middle: Id): Promise<void> {
    const { store, roomId, messages } = this;
    const ids = messages.map(({ id }) => id);
    const start = Math.max(0, ids.indexOf(Number(middle)) - MANY / 2);
    let loaded = ids.slice(start, start + MANY);
    for (let newest = loaded[0]; newest !== undefined; newest = loaded[0]) {
      const params = { page_size: PAGE_SIZE, message_id: newest, sort: 0 };
      const answer = await this.deletionChecks.run(
        (config) => getChatsChatroomsRoomidMessages(roomId, { ...config, params }),
        { isForced: true },
      );
      const there = new Set(resultsOf(answer?.data).map(({ id }) => id));
      const oldest = Math.min(...there);
      if (oldest > newest) return;
      // Nothing is left before the last page.
      const end = answer?.data.next ? oldest : 0;
      for (const id of loaded) {
        if (id >= end && !there.has(id)) store.removeMessageDetailChat(roomId, id);
      }
      loaded = loaded.filter((id) => id < end);
    }
  }

  /**
   * Call it after new messages, or a busy chat that stays open gets slower with each one. `middle` is
   * the message in the middle of the screen, as far as the list has reported it.
   */
  letGo(middle: Id, isFar: boolean): void {
    const { load, cursors, messages } = this;
    if (load || cursors.recent || messages.length < MANY) return;
    const index = messages.findIndex(({ id }) => sameId(id, middle));
    if (isFar && index > MANY / 2) this.keepPlace();
    if (isFar || index < 0 || index > MANY / 2) return;
    this.store.keepNewestMessages(this.roomId, MANY * 0.75);
    cursors.past = NEXT_TO_LOADED;
  }

  /** New messages are shown once the user has scrolled down to them. */
  private keepPlace(): void {
    // The first page hasn't loaded, so nothing would lead to older messages.
    if (this.cursors.past === undefined) return;
    this.store.stayBeforeMessageGap(this.roomId);
    this.cursors.recent = NEXT_TO_LOADED;
    if (this.failed === 'newest') this.failed = undefined;
  }

  async readPast(): Promise<void> {
    this.isPastWanted = Boolean(this.cursors.past);
    if (!this.failed) await this.readNextPage('past');
  }

  async readRecent(): Promise<void> {
    if (!this.failed) await this.readNextPage('recent');
  }

  /** Retries the failed load. */
  async retry(): Promise<void> {
    const { failed } = this;
    if (failed === 'past' || failed === 'recent') await this.readNextPage(failed);
    else await this.reload();
  }

  /** Loads the newest messages, and then the older ones that were asked for meanwhile. */
  private async reload(): Promise<void> {
    if ((await this.readNewest()) && this.isPastWanted) await this.readPast();
  }

  /** Loads the messages around one. Resolves with whether that succeeded. */
  async jumpTo(messageId: Id): Promise<boolean> {
    const hasJumped = await this.startLoad('jump', async () => {
      const { roomId } = this;
      await this.checks
        .run((config) => getChatChatroomsRoomidMessagesMessageid(roomId, messageId, config))
        .catch((error) => {
          throw new MissingMessage(error);
        });
      const around = await this.jumps.run(async (config) => {
        const half = (sort: 0 | 1) => {
          const params = { page_size: JUMP_SIZE, message_id: messageId, sort };
          return getChatsChatroomsRoomidMessages(roomId, { ...config, params });
        };
        const [older, newer] = await Promise.all([half(0), half(1)]);
        return { status: newer.status, data: { older: older.data, newer: newer.data } };
      });
      const { older, newer } = around?.data ?? {};
      return () => {
        if (!older || !newer) return;
        this.cursors.past = nextOf(older);
        this.cursors.recent = nextOf(newer);
        const messages = [...resultsOf(newer), ...resultsOf(older)];
        this.store.setMessageDetailChatList(roomId, messages, this.cursors.recent !== '');
      };
    });
    // The jump may have cancelled a load of the newest page.
    if (!this.load && this.isBehind) await this.catchUp();
    return hasJumped;
  }

  /** Call it when the last page of the room closes. */
  end(): void {
    this.run += 1;
    this.cancel();
    this.store.clearMessageDetailChatList(this.roomId);
  }

  private async readNextPage(direction: 'past' | 'recent'): Promise<void> {
    const cursor = this.cursors[direction];
    if (!cursor || this.load) return;
    await this.startLoad(direction, async () => {
      const page = await this.page(direction, cursor);
      return () => {
        if (!page) return;
        this.cursors[direction] = nextOf(page);
        if (direction === 'past') this.isPastWanted = false;
      };
    });
  }

  private async page(direction: 'past' | 'recent', cursor?: string) {
    const { store, roomId, messages } = this;
    const isPast = direction === 'past';
    const isNextToLoaded = cursor === NEXT_TO_LOADED;
    const place = { message_id: messages.at(isPast ? -1 : 0)?.id, sort: isPast ? 0 : 1 };
    const answer = await store.getChatsChatroomsRoomidMessagesAsync(
      direction,
      roomId,
      { page_size: PAGE_SIZE, ...(isNextToLoaded && place) },
      isNextToLoaded ? undefined : cursor,
    );
    return answer?.status === 200 ? answer.data : undefined;
  }

  private cancel(): void {
    this.store.getChatsChatroomsRoomidMessagesAsyncCancel(this.roomId);
    this.checks.cancel();
    this.jumps.cancel();
    this.deletionChecks.cancel();
  }

  /** Runs a load and applies its result, unless another one has started since (stale response). */
  private async startLoad(load: Load, read: () => Promise<() => void>): Promise<boolean> {
    this.run += 1;
    const { run } = this;
    if (this.load) this.cancel();
    this.load = load;
    try {
      const apply = await read();
      if (run !== this.run) return false;
      runInAction(() => {
        apply();
        this.hasAnswer = true;
        this.failed = undefined;
        this.isRefused = false;
      });
      return true;
    } catch (error) {
      if (run !== this.run || isCanceled(error)) return false;
      const status = errorStatus(error);
      runInAction(() => {
        if (load === 'jump') return;
        this.isRefused = isForbiddenOrMissing(error);
        this.failed = load;
        // The service responds, so the room can be used.
        if (status) this.hasAnswer = true;
      });
      if (error instanceof MissingMessage) this.onFailure({ error: error.cause, of: 'message' });
      else this.onFailure({ error, of: load === 'jump' ? 'jump' : 'page' });
      return false;
    } finally {
      if (run === this.run) {
        runInAction(() => {
          this.load = undefined;
        });
      }
    }
  }
}

/** A page without rows is the last one, even if it names a next page. */
const nextOf = (page: CursorPage<ChatMessage>) => (page.results?.length ? (page.next ?? '') : '');

class MissingMessage extends Error {
  constructor(cause: unknown) {
    super('No such message', { cause });
  }
}
