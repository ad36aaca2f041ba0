import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { appConfig } from '../service/world/configuration';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { centerOf, swipe } from './lib/gestures';
import { openMap, seoulForest, waitForMapIdle } from './lib/map';
import { ME } from './lib/records';
import { control, field, linkTo, openForm, press } from './lib/screen';
import { mockVideoSite } from './lib/videoSite';

test.use({ geolocation: seoulForest, permissions: ['geolocation'] });

const wheel = (page: Page, name: string) => page.getByRole('slider', { name, exact: true });
const time = (page: Page) => control(page, /^시간 /);

const STORY = '서울숲에서 남산까지 걸었어요';

const openRecord = (page: Page) => openForm(page, /^활동기록 등록하기/);

/** Scrolls a wheel of the time picker and waits until it shows the value. */
async function turn(page: Page, name: string, rows: number, value: string) {
  await wheel(page, name).hover();
  await page.mouse.wheel(0, rows * 40);
  await expect(wheel(page, name)).toHaveAttribute('aria-valuetext', value);
}

const written = ({ world }: Service) => world.posts.filter(({ content }) => content === STORY);

test('a new hike with photos appears in the list, on the map and on the home', async ({
  app,
  page,
  service,
}) => {
  for (const post of service.world.posts) post.location = undefined;
  // Creates the photos first: a page that opens later would take over the mouse wheel.
  const photos = await tentPhotos(page, service, 2);
  await app.openAs();
  await openRecord(page);
  await app.screenshot('record-empty');
  await press(page, '등산', 'radio');
  await pickFiles(page, '사진/영상', photos);
  await press(page, '성수 볼더링 센터');

  await time(page).click();
  await turn(page, '시간', 2, '2시간');
  await turn(page, '분', 30, '30분');
  await app.screenshot('record-time');
  await press(page, '확인');
  await expect(time(page)).toHaveAccessibleName('시간 02:30:00');
  await field(page, '거리').fill('7.56');
  await field(page, '고도').fill('236');
  await field(page, '게시글 내용').fill(STORY);
  await expect(field(page, '거리')).toHaveValue('7.5');
  await app.screenshot('record-filled');
  await press(page, '완료');
  await expect(page.getByText('게시글 등록이 완료되었습니다')).toBeVisible();
  await app.screenshot('record-done');
  expect(written(service)).toHaveLength(1);

  const card = page.getByRole('link', {
    name: `활동기록 ∙ 등산, ${STORY}, 시간 2h 30m, 거리 7.5km, 고도 236m`,
  });
  await press(page, '뒤로');
  await app.pull(page.locator('#posts'));
  await expect(page.locator('#posts').getByRole('link').first()).toHaveAccessibleName(/2h 30m/);
  await openMap(page);
  await waitForMapIdle(page, service);
  await press(page, '게시글 1개');
  await expect(page.getByTestId('place-cards').locator(card)).toBeVisible();
  await press(page, '홈', 'tab');
  await app.pull(page.getByTestId('home'));
  // Sections further down are only rendered when the user scrolls near them.
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(page.getByTestId('home').locator(card)).toBeInViewport({ ratio: 1, timeout: 500 });
  }).toPass();
  await app.screenshot('record-home');
});

test('editing a record saves only the changes that were confirmed', async ({
  app,
  build,
  page,
  service,
}) => {
  const post = service.world.posts.find(
    ({ activity_stats, crewId }) => !crewId && activity_stats?.sport_type_id === 1,
  );
  if (!post?.activity_stats) throw new Error('nobody has hiked');
  post.writerId = ME;
  Object.assign(post.activity_stats, { hours: 3, minutes: 5, seconds: 9, distance: 8.4 });
  const before = structuredClone(post);
  const config = appConfig(service.origin);
  const [hike, ...others] = config.sport_types ?? [];
  const more = others.map((sport) => ({ ...sport, id: sport.id + 10 }));
  // A name that is wider in bold, in a row that is wider than the screen.
  const sport_types = [{ ...hike, name: 'Hiking' }, ...others, ...more];
  service.next('GET /v3/app/config', { status: 200, body: { ...config, sport_types } });
  await app.openAs(ME, linkTo(`feed/${post.id}`));
  await press(page, '더보기');
  await press(page, '게시물 수정하기');
  await expect(control(page, 'Hiking', 'radio')).toBeChecked();
  await expect(time(page)).toHaveAccessibleName('시간 03:05:09');
  const far = page.getByRole('radio').last();
  await far.click();
  await expect(far).toBeChecked();

  await time(page).click();
  await turn(page, '분', 20, '25분');
  await press(page, '취소');
  await expect(time(page)).toHaveAccessibleName('시간 03:05:09');
  // The row keeps its scroll position.
  await expect(far).toBeInViewport({ ratio: 1 });
  await press(page, 'Hiking', 'radio');
  await time(page).click();
  await expect(wheel(page, '분')).toHaveAttribute('aria-valuetext', '5분');
  // Only browsers have it turned by keyboard.
  if (build === 'web') await wheel(page, '초').press('ArrowDown');
  else await turn(page, '초', 1, '10초');
  await expect(wheel(page, '초')).toHaveAttribute('aria-valuetext', '10초');
  await press(page, '확인');
  await app.screenshot('record-edited');
  await press(page, '완료');
  await expect(page.getByText('게시글이 수정되었습니다')).toBeVisible();
  await expect(page.getByText('03:05:10')).toBeVisible();
  expect(post).toMatchObject({
    content: before.content,
    medias: before.medias,
    activity_stats: { hours: 3, minutes: 5, seconds: 10, distance: 8.4, moving_time: 11_110 },
  });
});

