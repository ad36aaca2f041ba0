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

let lastChange = Promise.resolve();

/** One after the other: of two changes to the same list, the later write would undo the first. */
function change(edit: (open: OpenOrder[]) => OpenOrder[]): Promise<void> {
  lastChange = lastChange.then(async () => {
    const open = await readOpen();
    const changed = edit(open);
    // Only if something has changed: while the storage is full, `save` deletes stored lists to make room.
    if (JSON.stringify(changed) !== JSON.stringify(open))
      await save(STORAGE_KEY_OPEN_ORDERS, changed);
  });
  return lastChange;
}

export function rememberOpenOrder(opened: OpenOrder): Promise<void> {
  const { goods, order } = opened;
  const isOther = (each: OpenOrder) =>
    each.goods.id !== goods.id || each.order?.order_number !== order?.order_number;
  return change((open) =>
    [...open.filter(isOther), opened].sort((one, other) => one.since - other.since),
  );
}

/**
 * Call it once the buyer has seen what became of an order. Whoever looks for a transfer whose answer got
 * lost then leaves this one out.
 */
export function forgetOpenOrder(orderNumber: string): Promise<void> {
  return change((open) =>
    open
      .filter(({ order }) => order?.order_number !== orderNumber)
      .map((each) =>
        each.order ? each : { ...each, others: [...new Set(each.others).add(orderNumber)] },
      ),
  );
}

/** Call it once the service has refused a transfer, or has told its order's number. */
export function forgetTransfer({ goods, since }: OpenOrder): Promise<void> {
  // Another one may have been sent since.
  const isOther = (each: OpenOrder) =>
    each.order || each.goods.id !== goods.id || each.since !== since;
  return change((open) => open.filter(isOther));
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
