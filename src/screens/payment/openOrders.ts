import { useEffect } from 'react';
import { readSaved, save } from '@/foundation/saved';
import { type OpenOrder, STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import { useEvent } from '@/foundation/useEvent';
import type { PurchaseLine } from '@/records';

// Purchases whose outcome the buyer hasn't seen yet. Stored on the phone before the service hears of
// them, because the system may end the app at any time, while the user pays in another one for example.

const readOpen = async () => (await readSaved(STORAGE_KEY_OPEN_ORDERS)) ?? [];

/** The latest last. There are several if the buyer has changed the quantity, for example. */
export const openOrdersOf = async (productId: number): Promise<OpenOrder[]> =>
  (await readOpen()).filter(({ goods }) => goods.id === productId);

export async function rememberOpenOrder(order: OpenOrder): Promise<void> {
  const others = (await readOpen()).filter((open) => open.draft_number !== order.draft_number);
  await save(STORAGE_KEY_OPEN_ORDERS, [...others, order]);
}

/** Call it once the buyer has been shown the outcome. Takes the number of the order or its draft. */
export async function forgetOpenOrder(number: string): Promise<void> {
  const open = await readOpen();
  const others = open.filter(
    ({ draft_number, order }) => ![draft_number, order?.order_number].includes(number),
  );
  if (others.length < open.length) await save(STORAGE_KEY_OPEN_ORDERS, others);
}

export const isSameLine = (one: PurchaseLine, other?: PurchaseLine) =>
  JSON.stringify(one) === JSON.stringify(other);

type Listener = (order: { order_number: string; goods: PurchaseLine }) => void;
const listeners = new Set<Listener>();

/** Tells other open screens of purchases, below a chat for example, that an order was placed. */
export const announceOrder: Listener = (order) => {
  for (const listener of listeners) listener(order);
};

export function useOrderPlaced(onPlaced: Listener): void {
  const listener = useEvent(onPlaced);
  useEffect(() => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  }, []);
}
