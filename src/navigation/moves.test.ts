import { expect, it } from 'vitest';
import { type Screen, stack } from '../../test/screenStack';
import { markUnsaved } from './interruptions';
import { openOrReturnBy } from './moves';

const chat = (roomId: number): Screen => ['MessageDetailProduct', { roomId }];
const orderOf = (orderNumber: string): Screen => ['ProductPaymentOrderDetail', { orderNumber }];
const order = orderOf('A1');
const cancellation: Screen = ['ProductPaymentPurchaseCancel', {}];

it.each<{ is: string; before: Screen[]; typedIn: number; to: Screen; after: Screen[] }>([
  {
    is: 'returns to an open screen whose own input stays',
    before: [chat(1), order],
    typedIn: 0,
    to: chat(1),
    after: [chat(1)],
  },
  {
    is: 'opens a copy above unsaved input',
    before: [order, cancellation, chat(1)],
    typedIn: 1,
    to: order,
    after: [order, cancellation, chat(1), order],
  },
  {
    is: 'returns to the copy above unsaved input',
    before: [order, cancellation, order, chat(1)],
    typedIn: 1,
    to: order,
    after: [order, cancellation, order],
  },
  {
    is: 'opens another record above the chat that leads to it',
    before: [chat(1), order, chat(2)],
    typedIn: 0,
    to: orderOf('B2'),
    after: [chat(1), order, chat(2), orderOf('B2')],
  },
  {
    is: 'returns to the page of the record below that of another one',
    before: [order, chat(1), orderOf('B2'), chat(2)],
    typedIn: 0,
    to: order,
    after: [order],
  },
])('$is', ({ before, typedIn, to: [name, params], after }) => {
  const { handle, screens } = stack(...before);
  const save = markUnsaved(handle.getState()?.routes[typedIn + 1]?.key ?? '');
  openOrReturnBy(handle, name as never, params);
  expect(screens()).toEqual(after);
  save();
});
