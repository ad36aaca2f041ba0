import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { expect, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { delayResponses, recordLayoutShifts } from './lib/layoutShifts';
import { ME } from './lib/records';
import { control, expectText, field, home, linkTo, press } from './lib/screen';

const FIELD = '어떤 아웃도어 정보를 찾으시나요?';
const KEYWORD = '등록할 키워드를 입력해 주세요';

const search = async (page: Page, word: string) => {
  await field(page, FIELD).fill(word);
  await field(page, FIELD).press('Enter');
  await waitUntilHeard(page);
};
const expectOpenTab = (page: Page, name: string) =>
  expect(control(page, name, 'tab')).toHaveAttribute('aria-selected', 'true');
const found = (page: Page, kind = '') => page.locator(`#found${kind}`).getByRole('link');

/** Gives all tents the same brand and the member's area, and numbers them from the latest. */
function manyTipis({ world }: Service): string {
  const { area } = world.member(ME).info;
  const tents = world.products.filter(({ title }) => title.includes('텐트'));
  const brand = tents.find(({ title }) => title.includes('티피'))?.brand;
  tents.sort((one, other) => other.registered_at.localeCompare(one.registered_at));
  for (const [index, tent] of tents.entries()) {
    Object.assign(tent, { area, brand, title: `${brand?.name} 티피 텐트 ${index + 1}호` });
  }
  return brand?.name ?? '';
}

test('a search suggestion leads to a product nearby, and back leads step by step to the home', async ({
  app,
  page,
  service,
}) => {
  const brand = manyTipis(service);
  await app.openAs();
  await press(page, '쿠아렐에서 검색하세요!', 'link');
  await expectText(page, '인기 검색어');
  await app.screenshot('search-start');
  const covered = page.getByRole('heading', { name: '인기 검색어', exact: true });
  await expect(covered).toHaveCount(1);
  await field(page, FIELD).fill('티');
  await expect(page.locator('#completions')).toBeVisible();
  await expect(covered).toHaveCount(0);
  await page.locator('#completions').getByRole('button', { name: '티피 텐트' }).click();
  await expectOpenTab(page, '전체');
  await app.screenshot('search-found');
  await press(page, '상품 더보기');
  await expectOpenTab(page, '스토어');
  await press(page, '브랜드');
  await page.getByPlaceholder('브랜드 검색').fill(brand);
  await press(page, brand, 'checkbox');
  // With the keyboard open, too, one tap removes a brand.
  await page.getByPlaceholder('브랜드 검색').click();
  await press(page, `${brand} 삭제`);
  await expect(control(page, brand, 'checkbox')).not.toBeChecked();
  await press(page, brand, 'checkbox');
  await press(page, '지역', 'tab');
  await press(page, /활동지역/, 'radio');
  await press(page, '적용하기');
  const queries = () => service.requests('GET /v3/searches/*').map(({ query }) => query);
  await expect.poll(() => queries().at(-1)?.brand_ids).not.toBe('');
  expect(queries().at(-1)).toMatchObject({ keyword: '티피 텐트', area_id: '1' });

  // The list keeps its scroll position after a product was opened.
  const tent = page.locator('#found-products').getByRole('link', { name: /티피 텐트 9호/ });
  await page.locator('#found-products').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 200);
    await tent.click({ trial: true, timeout: 500 });
  }).toPass();
  const place = await tent.boundingBox();
  const before = queries();
  await tent.click();
  await expect(page.getByRole('heading', { name: '판매자 정보', exact: true })).toBeVisible();
  await press(page, '뒤로');
  await expectOpenTab(page, '스토어');
  expect(await tent.boundingBox()).toEqual(place);
  await press(page, '전체', 'tab');
  await press(page, '스토어', 'tab');
  await expect(tent).toBeInViewport();
  // The results are kept and not requested again.
  expect(queries()).toEqual(before);

  await field(page, FIELD).fill('티피 텐트 4');
  await press(page, '뒤로');
  await expect(field(page, FIELD)).toHaveValue('티피 텐트');
  // Submitting the same word again keeps the results, too.
  await field(page, FIELD).blur();
  await field(page, FIELD).focus();
  await expect(page.locator('#completions')).toBeVisible();
  await field(page, FIELD).press('Enter');
  await expect(page.locator('#completions')).toHaveCount(0);
  await expect(tent).toBeInViewport();
  await press(page, '뒤로');
  await expectText(page, '최근 검색어');
  await press(page, '뒤로');
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('a slow list delays the others only briefly, and does not move them when it arrives', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  // The height that an open keyboard leaves.
  await page.setViewportSize({ width: 390, height: 500 });
  service.next('GET /v3/searches/quarel-recommended-keywords', { hold: true, times: 3 });
  service.next('GET /v3/boards', { hold: true, times: 3 });
  await press(page, '쿠아렐에서 검색하세요!', 'link');
  // Searching cancels the pending requests; they are sent again on return.
  await search(page, '텐트');
  await expect(found(page).first()).toBeVisible();
  await press(page, '뒤로');
  await expectText(page, '최근 검색어');
  await expectText(page, '인기 검색어');
  const heading = (name: string) => page.getByRole('heading', { name, exact: true });
  await expect(heading('인기 크루')).toBeAttached();
  const moves = await recordLayoutShifts(page, service, async () => {
    await service.release();
    // Rendered below the visible part, where it moves nothing.
    await expect(heading('인기 게시글')).toBeAttached();
  });
  expect(moves).toEqual([]);
  await expect(heading('추천 검색어')).toHaveCount(0);
  await search(page, '침낭');
  await press(page, '뒤로');
  await expect(heading('추천 검색어')).toBeVisible();
});

