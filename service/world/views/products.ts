import type { ProductData } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { isByHand, isRefunding, isStanding, steps } from '../orders';
import type { Member, Product } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

export function productViews(world: World, me: Member, { summary }: PeopleViews) {
  const views = {
    /** `buyerId` selects the trade to show when several members have bought one. */
    product: (product: Product, buyerId = me.id): ProductData => {
      const { sellerId, likes } = product;
      const seller = world.member(sellerId);
      const orders = world.orders.filter(
        ({ productId, isOver }) => productId === product.id && !isOver,
      );
      const theirs = orders.filter((order) => order.buyerId === buyerId);
      const bought = theirs.findLast(isStanding);
      const last = bought ?? theirs.findLast(isRefunding) ?? orders.at(-1);
      const isTrading = last !== undefined && [last.buyerId, sellerId].includes(buyerId);
      // A product on sale shows no agreement by hand, and no order of other members.
      const isFree = product.status === 0 && (!isTrading || isByHand(last));
      const order = isFree ? undefined : last;
      const holder = bought && {
        ...summary(buyerId),
        reservation_status: steps[bought.order_status].product,
      };
      return {
        ...product,
        // When two members have bought one each, both see their own trade.
        under_reservations: holder && product.status > 0 ? [holder] : product.under_reservations,
        is_like: likes.has(me.id),
        like_count: likes.size,
        is_daily_pull_up_available: !pulledUpToday(seller, world.clock.now()),
        user: { ...summary(sellerId), vendor: seller.info.vendor },
        order: order && { order_number: order.order_number, order_status: order.order_status },
      };
    },
    /** A product in the form of lists. */
    productRow: (product: Product): ProductData => ({
      ...views.product(product),
      image: product.images[0],
      is_vendor: Boolean(world.member(product.sellerId).info.vendor),
    }),
    /** A product in the list of all that its seller offers. */
    ownRow: (product: Product): ProductData => ({
      ...views.productRow(product),
      is_secure_payment: product.is_secure_payment,
    }),
  };
  return views;
}
export type ProductViews = ReturnType<typeof productViews>;

const DATE = 'yyyy-mm-dd'.length;
export const pulledUpToday = ({ pulledUpAt = '' }: Member, now: number) =>
  pulledUpAt.slice(0, DATE) === koreanTime(now).slice(0, DATE);
