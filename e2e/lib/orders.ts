import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import type { StoredOrder } from '../../service/world/types';
import type { OrderStatus } from '../../src/records';
import { found, ME } from './records';
import { expectText, linkTo, press } from './screen';

// Orders in the service, and the chats that lead to them.

/** An order to be delivered, in which the user is the seller or the buyer. */
export const orderOf = (service: Service, side: 'sellerId' | 'buyerId', status: OrderStatus) =>
  found(
    service.world.orders.find(
      (order) => order[side] === ME && order.order_status === status && order.delivery_method === 1,
    ),
  );

/** The id of the chat between the buyer and the seller of an order. */
export const chatOfOrder = ({ world }: Service, { productId, buyerId }: StoredOrder): string =>
  String(
    found(world.rooms.find((room) => room.productId === productId && room.members.has(buyerId))).id,
  );
/** The path that opens the app with that chat. */
export const orderChatLink = (service: Service, order: StoredOrder) =>
  linkTo(`message/${chatOfOrder(service, order)}`);

/** Goes from a chat to its order, and waits for it: the chat has some of its buttons, too. */
export async function openOrder(page: Page) {
  await press(page, '주문내역보기');
  await expectText(page, '거래정보');
}
