import { argsOf } from './orders';
import { roomAbout, say } from './talk';
import { moveOrder, productOf } from './trade';
import type { StoredOrder } from './types';
import type { World } from './world';

const DAY = 24 * 3_600_000;

/** Tells the two that the purchase will be confirmed within a day. */
function announce(world: World, order: StoredOrder): void {
  order.announcedAt = world.now();
  const product = productOf(world, order);
  if (!product) return;
  say(world, roomAbout(world, product, order.buyerId), {
    type: 'chat_system_message_order_to_be_confirmed',
    message: '',
    args: argsOf(world.members, order),
  });
}

/**
 * What has fallen due by now, each at its own moment: a purchase is confirmed seven days after the
 * seller's approval, if the buyer hasn't done so.
 */
export function doWhatIsDue(world: World): void {
  const due = world.orders.flatMap((order) => {
    const { order_status, approvedAt = '', announcedAt = '' } = order;
    if (order_status !== 'approved' || !approvedAt) return [];
    const after = (days: number) => Date.parse(approvedAt) + days * DAY;
    const confirmation = { time: after(7), act: () => moveOrder(world, order, 'confirmed') };
    return announcedAt > approvedAt
      ? [confirmation]
      : [{ time: after(6), act: () => announce(world, order) }, confirmation];
  });
  const now = world.clock.now();
  for (const { time, act } of due.sort((one, other) => one.time - other.time)) {
    if (time <= now) world.clock.at(time, act);
  }
}
