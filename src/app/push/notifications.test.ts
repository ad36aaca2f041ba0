import { expect, it, vi } from 'vitest';
import * as phone from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';
import { displayNotification } from './notifications';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

it('ignores a message delivered twice in a row, but shows all messages without an id', async () => {
  const show = vi.spyOn(phone, 'showNotification').mockRejectedValue(new Error('Not allowed'));
  for (const id of [undefined, undefined, 'a', 'a', 'b', 'a']) {
    await displayNotification({ id, title: '', body: '', data: {} } as PushMessage);
  }
  expect(show.mock.calls.map(([{ id }]) => id)).toEqual([undefined, undefined, 'a', 'b', 'a']);
});

it.each([
  ['one after the other', ['1', '2', '2']],
  ['at once', ['1', '2', '3', '3']],
])('keeps only the newest of the messages that arrive %s', async (when, ids) => {
  const there = new Map<string, string>();
  vi.spyOn(phone, 'showNotification').mockImplementation(
    async ({ id }, identifier) => void there.set(identifier, id),
  );
  vi.spyOn(phone, 'removeAllNotifications').mockImplementation(async () => there.clear());
  const receive = (id: string) => displayNotification({ id, title: '', body: '', data: {} }, true);
  if (when === 'at once') await Promise.all(ids.map(receive));
  else for (const id of ids) await receive(id);
  expect([...there.values()]).toEqual(ids.slice(-1));
});

it.each([
  ['at the same time', 0],
  ['while its picture is loading', 20],
])('keeps a message without a picture that arrives %s as an older one', async (_, delay) => {
  const shown: string[] = [];
  // As on iPhones.
  vi.spyOn(phone, 'showNotification').mockImplementation(
    async ({ id, picture }, __, isOutdated) => {
      if (picture) await pause(50);
      if (!isOutdated()) shown.push(id);
    },
  );
  const receive = (id: string, picture?: string) =>
    displayNotification({ id, title: '', body: '', data: {}, picture }, true);
  const older = receive('photo', 'https://example.com/a.jpg');
  if (delay) await pause(delay);
  await Promise.all([older, receive('text')]);
  expect(shown).toEqual(['text']);
});
