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

/** Of each half around a message that is jumped to. */
const JUMP_SIZE = PAGE_SIZE / 3;

type Load = 'newest' | 'past' | 'recent' | 'jump';

/** Of a page, of what lies around a message, or of that message itself. */
export type Failure = { error: unknown; of: 'page' | 'jump' | 'message' };

/** The readers of all open chats; twice the same when two pages show one room. */
const open: RoomReader[] = [];

/** A chat that has opened above unsaved input may lie below that, too: both pages share their reader. */
export const openReader = (roomId: Id): RoomReader | undefined =>
  open.find((reader) => sameId(reader.roomId, roomId));

/** A page shows the room from now on, until it calls the returned function. */
export function startReading(reader: RoomReader): () => void {
  open.push(reader);
  // The page below may stand among old messages.
  if (reader.recent) reader.readNewest();
  return () => {
    open.splice(open.indexOf(reader), 1);
    if (!open.includes(reader)) reader.end();
  };
}

/**
 * Reads the messages of one room: the newest, further ones both ways, and those around an old one.
 * One load runs at a time. The newest page and a jump take the place of whatever is under way.
 */
export class RoomReader {
  load: Load | undefined = undefined;
  /** The first messages have come, or the service gives none. */
  hasAnswer = false;
  /** What the user may try again: nothing else is read until then, or until the socket opens anew. */
  failed: Exclude<Load, 'jump'> | undefined = undefined;
  /** The room isn't open to this user. */
  isRefused = false;
  /** Addresses of the next page towards older and newer messages. */
  past = '';
  recent = '';
  private run = 0;
  /** The newest messages are wanted, and haven't come yet. */
  private isBehind = true;
  private readonly checks = ownRequests('getChatChatroomsRoomidMessagesMessageid');
  private readonly jumps = ownRequests('getChatMessageListById');

  constructor(
    private readonly store: RootStore['MessageStore'],
    readonly roomId: Id,
    private readonly onFailure: (failure: Failure) => void,
  ) {
    makeAutoObservable<this, 'store' | 'run' | 'isBehind' | 'checks' | 'jumps' | 'onFailure'>(
      this,
      {
        roomId: false,
        store: false,
        run: false,
        isBehind: false,
        checks: false,
        jumps: false,
        onFailure: false,
      },
      { autoBind: true },
    );
  }

  get messages() {
    return this.store.messageDetailChatList[String(this.roomId)] ?? [];
  }

  /** Also after each gap in what the socket tells: what was loaded stays, if the page reaches it. */
  readNewest(): Promise<boolean> {
    this.isBehind = true;
    return this.begin('newest', async () => {
      const page = await this.page('past');
      return () => {
        if (!page) return;
        this.isBehind = false;
        this.recent = '';
        const oldest = resultsOf(page).at(-1)?.id ?? 0;
        const isJoined = (this.messages.at(-1)?.id ?? 0) < oldest;
        if (!isJoined) this.past = nextOf(page);
      };
    });
  }

  /**
   * While older messages are read, their own pages lead to what is new: then only what has failed is
   * read once more.
   */
  async catchUp(): Promise<void> {
    this.isBehind = true;
    if (this.load === 'jump') return;
    if (!this.recent) await this.readNewest();
    else if (this.failed) await this.retry();
  }

  async readPast(): Promise<void> {
    if (!this.failed) await this.readOn('past');
  }

  async readRecent(): Promise<void> {
    if (!this.failed) await this.readOn('recent');
  }

  /** Reads once more what has failed. */
  async retry(): Promise<void> {
    const { failed } = this;
    if (failed === 'past' || failed === 'recent') await this.readOn(failed);
    else await this.readNewest();
  }

  /** Loads what was said around a message. */
  async jumpTo(messageId: Id): Promise<boolean> {
    const hasJumped = await this.begin('jump', async () => {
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
        this.past = nextOf(older);
        this.recent = nextOf(newer);
        const messages = [...resultsOf(newer), ...resultsOf(older)];
        this.store.setMessageDetailChatList(roomId, messages, this.recent !== '');
      };
    });
    // It has taken the place of the newest page.
    if (!hasJumped && !this.load && this.isBehind) await this.catchUp();
    return hasJumped;
  }

  /** The room is left. */
  end(): void {
    this.run += 1;
    this.cancel();
    this.store.clearMessageDetailChatList(this.roomId);
  }

  private async readOn(direction: 'past' | 'recent'): Promise<void> {
    const cursor = this[direction];
    if (!cursor || this.load) return;
    await this.begin(direction, async () => {
      const page = await this.page(direction, cursor);
      return () => {
        if (page) this[direction] = nextOf(page);
      };
    });
  }

  private async page(direction: 'past' | 'recent', cursor?: string) {
    const { store, roomId } = this;
    const query = { page_size: PAGE_SIZE };
    const answer = await store.getChatsChatroomsRoomidMessagesAsync(
      direction,
      roomId,
      query,
      cursor,
    );
    return answer?.status === 200 ? answer.data : undefined;
  }

  private cancel(): void {
    this.store.getChatsChatroomsRoomidMessagesAsyncCancel(this.roomId);
    this.checks.cancel();
    this.jumps.cancel();
  }

  /** Only the load that began last has a say. */
  private async begin(load: Load, read: () => Promise<() => void>): Promise<boolean> {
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
        // The service is there, so the room can be used.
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

/** A page without rows is the last one, whatever it names as the next. */
const nextOf = (page: CursorPage<ChatMessage>) => (page.results?.length ? (page.next ?? '') : '');

class MissingMessage extends Error {
  constructor(cause: unknown) {
    super('No such message', { cause });
  }
}