test('the start page shows that its suggestions are loading, and lets people try again if that fails', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await home(page).click({ trial: true });
  const lists = [
    'GET /searches/top-keywords',
    'GET /searches/top-crews',
    'GET /v3/searches/quarel-recommended-keywords',
    'GET /v3/stores/recent-viewed-products',
    'GET /v3/boards',
  ];
  const countRequests = () => lists.flatMap((list) => service.requests(list)).length;
  const before = countRequests();
  for (const list of lists) service.next(list, { hold: true, status: 503 });
  await press(page, '쿠아렐에서 검색하세요!', 'link');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect.poll(countRequests).toBe(before + lists.length);
  await service.release();
  const again = control(page, /다시 시도하기/);
  await expect(again).toBeVisible();
  await again.click();
  await expectText(page, '인기 검색어');
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('clearing the word of a search opened by a link shows the popular searches', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await home(page).click({ trial: true });
  service.next('GET /searches/top-keywords', { hold: true });
  await app.openLink(`search/${encodeURIComponent('텐트')}`);
  await expect(found(page).first()).toBeVisible();
  await press(page, '입력 지우기');
  await expectText(page, '인기 검색어');
});

test('the search has no layout shifts, however late the responses arrive', async ({
  app,
  page,
  service,
}) => {
  // For a registered word the button for keyword alerts does not slide in.
  service.world.member(ME).keywords.push({ id: 99, keyword: '없는 말' });
  const moves: string[] = [];
  const record = async (act: () => Promise<void>) => {
    delayResponses(service);
    moves.push(...(await recordLayoutShifts(page, service, act)));
  };
  await app.openAs();
  await home(page).click({ trial: true });
  await record(async () => {
    await press(page, '쿠아렐에서 검색하세요!', 'link');
    // Which lists come in time depends on the responses.
    await expect(page.getByRole('heading', { name: /^(인기|추천) / }).first()).toBeVisible();
  });
  await record(() => search(page, '텐트'));
  for (const tab of ['스토어', '크루', '게시글', '계정'])
    await record(() => press(page, tab, 'tab'));
  await record(() => press(page, '뒤로'));
  await record(() => search(page, '없는 말'));
  expect(moves).toEqual([]);
});

