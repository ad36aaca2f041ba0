import { expect, it, vi } from 'vitest';
import { SCREEN_MESSAGE_DETAIL_PRODUCT } from '@/foundation/routes';
import { chooseMove } from './deepLinkRoute';
import { navigationRef } from './handle';
import { afterPayment, afterUnsavedInput, beginPayment, markUnsaved } from './interruptions';

let tellState = () => {};
let keys: string[] = [];
navigationRef.current = {
  addListener: (_: string, listener: () => void) => {
    tellState = listener;
  },
  getRootState: () => ({ routes: keys.map((key) => ({ key })) }),
} as never;

/** Opens these pages, and resolves once pending interruptions have been resumed. */
const show = async (...open: string[]) => {
  keys = open;
  tellState();
  await new Promise((resolve) => setTimeout(resolve));
};

it('returns to an open chat, unless that would close a page with unsaved input', () => {
  const chat = { name: SCREEN_MESSAGE_DETAIL_PRODUCT, params: { roomId: '7' } };
  const routes = [{ name: 'TabNavigator' }, chat, { key: 'product', name: 'ProductDetail' }];
  const stack = { routes: [...routes, { key: 'order', name: 'Order' }], index: 3 };
  const move = () =>
    chooseMove({ screen: SCREEN_MESSAGE_DETAIL_PRODUCT, navigateParams: { roomId: '7' } }, stack);
  expect(move()).toEqual({ pop: 2 });
  const [typed, chosen] = [markUnsaved('product'), markUnsaved('product')];
  typed();
  expect(move()).toBe('push');
  chosen();
  expect(move()).toEqual({ pop: 2 });
});

it("an interruption during a payment waits until the user has left the purchase, a later one doesn't", async () => {
  await show('tabs', 'product', 'checkout');
  const leaveCheckout = markUnsaved('checkout');
  const endPayment = beginPayment();
  const come = vi.fn();
  afterPayment().then(come);
  endPayment();
  await show('tabs', 'product', 'checkout');
  leaveCheckout();
  await show('tabs', 'product', 'order');
  expect(come).not.toHaveBeenCalled();
  await afterPayment();
  await show('tabs', 'product');
  expect(come).toHaveBeenCalledOnce();
});

it('an interruption that closes all pages waits until none has unsaved input', async () => {
  await afterUnsavedInput();
  await show('tabs', 'post');
  const send = markUnsaved('post');
  const close = vi.fn();
  afterUnsavedInput().then(close);
  await show('tabs', 'post', 'chat');
  await show('tabs', 'post');
  expect(close).not.toHaveBeenCalled();
  send();
  await show('tabs');
  expect(close).toHaveBeenCalledOnce();
});
