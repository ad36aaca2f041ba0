import { expect, it } from 'vitest';
import type { ChatRoom } from '@/records';
import { tradeRoom } from './tradeRoom';

const [me, other] = [1, 2];
const user = (id: number) => ({ id, nickname: `${id}` });
const room = (fields: Partial<ChatRoom> = {}): ChatRoom => ({
  id: 5,
  users: [user(me), user(other)],
  ...fields,
});
const sold = (by: number) => ({ id: 9, user: user(by) });

it.each([
  ['the other member', room(), sold(me), { partner: user(other), isOwner: true }],
  ['the seller, before the room has loaded', undefined, sold(other), { partner: user(other) }],
  [
    'the seller, if the room lists no users',
    room({ users: undefined }),
    sold(other),
    { partner: user(other) },
  ],
  [
    'nobody yet, if the user is the seller',
    undefined,
    sold(me),
    { partner: undefined, isOwner: true },
  ],
  [
    'nobody, in a room that the other has left',
    room({ users: [user(me)] }),
    sold(me),
    { partner: undefined },
  ],
  [
    'blocked by the other party',
    room({ block_status: 1 }),
    undefined,
    { isBlockedUser: true, isBlockedRelativeUser: false },
  ],
  [
    'blocked by the user',
    room({ block_status: 3 }),
    undefined,
    { isBlockedUser: true, isBlockedRelativeUser: true },
  ],
])('finds the other party and the block status: %s', (_, record, product, expected) => {
  expect(tradeRoom(record, product, me)).toMatchObject(expected);
});

it("prefers the room's product to the one from the route parameters", () => {
  const product = { id: 9, user: user(other) } as ChatRoom['product'];
  expect(tradeRoom(room({ product }), { id: 8 }, me).product).toBe(product);
});
