import { useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { getChatsChatroomsRoomid } from '@/api/chats';
import type { ChatRoom as Room } from '@/api/types';
import { ChatRoom } from '@/components/chat/ChatRoom';
import { restoreSaved } from '@/foundation/saved';
import { useStore } from '@/stores/root';
import '../../overlays';
import { WebSocketComponent } from '../../socket/WebSocketComponent';
import { createRetries, wait } from '../../start/retries';
import { restoreSession } from '../../start/session';

/** A crew's room of the service, `&roomId=1000`, for whoever has signed in to the app before. */
export const CrewChatPage = observer(function CrewChatPage() {
  const stores = useStore();
  const { roomId = 1000 } = (useRoute().params ?? {}) as { roomId?: number };
  const [room, setRoom] = useState<Room>();
  useEffect(() => {
    const enter = async () => {
      await restoreSession(stores, await restoreSaved(), createRetries(wait));
      setRoom((await getChatsChatroomsRoomid(roomId)).data.data);
    };
    // Without a member there is no room either.
    enter().catch(() => undefined);
  }, [stores, roomId]);
  const crewChat = room?.crewchat;
  if (!crewChat) return null;
  return (
    <>
      <WebSocketComponent />
      <ChatRoom
        roomId={roomId}
        roomType="crew"
        roomData={room}
        crewTitle={crewChat.crew?.title}
        crewId={crewChat.crew?.id}
        crewChatData={crewChat}
        isOwner={crewChat.is_owner}
        isOwnerOnly={crewChat.is_owner_only}
      />
    </>
  );
});
