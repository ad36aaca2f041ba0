import { labels } from '@/ui/basic/labels';
import type { ChatRow } from '../list/chatRows';

/** Whom a screen reader names with a message: to the eye, its side and colour tell. */
export const senderOf = ({ isMine, message }: ChatRow) =>
  isMine ? labels.me : (message.user?.nickname ?? '');
