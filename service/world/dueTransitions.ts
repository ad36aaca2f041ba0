import { argsOf } from './orders';
import { addMessage, roomAbout } from './rooms';
import { acceptCancellation, moveOrder, productOf } from './trade';
import type { StoredOrder } from './types';
import type { World } from './world';

const DAY = 24 * 3_600_000;

/** Tells both parties that the purchase will be confirmed automatically within a day. */
function announceConfirmation(world: World, order: StoredOrder): void {
  order.announcedAt = world.now();
  const product = productOf(world, order);
  if (!product) return;
  addMessage(world, roomAbout(world, product, order.buyerId), {
    type: 'chat_system_message_order_to_be_confirmed',
    message: '',
    args: argsOf(world.members, order),
  });
}

type Due = { time: number; act: () => void };

/**
 * Automatic transitions of an order: an unpaid transfer expires after a day, an unanswered
 * cancellation request after three, and a purchase is confirmed seven days after the seller's
 * approval.
 */
function pendingTransitions(world: World, order: StoredOrder): Due[] {
  const { order_status, before, purchase, cancelledAt, approvedAt = '', announcedAt = '' } = order;
  const isCancelRequested = order_status === 'cancel_requested' && before === 'ready';
  if (purchase?.vbank_account_expired_at && (order_status === 'ready' || isCancelRequested)) {
    const end = isCancelRequested ? 'cancel_unpaid' : 'cancel_timeout';
    const time = Date.parse(purchase.vbank_account_expired_at);
    return [{ time, act: () => moveOrder(world, order, end) }];
  }
  if (order_status === 'cancel_requested' && cancelledAt) {
    const time = Date.parse(cancelledAt) + 3 * DAY;
    return [{ time, act: () => acceptCancellation(world, order) }];
  }
  if (order_status !== 'approved' || !approvedAt) return [];
  const after = (days: number) => Date.parse(approvedAt) + days * DAY;
  const confirmation = { time: after(7), act: () => moveOrder(world, order, 'confirmed') };
  return announcedAt > approvedAt
    ? [confirmation]
    : [{ time: after(6), act: () => announceConfirmation(world, order) }, confirmation];
}

/** Makes all transitions that are due, each dated at its own time. */
export function runDueTransitions(world: World): void {
  const now = world.clock.now();
  const due = world.orders
    .flatMap((order) => pendingTransitions(world, order))
    .filter(({ time }) => time <= now)
    .sort((one, other) => one.time - other.time);
  for (const { time, act } of due) world.clock.at(time, act);
}