test('a search opens on the tab that matches the screen it was started from', async ({
  app,
  page,
}) => {
  await app.openAs();
  const leadsTo = async (tab: string) => {
    await press(page, FIELD, 'link');
    await search(page, '캠핑');
    await expectOpenTab(page, tab);
    await press(page, '뒤로');
    await expect(field(page, FIELD)).toHaveValue('');
    await press(page, '뒤로');
  };
  await press(page, '스토어', 'tab');
  await leadsTo('스토어');
  await press(page, '커뮤니티', 'tab');
  await leadsTo('게시글');
  await press(page, '크루', 'tab');
  await leadsTo('크루');

  await press(page, '홈', 'tab');
  await press(page, '전체보기');
  await leadsTo('전체');
  await press(page, '인기 상품', 'link');
  await leadsTo('스토어');
  await press(page, '뒤로');
  await press(page, '인기 게시글', 'link');
  await leadsTo('게시글');
});

test('a searched word can become a keyword alert and be removed; a restart keeps recent searches', async ({
  app,
  page,
  service,
}) => {
  const me = service.world.member(ME);
  await app.openAs(ME, linkTo('search'));
  await search(page, '  바람   막이 ');
  await press(page, /바람 막이 알림 받기/);
  await press(page, '확인하기');
  await expectText(page, '등록한 키워드');
  await expect(control(page, '바람 막이 삭제')).toBeVisible();
  await field(page, KEYWORD).fill('바람 막이');
  await press(page, '등록');
  await expectText(page, /이미 등록/);

  // The alert is saved although the response is lost.
  service.next('POST /accounts/users/*/keywords', { status: 504, isDone: true });
  await field(page, KEYWORD).fill('랜\n턴');
  await field(page, KEYWORD).press('Enter');
  await expect(control(page, '랜턴 삭제')).toBeVisible();
  await expect(field(page, KEYWORD)).toHaveValue('');
  await expectText(page, '키워드 알림이 등록되었습니다');
  await field(page, KEYWORD).fill('랜턴 ');
  await press(page, '등록');
  await expectText(page, /이미 등록/);
  await press(page, '바람 막이 삭제');
  await expect(control(page, '바람 막이 삭제')).toHaveCount(0);
  await expect
    .poll(() => me.keywords.map(({ keyword }) => keyword))
    .toEqual(['랜턴', '텐트', '등산화']);

  await app.open();
  await press(page, '쿠아렐에서 검색하세요!', 'link');
  await press(page, '바람 막이');
  await expectOpenTab(page, '전체');
  await expect(field(page, FIELD)).toHaveValue('바람 막이');
});

test('popular searches still appear when a letter was typed and removed while they loaded', async ({
  app,
  page,
  service,
}) => {
  service.next('GET /searches/top-keywords', { hold: true });
  await app.openAs(ME, linkTo('search'));
  await expect.poll(() => service.requests('GET /searches/top-keywords')).toHaveLength(1);
  await field(page, FIELD).fill('ㄹ');
  await press(page, '입력 지우기');
  await expectText(page, '인기 검색어');
});

test('keyword alerts are limited in length and number', async ({ app, page, service }) => {
  const me = service.world.member(ME);
  me.keywords = Array.from({ length: 29 }, (_, index) => ({ id: index, keyword: `침낭 ${index}` }));
  await app.openAs(ME, linkTo('search'));
  await search(page, '가'.repeat(31));
  await press(page, /^가{10}\.\.\. 알림 받기$/);
  await expectText(page, /최대 30자/);
  await press(page, '확인');
  await search(page, '랜턴');
  await press(page, '랜턴 알림 받기');
  await expectText(page, '키워드 알림이 등록되었습니다');
  await search(page, '등산');
  await press(page, '등산 알림 받기');
  await press(page, '설정하기');
  await expectText(page, '30/30');
  await field(page, KEYWORD).fill('등산');
  await press(page, '등록');
  await expectText(page, /최대 30개까지 등록/);
  expect(me.keywords).toHaveLength(30);
});

