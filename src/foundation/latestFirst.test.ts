import { expect, it } from 'vitest';
import type { ChatRoom } from '@/records';
import { latestFirst } from './latestFirst';

it('sorts rooms by their latest message, across time zones', () => {
  const room = (id: number, created_at?: string): ChatRoom => ({
    id,
    users: [],
    last_chat: created_at ? { id, type: 'chat_message', created_at } : undefined,
  });
  const rooms = [
    room(1, '2026-03-01T10:00:00+09:00'),
    room(2),
    room(3, '2026-03-01T02:00:00Z'),
    room(4, '2026-03-01T09:59:59+09:00'),
    // In the same second as the first, but later.
    room(5, '2026-03-01T10:00:00+09:00'),
  ];
  expect(latestFirst(rooms, ({ id }) => id !== 4).map(({ id }) => id)).toEqual([3, 5, 1]);
});
