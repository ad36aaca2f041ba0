import { expect, it, vi } from 'vitest';
import { announceOnPhones } from '@/platform/announce';
import type { ChatMessage } from '@/records';
import { createStore } from '@/stores/root';
import { labels } from '@/ui/basic/labels';
import { announceFailures, announceNewMessages } from './announceMessages';
import { sendingChats } from './input/sendingChats';

vi.mock('@/platform/announce');

it('announces messages of others while their room is visible', () => {
  const stores = createStore();
  stores.AuthStore.setUserInfo({ id: 1, nickname: '산들' });
  const say = (id: number, userId: number, message: string, roomId = 5) => {
    const user = { id: userId, nickname: '윤슬' };
    const last_chat: ChatMessage = { id, type: 'chat_message', created_at: '', user, message };
    stores.MessageStore.updateMessageRoomList([{ id: roomId, last_chat }]);
  };
  say(10, 2, '계세요?');
  const end = announceNewMessages(stores, '5');
  // An update that only changes the unread count.
  say(10, 2, '계세요?');
  say(11, 1, '네!');
  say(12, 2, '다른 방이에요', 6);
  say(13, 2, '일곱 시에 봬요');
  end();
  say(14, 2, '출발해요');
  expect(vi.mocked(announceOnPhones).mock.calls).toEqual([['윤슬, 일곱 시에 봬요']]);
});

it('announces that a message could not be sent', async () => {
  const stores = createStore();
  const user = { id: 1, nickname: '산들' };
  const [chat] = sendingChats(
    { text: '계세요?', picks: [] },
    { roomId: 5, roomType: 'store', user, newId: stores.MessageStore.newSendingChatId },
  );
  const end = announceFailures(stores, '5');
  // No service is running in this test, so that sending fails.
  if (chat) stores.MessageStore.addSendingChat(chat);
  await vi.waitFor(() => expect(announceOnPhones).toHaveBeenCalledWith(labels.messageNotSent));
  end();
});
