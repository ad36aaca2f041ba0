/*
 * Makes up orders and the reviews that follow from them. `seedTrades` picks pairs of product and
 * buyer, `makeOrder` turns each pair into an order with a fitting history, and the function from
 * `createReviewer` writes reviews for the completed ones. Making an order also changes its
 * product, so the choice of older trades has to come after the latest orders. Random draws come
 * from the shared `chance`, which means that adding or moving one changes the data made after it.
 */
import type { DeliveryAddressRecord, OrderStatus } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { amountsOf, isComplete, reducesStock, steps } from '../orders';
import { byId } from '../records';
import { reviews } from '../texts/people';
import type { Member, Product, StoredOrder, StoredReview } from '../types';
import { type Chance, DAY } from './chance';
import { BUSY_ID, DEMO_ID } from './members';

/** Every nth product, both old and new. */
const every = (nth: number, products: Product[], rest = 1) =>
  products.filter(({ id }) => id % nth === rest);

/**
 * The order of the keys in `steps` decides which trade gets which state.
 */
const states = Object.keys(steps).filter((state) => state !== 'pending') as OrderStatus[];

/** Many products with a lower id are sold. */
const SOLD_BEFORE = 420;
const FIRST_OLD = 2_000;

type Trade = { id: number; status: OrderStatus; time: number };

/** An order in any state; its product is reserved or sold accordingly. */
export function makeOrder(
  { members, now }: { members: Member[]; now: number },
  product: Product,
  buyerId: number,
  { id, status, time }: Trade,
): StoredOrder {
  // Spreads the steps of an order over a third of a day: a share of 0.5 is 4 hours after the
  // start. Shares stay below 1, so even the newest order, begun 8 hours ago, has no step in the
  // future.
  const later = (share: number) => koreanTime(time + share * (DAY / 3));
  // Counts back from now, by an amount that depends on the id: with id 3 and 4.5 days it is 0.3 +
  // 3 / 7 * 4.5, about 2.2 days. The result is never earlier than 4 hours after the order began.
  const lately = (days: number) =>
    koreanTime(Math.max(time + DAY / 6, now - (0.3 + ((id % 7) / 7) * days) * DAY));
  const { title, price, images } = product;
  const delivery_method = id % 2 ? 0 : 1;
  const sums = {
    total_price: price,
    total_delivery_fee: delivery_method ? (product.delivery_fee ?? 0) : 0,
  };
  const isSafe = status !== 'reserved' && status !== 'completed';
  const { product: tradeStatus = 0 } = steps[status];
  // Only a product with a single piece left changes its status. One with a larger stock stays on
  // sale as it was.
  if (product.stock === 1) {
    product.status = tradeStatus;
    if (reducesStock({ order_status: status })) product.stock = 0;
  }
  const buyer = byId(members, buyerId);
  if (tradeStatus > 0) {
    const { nickname, image } = buyer.info;
    product.under_reservations = [
      { id: buyerId, nickname, image, reservation_status: tradeStatus },
    ];
  }
  // Order numbers follow from the id: 1 gives Q20260000 and 2000 gives Q20261999. Even ids are
  // delivered and have an address and perhaps a fee; odd ids have neither.
  return {
    id,
    productId: product.id,
    sellerId: product.sellerId,
    buyerId,
    order_number: `Q${20_260_000 + id - 1}`,
    order_status: status,
    payment_status: status === 'ready' ? 'ready' : tradeStatus === 0 ? 'cancelled' : 'paid',
    payment_id: isSafe ? `pay-${id}` : '',
    payment_method_code: isSafe ? (status === 'ready' ? 'vbank' : 'card') : '',
    created_at: later(0),
    paidAt: status === 'ready' ? undefined : later(0.1),
    // Recent times, so that these orders aren't confirmed or cancelled automatically at the start.
    approvedAt: status === 'approved' ? lately(4.5) : undefined,
    cancelledAt:
      status === 'cancel_requested'
        ? lately(2)
        : status.startsWith('cancel') || tradeStatus === 0
          ? later(0.5)
          : undefined,
    confirmedAt: isComplete({ order_status: status }) ? later(0.8) : undefined,
    settledAt: status === 'settled' ? later(0.9) : undefined,
    before: 'paid',
    products: [
      {
        id: product.id,
        title,
        price,
        status: 0,
        is_secure_payment: isSafe,
        image_url: images[0]?.url,
      },
    ],
    ...sums,
    ...amountsOf(sums),
    total_quantity: 1,
    delivery_method,
    delivery_address: id % 2 ? undefined : homeOf(buyer),
    purchase:
      status === 'ready'
        ? {
            vbank_name: '국민은행',
            vbank_account_number: '00098765432109',
            vbank_account_expired_at: koreanTime(now + DAY),
          }
        : undefined,
    cancel: /cancel|refund/.test(status)
      ? { cancel_user_id: buyerId, cancel_reason_id: 1, cancel_reason_text: '' }
      : undefined,
  };
}

