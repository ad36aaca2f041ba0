import type { Page, Route } from '@playwright/test';
import type { Service } from '../service/testing';
import { cameraMetadata } from '../test/cameraMetadata';
import { type PickedFile, pickFiles, shortVideo, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { openMap, seoulForest, waitForMapIdle } from './lib/map';
import { found, ME } from './lib/records';
import { control, expectText, field, linkTo, openForm, openMenu, press } from './lib/screen';

test.use({ geolocation: seoulForest, permissions: ['geolocation'] });

const content = (page: Page) => page.getByRole('textbox', { name: '게시글 내용' });
const tile = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

const openPost = (page: Page) => openForm(page, /^게시글 등록하기/);

const pick = (page: Page, files: PickedFile[]) => pickFiles(page, '사진/영상', files);

const UPRIGHT = 1;

/** Adds the metadata of a camera to a photo, with a position near the river. */
function located({ buffer, ...file }: PickedFile): PickedFile {
  const metadata = Buffer.concat([Buffer.from('Exif\0\0'), cameraMetadata(true)]);
  metadata[6 + 18] = UPRIGHT;
  const head = Buffer.from([0xff, 0xd8, 0xff, 0xe1, 0, 0]);
  head.writeUInt16BE(metadata.length + 2, 4);
  return { ...file, buffer: Buffer.concat([head, metadata, buffer.subarray(2)]) };
}

const TEXT = '한강에서 텐트를 쳤어요.';
const written = ({ world }: Service) => world.posts.filter((post) => post.content === TEXT);
const expectPublished = (page: Page) =>
  expect(page.getByText('게시글 등록이 완료되었습니다')).toBeVisible();

async function fillIn(page: Page, files: PickedFile[]) {
  await press(page, '일상', 'radio');
  await content(page).fill(TEXT);
  await pick(page, files);
  await expect(page.getByRole('button', { name: /^(사진|동영상) \d+ 삭제$/ })).toHaveCount(
    files.length,
  );
}

test('a post with photos appears in the list and on the map, and can get another cover', async ({
  app,
  page,
  service,
}) => {
  for (const post of service.world.posts) post.location = undefined;
  await app.openAs();
  await openPost(page);
  await press(page, '완료');
  await expect(page.getByText('필수항목을 입력해주세요')).toBeVisible();
  await app.screenshot('writing-empty');
  const [first, ...others] = await tentPhotos(page, service, 3);
  await expect(tile(page, '성수 볼더링 센터')).toBeVisible();
  // The places near the first photo are still loading when the others are added.
  service.next('GET /v3/searches/locations', { hold: true });
  await fillIn(page, [located(first as PickedFile)]);
  await pick(page, others);
  await expect(tile(page, '사진 3')).toBeAttached();
  await service.release();
  await app.screenshot('writing-places');
  await press(page, /용산구 이촌동$/);
  await app.screenshot('writing-filled');
  await press(page, '완료');
  await expectPublished(page);
  await app.screenshot('writing-done');
  const [post, ...further] = written(service);
  expect(further).toEqual([]);

  await press(page, '더보기');
  await press(page, '게시물 수정하기');
  await expect(content(page)).toHaveValue(TEXT);
  const before = post?.medias.map(({ id }) => id) ?? [];
  await press(page, '사진 3');
  await expect(tile(page, '사진 1, 대표')).toBeInViewport();
  await app.screenshot('writing-edited');
  await press(page, '완료');
  await expect(page.getByText('게시글이 수정되었습니다')).toBeVisible();
  expect(post?.medias.map(({ id }) => id)).toEqual([before[2], before[0], before[1]]);

  await press(page, '뒤로');
  const card = page.getByRole('link', { name: new RegExp(TEXT) });
  await expect(card.first()).toBeVisible();
  await openMap(page);
  await waitForMapIdle(page, service);
  await press(page, '게시글 1개');
  await expect(page.getByTestId('place-cards')).toContainText(TEXT);
  await app.screenshot('writing-map');
});

test('a post for the members of a crew is published in that crew', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openPost(page);
  await press(page, '전체 게시글');
  await press(page, '크루 게시글', 'radio');
  await press(page, '크루 멤버만 공개', 'radio');
  const crew = found(service.world.crews.find(({ members }) => members.has(ME)));
  await press(page, crew.title, 'radio');
  await app.screenshot('writing-crew');
  await press(page, '적용하기');
  await expect(page.getByRole('button', { name: `크루 멤버만 공개 ${crew.title}` })).toBeVisible();
  await fillIn(page, await tentPhotos(page, service, 1));
  await app.screenshot('writing-crew-filled');
  app.allowErrors();
  crew.members.delete(ME);
  await press(page, '완료');
  await expectText(page, '이 크루는 접근할 수 없습니다');
  crew.members.add(ME);
  await press(page, '완료');
  await expectPublished(page);
  await app.screenshot('writing-crew-done');
  const [post] = written(service);
  expect(post).toMatchObject({ crewId: crew.id, is_private: true });
});

