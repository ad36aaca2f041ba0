import type { ChatMessage } from '@/records';
import { withoutDeleted } from '@/stores/message/messages';
import { useNews } from '@/stores/useNews';
import type { PagedList } from '@/stores/usePagedList';

/** What is deleted in a chat goes from the lists that show it elsewhere, too. */
export const useDeletions = (list: PagedList<ChatMessage>): void =>
  useNews('messageGone', (deleted) =>
    list.change((rows) => withoutDeleted(rows, (id) => id === deleted)),
  );
