import { makeAutoObservable, observableRef } from 'mobx';
import type { ApiResponse, RequestConfig } from '@/api/client';
import {
  getCrewsCrewidCrewchats,
  getCrewsCrewidCrewchatsCrewchatid,
  postCrewsCrewidCrewchatsCrewchatidEnter,
} from '@/api/crews';
import { isCanceled, isOutcomeUnknown } from '@/api/errors';
import { sameId } from '@/foundation/sameId';
import type { CrewChatRoom, CrewData } from '@/records';
import { resultsOf } from '@/stores/paged';
import { createReplayBuffer } from '@/stores/replayBuffer';
import { ownRequests } from '@/stores/useRequest';

type Chat = Partial<CrewChatRoom>;

/** What the route parameters say about the chat. */
type Opened = { crewData?: Partial<CrewData>; crewId?: number; crewChatId?: number };

type Listeners = {
  /** Called each time the chat's record has loaded. */
  onRecord: (chat: Chat) => void;
  /** The user has entered the room; `hasJoined` if this also made them a member of the crew. */
  onEntered: (hasJoined: boolean) => void;
  /** The user is no longer in the room: they were removed, or have left it on another phone. */
  onRemoved: () => void;
  onFailure: (error: unknown, of: 'record' | 'entering') => void;
};

/**
 * The state of an open crew chat: its record, updated with all changes, and whether the user has
 * entered the room. Members of the crew enter automatically after the first messages have loaded;
 * others have to join first.
 */
export class CrewVisit {
  /** Whether the first request for the record has ended; before that, membership is unknown. */
  private isRecordSettled = false;
  private hasMessages = false;
  isInside = false;
  /** The user wasn't a member of the crew when entering. */
  private isJoining = false;
  /**
   * The user wasn't in the room before entering, so there were no events about earlier messages.
   */
  isNewcomer = false;
  /** The screen was closed or shows another chat. */
  isOver = false;
  private readonly changes = createReplayBuffer<Chat>();
  private readonly records = ownRequests('getCrewsCrewidCrewchatsCrewchatid');
  private readonly entries = ownRequests('postCrewsCrewidCrewchatsCrewchatidEnter');

  constructor(
    private readonly opened: Opened,
    public chat: Chat | undefined,
    private readonly listeners: Listeners,
  ) {
    makeAutoObservable<this, 'opened' | 'changes' | 'records' | 'entries' | 'listeners'>(
      this,
      {
        chat: observableRef,
        opened: false,
        changes: false,
        records: false,
        entries: false,
        listeners: false,
      },
      { autoBind: true },
    );
  }

  get crew(): Partial<CrewData> & { id: number } {
    const { crewData, crewId = -1 } = this.opened;
    return { id: this.chat?.crew_id ?? crewId, ...crewData, ...this.chat?.crew };
  }

  get chatId(): number {
    return this.chat?.id ?? this.opened.crewChatId ?? -1;
  }

  get isOutsider(): boolean {
    return this.isRecordSettled && this.chat !== undefined && !this.chat.is_crew_member;
  }

  get isEntering(): boolean {
    return this.entries.isLoading;
  }

  /** Applies a change from the live socket, the drawer or a response. */
  applyChange(change?: Chat): void {
    if (!change) return;
    this.changes.add(change);
    this.chat = { ...this.chat, ...change };
  }

  /**
   * Reloads the record, at each focus: if the user is removed, the live socket closes only the top
   * screen.
   */
  async reload(): Promise<void> {
    const { isInside } = this;
    const missed = this.changes.mark();
    try {
      const answer = await this.records.run(this.load, {
        isForced: true,
        apply: (chat) => this.take(chat, missed()),
        afterwards: [this.listeners.onRecord],
      });
      if (isInside && answer?.data?.is_crewchat_member === false) {
        this.listeners.onRemoved();
        return;
      }
    } catch (error) {
      if (isCanceled(error)) return;
      this.listeners.onFailure(error, 'record');
    }
    this.markDone('isRecordSettled');
  }

  /** Called when the first messages have loaded or were refused. */
  onMessagesLoaded(): void {
    this.markDone('hasMessages');
  }

  /**
   * Called after a reconnect: repeats failed requests, and reloads what may have changed meanwhile.
   */
  async onReconnect(): Promise<void> {
    if (this.isRecordSettled && (!this.chat || this.isInside)) await this.reload();
    else await this.enterIfReady();
  }

  async enterIfReady(): Promise<void> {
    if (!this.isRecordSettled || !this.hasMessages || this.isInside || !this.chat?.is_crew_member)
      return;
    await this.enter();
  }

  async enter(): Promise<void> {
    const { crew, chatId, isOutsider } = this;
    this.isJoining ||= isOutsider;
    this.isNewcomer ||= !this.chat?.is_crewchat_member;
    try {
      await this.entries.run(
        (config) => postCrewsCrewidCrewchatsCrewchatidEnter(crew.id, chatId, {}, config),
        { apply: this.goIn, afterwards: [() => this.listeners.onEntered(this.isJoining)] },
      );
    } catch (error) {
      // The response may have been lost although the user has joined. Reloading then lets them in
      // as a member.
      if (isOutsider && isOutcomeUnknown(error) && !this.isOver) await this.reload();
      const hasJoined = isOutsider && !this.isOutsider;
      if (!hasJoined && !this.isOver) this.listeners.onFailure(error, 'entering');
    }
  }

  /** A request to enter continues in the background. */
  end(): void {
    this.isOver = true;
    this.records.cancel();
  }

  private async load(config: RequestConfig): Promise<ApiResponse<CrewChatRoom>> {
    const { crew, chat } = this;
    let { chatId } = this;
    if (chatId === -1 && chat?.room_id) {
      // Notifications about invitations name only the room.
      const { data } = await getCrewsCrewidCrewchats(crew.id, config);
      chatId = resultsOf(data).find(({ room_id }) => sameId(room_id, chat.room_id))?.id ?? -1;
    }
    return getCrewsCrewidCrewchatsCrewchatid(crew.id, chatId, config);
  }

  private take(chat: Chat, changes: readonly Chat[]): void {
    this.chat = Object.assign({}, chat, ...changes);
  }

  private goIn(chat: Chat): void {
    this.isInside = true;
    this.applyChange(chat);
  }

  private markDone(step: 'isRecordSettled' | 'hasMessages'): void {
    this[step] = true;
    this.enterIfReady();
  }
}
