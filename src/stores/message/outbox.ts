import type { Id } from '@/api/endpoint';
import { uploadMedia } from '@/api/uploads';
import type { ChatMessageBody, UploadedMedias, UserMessageType } from '@/records';
import type { SendingChat, SendState } from './messages';

type Room = {
  /** Messages that are being sent, newest first. */
  chats: (roomId: Id) => readonly SendingChat[];
  setState: (chat: SendingChat, state: SendState) => void;
  /** Settles when the request has ended, successfully or not. */
  post: (chat: SendingChat, body: ChatMessageBody) => Promise<unknown>;
};

/** By how long each kind takes. Quick messages never wait for slower ones. */
const weights: Record<UserMessageType, number> = { chat_message: 0, chat_image: 1, chat_video: 2 };

/**
 * Uploads and posts messages, whether or not their room is open. Photos are uploaded in parallel,
 * videos one by one. Messages are posted in order, except that quick ones overtake slower ones.
 * Failed messages wait for the user and don't block others.
 */
export function createOutbox({ chats, setState, post }: Room) {
  const uploads = new Map<string, { cancel?: () => void; medias?: UploadedMedias }>();

  /** Starts every message whose turn has come. */
  function sendNext(roomId: Id): void {
    const older: SendingChat[] = [];
    for (const chat of [...chats(roomId)].reverse()) {
      if (chat.state === 'failed' || chat.state === 'accepted') continue;
      const isText = chat.type === 'chat_message';
      const waitsForVideo =
        chat.type === 'chat_video' && older.some(({ type }) => type === chat.type);
      const waitsForPost = older.some(({ type }) => weights[type] <= weights[chat.type]);
      const medias = uploads.get(chat.id)?.medias;
      if (chat.state === 'waiting' && !isText && !waitsForVideo) prepare(chat);
      else if (chat.state !== 'posting' && (isText || medias) && !waitsForPost) send(chat, medias);
      older.push(chat);
    }
  }

  function prepare(chat: SendingChat): void {
    const run: { cancel?: () => void; medias?: UploadedMedias } = {};
    uploads.set(chat.id, run);
    setState(chat, 'uploading');
    // Ignore uploads that were cancelled or replaced.
    const isCurrent = () => uploads.get(chat.id) === run;
    uploadMedia(
      chat.localImages ?? chat.localMedias ?? [],
      undefined,
      (medias) => {
        if (!isCurrent()) return;
        run.medias = medias ?? { images: [], videos: [] };
        sendNext(chat.room_id);
      },
      () => {
        if (!isCurrent()) return;
        uploads.delete(chat.id);
        setState(chat, 'failed');
        sendNext(chat.room_id);
      },
      (cancel) => {
        run.cancel = cancel;
      },
    );
  }

  async function send(chat: SendingChat, medias?: UploadedMedias): Promise<void> {
    setState(chat, 'posting');
    await post(chat, bodyOf(chat, medias)).catch(() => undefined);
    uploads.delete(chat.id);
    sendNext(chat.room_id);
  }

  function drop(id: string): void {
    const { cancel } = uploads.get(id) ?? {};
    uploads.delete(id);
    cancel?.();
  }

  return {
    sendNext,
    drop,
    clear: () => {
      for (const id of [...uploads.keys()]) drop(id);
    },
  };
}

function bodyOf(chat: SendingChat, medias?: UploadedMedias): ChatMessageBody {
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
