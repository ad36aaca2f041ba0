import { expect, it } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import { longNumbers, sendingChats } from './sendingChats';

const pick = (
  id: string,
  kind: MediaPick['kind'],
  changes: Partial<MediaPick> = {},
): MediaPick => ({
  ...{ id, uri: id, name: id, kind, mime: '', size: 1, width: 1, height: 1, seconds: 0 },
  ...changes,
});
let last = 0;
const sender = {
  roomId: 1,
  roomType: 'store',
  user: { id: 1, nickname: '나$&' },
  newId: () => {
    last += 1;
    return `temp_${last}`;
  },
} as const;

it('creates a message for the text, one for all photos, and one for each video', () => {
  const picks = [pick('v1', 'video'), pick('a', 'image'), pick('v2', 'video'), pick('b', 'image')];
  const chats = sendingChats({ text: ' ', picks }, sender);
  expect(chats).toMatchObject([
    { type: 'chat_message', message: ' ' },
    {
      type: 'chat_image',
      message: '나$&님이 사진을 보냈어요',
      localImages: [{ id: 'a' }, { id: 'b' }],
    },
    { type: 'chat_video', localMedias: [{ id: 'v1' }] },
    { type: 'chat_video', localMedias: [{ id: 'v2' }] },
  ]);
  expect(new Set(chats.map(({ id }) => id)).size).toBe(4);
  expect(sendingChats({ text: '', picks: [] }, sender)).toEqual([]);
});

it.each([
  ['010-1234-5678로 연락 주세요', ['01012345678']],
  ['+82 10 1234.5678', ['+821012345678']],
  ['1234567', []],
  ['11112222 33334444', ['1111222233334444']],
  ['11112222번이나 3333/4444번', ['11112222', '33334444']],
])('finds the long numbers in "%s"', (text, numbers) => {
  expect(longNumbers(text)).toEqual(numbers);
});
