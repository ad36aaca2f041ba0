import type { Page } from '@playwright/test';
import { areas } from '../service/world/texts/places';
import { expect, test } from './lib/fixtures';
import { delayGeolocation, seoulForest } from './lib/map';
import { ME } from './lib/records';
import { linkTo, press } from './lib/screen';

test.use({ geolocation: seoulForest, permissions: ['geolocation', 'clipboard-write'] });

const areaField = (page: Page) => page.getByPlaceholder('동,읍,면으로 검색해주세요');

async function openAreas(page: Page) {
  await press(page, '스토어', 'tab');
  await press(page, '전 지역');
  await press(page, '지역 설정하기');
}

async function addSeongsan(page: Page) {
  await press(page, '지역 추가');
  await areaField(page).fill('성산');
  await areaField(page).press('Enter');
  await press(page, '서울특별시 마포구 성산동', 'radio');
}

test('a member replaces an area, sees its products, and removes it again', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openAreas(page);
  await app.screenshot('area-settings');
  await press(page, '망원동 삭제');
  // The confirmation stays open while the request is in flight; a second tap sends no other
  // request.
  const remove = 'DELETE /accounts/users/add-like-area';
  service.next(remove, { hold: true });
  await press(page, '네, 삭제할게요');
  await expect.poll(() => service.requests(remove)).toHaveLength(1);
  await press(page, '네, 삭제할게요');
  await service.release();
  await expect(page.getByText('관심 지역이 삭제되었습니다')).toBeVisible();
  expect(service.requests(remove)).toHaveLength(1);
  await press(page, '지역 추가');
  await app.screenshot('area-history');
  await areaField(page).fill('성산');
  await areaField(page).press('Enter');
  await expect(page.getByText('검색 결과', { exact: true })).toBeVisible();
  await app.screenshot('area-found');
  // A wrong choice is corrected while its request is in flight.
  const addArea = 'POST /accounts/users/add-like-area';
  service.next(addArea, { hold: true });
  await press(page, '제주특별자치도 서귀포시 성산읍', 'radio');
  await expect.poll(() => service.requests(addArea)).toHaveLength(1);
  await press(page, '서울특별시 마포구 성산동', 'radio');
  await service.release();
  await expect(page.getByText('관심 지역이 등록되었습니다')).toBeVisible();
  await press(page, '성산동', 'radio');
  await press(page, '적용하기');

  const searchedArea = () => service.requests('GET /v3/stores/products').at(-1)?.query.area_id;
  const interestAreas = service.world.member(ME).info.interest_area ?? [];
  expect(interestAreas.map(({ dong }) => dong)).toEqual(['성산동']);
  await expect.poll(searchedArea).toBe(String(interestAreas[0]?.id));
  await press(page, '성산동');
  await press(page, '지역 설정하기');
  await press(page, '성산동 삭제');
  await press(page, '네, 삭제할게요');
  await press(page, '닫기');
  await press(page, '적용하기');
  await expect.poll(searchedArea).toBe('');
  await expect(page.getByRole('button', { name: '전 지역' })).toBeVisible();
});

test('the approximate position is enough to find the own area', { tag: '@android' }, async ({
  app,
  page,
}) => {
  await app.openAs(1, '/?refused=exactPosition');
  await openAreas(page);
  await press(page, '활동 지역 바꾸기');
  await press(page, '네, 변경할게요');
  await expect(page.getByText('근처 지역')).toBeVisible();
});

test('a place found by its name is filled into the form that opened the search', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo('feedupload'));
  await press(page, /^위치 추가/);
  await app.screenshot('place-guide');
  await page
    .getByPlaceholder('게시글의 위치를 검색해주세요')
    .pressSequentially('한강공원', { delay: 40 });
  await expect(page.getByText('서울특별시 서초구 신반포로11길 40')).toBeVisible();
  await app.screenshot('place-found');
  // The form itself requests nearby places, without a keyword.
  const asked = () =>
    service.requests('GET /v3/searches/locations').flatMap(({ query }) => query.keyword || []);
  await expect.poll(() => asked().at(-1)).toBe('한강공원');
  // Not for each letter. A busy app may take one for a pause.
  expect(asked().length).toBeLessThan(4);
  await press(page, /뚝섬한강공원/);
  await expect(page.getByRole('button', { name: /^뚝섬한강공원 ?서울/ })).toBeVisible();
});

test('a place is shown on a map, and its address can be copied', async ({ app, page }) => {
  await app.open('/?gallery=Place');
  await press(page, /^노을캠핑장 ?서울/);
  const pin = page.getByRole('img', { name: '노을캠핑장' });
  await expect(pin).toBeInViewport();
  await app.screenshot('place-map');
  const before = await pin.boundingBox();
  await page.mouse.move(200, 600);
  await page.mouse.down();
  await page.mouse.move(100, 500, { steps: 5 });
  await page.mouse.up();
  await expect.poll(async () => (await pin.boundingBox())?.x).toBeLessThan((before?.x ?? 0) - 80);
  await press(page, '주소복사');
  await expect(page.getByText('주소가 복사되었습니다')).toBeVisible();
  await press(page, '닫기');
  await expect(page.getByText('줄 닫힘')).toBeVisible();
});

