import { afterAll, beforeAll, expect, it } from 'vitest';
import { recordingServer } from '../../test/recordingServer';
import { getStoresProductsProductid, postStoresProductsProductidPullUp } from './products';

let server: Awaited<ReturnType<typeof recordingServer>>;
beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());

it('reads the stock of a size as a number, so that "0" counts as sold out', async () => {
  server.answer(() => ({ body: { id: 7, options: [{ id: 1, stock: '0' }, { id: 2 }] } }));
  const { data } = await getStoresProductsProductid(7);
  expect(data.options).toEqual([{ id: 1, stock: 0 }, { id: 2 }]);
});

it('accepts the empty response to a product that was pulled up', async () => {
  server.answer(() => ({ text: '' }));
  expect((await postStoresProductsProductidPullUp(7, { price: 1000 })).data).toBe('');
});
