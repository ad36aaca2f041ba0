import { orderState } from '@/foundation/trade/orderStates';
import type { ChatRoom, ProductData } from '@/records';
import { changeWhere } from '../merge';

type Rooms = readonly ChatRoom[];
type Order = NonNullable<ProductData['order']>;

/** Merges a page of the room list. Fields that the page lacks are kept. */
export function withRoomPage(rooms: Rooms, page: Rooms): Rooms {
  return mergeInto(rooms, page, (known, room) => ({ ...known, ...room }));
}

/** Merges an update from the socket, which contains whole rooms. */
export function withLiveRooms(rooms: Rooms, updated: Rooms): Rooms {
  return mergeInto(rooms, updated, (_, room) => room);
}

/** Merges a product's change into its rooms. */
export function withProduct(rooms: Rooms, change: Partial<ProductData>): Rooms {
  const { order } = change;
  const isPlaced = rooms.some(({ product }) => isSameOrder(product?.order, order));
  return changeWhere(
    rooms,
    ({ product }) => product?.id !== undefined && product.id === change.id,
    (room) => ({
      ...room,
      product: room.product && {
        ...room.product,
        ...change,
        ...(order && { order: orderIn(room, order, change, isPlaced) }),
      },
    }),
  );
}

const isSameOrder = (one?: Order, other?: Order) =>
  Boolean(one?.order_number) && one?.order_number === other?.order_number;

/**
 * The order between the room's two members. Others only learn that the product is reserved or sold.
 * `isPlaced`: it is known whose order the product's latest one is.
 */
function orderIn(
  { product, users }: ChatRoom,
  order: Order,
  { status, under_reservations: buyers = [] }: Partial<ProductData>,
  isPlaced: boolean,
): Order | undefined {
  const known = product?.order;
  const isTheirs = isPlaced
    ? isSameOrder(known, order)
    : buyers.some(({ id }) => users?.some((user) => user.id === id));
  if (isTheirs) return order;
  // Of several pieces, each may have its own buyer.
  return status === 0 || isPurchase(known) ? known : { ...order, order_number: '' };
}

/** Whether it is a safe payment between the room's two members that hasn't been paid back. */
function isPurchase(order: Order | undefined): boolean {
  const { product, isByHand } = orderState(order);
  return Boolean(order?.order_number) && product > 0 && !isByHand;
}

/** Products whose trade has begun, advanced or ended, each with whether it is the user's own. */
export function movedTrades(before: Rooms, after: Rooms) {
  const known = new Map(before.map(({ id, product }) => [id, product]));
  return after.flatMap(({ id, product }) => {
    const last = known.get(id);
    // Only the two members of a trade get its order, so a changed one is the user's own.
    const isOwn = orderOf(product) !== orderOf(last);
    // For an unknown room the earlier status is unknown too, so it counts as moved.
    const hasMoved = isOwn || product?.status !== last?.status;
    return product && hasMoved ? [{ id: product.id, status: product.status, isOwn }] : [];
  });
}

/** Whether a known room has a new message about a review. */
export function hasNewReviewMessage(before: Rooms, after: Rooms): boolean {
  const known = new Map(before.map(({ id, last_chat }) => [id, last_chat?.id]));
  return after.some(
    ({ id, last_chat }) =>
      last_chat?.type?.includes('review_product') &&
      known.has(id) &&
      known.get(id) !== last_chat.id,
  );
}

/** Only the two members of a trade get the order number; others just see the product's status. */
function orderOf(product: ChatRoom['product']): string {
  const { order_number = '', order_status = '' } = product?.order ?? {};
  return order_number && `${order_number} ${order_status}`;
}

function mergeInto(
  rooms: Rooms,
  incoming: Rooms,
  merge: (known: ChatRoom, room: ChatRoom) => ChatRoom,
): Rooms {
  const byId = new Map(rooms.map((room) => [room.id, room]));
  for (const room of incoming) {
    const known = byId.get(room.id);
    byId.set(room.id, known ? merge(known, room) : room);
  }
  return [...byId.values()];
}

/** Removes the unread marks of rooms whose messages the user has seen, up to the given ids. */
export const withoutSeen = (rooms: Rooms, seen: ReadonlyMap<number, number>): Rooms =>
  changeWhere(
    rooms,
    ({ id, unread_message_count, last_chat }) =>
      Boolean(unread_message_count) && (last_chat?.id ?? 0) <= (seen.get(id) ?? -1),
    (room) => ({ ...room, unread_message_count: 0 }),
  );

/** Removes duplicate rooms and those without messages. */
export function roomsWithMessages(rooms: Rooms): Rooms {
  const known = new Set<number>();
  return rooms.filter(({ id, last_chat }) => {
    const isNew = !known.has(id);
    known.add(id);
    return isNew && last_chat;
  });
}