test('invalid and too large numbers are corrected while typing', async ({ app, page, service }) => {
  await app.openAs();
  await openRecord(page);
  await press(page, '완료');
  const missing = page.getByText('필수항목을 입력해주세요');
  await expect(missing).toBeVisible();
  await press(page, '닫기');
  await expect(missing).toHaveCount(0, { timeout: 1_000 });
  await openRecord(page);
  await press(page, '자전거', 'radio');
  const typed: [name: string, text: string, typed: string, left: string][] = [
    ['거리', '약 8킬로', '8', '8.0'],
    ['거리', '1.2.3', '1.2.3', '1.2'],
    ['거리', '99999', '10000.0', '10000.0'],
    ['고도', '해발 836m', '836', '836'],
    ['고도', '99999', '10000', '10000'],
  ];
  for (const [name, text, held, left] of typed) {
    await field(page, name).focus();
    // The field selects its text only after a tick, and the first digit would replace it.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
    await field(page, name).fill('');
    await field(page, name).pressSequentially(text);
    await expect(field(page, name)).toHaveValue(held);
    await field(page, name).blur();
    await expect(field(page, name)).toHaveValue(left);
  }
  await time(page).click();
  await turn(page, '시간', 200, '99시간');
  await turn(page, '분', 200, '59분');
  await turn(page, '초', 200, '59초');
  await press(page, '확인');
  await expect(time(page)).toHaveAccessibleName('시간 99:59:59');
  await expect(page.getByText('100.0', { exact: true })).toBeVisible();
  await press(page, '완료');
  await expect(page.getByText('게시글 등록이 완료되었습니다')).toBeVisible();
  expect(service.requests('POST /v3/boards')).toMatchObject([
    { body: { activity_stats: { distance: 10_000, elevation: 10_000, moving_time: 359_999 } } },
  ]);
});

test('a record that was not saved is not mistaken for the previous one', async ({ app, page }) => {
  app.allowErrors();
  await app.openAs();
  const record = async (sport: string, kilometers: string) => {
    await openRecord(page);
    await press(page, sport, 'radio');
    await field(page, '거리').fill(kilometers);
    await press(page, '완료');
  };
  await record('러닝', '5');
  await expect(page.getByText('게시글 등록이 완료되었습니다')).toBeVisible();
  await press(page, '뒤로');
  await page.route('**/v3/boards', (route) => route.abort());
  await record('자전거', '40');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page, '거리')).toHaveValue('40.0');
});

// Browsers keep a list's own way to scroll.
test('the sheets of the form for a post close by dragging their content down', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.openAs();
  await openForm(page, /^게시글 등록하기/);
  for (const [row, content] of [
    ['전체 게시글', control(page, '크루 게시글', 'radio')],
    ['영상공유', page.getByText('영상공유', { exact: true }).last()],
  ] as const) {
    await press(page, row);
    const apply = control(page, '적용하기');
    await expect(apply).toBeVisible();
    const [x, y] = await centerOf(content);
    await swipe(page, [[x, y]], [[x, y + 60]]);
    await expect.poll(() => centerOf(content)).toEqual([x, y]);
    await swipe(page, [[x, y]], [[x, y + 250]]);
    await expect(apply).toBeHidden();
  }
});

