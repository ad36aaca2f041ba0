import { useState } from 'react';

/**
 * For what is done to a record that stands until the answer has come, as a row that is to go: whoever
 * presses again meanwhile asks for nothing more. `act` tells of its own failures.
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
