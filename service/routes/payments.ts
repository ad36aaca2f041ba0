import type { OrderStatus } from '../../src/api/types';
import { created, gone, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { appConfig } from '../world/configuration';
import type { StoredOrder } from '../world/types';
import type { World } from '../world/world';
import { mediaOf } from './boards';

export function payments(world: World): Routes {
  const { payment_group } = appConfig(world.origin);
  const bankName = (code: string) => payment_group?.banks?.find((bank) => bank.code === code)?.name;
  const order = ({ params }: Call): StoredOrder =>
    world.orders.find(({ order_number }) => order_number === params.orderNumber) ?? refuse(404);
  const step =
    (order_status: OrderStatus): Route =>
    (call) => {
      Object.assign(order(call), { order_status });
      return {};
    };
  const account = ({ me, params }: Call) => world.find(me.accounts, params.bankAccountId);
  const makeDefault = ({ me }: Call, id: number) => {
    for (const each of me.accounts) each.is_default = each.id === id;
  };
  const amounts = ({ body }: Call) => {
    const [line] = body.products ?? [];
    const product = world.find(world.products, line?.product_id ?? line?.id);
    const quantity = Number(line?.quantity ?? line?.options?.[0]?.quantity ?? 1);
    const total_price = (product.price ?? 0) * quantity;
    const total_delivery_fee = body.delivery_method === 0 ? 0 : (product.delivery_fee ?? 0);
    return {
      product,
      quantity,
      total_price,
      total_delivery_fee,
      purchase_amount: total_price + total_delivery_fee,
    };
  };
  const review = ({ params }: Call) => world.find(world.reviews, params.reviewId);

  return {
    'GET /v3/payments/payment-methods': () => ({ results: payment_group?.methods?.aos }),
    'GET /v3/payments/cards': () => ({ results: payment_group?.cards }),
    'GET /v3/payments/card-quotas': () => ({ results: { quotas: payment_group?.card_quotas } }),
    'GET /v3/payments/banks': () => ({ results: payment_group?.banks }),

    'GET /v3/payments/bank-accounts': ({ me, page }) => page(me.accounts),
    'POST /v3/payments/bank-accounts': (call) => {
      const { me, body, page } = call;
      const added = {
        ...body,
        id: world.newId(),
        bank_name: bankName(body.bank_code),
        bank_account_status: 1,
      };
      me.accounts.push(added);
      if (body.is_default || me.accounts.length === 1) makeDefault(call, added.id);
      return page(me.accounts);
    },
    'PUT /v3/payments/bank-accounts/:bankAccountId': (call) => {
      const { me, body, page } = call;
      Object.assign(account(call), body, { bank_name: bankName(body.bank_code) });
      if (body.is_default) makeDefault(call, account(call).id);
      return page(me.accounts);
    },
    'DELETE /v3/payments/bank-accounts/:bankAccountId': (call) => {
      world.remove(call.me.accounts, account(call));
      return call.page(call.me.accounts);
    },
    'POST /v3/payments/bank-accounts/:bankAccountId/default': (call) => {
      makeDefault(call, account(call).id);
      return {};
    },

    'GET /v3/accounts/users/:userId/delivery-address': ({ me, page }) => page(me.addresses),
    'POST /v3/accounts/users/:userId/delivery-address': ({ me, body }) => {
      const added = { ...body, id: world.newId(), is_used: me.addresses.length === 0 };
      me.addresses.unshift(added);
      return created(added);
    },
    'PUT /v3/accounts/users/:userId/delivery-address/:addressId': ({ me, params, body }) =>
      Object.assign(world.find(me.addresses, params.addressId), body),
    'DELETE /v3/accounts/users/:userId/delivery-address/:addressId': ({ me, params }) => {
      world.remove(me.addresses, world.find(me.addresses, params.addressId));
      return gone();
    },

    'POST /v3/payments/temp-orders': (call) => {
      const { product, quantity, total_price, total_delivery_fee, purchase_amount } = amounts(call);
      const id = world.newId();
      const { id: buyerId, nickname } = call.me.info;
      const seller = world.summary(product.ownerId);
      const placed: StoredOrder = {
        id,
        createdAt: world.clock.now(),
        created_at: world.now(),
        order_number: `Q${id}`,
        order_status: 'pending',
        payment_id: `pay-${id}`,
        seller: { id: seller.id, nickname: seller.nickname },
        buyer: { id: buyerId, nickname },
        products: [
          {
            id: product.id,
            title: product.title ?? '',
            price: product.price ?? 0,
            image_url: product.images?.[0]?.url,
          },
        ],
        total_price,
        total_quantity: quantity,
        total_delivery_fee,
        purchase_amount,
        settlement_amount: total_price,
      };
      world.orders.push(placed);
      return placed;
    },
    'POST /v3/payments/temp-purchase-amount': (call) => {
      const { product, quantity, ...sums } = amounts(call);
      return {
        ...sums,
        total_quantity: quantity,
        service_charge: { secure_payment: { amount: 0, rate: 0 } },
      };
    },
    'POST /v3/payments/orders': ({ body }) => {
      const placed =
        world.orders.find(({ order_number }) => order_number === body.order_number) ?? refuse(404);
      const address = body.delivery_address_id;
      Object.assign(placed, {
        order_status: body.payment_method_code === 'vbank' ? 'ready' : 'paid',
        payment_method_code: body.payment_method_code,
        delivery_method: body.delivery_method,
        delivery_address:
          world.member(placed.buyer.id).addresses.find(({ id }) => id === address) ?? null,
      });
      return placed;
    },
    'GET /v3/payments/orders/:orderNumber': order,
    'POST /v3/payments/orders/:orderNumber/approve': step('approved'),
    'POST /v3/payments/orders/:orderNumber/confirm': step('confirmed'),
    'POST /v3/payments/orders/:orderNumber/cancel/request': step('cancel_requested'),
    'POST /v3/payments/orders/:orderNumber/cancel/accept': step('cancelled'),
    'POST /v3/payments/orders/:orderNumber/cancel/reject': step('approved'),
    'PUT /v3/payments/orders/:orderNumber/delivery-address': (call) => {
      const { addresses } = call.me;
      order(call).delivery_address = world.find(addresses, call.body.delivery_address_id);
      return {};
    },
    'GET /v3/payments/orders/:orderNumber/review-as-reviewer': (call) =>
      world.reviews.find(
        ({ reviewerId, product }) =>
          reviewerId === call.me.info.id && product?.id === order(call).products[0]?.id,
      ) ?? refuse(404),
    'POST /reviews': ({ me, body }) => {
      const written = {
        id: world.newId(),
        reviewerId: me.info.id,
        revieweeId: Number(body.reviewee_id),
        rating: body.rating,
        content: body.content,
        medias: mediaOf(world, body.medias),
        product: { id: body.product_id, title: undefined },
        created_at: world.now(),
      };
      world.reviews.push(written as (typeof world.reviews)[number]);
      return created(written);
    },
    'GET /reviews/:reviewId': review,
    'PUT /reviews/:reviewId': (call) => {
      const { rating, content, medias } = call.body;
      return created(
        Object.assign(review(call), { rating, content, medias: mediaOf(world, medias) }),
      );
    },
  };
}
