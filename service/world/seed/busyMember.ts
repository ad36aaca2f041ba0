/*
 * Hands existing products, crews, posts and comments over to one member, then adds follows and up
 * to 80 past trades with their reviews. Records are mostly picked by the remainder of their id,
 * which takes no random draws. All functions change the given lists and records in place and
 * return nothing, so they have to run in step with whatever builds those lists.
 */
import { koreanTime } from '../../core/clock';
import type { Crew, Member, Post, Product, StoredOrder, StoredReview } from '../types';
import { type Chance, DAY } from './chance';
import { BUSY_ID, DEMO_ID } from './members';
import { createReviewer, makeOrder } from './trades';

/** Higher than the ids of the other orders and reviews. */
const FIRST = { order: 1_000, review: 1_000 };
const TRADES = 40;

/** Gives the busy member products and crews, before posts and trades are made from them. */
export function giveProductsToBusyMember(products: Product[]): void {
  // Only single pieces among the first 480 products change hands, and never those of the demo
  // member.
  const isOldAndPrivate = ({ id, sellerId, stock }: Product) =>
    id <= 480 && id % 5 === 3 && sellerId !== DEMO_ID && stock === 1;
  for (const product of products.filter(isOldAndPrivate)) product.sellerId = BUSY_ID;
}
export function giveCrewsToBusyMember(crews: Crew[]): void {
  for (const crew of crews) {
    // Crews 8, 36, 64 and so on. Their ids are multiples of four, which the next line would leave
    // out, so it checks the owner as well and needs this one to run first.
    if (crew.id % 28 === 8) crew.ownerId = BUSY_ID;
    if (crew.id % 4 > 0 || crew.ownerId === BUSY_ID) crew.members.add(BUSY_ID);
  }
}

/** Gives a second member several pages of every list, and a year of activity records. */
export function seedBusyMember(
  chance: Chance,
  world: {
    members: Member[];
    newcomers: Member[];
    products: Product[];
    posts: Post[];
    orders: StoredOrder[];
    reviews: StoredReview[];
  },
): void {
  const { random, now, ago } = chance;
  const { members, newcomers, products, posts, orders, reviews } = world;
  const member = members.find(({ id }) => id === BUSY_ID);
  if (!member) return;
  Object.assign(member.info, {
    description: '달리고, 오르고, 가끔 물에 빠집니다. 매일 조금씩 기록해요.',
    weblink: 'https://example.com/minji',
  });
  for (const other of newcomers.filter(({ id }) => id % 4 > 0))
    other.follows.set(BUSY_ID, ago(300));
  for (const { id } of newcomers.filter((other) => other.id % 3 === 0)) {
    member.follows.set(id, ago(300));
  }

  for (const post of posts) {
    if (post.type === 1 && post.writerId !== DEMO_ID && post.id % 7 === 3) post.writerId = BUSY_ID;
    if (post.id % 8 === 0) post.saves.set(BUSY_ID, post.created_at);
    for (const comment of post.comments) {
      // Only top-level comments change their writer; replies keep theirs.
      if (comment.id % 16 === 7 && !comment.parent_id) comment.writerId = BUSY_ID;
    }
  }
  // Products that already have an order are left out, so that none is sold twice.
  const traded = new Set(orders.map(({ productId }) => productId));
  const isFree = ({ id, status, stock }: Product) =>
    !traded.has(id) && id % 40 > 0 && status === 0 && stock === 1;
  const sold = products.filter((each) => each.sellerId === BUSY_ID && isFree(each));
  const bought = products.filter(
    (each) => ![BUSY_ID, DEMO_ID].includes(each.sellerId) && each.id < 480 && isFree(each),
  );
  const write = createReviewer(chance, FIRST.review);
  const old = [...sold.slice(0, TRADES), ...bought.slice(0, TRADES)].map((product, index) => {
    const buyerId = product.sellerId === BUSY_ID ? random.one(newcomers).id : BUSY_ID;
    // From 300 days ago in steps of three days: index 79 is 63 days ago. The list is thus oldest
    // first, as needed for putting it in front of the other orders.
    const time = now - (300 - 3 * index) * DAY;
    const status = index % 10 === 9 ? 'refunded' : 'settled';
    // The product is dated five days before its trade, so that it isn't sold before it was
    // offered.
    product.registered_at = koreanTime(time - 5 * DAY);
    const trade = { id: FIRST.order + index, status, time } as const;
    return makeOrder({ members: [...members, ...newcomers], now }, product, buyerId, trade);
  });
  // Orders are sorted by date, oldest first.
  orders.unshift(...old);
  // Each settled trade gets a review from both sides, a refunded one none.
  reviews.unshift(
    ...old
      .filter(({ order_status }) => order_status === 'settled')
      .flatMap((order) => [write(order, order.buyerId), write(order, order.sellerId)]),
  );
}
