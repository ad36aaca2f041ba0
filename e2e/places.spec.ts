import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const press = (page: Page, role: 'button' | 'radio' | 'tab', name: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last().click();
const areaField = (page: Page) => page.getByPlaceholder('동,읍,면으로 검색해주세요');

async function openAreas(page: Page) {
  await press(page, 'tab', '스토어');
  await press(page, 'button', '전 지역');
  await press(page, 'button', '지역 설정하기');
}

test('a member puts another area in place of one, sees its products, and removes it again', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openAreas(page);
  await app.picture('area-settings');
  await press(page, 'button', '망원동 삭제');
  await press(page, 'button', '네, 삭제할게요');
  await expect(page.getByText('관심 지역이 삭제되었습니다')).toBeVisible();
  await press(page, 'button', '지역 추가');
  await app.picture('area-history');
  await areaField(page).fill('성산');
  await areaField(page).press('Enter');
  await expect(page.getByText('검색 결과', { exact: true })).toBeVisible();
  await app.picture('area-found');
  await press(page, 'radio', '서울특별시 마포구 성산동');
  await expect(page.getByText('관심 지역이 등록되었습니다')).toBeVisible();
  await press(page, 'radio', '성산동');
  await press(page, 'button', '적용하기');

  const asked = () => service.requests('GET /v3/stores/products').at(-1)?.query.area_id;
  const added = service.world.member(1).info.interest_area?.[0];
  expect(added?.dong).toBe('성산동');
  await expect.poll(asked).toBe(String(added?.id));
  await press(page, 'button', '성산동');
  await press(page, 'button', '지역 설정하기');
  await press(page, 'button', '성산동 삭제');
  await press(page, 'button', '네, 삭제할게요');
  await press(page, 'button', '닫기');
  await press(page, 'button', '적용하기');
  await expect.poll(asked).toBe('');
  await expect(page.getByRole('button', { name: '전 지역' })).toBeVisible();
});

test('a place is found by its name, comes back to the form that asked, and is looked at on a map', async ({
  app,
  page,
  service,
}) => {
  // The form that asks stands in the gallery, where nobody is signed in.
  const authorization = `Bearer ${service.signIn().access}`;
  await page.route('**/v3/searches/**', (route) =>
    route.continue({ headers: { ...route.request().headers(), authorization } }),
  );
  await app.open('/?gallery=Place');
  await press(page, 'button', '추천받아 찾기');
  await app.picture('place-guide');
  await page
    .getByPlaceholder('게시글의 위치를 검색해주세요')
    .pressSequentially('한강공원', { delay: 40 });
  await expect(page.getByText('서울특별시 서초구 신반포로11길 40')).toBeVisible();
  await app.picture('place-found');
  expect(service.requests('GET /v3/searches/locations').map(({ query }) => query.keyword)).toEqual([
    '한강공원',
  ]);
  await press(page, 'button', /뚝섬한강공원/);
  await press(page, 'button', /^뚝섬한강공원 지도보기/);
  await page.waitForTimeout(2000);
  await app.picture('place-map');
});
