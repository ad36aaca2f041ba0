/*
 * Runs loadBrands against the test service, through a real root store. It covers recovery from a
 * failed page and a second load that overtakes the first. The service is shared and reset before
 * each test.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { type Service, startService } from '../../../service/testing';
import { createStore } from '../root';
import { loadBrands } from './loadBrands';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
beforeEach(() => service.reset());
afterAll(() => {
  // Restores the real timers even if the first test fails before doing so itself.
  vi.useRealTimers();
  return service.close();
});

const pages = () => service.requests('GET /v3/brands');

it('retries a failed page after a pause, and shows the brands once all have loaded', async () => {
  // Faking just the timeouts lets the test skip the three-second pause before a retry.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const root = createStore();
  const { DataStore } = root;
  // The first page arrives, the second fails.
  service.next('GET /v3/brands', {});
  service.next('GET /v3/brands', { status: 500 });
  const load = loadBrands(root);
  await vi.waitFor(() => {
    expect(pages()).toHaveLength(2);
    expect(DataStore.isLoadingBrands).toBe(false);
  });
  // The first page has arrived but must stay hidden while the list is incomplete.
  expect(DataStore.brandList).toEqual([]);

  await vi.advanceTimersByTimeAsync(3000);
  await load;
  vi.useRealTimers();
  const total = DataStore.brandList.length;
  expect(total).toBeGreaterThan(200);
  expect(new Set(DataStore.brandList.map(({ id }) => id)).size).toBe(total);
  // The retry asks for the failed page again and doesn't start over from the first.
  expect(pages()[2]?.query).toEqual(pages()[1]?.query);
});

it('a new load stops the last one', async () => {
  const root = createStore();
  const old = loadBrands(root);
  const anew = loadBrands(root);
  // The stopped load resolves instead of rejecting, and the loading flag must still belong to the
  // new one.
  await old;
  expect(root.DataStore.isLoadingBrands).toBe(true);
  await anew;
  const brands = root.DataStore.brandList.map(({ id }) => id);
  expect(new Set(brands).size).toBe(brands.length);
  expect(brands.length).toBeGreaterThan(200);
});
