import { useEffect } from 'react';
import { readSaved, save } from '@/foundation/saved';
import { type OpenOrder, STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import { useEvent } from '@/foundation/useEvent';
import type { PurchaseLine } from '@/records';

// Orders whose payment has no known outcome yet. Stored on the phone, because the system may end the
// app while the user pays in another one.

const readOpen = async () => (await readSaved(STORAGE_KEY_OPEN_ORDERS)) ?? [];

/** The latest last. There are several if the buyer has changed the quantity, for example. */
export const openOrdersOf = async (productId: number): Promise<OpenOrder[]> =>
  (await readOpen()).filter(({ goods }) => goods.id === productId);

export async function rememberOpenOrder(order: OpenOrder): Promise<void> {
  const others = (await readOpen()).filter((open) => open.order_number !== order.order_number);
  await save(STORAGE_KEY_OPEN_ORDERS, [...others, order]);
}

/** Call it once the buyer has been shown the outcome. */
export async function forgetOpenOrder(orderNumber: string): Promise<void> {
  const open = await readOpen();
  const others = open.filter(({ order_number }) => order_number !== orderNumber);
  if (others.length < open.length) await save(STORAGE_KEY_OPEN_ORDERS, others);
}

export const isSameLine = (one: PurchaseLine, other?: PurchaseLine) =>
  JSON.stringify(one) === JSON.stringify(other);

type Listener = (order: Omit<OpenOrder, 'draft_number'>) => void;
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
