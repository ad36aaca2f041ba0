/*
 * Adds rooms that show extremes of the chat screen, built on products and orders that were seeded
 * before. Each room goes through `open`, which writes the messages, marks them all as read and
 * takes the next room id. The trade chat has to be opened first, since one of its messages refers
 * to another by an id counted from the start of the shared writer. Nothing is changed in the
 * orders, products or reviews passed in; the caller adds the returned rooms to its own.
 */
import type { SystemMessageType } from '../../../src/records';
import { argsOf } from '../orders';
import { tradeConversations } from '../texts/conversations';
import type { Member, Product, Room, StoredOrder, StoredReview } from '../types';
import { type Chance, DAY } from './chance';
import { DEMO_ID } from './members';
import { createMessageWriter, type MessageDraft, takeTurns } from './messages';

const HOUR = 3_600_000;
/** Higher than the ids of all other rooms and messages, and lower than those of new ones. */
const FIRST_ROOM = 5_000;
const FIRST_MESSAGE = 50_000;
const LONGEST_TALK = 2_000;
const BUYERS = 12;

/**
 * Chats for testing: a trade with every type of message, one with 2,000 messages, and a product of
 * the demo member with a dozen interested buyers. All are some days old.
 */
export function seedTestChats(
  chance: Chance,
  members: Member[],
  products: Product[],
  { orders, reviews }: { orders: StoredOrder[]; reviews: StoredReview[] },
  origin: string,
): Room[] {
  const rooms: Room[] = [];
  const writeMessages = createMessageWriter(FIRST_MESSAGE, 3);
  // The id comes from the number of rooms so far, 5000, then 5001 and so on, so a room has to be
  // pushed before the next is opened. The sets for `away` and `present` are made anew on each
  // call, because rooms must not share them.
  const open = (productId: number, people: number[], end: number, words: MessageDraft[]) => {
    const messages = writeMessages(words, end);
    const read = new Map(people.map((id) => [id, messages.at(-1)?.id ?? 0]));
    const id = FIRST_ROOM + rooms.length;
    const nobody = { away: new Set<number>(), present: new Set<number>() };
    rooms.push({ id, productId, members: new Set(people), ...nobody, read, messages });
  };
  const texts = tradeConversations.flat();

  // Without an order bought by the demo member, the trade chat is left out and the other rooms
  // move up by one id.
  const order = orders.find(({ buyerId }) => buyerId === DEMO_ID);
  if (order) {
    const people = [order.buyerId, order.sellerId];
    const written = reviews.filter(({ orderNumber }) => orderNumber === order.order_number);
    const words = allTradeMessages(chance, members, order, written, origin);
    open(order.productId, people, chance.now - 40 * DAY, words);
  }
  // The last two products of other sellers get 2,000 messages and a single one. With fewer
  // products, the missing one is skipped in the loop.
  const [first, second] = products.filter(({ sellerId }) => sellerId !== DEMO_ID).slice(-2);
  for (const [product, count] of [
    [first, LONGEST_TALK],
    [second, 1],
  ] as const) {
    if (!product) continue;
    const people = [DEMO_ID, product.sellerId];
    open(product.id, people, chance.now - 50 * DAY, takeTurns(texts, people, count));
  }
  const own = products.findLast(({ sellerId, status }) => sellerId === DEMO_ID && status === 0);
  // Buyers have the ids 2 to 13. If the demo member has nothing on sale, the condition fails at
  // once and no room is made.
  for (let buyer = 2; own && buyer < 2 + BUYERS; buyer += 1) {
    const end = chance.now - 60 * DAY - buyer * HOUR;
    // Talks have 2 to 5 messages: buyer 4 gets 2, buyer 3 gets 5. The end differs by an hour per
    // buyer, so the rooms have a clear order in time.
    open(own.id, [buyer, DEMO_ID], end, takeTurns(texts, [buyer, DEMO_ID], 2 + (buyer % 4)));
  }
  return rooms;
}

