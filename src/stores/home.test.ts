/*
 * Tests the home store through real calls to a test service that runs for the whole file, with a
 * reset and a newly signed-in store before each test. `loadSections` starts the nine section
 * requests together, and the tests compare their answers with what the store then holds: after a
 * first load, after a refresh that interrupts a running load, and after a reload that fails.
 */
import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import type { RootStore } from './root';

let service: Service;
let home: RootStore['HomeStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  home = signedInStore(service).HomeStore;
});

/** The requests of the home when it opens or is refreshed. */
const loadSections = () => [
  home.getHomeModulesBannersAsync(),
  home.getHomeModulesBoardsAsync(),
  home.getHomeModulesRecentViewedProductsAsync(),
  home.getHomeModulesProductsRelatedToRecentViewedProductsAsync(),
  home.getHomeModulesPopularProductsAsync(),
  home.getHomeModulesProductsAsync(),
  home.getHomeModulesPopularCrewsAsync(),
  home.getHomeModulesProductsByActivityAsync(1),
  home.getHomeModulesProductsByActivityAsync(-1),
];

it('loads as many rows for each section as the service has configured', async () => {
  // Has to finish first, because the page sizes of the sections are read from this list.
  await home.getHomeModulesAsync();
  expect(home.homeModuleList.map(({ index }) => index)).toEqual([0, 1, 2, 3, 4, 5, 6]);
  // The list of sections is requested without the user's token, even though the store is signed
  // in.
  expect(service.requests('GET /v3/home-modules')[0]?.headers.authorization).toBeUndefined();

  const answers = await Promise.all(loadSections());
  const rows = answers.map((answer) => answer?.data.results);
  expect(rows.map((list) => list?.length)).toEqual([3, 9, 12, 12, 18, 18, 9, 12, 0]);
  expect(home).toMatchObject({
    homeBannerList: rows[0],
    homeFeedList: rows[1],
    homeRecentViewedProductList: rows[2],
    homeRecentViewedProductSimilarList: rows[3],
    homePopularProductList: rows[4],
    homeNewProductList: rows[5],
    homePopularCrewList: rows[6],
    homeActivityProductList: { 1: rows[7], [-1]: rows[8] },
  });
  const sent = service.requests('GET /v3/home-modules/products').map(({ query }) => query);
  // No section is configured for activity -1, so its request falls back to the default size of 30.
  expect(sent).toEqual([
    { page_size: '18', sort: 'popular' },
    { page_size: '18', sort: 'latest' },
    { page_size: '12', sort: 'latest', activity_id: '1' },
    { page_size: '30', sort: 'latest', activity_id: '-1' },
  ]);
});

it('reloads all sections during a refresh, while the list of sections keeps loading', async () => {
  const modules = home.getHomeModulesAsync();
  // Settled at once, so that the rejections caused by the cancel below are already handled.
  const old = Promise.allSettled(loadSections());
  // A section that is still loading answers a second call with undefined, so a refresh has to
  // cancel first.
  expect(await Promise.all(loadSections())).toEqual(Array(9).fill(undefined));
  home.clearAllProductRequest();
  const anew = loadSections();
  for (const end of await old) {
    expect(end).toMatchObject({ status: 'rejected', reason: { message: 'canceled' } });
  }
  // The end of a cancelled request must not switch off the flag of the one that replaced it.
  expect(home.isLoadingHomeFeed).toBe(true);
  for (const answer of await Promise.all(anew)) expect(answer?.status).toBe(200);
  expect((await modules)?.status).toBe(200);
});

it("keeps a section's rows when reloading fails", async () => {
  await Promise.all(loadSections());
  const shown = getSnapshot(home);
  // One failure for each of the nine requests.
  service.next('GET *', { status: 500, times: 9 });
  const ends = await Promise.allSettled(loadSections());
  expect(ends.map(({ status }) => status)).toEqual(Array(9).fill('rejected'));
  // The snapshot includes the loading flags, so this also shows that they are false again after a
  // failure.
  expect(getSnapshot(home)).toEqual(shown);
});
