/*
 * Checks the data store through HTTP answers that each test chooses. One recording server serves
 * the whole run, while a new store is created before each test, so store fields don't carry over.
 * Remote values take two steps: fetchRemoteConfig gets them from the server, then setRemoteConfig
 * copies them into the store and returns them. The list tests call the store's requests directly,
 * and those for brands and link previews also read back the saved copy.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { DEFAULT_IMAGE_QUALITY, imageQualityFor } from '@/foundation/media/quality';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_BRAND_LIST, STORAGE_KEY_LINK_META_DATA_LIST } from '@/foundation/storageKeys';
import { fetchRemoteConfig } from '@/platform/services/remoteConfig';
import type { Brand } from '@/records';
import { recordingServer } from '../../test/recordingServer';
import { createStore, type RootStore } from './root';

let server: Awaited<ReturnType<typeof recordingServer>>;
let data: RootStore['DataStore'];

beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(() => {
  data = createStore().DataStore;
});

describe('remote configuration', () => {
  // The tests run as build number 300.
  const apply = async (values: object) => {
    // The values are spread last, so a test can override the switch, as the one with
    // isRemoteConfigOn false does.
    server.answer(() => ({ body: { isRemoteConfigOn: true, ...values } }));
    // The fetch has to finish first, because setRemoteConfig reads the last fetched values and
    // requests nothing itself.
    await fetchRemoteConfig(0);
    return data.setRemoteConfig();
  };

  it.each([
    ['{"version":"3.1.0","build":301}', true],
    ['{\n  "version": "3.1.0",\n  "build": 301\n}', true],
    ['{"version":"3.1.0\n","build":301}', true],
    ['{"version":"3.0.0","build":300}', false],
    ['301', false],
    ['', false],
  ])(
    'with the minimum version %j, an update is forced: %j',
    async (minimumAppVersion, isForced) => {
      // Build 300 is compared with the build in the table: 300 < 301 forces an update, 300 < 300
      // doesn't. The text 301 parses to a number instead of a table, so the minimum is undefined
      // and the comparison with NaN is false.
      expect(await apply({ minimumAppVersion })).toMatchObject({ isForceUpdate: isForced });
      expect(data.isForceUpdate).toBe(isForced);
    },
  );

  it.each([
    ['299,300', true],
    ['299, 300', false],
    ['3001', false],
    ['', false],
  ])('the blocked builds %j block this build: %j', async (blockAppBuild, isBlocked) => {
    // The text is split at commas and whole entries are compared. "299, 300" yields " 300" with
    // its space, which differs from "300", and "3001" isn't matched by its beginning.
    expect(await apply({ blockAppBuild })).toMatchObject({ isBlockVersion: isBlocked });
  });

  it('applies valid tables and distances only', async () => {
    const table = '{"0":90,"1":60,"2":30,"4":15,"8":5}';
    await apply({ uploadImageQuality: table, locationDistance: 10, abTestType: 1 });
    // Neither value may replace the earlier one: "high" isn't a table, and a distance must be
    // above 0. The test type is missing here and reads as 0, which is a valid number and does
    // replace the 1.
    await apply({ uploadImageQuality: 'high', locationDistance: 0 });
    expect(data).toMatchObject({ locationDistance: 10, abTestType: 0 });
    expect(imageQualityFor(0)).toBe(90);
    expect(data.uploadImageQuality).toEqual(JSON.parse(table));
  });

  it('changes nothing while it is off, and returns the current values', async () => {
    await apply({ isServiceOn: true, crewLocationDistance: 8 });
    // The returned object is built from the store's fields in this case, so it still says that the
    // configuration is on, although the fetched switch is off.
    const held = await apply({ isRemoteConfigOn: false, isServiceOn: false });
    expect(held).toMatchObject({
      isRemoteConfigOn: true,
      isServiceOn: true,
      crewLocationDistance: 8,
      uploadImageQuality: DEFAULT_IMAGE_QUALITY,
    });
  });

  it('puts the recommended order first in its A/B test', async () => {
    const orders = () => data.sortingOptionList.map(({ query }) => query).slice(0, 2);
    expect(orders()).toEqual(['latest', 'recommendation']);
    await apply({ abTestTypeFilter: 1 });
    expect(orders()).toEqual(['recommendation', 'latest']);
    // Going back to 0 doesn't restore the first order: the list is reassigned for the value 1 and
    // otherwise left alone.
    await apply({ abTestTypeFilter: 0 });
    expect(orders()).toEqual(['recommendation', 'latest']);
  });
});

it("applies the app's lists, and empties missing ones", async () => {
  const templates = { product_reports: [{ id: 1, content: '가품' }] };
  const methods = { aos: [{ code: 'card', name: '카드' }], ios: [{ code: 'vbank', name: '' }] };
  server.answer(() => ({
    body: { template_group: templates, payment_group: { methods }, activities: [{ id: 1 }] },
  }));
  await data.getAppConfigAsync({ pg: 'toss' });
  expect(server.last().url).toBe('/v3/app/config?pg=toss');
  expect(data).toMatchObject({
    reportProductReasonList: templates.product_reports,
    paymentMethodList: methods.aos,
  });
  // The carriers come from a constant in the app, so all six are there although the response has
  // none.
  expect(data.phoneCarrierList).toHaveLength(6);

  // The groups are missing now. Their lists must become empty instead of keeping the entries of
  // the first response.
  server.answer(() => ({ body: { activities: [{ id: 2 }] } }));
  await data.getAppConfigAsync();
  expect(data).toMatchObject({
    activityCategoryList: [{ id: 2 }],
    reportProductReasonList: [],
    paymentMethodList: [],
  });
});

describe('brands', () => {
  const names = (list: readonly Brand[] | undefined) => list?.map(({ name }) => name).join('');
  // Loads one page for each name, passing the address in `next` on as the cursor. A falsy name
  // makes the server answer 500, which rejects and ends the loop.
  const load = async (pages: string[]) => {
    let cursor: string | undefined;
    for (const [index, name] of pages.entries()) {
      const next = index < pages.length - 1 ? `${server.origin}/v3/brands?cursor=${index}` : null;
      server.answer(() =>
        name ? { body: { results: [{ id: index, name }], next } } : { status: 500 },
      );
      await data.getBrandsAsync({ page_size: 1 }, cursor);
      cursor = next ?? undefined;
    }
  };

  it('are replaced once the last page has loaded, and kept if a page fails', async () => {
    await load(['가', '나', '다']);
    expect(names(data.brandList)).toBe('가나다');
    // The second page fails, so the third isn't requested. The first page had already been
    // collected, yet it must not show up in the list, the saved copy or the next load.
    await expect(load(['라', '', '바'])).rejects.toThrow();
    expect(names(data.brandList)).toBe('가나다');
    expect(names(await readSaved(STORAGE_KEY_BRAND_LIST))).toBe('가나다');
    await load(['사', '아']);
    expect(names(data.brandList)).toBe('사아');
  });
});

it('keeps the last hundred link previews in order', async () => {
  const preview = { title: '', description: '', image: '', url: '', created_at: 1 };
  for (let index = 0; index < 100; index++) data.addMetaDataList(`https://a/${index}`, preview);
  // When full, the oldest entry is dropped, also when a known page is updated.
  data.addMetaDataList('https://a/50', { ...preview, title: '새 제목' });
  // The map held addresses 0 to 99. Updating 50 drops 0 and overwrites 50 in its place, which
  // leaves 99 entries, so adding 100 afterwards drops nothing.
  expect(Object.keys(data.linkMetaDataList)).toHaveLength(99);
  data.addMetaDataList('https://a/100', preview);
  const links = Object.keys(data.linkMetaDataList);
  expect(links).toHaveLength(100);
  expect(links[0]).toBe('https://a/1');
  expect(links[49]).toBe('https://a/50');
  expect(data.linkMetaDataList['https://a/50']?.title).toBe('새 제목');
  // The store doesn't wait for the save, so the saved copy is polled until it matches.
  await vi.waitFor(async () =>
    expect(await readSaved(STORAGE_KEY_LINK_META_DATA_LIST)).toEqual(data.linkMetaDataList),
  );
});