test('a post for a crew that the writer no longer belongs to can be published for everybody', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = service.world.crews.find(
    ({ members, ownerId }) => members.has(ME) && ownerId !== ME,
  );
  await app.openAs(ME, linkTo(`crew/${crew?.id}`));
  // Waits for the crew's page, since the home below has a button with the same name.
  await expect(control(page, '멤버 초대', 'link')).toBeVisible();
  await press(page, '글쓰기');
  await press(page, /^게시글 등록하기/);
  await fillIn(page, []);
  crew?.members.delete(ME);
  await press(page, '완료');
  await expectText(page, '이 크루는 접근할 수 없습니다');
  await press(page, new RegExp(`${crew?.title}$`));
  await press(page, '전체 게시글', 'radio');
  await press(page, '적용하기');
  await press(page, '완료');
  await expectPublished(page);
  expect(written(service).map(({ crewId }) => crewId)).toEqual([undefined]);
});

test('ten photos and videos sent over an unreliable network create one post', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openPost(page);
  await fillIn(page, [...(await tentPhotos(page, service, 9)), shortVideo]);
  await press(page, '동영상 10');
  await app.screenshot('writing-video');
  await page.route('**/v3/medias', (route) => route.abort(), { times: 1 });
  await press(page, '완료');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  expect(written(service)).toEqual([]);

  // The post is created, but the response is lost and the check after it fails.
  let isOffline = false;
  await page.route('**/v3/boards', async (route) => {
    await route.fetch();
    isOffline = true;
    await route.abort();
  });
  await page.route('**/accounts/users/1/boards*', (route) =>
    isOffline ? route.abort() : route.continue(),
  );
  await expect(page.getByText('실패하였습니다')).toBeHidden();
  await press(page, '완료');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  expect(written(service)).toHaveLength(1);
  await expect(content(page)).toHaveValue(TEXT);

  // The app finds the post and edits it with the new order of photos; two of these responses are
  // lost, too.
  isOffline = false;
  const losesAnswer = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await page.route(/v3\/boards\/\d+$/, losesAnswer, { times: 2 });
  await expect(page.getByText('실패하였습니다')).toBeHidden();
  await press(page, '사진 2');
  await press(page, '완료');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, '완료');
  await expectPublished(page);
  const [post, ...others] = written(service);
  expect(others).toEqual([]);
  expect(post?.medias.map(({ media_type }) => media_type)).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 0, 1]);
});

test('a post without photos whose response was lost is created once', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openPost(page);
  await fillIn(page, []);
  await page.route('**/v3/boards', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await press(page, '완료');
  await expectPublished(page);
  expect(written(service)).toHaveLength(1);
});

test('closing the form during the photo upload creates no post', async ({ app, page, service }) => {
  await app.openAs();
  await openPost(page);
  await fillIn(page, await tentPhotos(page, service, 1));
  service.next('POST /v3/medias', { hold: true });
  await press(page, '완료');
  await expect.poll(() => service.requests('POST /v3/medias').length).toBe(1);
  await app.screenshot('writing-sending');
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  await expect(content(page)).toBeHidden();
  await service.release();
  await page.waitForTimeout(300);
  expect(service.requests('POST /v3/boards')).toEqual([]);
  expect(await page.getByRole('alert').count()).toBe(0);
});

