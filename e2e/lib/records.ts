// The service's made-up records, as journeys look for them.

export { byId } from '../../service/world/records';

/** The member whose phone the journeys use, unless they name another one. */
export const ME = 1;

/** A record that the journey needs. */
export function found<Item>(item: Item | undefined): Item {
  if (item === undefined) throw new Error('The service has no such record.');
  return item;
}
