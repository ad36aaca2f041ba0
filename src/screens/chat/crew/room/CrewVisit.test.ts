/*
 * Runs `CrewVisit` against a test service whose records and answers can be changed, with mocks as
 * its listeners. Each test makes the calls that the screen would make, such as messages loaded,
 * reload, reconnect and enter, then checks the listeners, the visit's state and often the number
 * of requests to enter. The service is shared, so it is reset, and the user signed in again,
 * before each test.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { type Service, startService } from '../../../../../service/testing';
import { byId } from '../../../../../service/world/records';
import type { Room } from '../../../../../service/world/types';
import { signedInStore } from '../../../../../test/signedInStore';
import { CrewVisit } from './CrewVisit';

/**
 * The first user is a member of the `own` crew but not of this chat, and no member of the `foreign`
 * crew.
 */
const [own, foreign] = [
  { crewId: 2, crewChatId: 101 },
  { crewId: 33, crewChatId: 103 },
];
const ENTER = 'POST */enter';
const RECORD = 'GET /crews/:crewId/crewchats/:crewChatId';

let service: Service;
const onRecord = vi.fn();
const onEntered = vi.fn();
const onRemoved = vi.fn();
const onFailure = vi.fn();

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  vi.resetAllMocks();
  service.reset();
  signedInStore(service);
});

/**
 * Passes no chat, so the visit knows only the ids until the record has loaded.
 */
const visitTo = (opened: typeof own) =>
  new CrewVisit(opened, undefined, { onRecord, onEntered, onRemoved, onFailure });
const members = ({ crewChatId }: typeof own) =>
  (service.world.rooms.find((room) => room.crewChatId === crewChatId) as Room).members;

it('a member of the crew enters once the record and the first messages have loaded', async () => {
  const visit = visitTo(own);
  visit.onMessagesLoaded();
  // Loaded messages aren't enough: entering also waits for the record, which tells whether the
  // user belongs to the crew.
  expect(service.requests(ENTER)).toHaveLength(0);
  await visit.reload();
  // `reload` starts the entry without awaiting it, so the test has to poll for the result.
  await vi.waitFor(() => expect(onEntered).toHaveBeenCalledWith(false));
  expect(visit.chat).toMatchObject({ id: 101, is_crewchat_member: true });
  expect(members(own).has(1)).toBe(true);
  await visit.reload();
  await visit.onReconnect();
  // The reload and the reconnect both find the user inside and send no second request.
  expect(service.requests(ENTER)).toHaveLength(1);
  expect(onRemoved).not.toHaveBeenCalled();

  // Removed without an event, as while the app had no connection.
  members(own).delete(1);
  // Being inside, the visit reloads the record. That now denies membership of the chat, so it
  // reports the removal and doesn't enter again.
  await visit.onReconnect();
  expect(onRemoved).toHaveBeenCalledOnce();
  expect(service.requests(ENTER)).toHaveLength(1);
});

it('finds a chat of which only the room is known, as in a notification about an invitation', async () => {
  const { roomId } = byId(service.world.crewChats, own.crewChatId);
  const listeners = { onRecord, onEntered, onRemoved, onFailure };
  const visit = new CrewVisit({ crewData: { id: 2 } }, { room_id: String(roomId) }, listeners);
  await visit.reload();
  expect(visit.chat?.id).toBe(own.crewChatId);
});

it('repeats failed requests after a reconnect', async () => {
  const visit = visitTo(own);
  visit.onMessagesLoaded();
  service.next(RECORD, { drop: true });
  service.next(ENTER, { status: 500 });
  await visit.reload();
  // Without the record, the user isn't asked to join.
  expect(visit.isOutsider).toBe(false);
  expect(onFailure.mock.lastCall?.[1]).toBe('record');
  // There is still no chat, so this reloads the record; the entry that follows meets the prepared
  // 500.
  await visit.onReconnect();
  await vi.waitFor(() => expect(onFailure.mock.lastCall?.[1]).toBe('entering'));
  expect(visit.isInside).toBe(false);
  // Now the record is there and only the entry is missing. It is awaited directly, so no polling
  // is needed.
  await visit.onReconnect();
  expect(visit.isInside).toBe(true);
});

it.each([
  ['with a response', undefined],
  ['also if the response is lost', { status: 504, isDone: true }],
])('others enter by joining the crew once, %s', async (_, fault) => {
  const visit = visitTo(foreign);
  visit.onMessagesLoaded();
  expect(visit.isOutsider).toBe(false);
  await visit.reload();
  expect(visit.isOutsider).toBe(true);
  expect(service.requests(ENTER)).toHaveLength(0);
  // With the fault, the user has joined but gets a 504. The visit reloads, finds a member and
  // enters again; it still reports `true`, because it remembers that the user came as an outsider.
  if (fault) service.next(ENTER, fault);
  await visit.enter();
  await vi.waitFor(() => expect(visit.isInside).toBe(true));
  expect(onEntered.mock.calls).toEqual([[true]]);
  expect(onFailure).not.toHaveBeenCalled();
  expect(visit.isOutsider).toBe(false);
});

it('applies changes to the record, and ignores a failed entry after the screen was closed', async () => {
  const visit = visitTo(own);
  await visit.reload();
  visit.applyChange({ title: '새 이름' });
  expect(visit.chat).toMatchObject({ id: 101, title: '새 이름', is_crew_member: true });
  // The title was changed before this request, so the answer replaces it. The next change arrives
  // during the request and is applied on top of the answer.
  const reloading = visit.reload();
  visit.applyChange({ is_notification: false });
  await reloading;
  expect(visit.chat).toMatchObject({
    title: expect.not.stringContaining('새 이름'),
    is_notification: false,
  });
  service.next(ENTER, { status: 403 });
  const entering = visit.enter();
  // Ending doesn't cancel the entry, so the 403 still arrives but is no longer reported.
  visit.end();
  await entering;
  expect(onFailure).not.toHaveBeenCalled();
});
