import { expect, it, vi } from 'vitest';
import { SCREEN_MESSAGE_DETAIL_PRODUCT } from '@/foundation/routes';
import { moveTo } from './deepLinkRoute';
import { navigationRef } from './handle';
import { beginPayment, markUnsaved, whenAllIsSaved, whenPaid } from './interruptions';

let tellState = () => {};
let keys: string[] = [];
navigationRef.current = {
  addListener: (_: string, listener: () => void) => {
    tellState = listener;
  },
  getRootState: () => ({ routes: keys.map((key) => ({ key })) }),
} as never;

/** These pages are open now. Whatever waits for that has come when it is over. */
const show = async (...open: string[]) => {
  keys = open;
  tellState();
  await new Promise((resolve) => setTimeout(resolve));
};

it('a chat is gone back to, unless unsaved input lies above it', () => {
  const chat = { name: SCREEN_MESSAGE_DETAIL_PRODUCT, params: { roomId: '7' } };
  const routes = [{ name: 'TabNavigator' }, chat, { key: 'product', name: 'ProductDetail' }];
  const stack = { routes: [...routes, { key: 'order', name: 'Order' }], index: 3 };
  const move = () =>
    moveTo({ screen: SCREEN_MESSAGE_DETAIL_PRODUCT, navigateParams: { roomId: '7' } }, stack);
  expect(move()).toEqual({ pop: 2 });
  const [typed, chosen] = [markUnsaved('product'), markUnsaved('product')];
  typed();
  expect(move()).toBe('push');
  chosen();
  expect(move()).toEqual({ pop: 2 });
});

it('what comes during a payment waits until the purchase is left, and what comes later does not', async () => {
  await show('tabs', 'product', 'checkout');
  const leaveCheckout = markUnsaved('checkout');
  const endPayment = beginPayment();
  const come = vi.fn();
  whenPaid().then(come);
  endPayment();
  await show('tabs', 'product', 'checkout');
  leaveCheckout();
  await show('tabs', 'product', 'order');
  expect(come).not.toHaveBeenCalled();
  await whenPaid();
  await show('tabs', 'product');
  expect(come).toHaveBeenCalledOnce();
});

it('what closes all pages waits for each that holds unsaved input', async () => {
  await whenAllIsSaved();
  await show('tabs', 'post');
  const send = markUnsaved('post');
  const close = vi.fn();
  whenAllIsSaved().then(close);
  await show('tabs', 'post', 'chat');
  await show('tabs', 'post');
  expect(close).not.toHaveBeenCalled();
  send();
  await show('tabs');
  expect(close).toHaveBeenCalledOnce();
});
