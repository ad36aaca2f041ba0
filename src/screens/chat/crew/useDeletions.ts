import type { ChatMessage } from '@/records';
import { withoutDeleted } from '@/stores/message/messages';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEvent } from '@/stores/useRecordEvent';

/** Removes messages that are deleted in their chat from this list. */
export const useDeletions = (list: PagedList<ChatMessage>): void =>
  useRecordEvent('messageRemoved', (deleted) =>
    list.change((rows) => withoutDeleted(rows, (id) => id === deleted)),
  );