/**
 * The messages of a trade from the first question to the settlement, including everything that can
 * go wrong.
 */
function allTradeMessages(
  chance: Chance,
  members: Member[],
  order: StoredOrder,
  reviews: StoredReview[],
  origin: string,
): MessageDraft[] {
  const { buyerId: buyer, sellerId: seller } = order;
  // Stands in a copy of the order for its own cancellation, so that the messages about cancelling
  // have their details even if this order was never cancelled.
  const asker = { cancel_user_id: buyer, cancel_reason_id: 1, cancel_reason_text: '' };
  const args = argsOf(members, { ...order, cancel: asker });
  const systemMessage = (type: SystemMessageType, message = '') => ({ type, message, args });
  // Takes one parameter on purpose: `map` also passes the index, which `systemMessage` would use
  // as its text. The cast keeps the compiler from checking the step names, so a new one has to
  // match `SystemMessageType` by hand.
  const tradeStep = (step: string) =>
    systemMessage(`chat_system_message_${step}` as SystemMessageType);
  const photos = (count: number) => chance.photos(['tent', 'box'], count, 77);
  const nameOf = (id: number) => members.find((member) => member.id === id)?.info.nickname ?? '';
  // The list aims at every kind of message, not at a possible trade: the order is cancelled and
  // refunded, and later confirmed and settled all the same.
  return [
    { by: buyer, message: '안녕하세요, 실제 사진을 더 볼 수 있을까요?' },
    {
      by: seller,
      type: 'chat_image',
      message: `${nameOf(seller)}님이 사진을 보냈어요`,
      images: photos(3),
    },
    {
      by: seller,
      type: 'chat_video',
      message: `${nameOf(seller)}님이 동영상을 보냈습니다`,
      medias: photos(1).map((image) => ({
        media_type: 1,
        image,
        video: { id: 9_001, url: `${origin}/files/walk.mp4`, width: 360, height: 640 },
      })),
    },
    { by: buyer, message: '상태 좋네요!', parentId: FIRST_MESSAGE + 2 },
    { by: buyer, message: `사용법은 여기 있네요 ${origin}/goods/1` },
    tradeStep('external_service_mentioned'),
    tradeStep('fraud_detection'),
    {
      ...systemMessage('chat_system_message_selling_status', '판매자가 예약중으로 바꿨어요'),
      product: { status: 1 },
    },
    systemMessage(
      'chat_system_message_selling_status_reserved',
      '판매자가 이 상품을 예약중으로 바꿨어요',
    ),
    ...['bank_account_register_request', 'order_ready', 'order_cancel_timeout'].map(tradeStep),
    ...['order_cancel_unpaid', 'order_paid', 'order_approved'].map(tradeStep),
    ...['order_delivery_address', 'order_cancel_requested', 'order_cancel_rejected'].map(tradeStep),
    ...['order_refund_bank_account_register_request', 'order_refund', 'order_cancelled'].map(
      tradeStep,
    ),
    ...['order_to_be_confirmed', 'order_confirmed'].map(tradeStep),
    ...['settlement_bank_account_register_request', 'settlement_bank_account_change_request'].map(
      tradeStep,
    ),
    tradeStep('order_settled'),
    systemMessage('chat_system_message_selling_status_sold', '거래가 완료되었어요'),
    ...(['review_product_created', 'review_product_received'] as const).map((step, index) => {
      const by = index === 0 ? buyer : seller;
      const reviewer = { id: by, nickname: nameOf(by) };
      // Uses the real review of this trade if there is one. The demo member has written none when
      // this runs, so the buyer's message falls back to id 1 and 5 stars.
      const { id = 1, rating = 5 } = reviews.find(({ reviewerId }) => reviewerId === by) ?? {};
      return { ...tradeStep(step), by, review: { id, rating, reviewer } };
    }),
  ];
}