test('a link replaces the current search, and stale responses are ignored', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const percent = `search/${encodeURIComponent('100%')}`;
  await app.openAs(ME, linkTo(percent));
  await expect(field(page, FIELD)).toHaveValue('100%');
  await expectText(page, /검색 결과가 없습니다/);
  service.next('GET /v3/searches/all', { hold: true });
  await search(page, '[등산](');
  await app.openLink(`search/${encodeURIComponent('자전거')}?type=crew`);
  await expectOpenTab(page, '크루');
  await expect(field(page, FIELD)).toHaveValue('자전거');
  await expect(found(page, '-crews').first()).toBeVisible();

  service.next('GET /v3/searches/autocomplete', { hold: true });
  await field(page, FIELD).fill('텐');
  await expect
    .poll(() => service.requests('GET /v3/searches/autocomplete').at(-1)?.query.keyword)
    .toBe('텐');
  await field(page, FIELD).fill('배');
  const completions = page.locator('#completions').getByRole('button');
  await expect(completions.first()).toHaveAccessibleName(/배/);
  await service.release();
  await page.waitForTimeout(300);
  await expect(completions.filter({ hasText: '텐트' })).toHaveCount(0);
  await press(page, '뒤로');
  await expect(found(page, '-crews').first()).toBeVisible();
  // A link can be opened a second time.
  await app.openLink(percent);
  await expect(field(page, FIELD)).toHaveValue('100%');
});

test('a tab that failed can be retried, and one without results searches again when reopened', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo(`search/${encodeURIComponent('자전거')}`));
  await expect(found(page).first()).toBeVisible();
  service.next('GET /v3/searches/boards', { status: 500 });
  await press(page, '게시글', 'tab');
  await expectText(page, '실패하였습니다');
  await press(page, /다시 시도/);
  await expect(found(page, '-posts').first()).toBeVisible();
  // A search for spaces only is ignored.
  await search(page, '   ');
  await press(page, '뒤로');
  await expect(field(page, FIELD)).toHaveValue('자전거');

  service.next('GET /v3/searches/crews', { status: 200, body: { results: [] } });
  await press(page, '크루', 'tab');
  await expectText(page, /검색 결과가 없습니다/);
  await press(page, '게시글', 'tab');
  await press(page, '크루', 'tab');
  await expect(found(page, '-crews').first()).toBeVisible();
});

test('results use an area chosen on another screen when their tab is shown again', async ({
  app,
  page,
  service,
}) => {
  const areaIds = () =>
    service.requests('GET /v3/searches/products').map(({ query }) => query.area_id);
  await app.openAs(ME, linkTo(`search/${encodeURIComponent('텐트')}?type=store`));
  await expect(found(page, '-products').first()).toBeVisible();
  await press(page, '전체', 'tab');
  await found(page).first().click();
  // The category opens the list of its products, where the user chooses another area.
  await press(page, '캠핑 > 텐트', 'link');
  await press(page, '전 지역');
  await press(page, '망원동', 'radio');
  await press(page, '적용하기');
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expectOpenTab(page, '전체');
  expect(areaIds()).toEqual(['']);
  await press(page, '스토어', 'tab');
  await expect(control(page, '망원동')).toBeVisible();
  await expect
    .poll(areaIds)
    .toEqual(['', String(service.world.member(ME).info.interest_area?.[0]?.id)]);
});

test("the menu leads to a brand's products, popular posts and the crews of an activity", async ({
  app,
  page,
  service,
}) => {
  const lastQuery = (path: string) => service.requests(path).at(-1)?.query;
  service.next('GET /v3/brands', { hold: true });
  await app.openAs();
  await press(page, '전체보기');
  await press(page, '스토어 브랜드', 'tab');
  await service.release();
  const brand = page.locator('#brands').getByRole('link').first();
  const name = (await brand.textContent()) ?? '';
  await brand.click();
  await expect(control(page, name)).toBeVisible();
  await expect(page.locator('#products').getByRole('link').first()).toBeVisible();
  await press(page, '뒤로');
  await expectOpenTab(page, '스토어 브랜드');
  await press(page, '인기 게시글', 'link');
  await expect.poll(() => lastQuery('GET /v3/boards')?.sort).toBe('popular');
  await press(page, '뒤로');
  await press(page, '커뮤니티', 'tab');
  await page
    .getByRole('link', { name: '등산', exact: true })
    .locator('visible=true')
    .last()
    .click();
  await expect(control(page, '등산')).toBeVisible();
  await expect(page.locator('#crews').getByRole('link').first()).toBeVisible();
  expect(lastQuery('GET /v3/crews')?.activity_id).toBe('2');
});
