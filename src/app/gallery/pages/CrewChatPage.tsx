/*
 * Restores the saved session, loads one crew's chat room and shows it next to the socket
 * component. The order matters: the room is requested only after the session is back, and nothing
 * is drawn before the room's data has come. The first answer in the room then triggers the enter
 * request, whose result replaces the data loaded before.
 */
import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import {
  getCrewsCrewidCrewchatsCrewchatid,
  postCrewsCrewidCrewchatsCrewchatidEnter,
} from '@/api/crews';
import type { CrewChatRoom } from '@/api/types';
import { ChatRoom } from '@/components/chat/ChatRoom';
import { restoreSaved } from '@/foundation/saved';
import { useStore } from '@/stores/root';
import '../../overlays';
import { WebSocketComponent } from '../../socket/WebSocketComponent';
import { createRetries, wait } from '../../start/retries';
import { restoreSession } from '../../start/session';

/**
 * A crew's room of the service, `&crewId=1&crewChatId=1`, for whoever has signed in to the app before.
 * It is entered once its first messages are there.
 */
export const CrewChatPage = observer(function CrewChatPage() {
  const stores = useStore();
  // The defaults apply only to a parameter that is left out, and the cast checks nothing at run
  // time.
  const { crewId = 1, crewChatId = 1 } = (useRoute().params ?? {}) as {
    crewId?: number;
    crewChatId?: number;
  };
  const [crewChat, setCrewChat] = useState<CrewChatRoom>();
  const [isInRoom, setIsInRoom] = useState(false);
  useEffect(() => {
    const load = async () => {
      await restoreSession(stores, await restoreSaved(), createRetries(wait));
      setCrewChat((await getCrewsCrewidCrewchatsCrewchatid(crewId, crewChatId)).data);
    };
    // Without a member there is no room either.
    load().catch(() => undefined);
  }, [stores, crewId, crewChatId]);
  // Both states change only after the request has succeeded. If it fails, the room stays on screen
  // with its earlier data and still counts as not entered.
  const enter = async () => {
    setCrewChat((await postCrewsCrewidCrewchatsCrewchatidEnter(crewId, crewChatId, {})).data);
    setIsInRoom(true);
  };
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (!crewChat) return null;
  return (
    <>
      <WebSocketComponent />
      <ChatRoom
        roomId={crewChat.room_id}
        roomType="crew"
        crewTitle={crewChat.crew?.title}
        crewId={crewChat.crew?.id}
        crewChatData={crewChat}
        isOwner={crewChat.is_owner}
        isOwnerOnly={crewChat.is_owner_only}
        isInRoom={isInRoom}
        onFirstAnswer={() => {
          enter().catch(() => undefined);
        }}
      />
    </>
  );
});
