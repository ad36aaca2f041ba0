import { createContext, useContext } from 'react';
import type { ChatRoom, UserSummary } from '@/records';
import type { ShownMessage } from '@/stores/message/messages';
import type { ChatEntry } from './list/chatRows';
import type { OpenMedia } from './rows/useMediaViewer';

export type RoomType = 'store' | 'crew';

/** What a chat's rows know about their room, and the actions that they can call. */
export type ChatActions = {
  roomType: RoomType;
  openProfile: (user: UserSummary) => void;
  /** Jumps to the message to which this one replies. */
  showQuoted: (message: ChatEntry) => void;
  openMenu: (message: ShownMessage) => void;
  openLink: (url: string) => void;
  openMedia: OpenMedia;
  openPinned: () => void;
  /** Scrolls to the newest message, as after sending one. */
  toNewest: () => void;
};

const ChatContext = createContext<ChatActions | undefined>(undefined);
export const ChatProvider = ChatContext.Provider;

/**
 * The room's record, for the few rows that need it. It has a context of its own because it changes
 * with each message.
 */
export const RoomRecordContext = createContext<ChatRoom | undefined>(undefined);

export function useChat(): ChatActions {
  const chat = useContext(ChatContext);
  if (!chat) throw new Error('useChat needs a ChatProvider');
  return chat;
}
