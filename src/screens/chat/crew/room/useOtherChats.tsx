import { type ReactNode, useState } from 'react';
import { getCrewsCrewidCrewchats } from '@/api/crews';
import { errorStatus } from '@/api/errors';
import { useScreenBlur } from '@/navigation/handle';
import type { CrewChatRoom } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { BottomSheetCrewChatList } from './BottomSheetCrewChatList';
import type { CrewVisit } from './CrewVisit';

/** The sheet with the crew's other chats, which load when it is first opened. */
export function useOtherChats({ chat, crew }: CrewVisit): { open: () => void; sheet: ReactNode } {
  const toast = useToast();
  const requests = useRequest('getCrewsCrewidCrewchats');
  // A late response would open the sheet over the next screen.
  useScreenBlur(() => requests.cancel());
  const [chats, setChats] = useState<readonly CrewChatRoom[]>([]);
  const [isOpen, setIsOpen] = useState(false);

  async function open(): Promise<void> {
    if (chats.length === 0) {
      const answer = await requests
        .run((config) => getCrewsCrewidCrewchats(crew.id, config))
        .catch((error) => {
          if (errorStatus(error)) failureToast(toast, error);
        });
      if (answer?.status !== 200) return;
      setChats(answer.data.results ?? []);
    }
    setIsOpen(true);
  }
  return {
    open,
    sheet: isOpen && chat && (
      <BottomSheetCrewChatList
        crewData={crew}
        crewChatData={chat}
        crewChatList={chats}
        onDismiss={() => setIsOpen(false)}
      />
    ),
  };
}
