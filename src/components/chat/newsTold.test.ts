import { expect, it, vi } from 'vitest';
import { announceOnPhones } from '@/platform/announce';
import type { ChatMessage } from '@/records';
import { createStore } from '@/stores/root';
import { labels } from '@/ui/basic/labels';
import { sendingChats } from './input/sendingChats';
import { tellFailures, tellNews } from './newsTold';

vi.mock('@/platform/announce');

it('has the words of others said while their room is in sight', () => {
  const stores = createStore();
  stores.AuthStore.setUserInfo({ id: 1, nickname: '산들' });
  const say = (id: number, userId: number, message: string, roomId = 5) => {
    const user = { id: userId, nickname: '윤슬' };
    const last_chat: ChatMessage = { id, type: 'chat_message', created_at: '', user, message };
    stores.MessageStore.updateMessageRoomList([{ id: roomId, last_chat }]);
  };
  say(10, 2, '계세요?');
  const end = tellNews(stores, '5');
  // Somebody has read it.
  say(10, 2, '계세요?');
  say(11, 1, '네!');
  say(12, 2, '다른 방이에요', 6);
  say(13, 2, '일곱 시에 봬요');
  end();
  say(14, 2, '출발해요');
  expect(vi.mocked(announceOnPhones).mock.calls).toEqual([['윤슬, 일곱 시에 봬요']]);
});

it('has it said that a message could not be sent', async () => {
  const stores = createStore();
  const user = { id: 1, nickname: '산들' };
  const [chat] = sendingChats(
    { text: '계세요?', picks: [] },
    { roomId: 5, roomType: 'store', user, newId: stores.MessageStore.newSendingChatId },
  );
  const end = tellFailures(stores, '5');
  // No service answers here.
  if (chat) stores.MessageStore.addSendingChat(chat);
  await vi.waitFor(() => expect(announceOnPhones).toHaveBeenCalledWith(labels.messageNotSent));
  end();
});
