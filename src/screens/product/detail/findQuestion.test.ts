import { afterAll, beforeAll, expect, it } from 'vitest';
import { PAGE_SIZE } from '@/api/paging';
import { type Service, startService } from '../../../../service/testing';
import { addMessage, isInRoom } from '../../../../service/world/rooms';
import type { Room } from '../../../../service/world/types';
import { signedInStore } from '../../../../test/signedInStore';
import { findQuestion } from './findQuestion';

const ME = 1;

let service: Service;
beforeAll(async () => {
  service = await startService();
  signedInStore(service, ME);
});
afterAll(() => service.close());

it('finds a question although its chat is far down the list by now', async () => {
  const { world } = service;
  const rooms = world.rooms.filter((room) => isInRoom(room, ME) && room.messages.length > 0);
  const asked = rooms.find(({ productId }) => productId !== undefined) as Room;
  const after = asked.messages.at(-1)?.id ?? 0;
  const question = { questionId: 1, productId: asked.productId ?? -1, askerId: ME, after };
  expect(await findQuestion(question)).toBeUndefined();
  addMessage(world, asked, { type: 'chat_message', message: '구매 가능할까요?', writerId: ME });
  service.clock.move(60_000);
  const others = rooms.filter((room) => room !== asked);
  expect(others.length).toBeGreaterThan(PAGE_SIZE);
  for (const room of others) addMessage(world, room, { type: 'chat_message', message: '네' });
  expect(await findQuestion(question)).toBe(asked.id);
});
