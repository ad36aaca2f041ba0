import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { RoomId } from '@/foundation/routes';
import { useStore } from '@/stores/root';
import type { RoomType } from './chatContext';
import { tellFailures, tellNews } from './newsTold';

const frames = {
  store: ['room_join', 'room_leave'],
  crew: ['crewchat_room_join', 'crewchat_room_leave'],
} as const;

type RoomPresenceProps = { roomType: RoomType; roomId: RoomId; isInRoom: boolean };

/**
 * Tells the service that the user looks at a room: what is said there counts as read, and no push tells
 * of it, but a screen reader does. The service listens only to those whom it has let in, so it is told
 * after that, and again whenever the socket opens. It is a component without output, because a change
 * of focus would otherwise redraw the whole room.
 */
export const RoomPresence = observer(function RoomPresence({
  roomType,
  roomId,
  isInRoom,
}: RoomPresenceProps) {
  const stores = useStore();
  const { AuthStore, DataStore, MessageStore } = stores;
  // What comes while another page lies above, or another app, is still to be read.
  const isSeen = useIsFocused() && DataStore.appStateVisible !== 'background';
  const isPresent = isInRoom && isSeen && MessageStore.webSocketReadyState === 1;
  // Most fail while there is no connection.
  useEffect(() => (isSeen ? tellFailures(stores, roomId) : undefined), [isSeen, stores, roomId]);
  const userId = String(AuthStore.userInfo?.id ?? -1);
  useEffect(() => {
    if (!isPresent) return;
    const [join, leave] = frames[roomType];
    const room = { user_id: userId, room_id: roomId };
    MessageStore.sendWebSocketMessage({ type: join, ...room });
    const endTelling = tellNews(stores, roomId);
    return () => {
      endTelling();
      MessageStore.sendWebSocketMessage({ type: leave, ...room });
    };
  }, [isPresent, roomType, roomId, userId, stores, MessageStore]);
  return null;
});
