import { refuse } from '../core/answers';
import type { Member, TimeByMember } from './types';

/** The record with this id; responds with 404 if there is none. */
export function byId<Item extends { id: number }>(items: readonly Item[], id: unknown): Item {
  return items.find((item) => item.id === Number(id)) ?? refuse(404);
}

export function remove<Item>(items: Item[], item: Item): void {
  const place = items.indexOf(item);
  if (place >= 0) items.splice(place, 1);
}

/** Sets or removes a like, bookmark or follow. */
export function mark(done: TimeByMember, id: number, isDone: boolean, now: string): void {
  if (!isDone) done.delete(id);
  else if (!done.has(id)) done.set(id, now);
}

/** Whether one of them follows the other. */
export const areRelated = (one: Member, other: Member): boolean =>
  one.follows.has(other.id) || other.follows.has(one.id);
