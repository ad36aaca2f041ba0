import { useEffect } from 'react';
import { readSaved, save } from '@/foundation/saved';
import { type OpenOrder, STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import { useEvent } from '@/foundation/useEvent';
import type { PurchaseLine } from '@/records';

// Orders that the buyer may have paid or reserved without having seen it. They are stored on the phone,
// because the system may end the app at any time, while the user pays in another one for example.

/** By then, an account for a transfer has expired, and the chat has told of any payment. */
const DAY = 24 * 3_600_000;

const readOpen = async () =>
  ((await readSaved(STORAGE_KEY_OPEN_ORDERS)) ?? []).filter(
    ({ since }) => Date.now() - since < DAY,
  );

/** The latest last. There are several if the buyer has changed the quantity, for example. */
export const openOrdersOf = async (productId: number): Promise<OpenOrder[]> =>
  (await readOpen()).filter(({ goods }) => goods.id === productId);

export async function rememberOpenOrder(opened: OpenOrder): Promise<void> {
  const { goods, order } = opened;
  const others = (await readOpen()).filter(
    (open) => open.goods.id !== goods.id || open.order?.order_number !== order?.order_number,
  );
  const all = [...others, opened].sort((one, other) => one.since - other.since);
  await save(STORAGE_KEY_OPEN_ORDERS, all);
}

/**
 * Call it once the buyer has seen what became of an order. That also answers a transfer for the same
 * product whose order has no number yet, unless it was sent after this order.
 */
export async function forgetOpenOrder(orderNumber: string, productId?: number): Promise<void> {
  const open = await readOpen();
  const others = open.filter(({ goods, order, before }) =>
    order ? order.order_number !== orderNumber : goods.id !== productId || before === orderNumber,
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
