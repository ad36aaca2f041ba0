import type { RoomId } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText, removeSpace } from '@/foundation/text';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage, UserSummary } from '@/records';
import type { SendingChat } from '@/stores/message/messages';
import type { RoomType } from '../chatContext';

type Draft = {
  text: string;
  picks: readonly MediaPick[];
  quoted?: ChatMessage;
};
type Sender = {
  roomId: RoomId;
  roomType: RoomType;
  user: UserSummary;
  newId: () => string;
};

/** The messages to send, in order: the text, one with all photos, and one for each video. */
export function sendingChats(
  { text, picks, quoted }: Draft,
  { roomId, roomType, user, newId }: Sender,
): SendingChat[] {
  const now = new Date().toISOString();
  const chat = (fields: Pick<SendingChat, 'type'> & Partial<SendingChat>): SendingChat => ({
    isSendingChat: true,
    id: newId(),
    state: 'waiting',
    user,
    room_id: roomId,
    room_type: roomType,
    created_at: now,
    updated_at: now,
    ...fields,
  });
  const photos = picks.filter(({ kind }) => kind === 'image');
  const videos = picks.filter(({ kind }) => kind === 'video');
  const texts = text && chat({ type: 'chat_message', message: text, parent_message: quoted });
  const images =
    photos.length > 0 &&
    chat({
      type: 'chat_image',
      message: fillText(strings.message_user_send_photo, user.nickname),
      localImages: photos,
    });
  const message = fillText(strings.message_user_send_video, user.nickname);
  return [
    ...(texts ? [texts] : []),
    ...(images ? [images] : []),
    ...videos.map((video) => chat({ type: 'chat_video', message, localMedias: [video] })),
  ];
}

/** Numbers in a text that may be phone or account numbers, whatever their format. */
export const longNumbers = (text: string): string[] =>
  removeSpace(text)
    .replace(/[-./]/g, '')
    .match(/[\d+]{8,}/g) ?? [];