for (const [end, fault, text] of [
  ['published', { isDone: true }, /등록이 완료되었습니다/],
  ['refused', {}, '실패하였습니다'],
] as const) {
  test(`a writer who closes the form while the post is being sent is told that it was ${end}`, async ({
    app,
    page,
    service,
  }) => {
    app.allowErrors();
    await app.openAs();
    await openPost(page);
    await fillIn(page, []);
    service.next('POST /v3/boards', { hold: true, status: 504, ...fault });
    await press(page, '완료');
    await expect.poll(() => service.requests('POST /v3/boards').length).toBe(1);
    await press(page, '닫기');
    await press(page, '네, 삭제할게요');
    await expect(content(page)).toBeHidden();
    await service.release();
    await expect(page.getByText(text)).toBeVisible();
    expect(written(service)).toHaveLength(end === 'published' ? 1 : 0);
  });
}

test('files that can not be sent are reported, and the form keeps its content', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openPost(page);
  const photos = await tentPhotos(page, service, 2);
  await fillIn(page, photos);

  const broken = { ...shortVideo, name: 'broken.mp4', buffer: Buffer.from('no video') };
  await pick(page, [broken]);
  await tile(page, '동영상 3').scrollIntoViewIfNeeded();
  await expect(page.getByText('지원하지 않는 동영상 형식입니다')).toBeVisible();
  await app.screenshot('writing-broken');
  await press(page, '확인');
  await expect(page.getByRole('button', { name: /삭제$/ })).toHaveCount(2);

  // The response has one id too few.
  service.next('POST /v3/medias', { status: 201, body: { images: [{ id: 1 }], videos: [] } });
  await press(page, '완료');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  expect(service.requests('POST /v3/boards')).toEqual([]);
  await expect(content(page)).toHaveValue(TEXT);
  await tile(page, '완료').dblclick();
  await expectPublished(page);
  expect(written(service)).toHaveLength(1);
});

// Only a browser lets a journey take a photo away from the app.
test('a photo that no longer exists is reported, and can be removed from the form', {
  tag: '@browser',
}, async ({ app, page, service }) => {
  app.allowErrors();
  await app.openAs();
  await openPost(page);
  await fillIn(page, await tentPhotos(page, service, 2));
  await tile(page, '사진 2')
    .locator('img')
    .evaluate((image) => URL.revokeObjectURL((image as HTMLImageElement).src));
  await press(page, '완료');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  expect(service.requests('POST /v3/boards')).toEqual([]);
  await expect(content(page)).toHaveValue(TEXT);
  await press(page, '사진 2 삭제');
  await tile(page, '완료').dblclick();
  await expectPublished(page);
  expect(written(service)).toHaveLength(1);
});

test('editing a post that was opened above a form opens a separate form', async ({
  app,
  page,
  service,
}) => {
  const [one, other] = service.world.posts.filter(
    ({ crewId, activity_stats }) => !crewId && !activity_stats,
  );
  if (!one?.content || !other?.content) throw new Error('the world needs two posts');
  one.writerId = other.writerId = 1;
  const edit = async () => {
    await press(page, '더보기');
    await press(page, '게시물 수정하기');
  };
  const shown = content(page).locator('visible=true');
  await app.openAs(ME, linkTo(`feed/${one.id}`));
  await edit();
  await shown.fill(TEXT);
  await app.openLink(`feed/${other.id}`);
  await expect(page.getByText(other.content)).toBeVisible();
  await edit();
  await expect(shown).toHaveValue(other.content);
});

test('a form says that its product or crew was deleted on another phone, and keeps the text', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { world } = service;
  const product = world.products.find(({ sellerId }) => sellerId === ME);
  const crew = world.crews.find(({ ownerId }) => ownerId === ME);
  await app.openAs(ME, linkTo(`goods/${product?.id}`));
  await openMenu(page);
  await press(page, /수정/);
  await field(page, '상품명').fill('새로 쓴 제목');
  world.products = world.products.filter((each) => each !== product);
  await press(page, '완료');
  await expectText(page, '존재하지 않는 게시물입니다');
  await expect(field(page, '상품명')).toHaveValue('새로 쓴 제목');

  await app.openLink(`crew/${crew?.id}`);
  await openMenu(page);
  await press(page, '수정하기');
  await field(page, '크루명').fill('새로 쓴 이름');
  world.crews = world.crews.filter((each) => each !== crew);
  await press(page, '완료');
  await expectText(page, '존재하지 않는 크루입니다');
  await expect(field(page, '크루명')).toHaveValue('새로 쓴 이름');
});
