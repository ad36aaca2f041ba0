import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { type Service, startService } from '../../../../service/testing';
import { signedInStore } from '../../../../test/signedInStore';
import { PlaceSearch } from './placeSearch';

const endpoint = 'GET /v3/searches/locations';
let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(async () => {
  service.reset();
  await signedInStore(service);
});

const keywords = () => service.requests(endpoint).map(({ query }) => query.keyword);
const names = ({ list }: PlaceSearch) => list.items.map(({ name }) => name);

it('sends one request for a text that the keyboard reports twice', async () => {
  const search = new PlaceSearch(vi.fn());
  for (const text of ['ㅅ', '서', '서울숲']) search.type(text);
  setTimeout(search.type, 100, '서울숲');
  await vi.waitFor(() => expect(names(search)).toEqual(['서울숲']));
  search.type('서울숲');
  expect(names(search)).toEqual(['서울숲']);
  expect(keywords()).toEqual(['서울숲']);
});

it('ignores a response that arrives after the field was cleared', async () => {
  const search = new PlaceSearch(vi.fn());
  service.next(endpoint, { hold: true });
  search.type('한강');
  await vi.waitFor(() => expect(keywords()).toEqual(['한강']));
  search.type('');
  await service.release();
  expect(names(search)).toEqual([]);
  expect(search.hasSearched).toBe(false);
});
