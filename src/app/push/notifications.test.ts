import { expect, it, vi } from 'vitest';
import * as phone from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';
import { displayNotification } from './notifications';

it('ignores a message delivered twice in a row, but shows all messages without an id', async () => {
  const show = vi.spyOn(phone, 'showNotification').mockRejectedValue(new Error('Not allowed'));
  for (const id of [undefined, undefined, 'a', 'a', 'b', 'a']) {
    await displayNotification({ id, title: '', body: '', data: {} } as PushMessage);
  }
  expect(show.mock.calls.map(([{ id }]) => id)).toEqual([undefined, undefined, 'a', 'b', 'a']);
});

it('keeps the newest notification if its message is delivered twice', async () => {
  let there: string[] = [];
  vi.spyOn(phone, 'showNotification').mockImplementation(async ({ id }) => void there.push(id));
  vi.spyOn(phone, 'removeAllNotifications').mockImplementation(async () => {
    there = [];
  });
  for (const id of ['1', '2', '2']) {
    await displayNotification({ id, title: '', body: '', data: {} }, true);
  }
  expect(there).toEqual(['2']);
});