test.describe('who a post is for', () => {
  const apply = (page: Page) => control(page, '적용하기');
  const visibility = (page: Page, text: string) => control(page, text);

  test('a crew of the writer can be chosen once the list has loaded', async ({
    app,
    page,
    service,
  }) => {
    app.allowErrors();
    const [first, second] = service.world.crews.filter(({ members }) => members.has(ME));
    if (!first || !second) throw new Error('the writer needs two crews');
    service.next('GET /v3/accounts/users/:id/crews', { status: 500 });
    await app.openAs();
    await openRecord(page);
    await press(page, '전체 게시글');
    await press(page, '크루 게시글', 'radio');
    await press(page, /다시 시도하기$/);
    await press(page, '크루 멤버만 공개', 'radio');
    await expect(apply(page)).toBeDisabled();
    await press(page, first.title, 'radio');
    await press(page, second.title, 'radio');
    await app.screenshot('visibility-crews');
    await apply(page).click();
    await visibility(page, `크루 멤버만 공개 ${second.title}`).click();
    await expect(apply(page)).toBeDisabled();
    await press(page, '전체 게시글', 'radio');
    await apply(page).click();
    await expect(visibility(page, '전체 게시글')).toBeVisible();
  });

  test("a crew's post stays in its crew but can become members-only", async ({
    app,
    page,
    service,
  }) => {
    const own = service.world.crews.filter(({ members }) => members.has(ME));
    const post = service.world.posts.find(({ crewId }) => own.some(({ id }) => id === crewId));
    const crew = own.find(({ id }) => id === post?.crewId);
    const other = own.find(({ id }) => id !== post?.crewId);
    if (!post || !crew || !other) throw new Error('the writer needs two crews, and a post in one');
    Object.assign(post, { writerId: ME, is_private: false });
    await app.openAs(ME, linkTo(`crew/${crew.id}/feed/${post.crew_board_id}`));
    await press(page, '더보기');
    await press(page, '게시글 수정하기');
    await visibility(page, `전체 공개 ${crew.title}`).click();
    await expect(control(page, crew.title, 'radio')).toBeChecked();
    // Dragging the title up enlarges the sheet, which then shows more crews.
    const title = page.getByRole('heading', { name: '게시글 종류' });
    await title.click({ trial: true });
    // While the sheet slides in, the mouse would miss its title.
    await page.mouse.move(...(await centerOf(title)));
    await page.mouse.down();
    await page.mouse.move(195, 100, { steps: 5 });
    await page.mouse.up();
    await expect.poll(async () => (await title.boundingBox())?.y).toBeLessThan(100);
    await expect(control(page, other.title, 'radio')).toBeDisabled();
    await expect(control(page, '전체 게시글', 'radio')).toBeDisabled();
    await press(page, '크루 멤버만 공개', 'radio');
    await app.screenshot('visibility-kept');
    await apply(page).click();
    await press(page, '완료');
    await expect(page.getByText('게시글이 수정되었습니다')).toBeVisible();
    expect(post).toMatchObject({ crewId: crew.id, is_private: true });
  });

  test('a member without a crew can only post for everybody', async ({ app, page, service }) => {
    for (const { members } of service.world.crews) members.delete(ME);
    await app.openAs();
    await openRecord(page);
    await press(page, '전체 게시글');
    await press(page, '크루 게시글', 'radio');
    await expect(page.getByText('가입한 크루가 없습니다')).toBeVisible();
    await expect(apply(page)).toBeDisabled();
  });
});

test('a post accepts only links to videos that can be played', async ({ app, page }) => {
  await mockVideoSite(page);
  await app.openAs();
  await openForm(page, /^게시글 등록하기/);
  await press(page, '영상공유');
  const refusal = page.getByText('정확한 YouTube URL 주소를 입력해주세요');
  for (const link of ['호수 https://example.com/lake', 'https://youtu.be/gone']) {
    await field(page, '영상공유').fill(link);
    await press(page, '적용하기');
    await expect(refusal).toBeVisible();
    await expect(refusal).toBeHidden();
  }
  await field(page, '영상공유').fill('https://youtu.be/lake');
  await expect(control(page, '유튜브 열기')).toBeVisible();
  await app.screenshot('video-link');
  // After a change of the link the new video must load before it can be applied.
  await field(page, '영상공유').fill('https://youtu.be/gone');
  await press(page, '적용하기');
  await expect(refusal).toBeVisible();
  // Text around a link, as copied by another app's share button, is removed.
  await field(page, '영상공유').fill('봄 백패킹 https://youtu.be/lake');
  await expect(field(page, '영상공유')).toHaveValue('https://youtu.be/lake');
  await expect(control(page, '유튜브 열기')).toBeVisible();
  await press(page, '적용하기');
  await expect(control(page, '영상공유 유튜브 링크 등록')).toBeVisible();
});
