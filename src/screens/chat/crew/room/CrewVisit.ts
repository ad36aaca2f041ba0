import { makeAutoObservable, observableRef } from 'mobx';
import {
  getCrewsCrewidCrewchatsCrewchatid,
  postCrewsCrewidCrewchatsCrewchatidEnter,
} from '@/api/crews';
import { isCanceled, isOutcomeUnknown } from '@/api/errors';
import type { CrewChatRoom, CrewData } from '@/records';
import { createReplayBuffer } from '@/stores/replayBuffer';
import { ownRequests } from '@/stores/useRequest';

type Chat = Partial<CrewChatRoom>;

/** What the way to a chat tells of it. */
type Opened = { crewData?: Partial<CrewData>; crewId?: number; crewChatId?: number };

type Listeners = {
  /** The service knows the chat, and answers so each time. */
  onRecord: (chat: Chat) => void;
  /** The user is in the room now; `hasJoined` if that made them a member of the crew. */
  onEntered: (hasJoined: boolean) => void;
  /** The user was in the room, and isn't any more. */
  onRemoved: () => void;
  onFailure: (error: unknown, of: 'record' | 'entering') => void;
};

/**
 * One visit to a crew's chat: its record, over which all news are laid, and the way in. Members of
 * the crew are let in by themselves once the first messages were answered, all others join first.
 */
export class CrewVisit {
  /** The service was asked, whatever came of it: only then is it known who is an outsider. */
  private hasAsked = false;
  private hasMessages = false;
  isInside = false;
  /** The user was no member of the crew when they asked to enter. */
  private isJoining = false;
  /** The user wasn't in the room when they asked to enter: nobody has told them what was said there. */
  isNewcomer = false;
  /** Another chat may stand on the same screen by now. */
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
    return this.hasAsked && this.chat !== undefined && !this.chat.is_crew_member;
  }

  get isEntering(): boolean {
    return this.entries.isLoading;
  }

  /** A change from the live socket, the drawer or an answer. */
  lay(change?: Chat): void {
    if (!change) return;
    this.changes.add(change);
    this.chat = { ...this.chat, ...change };
  }

  /** Each time the chat comes into sight: the live socket closes only what lies on top. */
  async look(): Promise<void> {
    const { crew, chatId, isInside } = this;
    const missed = this.changes.mark();
    try {
      const answer = await this.records.run(
        (config) => getCrewsCrewidCrewchatsCrewchatid(crew.id, chatId, config),
        {
          isForced: true,
          apply: (chat) => this.take(chat, missed()),
          afterwards: [this.listeners.onRecord],
        },
      );
      if (isInside && answer?.data?.is_crewchat_member === false) {
        this.listeners.onRemoved();
        return;
      }
    } catch (error) {
      if (isCanceled(error)) return;
      this.listeners.onFailure(error, 'record');
    }
    this.tell('hasAsked');
  }

  /** The first messages were answered, or the service gives none. */
  tellMessages(): void {
    this.tell('hasMessages');
  }

  /** The connection is there again: makes up for what has failed, or wasn't told, without it. */
  async catchUp(): Promise<void> {
    if (this.hasAsked && (!this.chat || this.isInside)) await this.look();
    else await this.enterIfDue();
  }

  async enterIfDue(): Promise<void> {
    if (!this.hasAsked || !this.hasMessages || this.isInside || !this.chat?.is_crew_member) return;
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
      // Whoever has joined without hearing so is let in like all members.
      if (isOutsider && isOutcomeUnknown(error) && !this.isOver) await this.look();
      const hasJoined = isOutsider && !this.isOutsider;
      if (!hasJoined && !this.isOver) this.listeners.onFailure(error, 'entering');
    }
  }

  /** Whoever has asked to enter is let in all the same. */
  end(): void {
    this.isOver = true;
    this.records.cancel();
  }

  private take(chat: Chat, changes: readonly Chat[]): void {
    this.chat = Object.assign({}, chat, ...changes);
  }

  private goIn(chat: Chat): void {
    this.isInside = true;
    this.lay(chat);
  }

  private tell(news: 'hasAsked' | 'hasMessages'): void {
    this[news] = true;
    this.enterIfDue();
  }
}
