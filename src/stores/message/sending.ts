import type { Id } from '@/api/endpoint';
import type { ChatMessage, ChatMessageBody, UploadedMedias, UserMessageType } from '@/records';
import { sameId } from '../merge';
import type { SendingChat } from './messages';

/** By how long each kind takes. Quick messages never wait for slower ones. */
const weights: Record<UserMessageType, number> = { chat_message: 0, chat_image: 1, chat_video: 2 };

/**
 * The messages of a room whose turn has come to be uploaded or posted, oldest first. Photos are
 * uploaded in parallel, videos one by one. Messages are posted in order, except that quick ones
 * overtake slower ones. Failed messages wait for the user and don't block others.
 */
export function nextToSend(
  newestFirst: readonly SendingChat[],
  isUploaded: (chat: SendingChat) => boolean,
): { uploads: readonly SendingChat[]; posts: readonly SendingChat[] } {
  const uploads: SendingChat[] = [];
  const posts: SendingChat[] = [];
  const older: SendingChat[] = [];
  for (const chat of [...newestFirst].reverse()) {
    if (chat.state === 'failed' || chat.state === 'accepted') continue;
    const isText = chat.type === 'chat_message';
    const waitsForVideo =
      chat.type === 'chat_video' && older.some(({ type }) => type === chat.type);
    const waitsForPost = older.some(({ type }) => weights[type] <= weights[chat.type]);
    if (chat.state === 'waiting' && !isText && !waitsForVideo) uploads.push(chat);
    else if (chat.state !== 'posting' && (isText || isUploaded(chat)) && !waitsForPost) {
      posts.push(chat);
    }
    older.push(chat);
  }
  return { uploads, posts };
}

export function bodyOf(chat: SendingChat, medias?: UploadedMedias): ChatMessageBody {
  const { type, user, message = '', parent_message } = chat;
  const [video] = medias?.videos ?? [];
  return {
    message_type: type,
    user_id: user?.id ?? -1,
    message,
    ...(parent_message && { parent_message_id: parent_message.id }),
    ...(type === 'chat_image' && { images: medias?.images ?? [] }),
    ...(type === 'chat_video' && {
      medias: (medias?.images ?? []).map(({ id }) => ({
        media_type: 1 as const,
        image: { id },
        ...(video && { video: { id: video.id } }),
      })),
    }),
  };
}

/** A message as it was sent. */
export type SentMessage = {
  roomId: Id;
  body: ChatMessageBody;
  /** The newest message id before the request; its own will be higher. */
  after: number;
};

/** Whether a message that arrived in the room may be the sent one. */
export const isEchoOf = ({ roomId, body, after }: SentMessage, room: Id, message: ChatMessage) =>
  sameId(roomId, room) &&
  message.id > after &&
  sameId(message.user?.id, body.user_id) &&
  message.type === body.message_type &&
  message.message === body.message &&
  (!body.images || body.images.length === message.images?.length);

type WithMedia = Pick<ChatMessage | ChatMessageBody, 'images' | 'medias'>;
const mediaId = ({ images, medias }: WithMedia) => images?.[0]?.id ?? medias?.[0]?.video?.id;

/** Photo messages all have the same text, so they are told apart by their media. */
export const hasSameMedia = (one: WithMedia, other: WithMedia) => mediaId(one) === mediaId(other);
