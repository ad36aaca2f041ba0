import { expect, it, vi } from 'vitest';
import * as tracking from '@/foundation/tracking/tracking';
import * as interruptions from '@/navigation/interruptions';
import { type Screen, stack } from '../../../test/screenStack';
import { openPush } from './openPush';

const liked = (product_id: number) => ({
  type: 'push_message_product_like',
  product_id: String(product_id),
});
const product = (productId: number): Screen => ['ProductDetail', { productId }];

const member = () => ({
  isSignIn: true,
  freshenToken: vi.fn(async () => undefined),
});

it('opens messages in the order of the taps, even if the first one waits for a new token', async () => {
  const track = vi.spyOn(tracking, 'trackEvent').mockReturnValue();
  const { handle, screens } = stack();
  const auth = member();
  auth.freshenToken.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 20)));
  await Promise.all([1, 2, 3, 3].map((id) => openPush(liked(id), auth, handle)));
  expect(screens()).toEqual([product(1), product(2), product(3)]);
  expect(track.mock.calls).toEqual(Array(3).fill(['app_launch', { system: 'pinned_product' }]));
});

it('waits until a payment is over, and opens nothing if the user has signed out meanwhile', async () => {
  let end = () => {};
  vi.spyOn(interruptions, 'afterPayment').mockImplementation(
    () =>
      new Promise<void>((resolve) => {
        end = resolve;
      }),
  );
  const payment: Screen = ['ProductPaymentSafePurchase', undefined];
  const { handle, screens } = stack(payment);
  const auth = member();
  const first = openPush(liked(1), auth, handle);
  await new Promise((resolve) => setTimeout(resolve));
  expect(screens()).toEqual([payment]);
  end();
  await first;
  expect(screens()).toEqual([payment, product(1)]);

  const second = openPush(liked(2), auth, handle);
  await new Promise((resolve) => setTimeout(resolve));
  auth.isSignIn = false;
  end();
  await second;
  expect(screens()).toEqual([payment, product(1)]);
});

it('opens a page once if a second message for it was tapped while the first one waited', async () => {
  let end = () => {};
  vi.spyOn(interruptions, 'afterPayment')
    .mockResolvedValue()
    .mockImplementationOnce(
      () =>
        new Promise<void>((resolve) => {
          end = resolve;
        }),
    );
  const { handle, screens } = stack();
  const auth = member();
  const first = openPush(liked(1), auth, handle);
  await openPush(liked(1), auth, handle);
  handle.dispatch({ type: 'POP', payload: { count: 1 } });
  end();
  await first;
  expect(screens()).toEqual([]);
});
