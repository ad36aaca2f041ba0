import { StyleSheet } from 'react-native';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL, SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn, push } from '@/navigation/moves';
import type { ChatRoom, CrewChatRoom } from '@/records';
import { Icon } from '@/ui/basic/Icon';
import { Image } from '@/ui/picture/Image';
import { RoomRow } from './RoomRow';

type MessageRoomCrewListItemProps = { roomData: ChatRoom; crewChatData?: CrewChatRoom };

/** A crew's chat in the list. */
export function MessageRoomCrewListItem({ roomData, crewChatData }: MessageRoomCrewListItemProps) {
  const { id: roomId, last_chat } = roomData;
  const { title = '', image, is_private, crew } = crewChatData ?? {};
  return (
    <RoomRow
      roomData={roomData}
      name={title}
      preview={last_chat?.message ?? ''}
      pictureLabel={`${title} ${strings.crew}`}
      pictureStyle={styles.frame}
      picture={<Image source={{ uri: getThumbnailUrl(image?.url, 300) }} style={styles.picture} />}
      mark={is_private && <Icon name="lock" size={16} />}
      markLabel={is_private ? strings.private_chatting : undefined}
      onPress={() => {
        if (!roomId) return;
        openOrReturn(SCREEN_MESSAGE_DETAIL_CREW, {
          roomId,
          entryPoint: 'message_list',
          crewChatData,
        });
      }}
      onPressPicture={() => {
        if (crew) push(SCREEN_CREW_DETAIL, { crewId: crew.id, ...(image && { images: [image] }) });
      }}
    />
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: 8 },
  picture: { width: '100%', height: '100%' },
});