/** A member's delivery address. */
function homeOf({ id, info, addresses }: Member): DeliveryAddressRecord {
  // A saved address wins. Otherwise one is derived from the member, the same on each call: id 12
  // gives the postcode 10012 and the room 401호.
  const [known] = addresses;
  return (
    known ?? {
      id,
      name: info.nickname,
      phone_number: `0${info.mobile}`,
      zonecode: String(10_000 + id),
      road_address: `${info.area?.address} ${id}`,
      jibun_address: `${info.area?.address} ${id}-1`,
      detailed_address: `${(id % 9) + 1}01호`,
      is_used: true,
    }
  );
}

/** Returns a function that makes up the reviews of a completed trade. */
export function createReviewer(chance: Chance, firstReview = 0) {
  const { random } = chance;
  // Kept between calls, so one reviewer numbers its reviews without gaps. A second reviewer needs
  // a `firstReview` at or above the last id used.
  let lastReview = firstReview;
  return (order: StoredOrder, reviewerId: number): StoredReview => {
    lastReview += 1;
    const isBuyer = reviewerId === order.buyerId;
    // Drawn for sellers too, whose reviews have no photo.
    const photo = chance.again(order.products[0]?.image_url, random.one([1, 2, 4]));
    // Ratings go in half stars: a draw of 7 gives 3.5 and 10 gives 5.
    return {
      id: lastReview,
      rating: random.whole(7, 10) / 2,
      content: random.one(isBuyer ? reviews.ofSeller : reviews.ofBuyer),
      medias: isBuyer && random.chance(0.4) ? [{ media_type: 0, image: photo }] : [],
      created_at: order.confirmedAt,
      productId: order.productId,
      orderNumber: order.order_number,
      reviewerId,
      revieweeId: isBuyer ? order.sellerId : order.buyerId,
    };
  };
}

/** The demo member sells and buys in every order state; other members have traded too. */
export function seedTrades(chance: Chance, members: Member[], products: Product[]) {
  const { random, now } = chance;
  const own = products.filter(({ sellerId }) => sellerId === DEMO_ID);
  const others = products.filter(({ sellerId }) => sellerId !== DEMO_ID);
  // The first two rows can't meet: an id that leaves 2 when divided by 9 leaves 2 when divided by
  // 3, while one that leaves 1 when divided by 12 leaves 1. In the first row the buyer is the
  // member after the seller, and the last member wraps around to 1.
  const traded = [
    ...every(9, others, 2).map((product) => [product, (product.sellerId % members.length) + 1]),
    // Excludes the products of the row above, so that nothing is sold twice.
    ...every(12, others)
      .slice(0, 3 * states.length)
      .map((product) => [product, DEMO_ID]),
    ...own
      .slice(0, 2 * states.length + 2)
      .map((product) => [product, random.whole(2, members.length)]),
  ] as [Product, number][];

  // States repeat in a cycle. A row with at least `states.length` products in succession therefore
  // covers all of them, wherever in the cycle it starts. Orders begin 8 hours apart, oldest first.
  const latest = traded.map(([product, buyerId], index) => {
    const status = states[index % states.length] as OrderStatus;
    const time = now - (traded.length - index) * (DAY / 3);
    return makeOrder({ members, now }, product, buyerId, { id: index + 1, status, time });
  });
  // Older trades, so that most members have reviews.
  const known = new Set(traded.map(([product]) => product));
  const isSold = ({ id, sellerId, status, stock }: Product) =>
    id < SOLD_BEFORE && id % 5 > 2 && sellerId > BUSY_ID && status === 0 && stock === 1;
  // `isSold` alone is not enough here, because a cancelled order can leave its product on sale.
  // `known` keeps such a product from getting a second order.
  const old = products
    .filter((product) => isSold(product) && !known.has(product))
    .map((product, index) => {
      // Gives an id from BUSY_ID + 1 to the number of members, so these trades don't add purchases
      // to the members up to BUSY_ID.
      const buyerId = ((product.sellerId + index) % (members.length - BUSY_ID)) + BUSY_ID + 1;
      const time = Date.parse(product.registered_at) + random.whole(1, 12) * DAY;
      const trade = { id: FIRST_OLD + index, status: 'settled', time } as const;
      return makeOrder({ members, now }, product, buyerId, trade);
    });
  const orders = [...old, ...latest];
  // The demo member has written no reviews yet.
  const write = createReviewer(chance);
  // A completed order gets a review from each side, or just one if the demo member took part.
  const reviews = orders
    .filter(isComplete)
    .flatMap((order) =>
      [order.buyerId, order.sellerId].filter((id) => id !== DEMO_ID).map((id) => write(order, id)),
    );
  return { orders, reviews };
}
