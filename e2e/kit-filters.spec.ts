import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { control, press } from './lib/screen';

const chip = (page: Page, list: string, name: string) =>
  page.getByTestId(list).getByRole('button', { name, exact: true });
const apply = async (page: Page) => {
  await press(page, '적용하기');
  await expect(page.getByRole('button', { name: '적용하기' })).toHaveCount(0);
};

test('each list receives and keeps its own filter', async ({ app, page }) => {
  await app.open('/?gallery=Filter');
  const params = page.getByTestId('params');

  await chip(page, 'product', '브랜드').click();
  await page.getByPlaceholder('브랜드 검색').fill('ridge 1');
  await expect(page.getByText('검색 결과가 없습니다')).toBeVisible();
  await page.getByPlaceholder('브랜드 검색').fill('');
  await page.getByRole('checkbox', { name: 'Ridge 3', exact: true }).hover();
  await page.mouse.wheel(0, 2_000);
  await page.getByPlaceholder('브랜드 검색').fill('Ridge 1');
  await expect(page.getByRole('checkbox', { name: 'Ridge 1', exact: true })).toBeInViewport();
  await press(page, 'Ridge 11', 'checkbox');
  await press(page, '카테고리', 'tab');
  await press(page, '등산 모두 선택');
  await press(page, '배낭 삭제');
  await press(page, '지역', 'tab');
  await press(page, '망원동', 'radio');
  await apply(page);
  await expect(params).toHaveText(
    '{"activityId":2,"categoryIdList":[200,202,203,204],"productGradeId":0,"brandIdList":[11]}',
  );
  await expect(page.getByTestId('areas')).toHaveText('2 12 0 0');
  for (const text of ['망원동', '등산화 외 3', 'Ridge 11', '상품상태']) {
    await expect(chip(page, 'search', text)).toBeVisible();
  }

  await chip(page, 'feed', '카테고리').click();
  await press(page, '러닝', 'checkbox');
  await press(page, '일상', 'checkbox');
  await press(page, '참여상태', 'tab');
  await press(page, '미참여', 'radio');
  await apply(page);
  await expect(chip(page, 'feed', '러닝 외 1')).toBeVisible();
  await expect(chip(page, 'crew', '미참여')).toBeVisible();

  await chip(page, 'feed', '러닝 외 1').click();
  await press(page, '초기화');
  await apply(page);
  await expect(params).toContainText(
    '"feedActivityId":0,"feedCategoryIdList":[],"feedActivityIdList":[],"joinStatusQuery":0',
  );
  await expect(chip(page, 'product', '망원동')).toBeVisible();
});

test('applying several filters in the store reloads its list only once', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await press(page, '스토어', 'tab');
  const loads = () => service.requests('GET /v3/stores/products');
  await expect.poll(() => loads().length).toBe(1);

  await press(page, '전 지역');
  await page.getByRole('radio').nth(1).click();
  // The Tab key stays within the visible page: focusing another one would make the browser scroll
  // the sheet sideways.
  for (let step = 0; step < 12; step += 1) {
    await page.keyboard.press('Tab');
    await expect(control(page, '지역', 'tab')).toBeInViewport({ ratio: 1 });
  }
  await press(page, '카테고리', 'tab');
  await press(page, '텐트', 'checkbox');
  await apply(page);
  await press(page, '정렬: 최신순');
  await press(page, '낮은 가격순', 'radio');
  await expect(page.getByRole('button', { name: '정렬: 낮은 가격순' })).toBeVisible();
  await app.screenshot('store-filtered');
  await expect.poll(() => loads().length).toBe(3);
  expect(loads().map(({ query }) => query)).toMatchObject([
    { area_id: '', category_ids: '', sort: 'latest' },
    { activity_id: '1', category_ids: '101', sort: 'latest' },
    { activity_id: '1', category_ids: '101', sort: 'lower_price' },
  ]);
});

test('the activity picker returns its result to the screen that opened it', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=ActivitySetting');
  await press(page, '상품 올리기');
  await press(page, '캠핑', 'radio');
  await expect(page.getByRole('button', { name: '적용하기' })).toBeDisabled();
  await press(page, '텐트', 'radio');
  await app.screenshot('activity-picker');
  await press(page, '적용하기');
  await expect(page.getByTestId('answer')).toHaveText(
    '{"type":"product","activityId":1,"categoryIdList":[100],"isSetActivityByModal":true}',
  );
});

test('on a small phone the filter leaves enough of the page visible to close it with a tap', {
  tag: '@native',
}, async ({ app, page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await app.open('/?gallery=Filter');
  await chip(page, 'product', '브랜드').click();
  await control(page, '적용하기').click({ trial: true });
  await app.screenshot('filter-small');
  await page.mouse.click(160, 60);
  await expect(page.getByRole('button', { name: '적용하기' })).toHaveCount(0);
});
