import type { ComponentType } from 'react';
import type { MessageRow } from '@/stores/message/messageTypes';
import type { ChatRow } from '../list/chatRows';
import { MessageChatImageListItem } from './MessageChatImageListItem';
import { MessageChatListItem } from './MessageChatListItem';
import { MessageChatPaymentListItem } from './MessageChatPaymentListItem';
import { MessageChatReviewListItem } from './MessageChatReviewListItem';
import { MessageChatSystemListItem } from './MessageChatSystemListItem';
import { MessageChatVideoListItem } from './MessageChatVideoListItem';
import { MessageChatWarningSystemListItem } from './MessageChatWarningSystemListItem';

/** The component for each kind of row. `messageTypes` maps the types of messages to these kinds. */
export const rowTypes: Readonly<Record<MessageRow, ComponentType<{ row: ChatRow }>>> = {
  text: MessageChatListItem,
  photos: MessageChatImageListItem,
  video: MessageChatVideoListItem,
  notice: MessageChatSystemListItem,
  warning: MessageChatWarningSystemListItem,
  review: MessageChatReviewListItem,
  payment: MessageChatPaymentListItem,
};
