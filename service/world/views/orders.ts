/*
 * Turns stored orders and reviews into the records that one member, `me`, reads. The full order is
 * the base: it picks the fee and the review by who is reading, and embeds that review through the
 * review view. The row for lists calls the full order too and then renames a part of its fields,
 * so a change to the review status or the nicknames reaches both. Products, people and accounts
 * are looked up again on each call.
 */
import type {
  BankAccountRecord,
  Order,
  OrderStatus,
  OrderSummary,
  Review,
} from '../../../src/records';
import { accountOf, buyerFee, isByHand, isByTransfer, isComplete, sellerFee } from '../orders';
import type { Member, StoredOrder, StoredReview } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';
import type { ProductViews } from './products';

/** Orders, and the reviews that the two of a trade write. */
export function orderViews(
  world: World,
  me: Member,
  { summary, productRow }: PeopleViews & ProductViews,
) {
  const party = (id: number) => ({ id, nickname: summary(id).nickname });

  const views = {
    review: (review: StoredReview): Review => {
      const { reviewerId, revieweeId } = review;
      // Either lookup may find nothing. Without the product, the review is still returned, with
      // `product` undefined; without the order, only the `options` are undefined.
      const product = world.products.find(({ id }) => id === review.productId);
      const order = world.orders.find(({ order_number }) => order_number === review.orderNumber);
      return {
        ...review,
        reviewer: { ...summary(reviewerId), area: world.member(reviewerId).info.area },
        reviewee: summary(revieweeId),
        product: product && {
          ...productRow(product),
          user: summary(product.sellerId),
          // Only the options that were bought.
          options: order?.products[0]?.options?.map(({ id, unit_data }) => ({
            unit: product.options?.find((option) => option.id === id)?.unit,
            unit_data,
          })),
        },
      };
    },

    order: (order: StoredOrder): Order => {
      const { sellerId, buyerId, paidTo } = order;
      // Looks for the reader's own review only. If just the other party has written one, the
      // reader still gets no `review` here.
      const review = world.reviews.find(
        ({ orderNumber, reviewerId }) => orderNumber === order.order_number && reviewerId === me.id,
      );
      // An order that has reached `end` shows the account stored in `paidTo`, even if the member
      // has changed accounts since. Before that, or without `paidTo`, the member's present account
      // is shown. A settled order therefore takes `paidTo` for the settlement but the buyer's
      // present account for a refund.
      const accountFor = (id: number, end: OrderStatus) =>
        (order.order_status === end && paidTo) || accountOf(world.member(id));
      // The empty object counts as true below, so orders not paid by transfer still get a `refund`
      // record, with its four fields undefined.
      const refund: Partial<BankAccountRecord> | undefined = isByTransfer(order)
        ? accountFor(buyerId, 'refunded')
        : {};
      const settlement = accountFor(sellerId, 'settled');
      // The order of the fields matters: the part for orders by hand comes after `service_charge`
      // in order to clear it. With a price of 30,000 and delivery of 3,000, such an order has a
      // `purchase_amount` of 33,000. `review_status` is 2 once the reader has written a review, 1
      // if the order is complete without one, and otherwise 0.
      return {
        ...order,
        seller: party(sellerId),
        buyer: party(buyerId),
        service_charge: { secure_payment: (sellerId === me.id ? sellerFee : buyerFee)(order) },
        // No fees without a payment.
        ...(isByHand(order) && {
          purchase_amount: order.total_price + order.total_delivery_fee,
          service_charge: undefined,
        }),
        refund: refund && {
          refund_bank_name: refund.bank_name,
          refund_bank_account_number: refund.bank_account_number,
          refund_bank_account_holder: refund.bank_account_holder,
          refund_bank_account_status: refund.bank_account_status,
        },
        settlement: settlement && {
          settlement_bank_name: settlement.bank_name,
          settlement_bank_account_number: settlement.bank_account_number,
          settlement_bank_account_holder: settlement.bank_account_holder,
          settlement_bank_account_status: settlement.bank_account_status,
        },
        review: review ? views.review(review) : undefined,
        review_status: review ? 2 : isComplete(order) ? 1 : 0,
      };
    },
    orderRow: (order: StoredOrder): OrderSummary => {
      // Goes through the full order because `review_status` and the nicknames are worked out
      // there. The times come from the stored order, where `cancelledAt` serves as both the cancel
      // and the refund request.
      const { order_number, order_status, review_status, products, ...shown } = views.order(order);
      return {
        id: order.id,
        order_number,
        order_status,
        review_status,
        product: products[0] ?? { id: order.productId },
        buyer_id: order.buyerId,
        buyer_nickname: shown.buyer?.nickname,
        seller_id: shown.seller.id,
        seller_nickname: shown.seller.nickname,
        total_quantity: order.total_quantity,
        order_created_at: order.created_at,
        order_paid_at: order.paidAt,
        cancel_requested_at: order.cancelledAt,
        refund_requested_at: order.cancelledAt,
        settlement_requested_at: order.confirmedAt,
        settlement_settled_at: order.settledAt,
      };
    },
  };
  return views;
}
