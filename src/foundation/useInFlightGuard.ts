import { useState } from 'react';

/**
 * Ignores repeated calls for an item while one is in flight, as when "delete" is tapped twice.
 * `act` handles its own failures.
 */
export function useInFlightGuard<Item extends { id: number }>(act: (item: Item) => Promise<void>) {
  const [underWay] = useState(() => new Set<number>());
  return async (item: Item): Promise<void> => {
    if (underWay.has(item.id)) return;
    underWay.add(item.id);
    await act(item);
    underWay.delete(item.id);
  };
}
