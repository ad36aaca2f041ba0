import type { ChatRoom, ProductData } from '@/records';
import { changeWhere } from '../merge';

type Rooms = readonly ChatRoom[];
type Order = NonNullable<ProductData['order']>;

/** A page of the service's list: what it lacks of a known room stays. */
export function withRoomPage(rooms: Rooms, page: Rooms): Rooms {
  return laidInto(rooms, page, (known, room) => ({ ...known, ...room }));
}

/** A live update brings whole rooms. */
export function withLiveRooms(rooms: Rooms, updated: Rooms): Rooms {
  return laidInto(rooms, updated, (_, room) => room);
}

/** A product was changed, or loaded anew. */
export const withProduct = (rooms: Rooms, change: Partial<ProductData>): Rooms =>
  changeWhere(
    rooms,
    ({ product }) => product?.id !== undefined && product.id === change.id,
    (room) => ({
      ...room,
      product: room.product && {
        ...room.product,
        ...change,
        ...(change.order && { order: orderIn(room, change.order, change) }),
      },
    }),
  );

/** A room speaks of the order of those two. Others hear of it only that the product is taken. */
function orderIn(
  { product, users }: ChatRoom,
  order: Order,
  { status, under_reservations: buyers = [] }: Partial<ProductData>,
): Order | undefined {
  const isTheirs =
    order.order_number === product?.order?.order_number ||
    buyers.some(({ id }) => users?.some((user) => user.id === id));
  if (isTheirs) return order;
  return status === 0 ? product?.order : { ...order, order_number: '' };
}

/** Products whose trade has begun, gone on or been given up, and whether it is the user's own. */
export function movedTrades(before: Rooms, after: Rooms) {
  const known = new Map(before.map(({ id, product }) => [id, product]));
  return after.flatMap(({ id, product }) => {
    const last = known.get(id);
    const isOwn = orderOf(product) !== orderOf(last);
    // A room that wasn't known counts as well: nobody can say how its trade stood.
    const hasMoved = isOwn || product?.status !== last?.status;
    return product && hasMoved ? [{ id: product.id, status: product.status, isOwn }] : [];
  });
}

/** One side has written to the other what the trade was like. */
export function isReviewNews(before: Rooms, after: Rooms): boolean {
  const known = new Map(before.map(({ id, last_chat }) => [id, last_chat?.id]));
  return after.some(
    ({ id, last_chat }) =>
      last_chat?.type.includes('review_product') && known.has(id) && known.get(id) !== last_chat.id,
  );
}

/** Only the two who trade are told the number, and others that the product is taken. */
function orderOf(product: ChatRoom['product']): string {
  const { order_number = '', order_status = '' } = product?.order ?? {};
  return order_number && `${order_number} ${order_status}`;
}

function laidInto(
  rooms: Rooms,
  incoming: Rooms,
  lay: (known: ChatRoom, room: ChatRoom) => ChatRoom,
): Rooms {
  const byId = new Map(rooms.map((room) => [room.id, room]));
  for (const room of incoming) {
    const known = byId.get(room.id);
    byId.set(room.id, known ? lay(known, room) : room);
  }
  return [...byId.values()];
}

/** Each room once, and none in which nothing was said. */
export function spokenRooms(rooms: Rooms): Rooms {
  const known = new Set<number>();
  return rooms.filter(({ id, last_chat }) => {
    const isNew = !known.has(id);
    known.add(id);
    return isNew && last_chat;
  });
}
