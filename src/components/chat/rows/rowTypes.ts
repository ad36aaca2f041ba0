import type { ComponentType } from 'react';
import type { MessageRow } from '@/stores/message/messageTypes';
import type { ChatRow } from '../list/chatRows';
import { MessageChatListItem } from './MessageChatListItem';
import { MessageChatSystemListItem } from './MessageChatSystemListItem';
import { MessageChatWarningSystemListItem } from './MessageChatWarningSystemListItem';

/** Draws a message. Which row that is says `messageTypes`. */
export const rowTypes: Readonly<Record<MessageRow, ComponentType<{ row: ChatRow }>>> = {
  text: MessageChatListItem,
  // Told in the words that go along with them.
  photos: MessageChatListItem,
  video: MessageChatListItem,
  notice: MessageChatSystemListItem,
  warning: MessageChatWarningSystemListItem,
  // Told as the list of rooms does.
  review: MessageChatSystemListItem,
  payment: MessageChatSystemListItem,
};
