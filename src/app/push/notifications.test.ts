import { expect, it, vi } from 'vitest';
import * as phone from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';
import { cancelAllNotifications, displayNotification } from './notifications';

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

const receive = (id: string, picture?: string) =>
  displayNotification({ id, title: '', body: '', data: {}, picture }, true);

it.each([
  ['a newer one arrives', () => receive('text'), ['text']],
  ['the user signs out', cancelAllNotifications, []],
])('shows no message if %s while its picture is loading', async (_, happen, expected) => {
  const shown: string[] = [];
  let load = () => {};
  const isLoaded = new Promise<void>((resolve) => {
    load = resolve;
  });
  // As on iPhones.
  const show = vi
    .spyOn(phone, 'showNotification')
    .mockImplementation(async ({ id, picture }, __, isOutdated) => {
      if (picture) await isLoaded;
      if (!isOutdated()) shown.push(id);
    });
  const older = receive('photo', 'https://example.com/a.jpg');
  await vi.waitFor(() => expect(show).toHaveBeenCalled());
  await happen();
  load();
  await older;
  expect(shown).toEqual(expected);
});
