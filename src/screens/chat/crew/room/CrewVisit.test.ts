import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { type Service, startService } from '../../../../../service/testing';
import type { Room } from '../../../../../service/world/types';
import { signedInStore } from '../../../../../test/signedInStore';
import { CrewVisit } from './CrewVisit';

/** Chats of a crew that the first member is in, but not in this chat, and of one that they aren't in. */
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

const visitTo = (opened: typeof own) =>
  new CrewVisit(opened, undefined, { onRecord, onEntered, onRemoved, onFailure });
const members = ({ crewChatId }: typeof own) =>
  (service.world.rooms.find((room) => room.crewChatId === crewChatId) as Room).members;

it('lets a member of the crew in, once its record and the first messages have come', async () => {
  const visit = visitTo(own);
  visit.tellMessages();
  expect(service.requests(ENTER)).toHaveLength(0);
  await visit.look();
  await vi.waitFor(() => expect(onEntered).toHaveBeenCalledWith(false));
  expect(visit.chat).toMatchObject({ id: 101, is_crewchat_member: true });
  expect(members(own).has(1)).toBe(true);
  await visit.look();
  await visit.catchUp();
  expect(service.requests(ENTER)).toHaveLength(1);
  expect(onRemoved).not.toHaveBeenCalled();

  // Nobody has told, or the chat was covered just then.
  members(own).delete(1);
  await visit.catchUp();
  expect(onRemoved).toHaveBeenCalledOnce();
  expect(service.requests(ENTER)).toHaveLength(1);
});

it('tries again with the connection whatever has failed without it', async () => {
  const visit = visitTo(own);
  visit.tellMessages();
  service.next(RECORD, { drop: true });
  service.next(ENTER, { status: 500 });
  await visit.look();
  // Nothing is known, so nobody is asked to join.
  expect(visit.isOutsider).toBe(false);
  expect(onFailure.mock.lastCall?.[1]).toBe('record');
  await visit.catchUp();
  await vi.waitFor(() => expect(onFailure.mock.lastCall?.[1]).toBe('entering'));
  expect(visit.isInside).toBe(false);
  await visit.catchUp();
  expect(visit.isInside).toBe(true);
});

it.each([
  ['hears so', undefined],
  ['does not', { status: 504, isDone: true }],
])('leaves it to all others to join, once, whether the user %s', async (_, fault) => {
  const visit = visitTo(foreign);
  visit.tellMessages();
  expect(visit.isOutsider).toBe(false);
  await visit.look();
  expect(visit.isOutsider).toBe(true);
  expect(service.requests(ENTER)).toHaveLength(0);
  if (fault) service.next(ENTER, fault);
  await visit.enter();
  await vi.waitFor(() => expect(visit.isInside).toBe(true));
  expect(onEntered.mock.calls).toEqual([[true]]);
  expect(onFailure).not.toHaveBeenCalled();
  expect(visit.isOutsider).toBe(false);
});

it('lays news over what it knows, and says nothing of an entry that fails after the visit', async () => {
  const visit = visitTo(own);
  await visit.look();
  visit.lay({ title: '새 이름' });
  expect(visit.chat).toMatchObject({ id: 101, title: '새 이름', is_crew_member: true });
  const look = visit.look();
  visit.lay({ is_notification: false });
  await look;
  expect(visit.chat).toMatchObject({
    title: expect.not.stringContaining('새 이름'),
    is_notification: false,
  });
  service.next(ENTER, { status: 403 });
  const entering = visit.enter();
  visit.end();
  await entering;
  expect(onFailure).not.toHaveBeenCalled();
});
