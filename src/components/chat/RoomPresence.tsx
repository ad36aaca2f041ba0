import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import type { RoomId } from '@/foundation/routes';
import { useStore } from '@/stores/root';
import { announceFailures, announceNewMessages } from './announceMessages';
import type { RoomType } from './chatContext';

const frames = {
  store: ['room_join', 'room_leave'],
  crew: ['crewchat_room_join', 'crewchat_room_leave'],
} as const;

type RoomPresenceProps = { roomType: RoomType; roomId: RoomId; isInRoom: boolean };

/**
 * Reports to the service that the user is viewing the room. Its messages then count as read and
 * cause no push; a screen reader announces them instead. The service accepts the report only from
 * users whom it has let into the room, so it is sent after that, and again whenever the socket
 * reconnects. A component without output, because a change of focus would otherwise re-render the
 * whole room.
 */
export const RoomPresence = observer(function RoomPresence({
  roomType,
  roomId,
  isInRoom,
}: RoomPresenceProps) {
  const stores = useStore();
  const { AuthStore, DataStore, MessageStore } = stores;
  // Messages stay unread if they arrive while another page or app is in front.
  const isVisible = useIsFocused() && DataStore.appStateVisible !== 'background';
  const isPresent = isInRoom && isVisible && MessageStore.webSocketReadyState === 1;
  // Also while the socket is disconnected, when most messages fail.
  useEffect(
    () => (isVisible ? announceFailures(stores, roomId) : undefined),
    [isVisible, stores, roomId],
  );
  const userId = String(AuthStore.userInfo?.id ?? -1);
  useEffect(() => {
    if (!isPresent) return;
    const [join, leave] = frames[roomType];
    const room = { user_id: userId, room_id: roomId };
    MessageStore.sendWebSocketMessage({ type: join, ...room });
    MessageStore.setRoomViewed(roomId, true);
    const stopAnnouncing = announceNewMessages(stores, roomId);
    return () => {
      stopAnnouncing();
      MessageStore.setRoomViewed(roomId, false);
      MessageStore.sendWebSocketMessage({ type: leave, ...room });
    };
  }, [isPresent, roomType, roomId, userId, stores, MessageStore]);
  return null;
});
