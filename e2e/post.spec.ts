import type { Page } from '@playwright/test';
import type { Post } from '../service/world/types';
import { expect, test } from './fixtures';

const ME = 1;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const field = (page: Page) => page.getByPlaceholder(/을 입력해주세요/);
const linkTo = ({ id, crewId, crew_board_id }: Post) => {
  const path = crewId ? `crew/${crewId}/feed/${crew_board_id}` : `feed/${id}`;
  return `/?link=${encodeURIComponent(`duzuvarirared://${path}`)}`;
};
const found = <Item>(item?: Item) => item as Item;

test('somebody comments, answers a reply, and takes the answer back', async ({
  app,
  page,
  service,
}) => {
  const post = found(service.world.posts.find(({ comments }) => comments.length > 100));
  post.likes.clear();
  await app.openAs(ME, linkTo(post));
  const heart = button(page, /, 좋아요$/).first();
  await expect(heart).toBeVisible();
  await app.picture('post');
  await field(page).fill('저도 다음 주에 가려고요');
  await button(page, '보내기').click();
  const written = page.getByText('저도 다음 주에 가려고요');
  await expect(written).toBeInViewport();
  await expect(field(page)).toHaveValue('');
  await app.picture('post-commented');

  const unfold = button(page, '답글 45개 보기');
  await unfold.click();
  await expect(unfold).toBeHidden();
  await button(page, /, 답글달기$/)
    .nth(6)
    .click();
  await expect(field(page)).toBeFocused();
  await field(page).fill('알려 주셔서 고마워요');
  await button(page, '보내기').click();
  await expect.poll(() => post.comments.at(-1)?.content).toBe('알려 주셔서 고마워요');
  expect(post.comments.at(-1)?.mentions).toHaveLength(1);
  const answer = page.getByText('알려 주셔서 고마워요');
  await expect(answer).toBeInViewport();
  await button(page, '닫기').click();
  await page.waitForTimeout(600);
  await app.picture('post-answered');

  await button(page, '삭제하기').last().click();
  await expect(page.getByText('댓글이 삭제되었습니다')).toBeVisible();
  await expect(answer).toBeHidden();
});

test('a comment whose answer was lost is there once after a second press', async ({
  app,
  page,
  service,
}) => {
  app.mayFail();
  const post = found(service.world.posts.find(({ type }) => type === 1));
  await app.openAs(ME, linkTo(post));
  await field(page).fill('한 번만 남길 말');
  const address = `**/v3/boards/${post.id}/comments`;
  await page.route(address, async (route) => {
    if (route.request().method() !== 'POST') return route.continue();
    await route.fetch();
    await route.abort();
  });
  await button(page, '보내기').click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page)).toHaveValue('한 번만 남길 말');
  await page.unroute(address);
  await button(page, '보내기').click();
  await expect(field(page)).toHaveValue('');
  expect(post.comments.filter(({ content }) => content === '한 번만 남길 말')).toHaveLength(1);
});

test("a crew's post for members only stays closed to others", async ({ app, page, service }) => {
  app.mayFail();
  const { posts, crews } = service.world;
  const post = found(
    posts.find(({ crewId }) => crews.some(({ id, members }) => id === crewId && !members.has(ME))),
  );
  post.is_private = true;
  await app.openAs(ME, linkTo(post));
  await expect(page.getByText('접근할 수 없습니다')).toBeVisible();
  await expect(field(page)).toBeHidden();
});

test('a record becomes a picture with what stood on the screen', async ({ app, page, service }) => {
  const post = found(
    service.world.posts.find(
      ({ type, activity_stats, medias }) => type === 1 && activity_stats && medias.length > 0,
    ),
  );
  post.writerId = ME;
  await app.openAs(ME, linkTo(post));
  await expect(button(page, /활동기록과 대표이미지/)).toBeVisible();
  await app.picture('post-own');
  await button(page, /활동기록과 대표이미지/).click();
  await expect(button(page, /이미지 다운로드/)).toBeVisible();
  await page.waitForTimeout(600);
  await app.picture('post-record');
  const download = page.waitForEvent('download');
  await button(page, /이미지 다운로드/).click();
  await (await download).saveAs('dist/pictures/post-record-saved.png');
});

test('a comment brings a photo along, and stays written when the service fails', async ({
  app,
  page,
  service,
}) => {
  app.mayFail();
  const post = found(service.world.posts.findLast(({ type }) => type === 2));
  post.is_private = false;
  await app.openAs(ME, linkTo(post));
  const chooser = page.waitForEvent('filechooser');
  await button(page, '사진 추가').click();
  await (await chooser).setFiles({
    name: 'photo.png',
    mimeType: 'image/png',
    buffer: await page.screenshot(),
  });
  await expect(button(page, '사진 삭제')).toBeVisible();
  await field(page).fill('여기 사진이요');
  service.next('POST /v3/crews/:crewId/boards/:boardId/comments', { status: 500 });
  await button(page, '보내기').click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page)).toHaveValue('여기 사진이요');
  await app.picture('post-comment-photo');
  await button(page, '보내기').click();
  await expect(field(page)).toHaveValue('');
  await expect(button(page, '사진 삭제')).toBeHidden();
  const written = post.comments.filter(({ content }) => content === '여기 사진이요');
  expect(written.map(({ medias }) => medias?.length)).toEqual([1]);
  await page.waitForTimeout(500);
  await app.picture('post-crew');
});
