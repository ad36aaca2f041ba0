import { createContext, useContext } from 'react';
import type { ChatRoom, UserSummary } from '@/records';
import type { ShownMessage } from '@/stores/message/messages';
import type { ChatEntry } from './list/chatRows';
import type { OpenMedia } from './rows/useMediaViewer';

export type RoomType = 'store' | 'crew';

/** What the rows of a chat know of their room, and what they ask it to do. */
export type ChatActions = {
  roomType: RoomType;
  openProfile: (user: UserSummary) => void;
  /** Shows the message that this one answers. */
  showQuoted: (message: ChatEntry) => void;
  openMenu: (message: ShownMessage) => void;
  openLink: (url: string) => void;
  openMedia: OpenMedia;
  openPinned: () => void;
  /** Whoever has sent something sees it, wherever they were reading. */
  toNewest: () => void;
};

const ChatContext = createContext<ChatActions | undefined>(undefined);
export const ChatProvider = ChatContext.Provider;

/** The room's record, for the few rows that need it: it changes with each message. */
export const RoomRecordContext = createContext<ChatRoom | undefined>(undefined);

export function useChat(): ChatActions {
  const chat = useContext(ChatContext);
  if (!chat) throw new Error('Rows of a chat stand in a chat');
  return chat;
}
