import type { ChatMessage } from '@/records';
import { withoutDeleted } from '@/stores/message/messages';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEvent } from '@/stores/useRecordEvent';

/** What is deleted in a chat goes from the lists that show it elsewhere, too. */
export const useDeletions = (list: PagedList<ChatMessage>): void =>
  useRecordEvent('messageRemoved', (deleted) =>
    list.change((rows) => withoutDeleted(rows, (id) => id === deleted)),
  );
