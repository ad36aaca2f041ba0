import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { control, field, linkTo, press, said } from './screen';

const FIELD = '어떤 아웃도어 정보를 찾으시나요?';

const search = async (page: Page, word: string) => {
  await field(page, FIELD).fill(word);
  await field(page, FIELD).press('Enter');
};
const tabIsOpen = (page: Page, name: string) =>
  expect(control(page, name, 'tab')).toHaveAttribute('aria-selected', 'true');

test('half a word leads to a tent, and back step by step to the home', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(1);
  await press(page, '쿠아렐에서 검색하세요!', 'link');
  await said(page, '인기 검색어');
  await field(page, FIELD).fill('텐');
  const completions = page.locator('#completions').getByRole('button');
  const word = await completions.first().getAttribute('aria-label');
  await completions.first().click();
  await tabIsOpen(page, '전체');
  await press(page, '상품 더보기');
  await tabIsOpen(page, '스토어');
  const found = page.locator('#found-products').getByRole('link');
  await expect(found.first()).toBeVisible();
  const asked = () =>
    service.requests('GET /v3/searches/*').map(({ path, query }) => [path, query]);
  const before = asked();

  await found.nth(1).click();
  await expect(
    page.getByRole('button', { name: /채팅/ }).locator('visible=true').last(),
  ).toBeVisible();
  await press(page, '뒤로');
  await tabIsOpen(page, '스토어');
  await press(page, '전체', 'tab');
  await press(page, '스토어', 'tab');
  await expect(found.first()).toBeVisible();
  // What was found stands: nothing is asked for twice.
  expect(asked()).toEqual(before);

  await field(page, FIELD).fill(`${word} 4`);
  await press(page, '뒤로');
  await expect(field(page, FIELD)).toHaveValue(word ?? '');
  await press(page, '뒤로');
  await said(page, '최근 검색어');
  await press(page, '뒤로');
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('a searched word is registered, found among the alerts and removed', async ({
  app,
  page,
  service,
}) => {
  const me = service.world.member(1);
  await app.openAs(1, linkTo('search'));
  await search(page, '  바람   막이 ');
  await press(page, /바람 막이 알림 받기/);
  await press(page, '확인하기');
  await said(page, '등록한 키워드');
  await expect(control(page, '바람 막이 삭제')).toBeVisible();
  await field(page, '등록할 키워드를 입력해 주세요').fill('바람 막이');
  await press(page, '등록');
  await said(page, /이미 등록/);

  // The service has it, though nobody heard so: the next press says that it is registered.
  app.mayFail();
  service.next('POST /accounts/users/*/keywords', { status: 504, isDone: true });
  await field(page, '등록할 키워드를 입력해 주세요').fill('랜턴');
  await press(page, '등록');
  await expect(control(page, '랜턴 삭제')).toBeVisible();
  await press(page, '바람 막이 삭제');
  await expect(control(page, '바람 막이 삭제')).toHaveCount(0);
  expect(me.keywords.map(({ keyword }) => keyword)).not.toContain('바람 막이');
});

test('a link searches over another search, a tab that fails can be tried again', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(1, linkTo(`search/${encodeURIComponent('100%')}`));
  await expect(field(page, FIELD)).toHaveValue('100%');
  await said(page, /검색 결과가 없습니다/);
  await app.link(`duzuvarirared://search/${encodeURIComponent('자전거')}?type=crew`);
  await tabIsOpen(page, '크루');
  await expect(field(page, FIELD)).toHaveValue('자전거');

  app.mayFail();
  service.next('GET /v3/searches/boards', { status: 500 });
  await press(page, '게시글', 'tab');
  await said(page, '실패하였습니다');
  await page
    .getByRole('button', { name: /다시 시도/ })
    .locator('visible=true')
    .last()
    .click();
  await expect(page.locator('#found-posts').getByRole('link').first()).toBeVisible();
  // Blanks alone search for nothing.
  await search(page, '   ');
  await expect(page.locator('#found-posts').getByRole('link').first()).toBeVisible();
});

test('the menu leads to the products of a brand, popular posts and the crews of an activity', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(1);
  await press(page, '전체보기');
  await press(page, '스토어 브랜드', 'tab');
  const brand = page.locator('#brands').getByRole('link').first();
  const name = await brand.textContent();
  await brand.click();
  await said(page, name ?? '');
  await press(page, '뒤로');
  await tabIsOpen(page, '스토어 브랜드');
  await press(page, '인기 게시글', 'link');
  await expect
    .poll(() => service.requests('GET /v3/boards').some(({ query }) => query.sort === 'popular'))
    .toBe(true);
  await press(page, '뒤로');
  await press(page, '커뮤니티', 'tab');
  await press(page, '등산', 'link');
  await expect(
    page
      .getByRole('link', { name: /크루|등산/ })
      .locator('visible=true')
      .first(),
  ).toBeVisible();
});
