/*
 * Builds the chat rooms the service starts with. Trade rooms come first: products the demo member
 * merely asked about, then the orders in which they buy or sell. Rooms for the crew chats are
 * appended to the same list, and the chat records are returned beside it. One message writer
 * serves both kinds, with each talk written backwards from the time it should end.
 */
import { argsOf, steps } from '../orders';
import { byId } from '../records';
import { tradeConversations } from '../texts/conversations';
import type { Crew, CrewChat, Member, Message, Product, Room, StoredOrder } from '../types';
import type { Chance } from './chance';
import { DEMO_ID } from './members';
import { createMessageWriter, type NextConversation, takeTurns } from './messages';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** The length of one long conversation, for pagination. */
const LONG_TALK = 90;

/**
 * Takes the first time that is present, from confirmation back to creation. A cancelled order that
 * was paid before thus ends at its cancellation.
 */
const lastStep = ({ confirmedAt, cancelledAt, approvedAt, paidAt, created_at }: StoredOrder) =>
  Date.parse(confirmedAt ?? cancelledAt ?? approvedAt ?? paidAt ?? created_at);

/** Buyers don't see messages about the seller's payout. */
const shownStatus = ({ order_status, buyerId }: StoredOrder) =>
  steps[order_status].isForSeller && buyerId === DEMO_ID ? 'confirmed' : order_status;

/** The demo member's trade chats, and the chats of the first crews. */
export function seedRooms(
  chance: Chance,
  members: Member[],
  products: Product[],
  crews: Crew[],
  orders: StoredOrder[],
  nextConversation: NextConversation,
) {
  const { now } = chance;
  const writeMessages = createMessageWriter(0, 7);
  /**
   * Everybody has read all messages, except that the last `unread` ones are new to the demo member.
   */
  const readBy = (ids: Iterable<number>, messages: Message[], unread: number) =>
    new Map(
      [...ids].map((id) => [id, messages.at(id === DEMO_ID ? -1 - unread : -1)?.id ?? 0] as const),
    );

  const traded = orders
    .filter(({ buyerId, sellerId }) => buyerId === DEMO_ID || sellerId === DEMO_ID)
    .map((order) => ({ order, productId: order.productId, buyerId: order.buyerId }));
  const inquiries = products
    .filter(({ id, sellerId }) => sellerId !== DEMO_ID && id % 40 === 0)
    .map(({ id }) => ({ order: undefined, productId: id, buyerId: DEMO_ID }));
  // Inquiries stand before orders, so the long talk at index 0 falls to an inquiry whenever there
  // is one. Its length of 90 / 4 = 22.5 is cut to 22 conversations in a row.
  const rooms: Room[] = [...inquiries, ...traded].map(({ order, productId, buyerId }, index) => {
    const sellerId = products.find(({ id }) => id === productId)?.sellerId ?? DEMO_ID;
    // Without an order the end is made up: index 0 ended 3 minutes ago, index 2 ended 10 hours and
    // 3 minutes ago.
    const end = order ? lastStep(order) : now - index * 5 * HOUR - 3 * MINUTE;
    const texts = Array.from(
      { length: index === 0 ? LONG_TALK / 4 : 1 },
      (_, turn) => tradeConversations[(index + turn) % tradeConversations.length] ?? [],
    ).flat();
    const messages = writeMessages(takeTurns(texts, [buyerId, sellerId]), end);
    const { message: type, text: message = '' } = order ? steps[shownStatus(order)] : {};
    // The status message follows the talk by one minute. An inquiry, or a status without a message
    // type, adds nothing.
    if (order && type) {
      const args = argsOf(members, order);
      messages.push(...writeMessages([{ type, message, args }], end + MINUTE));
    }
    const both = new Set([buyerId, sellerId]);
    return {
      id: index + 1,
      productId,
      members: both,
      away: new Set(),
      present: new Set(),
      read: readBy(both, messages, index % 4 === 1 ? 1 : 0),
      messages,
    };
  });

  // Two ids are set aside for each crew, even if it has one chat. Index 3 gets chats 7 and 8 in
  // rooms 1006 and 1007, so room ids stay clear of the trade rooms while those number fewer than
  // 1,000.
  const crewChats = crews.slice(0, 12).flatMap((crew, index): CrewChat[] => {
    const titles = index % 3 === 0 ? ['수다방', '번개 모임'] : ['수다방'];
    return titles.map((title, which) => ({
      id: index * 2 + which + 1,
      roomId: 1_000 + index * 2 + which,
      crewId: crew.id,
      ownerId: crew.ownerId,
      invited: new Map(),
      quiet: new Set(),
      title: `${crew.title} ${title}`,
      welcome_message: `${crew.title}에 오신 것을 환영합니다! 편하게 인사해 주세요.`,
      is_owner_only: index === 4,
      is_private: which === 1,
    }));
  });
  for (const { id, roomId, crewId } of crewChats) {
    const crew = byId(crews, crewId);
    // The set keeps the owner first and drops a second mention among the members, before the cut
    // to 30.
    const inside = [...new Set([crew.ownerId, ...crew.members])].slice(0, 30);
    const texts = nextConversation(crew.activity?.name, id === 1 ? LONG_TALK : 0);
    const messages = writeMessages(takeTurns(texts, inside), now - id * 3 * HOUR);
    rooms.push({
      id: roomId,
      crewChatId: id,
      members: new Set(inside),
      away: new Set(),
      present: new Set(),
      read: readBy(inside, messages, id === 1 ? 3 : 0),
      messages,
    });
  }
  return { rooms, crewChats };
}
