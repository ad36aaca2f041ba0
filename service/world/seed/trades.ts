import type { OrderStatus } from '../../../src/api/types';
import { koreanTime } from '../../core/clock';
import { amountsOf, isComplete, keepsGoods, steps } from '../orders';
import { reviews as reviewTexts } from '../texts/people';
import type { Member, Product, StoredOrder, StoredReview } from '../types';
import { type Chance, DAY } from './chance';
import { DEMO_ID } from './members';

/** Old and new ones. */
const every = (nth: number, products: Product[], rest = 1) =>
  products.filter(({ id }) => id % nth === rest);

const states = Object.keys(steps).filter((state) => state !== 'pending') as OrderStatus[];

/** The first member sells and buys in every state; a few others have traded, too. */
export function seedTrades(chance: Chance, members: Member[], products: Product[]) {
  const { random, now } = chance;
  const own = products.filter(({ sellerId }) => sellerId === DEMO_ID);
  const others = products.filter(({ sellerId }) => sellerId !== DEMO_ID);
  const traded = [
    ...own
      .slice(0, 2 * states.length + 2)
      .map((product) => [product, random.whole(2, members.length)]),
    ...every(12, others)
      .slice(0, 3 * states.length)
      .map((product) => [product, DEMO_ID]),
    // Never those of the row above: nothing is sold twice.
    ...every(9, others, 2).map((product) => [product, (product.sellerId % members.length) + 1]),
  ] as [Product, number][];

  const orders = traded.map(([product, buyerId], index): StoredOrder => {
    const status = states[index % states.length] as OrderStatus;
    const day = (passed: number) => koreanTime(now - (traded.length - index - passed) * (DAY / 3));
    const { id, title, price, images, is_secure_payment } = product;
    const sums = { total_price: price, total_delivery_fee: product.delivery_fee ?? 0 };
    const isSafe = status !== 'reserved' && status !== 'completed';
    const { product: tradeStatus = 0 } = steps[status];
    if (product.stock === 1) {
      product.status = tradeStatus;
      if (keepsGoods({ order_status: status })) product.stock = 0;
    }
    const buyer = members[buyerId - 1]?.info;
    if (!isSafe && buyer) {
      const { nickname, image } = buyer;
      product.under_reservations = [
        { id: buyerId, nickname, image, reservation_status: tradeStatus },
      ];
    }
    return {
      id: index + 1,
      productId: id,
      sellerId: product.sellerId,
      buyerId,
      order_number: `Q${20_260_000 + index}`,
      order_status: status,
      payment_status: status === 'ready' ? 'ready' : tradeStatus === 0 ? 'cancelled' : 'paid',
      payment_id: isSafe ? `pay-${index + 1}` : '',
      payment_method_code: isSafe ? (status === 'ready' ? 'vbank' : 'card') : '',
      created_at: day(0),
      paidAt: status === 'ready' ? undefined : day(0.1),
      cancelledAt: status.startsWith('cancel') || tradeStatus === 0 ? day(0.5) : undefined,
      settledAt: isComplete({ order_status: status }) ? day(0.8) : undefined,
      before: 'paid',
      products: [{ id, title, price, status: 0, is_secure_payment, image_url: images[0]?.url }],
      ...sums,
      ...amountsOf(sums),
      total_quantity: 1,
      delivery_method: index % 2,
      delivery_address: index % 2 ? members[0]?.addresses[0] : null,
      purchase:
        status === 'ready'
          ? {
              vbank_name: '국민은행',
              vbank_account_number: '00098765432109',
              vbank_account_expired_at: koreanTime(now + DAY),
            }
          : null,
      cancel: /cancel|refund/.test(status)
        ? { cancel_user_id: buyerId, cancel_reason_id: 1, cancel_reason_text: '' }
        : null,
    };
  });

  const reviews: StoredReview[] = [];
  const write = (order: StoredOrder, reviewerId: number, revieweeId: number) => {
    reviews.push({
      id: reviews.length + 1,
      rating: random.whole(7, 10) / 2,
      content: random.one(reviewTexts),
      medias: random.chance(0.3) ? [{ media_type: 0, image: chance.picture('box') }] : [],
      created_at: order.settledAt,
      productId: order.productId,
      orderNumber: order.order_number,
      reviewerId,
      revieweeId,
    });
  };
  // Everybody writes but the first member, who still has to.
  for (const order of orders.filter(isComplete)) {
    if (order.buyerId !== DEMO_ID) write(order, order.buyerId, order.sellerId);
    if (order.sellerId !== DEMO_ID) write(order, order.sellerId, order.buyerId);
  }
  return { orders, reviews };
}