test('areas that were removed or added on another phone are up to date when they are used', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { info } = service.world.member(ME);
  await app.openAs();
  info.interest_area = [];
  await page.reload();
  await openAreas(page);
  await expect(page.getByText('망원동', { exact: true })).toHaveCount(0);

  service.next('POST /accounts/users/add-like-area', { status: 400 });
  await addSeongsan(page);
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, '뒤로');

  info.interest_area = areas.filter(({ dong }) => dong === '성산동');
  await addSeongsan(page);
  await expect(page.getByText('관심 지역이 등록되었습니다')).toBeVisible();
  await expect(page.getByRole('button', { name: '성산동 삭제' })).toBeVisible();
});

test('an area whose response was lost counts as added', async ({ app, page, service }) => {
  app.allowErrors();
  service.world.member(ME).info.interest_area = [];
  await app.openAs();
  await openAreas(page);
  service.next('POST /accounts/users/add-like-area', { status: 504, isDone: true });
  await addSeongsan(page);
  await expect(page.getByText('관심 지역이 등록되었습니다')).toBeVisible();
  await expect(page.getByRole('button', { name: '성산동 삭제' })).toBeVisible();
});

test('an area that is still being saved when the user goes back appears in the settings', async ({
  app,
  page,
  service,
}) => {
  service.world.member(ME).info.interest_area = [];
  await app.openAs();
  await openAreas(page);
  const addArea = 'POST /accounts/users/add-like-area';
  service.next(addArea, { hold: true });
  await addSeongsan(page);
  await expect.poll(() => service.requests(addArea)).toHaveLength(1);
  await press(page, '뒤로');
  await service.release();
  await expect(page.getByText('관심 지역이 등록되었습니다')).toBeVisible();

  const changed = 'POST /accounts/users/set-area';
  service.next(changed, { hold: true });
  await press(page, '활동 지역 바꾸기');
  await press(page, '네, 변경할게요');
  await press(page, '서울특별시 성동구 성수동2가', 'radio');
  await expect.poll(() => service.requests(changed)).toHaveLength(1);
  await press(page, '뒤로');
  await press(page, '성산동 삭제');
  await press(page, '네, 삭제할게요');
  await service.release();
  await expect(page.getByRole('button', { name: '성산동 삭제' })).toHaveCount(0);
});

test("the activity area is found by the phone's location, which is sent encrypted", {
  tag: '@native',
}, async ({ app, page, service }) => {
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  await app.openAs();
  await openAreas(page);
  await press(page, '활동 지역 바꾸기');
  await press(page, '네, 변경할게요');
  await expect(page.getByText('근처 지역')).toBeVisible();
  await app.screenshot('area-nearby');
  const change = 'POST /accounts/users/set-area';
  service.next(change, { hold: true });
  await press(page, '서울특별시 성동구 성수동1가', 'radio');
  await expect.poll(() => service.requests(change)).toHaveLength(1);
  await press(page, '서울특별시 성동구 성수동2가', 'radio');
  await service.release();
  await expect(page.getByText('활동 지역이 변경되었습니다')).toBeVisible();
  await expect(page.getByRole('radio', { name: /성수동2가 활동지역/ })).toBeVisible();
  const [asked] = service.requests('GET /accounts/area');
  expect(asked?.query.la).toBeTruthy();
  expect(JSON.stringify([asked, logged])).not.toMatch(/37\.54|127\.05/);
});

test('the area search shows an error when the phone has no location, and can be retried', async ({
  app,
  context,
  page,
  service,
}) => {
  // A position in the sea.
  await context.setGeolocation({ latitude: 0, longitude: 0 });
  const answerLocation = await delayGeolocation(page);
  await app.openAs();
  await openAreas(page);
  const change = async () => {
    await press(page, '활동 지역 바꾸기');
    await press(page, '네, 변경할게요');
  };
  await change();
  await answerLocation(false);
  await expect(page.getByText('현재 위치로 지역을 받아오지 못했어요')).toBeVisible();
  await app.screenshot('area-nowhere');
  await press(page, '현재 위치로 찾기');
  await answerLocation();
  await expect(page.getByText('내 위치를 확인할 수 없습니다')).toBeVisible();

  // A location that arrives after the search was closed is ignored.
  await press(page, '현재 위치로 찾기');
  await press(page, '뒤로');
  await answerLocation();
  await page.waitForTimeout(300);
  expect(service.requests('GET /accounts/area')).toEqual([]);
});

test("a member who denied the location permission is directed to the phone's settings", async ({
  app,
  page,
}) => {
  await page.context().clearPermissions();
  await app.openAs();
  await openAreas(page);
  await press(page, '활동 지역 바꾸기');
  await press(page, '네, 변경할게요');
  await expect(page.getByText('위치정보 이용에 대한 권한을 허용해주세요')).toBeVisible();
  await press(page, '취소');
  await expect(page.getByText('현재 위치로 지역을 받아오지 못했어요')).toBeVisible();
});

test('zooming into a cluster separates its places until each can be tapped', {
  tag: '@native',
}, async ({ app, page }) => {
  await app.open('/?gallery=Map');
  const clusters = page.getByRole('button', { name: /개 모아 보기/ });
  const first = page.getByRole('button', { name: '1번째 장소', exact: true });
  await expect(clusters.first()).toBeVisible();
  await app.screenshot('map-clusters');
  await expect(async () => {
    // The first place is in the largest cluster.
    const counts = (await clusters.allInnerTexts()).map(Number.parseFloat);
    if (!(await first.isVisible())) {
      await press(page, `${Math.max(...counts)}개 모아 보기`);
    }
    await expect(first).toBeVisible({ timeout: 1_000 });
  }).toPass();
  await first.click();
  await expect(page.getByText('1번째', { exact: true })).toBeVisible();
});
