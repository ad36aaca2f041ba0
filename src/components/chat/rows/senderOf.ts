import { labels } from '@/ui/basic/labels';
import type { ChatRow } from '../list/chatRows';

/** The sender's name for screen readers. On the screen, side and colour show it. */
export const senderOf = ({ isMine, message }: ChatRow) =>
  isMine ? labels.me : (message.user?.nickname ?? '');
