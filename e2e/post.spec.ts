import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { notifyOfPost } from '../service/world/notifications';
import type { Post } from '../service/world/types';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { pinch, tapTwiceAtOnce, waitUntilHeard } from './lib/gestures';
import { byId, found, ME } from './lib/records';
import { control, linkTo, press, scrollListTo, scrollTo, setAppVisibility } from './lib/screen';
import { countPlayingVideos } from './lib/videos';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const field = (page: Page) => page.getByPlaceholder(/을 입력해주세요/);
const pageOf = ({ id, crewId, crew_board_id }: Post) =>
  linkTo(crewId ? `crew/${crewId}/feed/${crew_board_id}` : `feed/${id}`);
const back = (page: Page) => button(page, '뒤로').last();

test('a member comments on a post, answers a reply and deletes the answer', async ({
  app,
  page,
  service,
}) => {
  const post = found(service.world.posts.find(({ comments }) => comments.length > 100));
  post.likes.clear();
  await app.openAs(ME, pageOf(post));
  const heart = button(page, /, 좋아요$/).first();
  await expect(heart).toBeVisible();
  // The header has no title, so it must not contain an empty heading for screen readers.
  await expect(page.getByRole('heading', { name: /^$/ })).toHaveCount(0);
  await app.screenshot('post');
  await field(page).fill('저도 다음 주에 가려고요');
  await button(page, '보내기').click();
  const comments = page.locator('#comments');
  const written = comments.getByText('저도 다음 주에 가려고요');
  await expect(written).toBeInViewport();
  await expect(field(page)).toHaveValue('');
  await app.screenshot('post-commented');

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
  await expect(field(page)).toBeFocused();
  expect(post.comments.at(-1)?.mentions).toHaveLength(1);
  const answer = comments.getByText('알려 주셔서 고마워요');
  await expect(answer).toBeInViewport();
  await button(page, '닫기').click();
  await app.screenshot('post-answered');

  // Another member replies before the last page of replies is loaded.
  const [mine] = post.comments.slice(-1);
  post.comments.push({ ...found(mine), id: 900_000, writerId: 3, content: '저도 알고 싶었어요' });
  await button(page, '답글 15개 보기').click();
  await scrollTo(page, button(page, '답글 숨기기'), comments);
  await expect(answer).toHaveCount(1);
  const { nickname } = service.world.member(ME).info;
  await button(page, `${nickname}, 답글달기`).last().click();
  await expect(page.getByText('나에게 답글')).toBeVisible();
  await button(page, '삭제하기').last().click();
  await expect(page.getByText('댓글이 삭제되었습니다')).toBeVisible();
  await expect(answer).toBeHidden();
  await expect(page.getByText('나에게 답글')).toBeHidden();
  await button(page, '답글 숨기기').click();
  await expect(button(page, '답글 46개 보기')).toBeInViewport();
});

test('likes and a comment made during a refresh are not overwritten by it', async ({
  app,
  page,
  service,
}) => {
  const post = found(
    service.world.posts.find(({ type, comments }) => type === 1 && comments.length > 1),
  );
  post.likes.clear();
  for (const { likes } of post.comments) likes.clear();
  await app.openAs(ME, pageOf(post));
  const heart = button(page, /, 좋아요$/);
  await expect(heart.nth(1)).toBeVisible();
  service.next('GET /v3/boards/:id', { hold: true });
  service.next('GET /v3/boards/:id/comments', { hold: true });
  await app.pull(page.locator('#comments'));
  await expect.poll(() => service.requests('GET /v3/boards/:id/comments')).toHaveLength(2);
  await field(page).fill('지금 막 다녀왔어요');
  await button(page, '보내기').click();
  const written = page.locator('#comments').getByText('지금 막 다녀왔어요');
  await expect(written).toBeInViewport();
  const unliked = await heart.count();
  await heart.nth(1).click();
  await heart.first().click();
  await expect(heart).toHaveCount(unliked - 2);
  await service.release();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(heart).toHaveCount(unliked - 2);
  await expect(written).toBeVisible();
});

test("a post's video stops while it is scrolled out of view", async ({ app, page, service }) => {
  const { posts } = service.world;
  const [film] = posts.flatMap(({ medias }) => medias).filter(({ media_type }) => media_type === 1);
  const post = found(posts.find(({ type, comments }) => type === 1 && comments.length > 20));
  post.medias = [found(film)];
  await app.openAs(ME, pageOf(post));
  const playing = () => countPlayingVideos(page);
  await expect.poll(playing).toBe(1);
  await press(page, /^댓글 /, 'link');
  await expect.poll(playing).toBe(0);
  await scrollListTo(page.locator('#comments'), 0);
  await expect.poll(playing).toBe(1);
});

test('a comment counts once when the post reloads while the comment is in flight', async ({
  app,
  page,
  service,
}) => {
  const post = found(service.world.posts.find(({ type }) => type === 1));
  post.comments = [];
  await app.openAs(ME, pageOf(post));
  const count = page.getByRole('link', { name: /^댓글 / });
  const loads = () => service.requests('GET /v3/boards/:id').filter(({ status }) => status === 200);
  const reloadDuring = async (method: string, act: () => Promise<unknown>) => {
    service.next(`${method} /v3/boards/:id/comments*`, { hold: true });
    await act();
    const asked = () => service.requests(`${method} /v3/boards/:id/comments*`);
    await expect.poll(asked).toHaveLength(1);
    const { length } = loads();
    await setAppVisibility(page, 'hidden');
    await setAppVisibility(page, 'visible');
    await expect.poll(loads).toHaveLength(length + 1);
    await service.release();
  };
  await field(page).fill('지금 막 다녀왔어요');
  await reloadDuring('POST', async () => {
    await button(page, '보내기').click();
    await expect(page.getByRole('progressbar')).toBeInViewport();
    await app.screenshot('comment-on-its-way');
  });
  await expect(page.locator('#comments').getByText('지금 막 다녀왔어요')).toBeVisible();
  await expect(count).toHaveAccessibleName('댓글 1');
  await expect(page.getByRole('status')).toHaveText('댓글이 등록되었습니다');
  await field(page).fill('또 가고 싶네요');
  await button(page, '보내기').click();
  await expect(count).toHaveAccessibleName('댓글 2');
  await reloadDuring('DELETE', () => button(page, '삭제하기').last().click());
  await expect(page.getByText('댓글이 삭제되었습니다')).toBeVisible();
  await expect(count).toHaveAccessibleName('댓글 1');
});

test('new comments by others appear when the user returns to the post', async ({
  app,
  page,
  service,
}) => {
  const { posts } = service.world;
  const [comment] = found(posts.find(({ comments }) => comments.length > 0)).comments;
  const post = found(posts.find(({ type }) => type === 1));
  post.comments = [];
  await app.openAs(ME, pageOf(post));
  await expect(page.getByText('아직 댓글이 없어요')).toBeVisible();
  const comeBackTo = async (text: string, id: number, parent_id?: number) => {
    await setAppVisibility(page, 'hidden');
    post.comments.push({ ...found(comment), id, parent_id, content: text });
    await setAppVisibility(page, 'visible');
  };
  const comments = page.locator('#comments');
  await comeBackTo('저도 가 볼게요', 99_997);
  await expect(comments.getByText('저도 가 볼게요')).toBeVisible();
  await comeBackTo('같이 가요', 99_998, 99_997);
  await press(page, '답글 1개 보기');
  await expect(comments.getByText('같이 가요')).toBeVisible();
  await comeBackTo('사진이 좋네요', 99_999);
  await expect(comments.getByText('사진이 좋네요')).toBeVisible();
  await expect(comments.getByText('같이 가요')).toBeVisible();
  // A comment was deleted and another one written, so their number is unchanged.
  post.comments.pop();
  await comeBackTo('색이 참 곱네요', 100_000);
  await expect(comments.getByText('색이 참 곱네요')).toBeVisible();
  await expect(comments.getByText('사진이 좋네요')).toHaveCount(0);

  // New comments above do not move the list while the user reads further down.
  for (let id = 200_000; id < 200_020; id += 1) post.comments.push({ ...found(comment), id });
  await comeBackTo('물은 챙기세요', 200_020);
  await expect(comments.getByText('물은 챙기세요')).toBeVisible();
  await scrollListTo(comments, 10_000);
  await expect(comments.getByText('저도 가 볼게요')).toBeInViewport();
  const reloads = () =>
    service.requests('GET /v3/boards/:id').filter(({ status }) => status === 200);
  const { length } = reloads();
  await comeBackTo('모자도요', 200_021);
  await expect.poll(reloads).toHaveLength(length + 1);
  await expect(comments.getByText('저도 가 볼게요')).toBeInViewport();
  // Repeats the jump: right after the last one, the list sometimes returns to its end.
  await expect(async () => {
    await scrollListTo(comments, 0);
    await expect(comments.getByText('모자도요')).toBeVisible({ timeout: 1_000 });
  }).toPass();
});

test('comments written and deleted on one page of a post also change on another page of it', async ({
  app,
  page,
  service,
}) => {
  const { crews, posts } = service.world;
  const crew = found(crews.find(({ members }) => members.has(ME)));
  const post = found(posts.filter(({ crewId }) => crewId === crew.id).at(-1));
  const [comment] = found(posts.find(({ comments }) => comments.length > 0)).comments;
  const old = { ...found(comment), id: 99_999, writerId: ME, content: '이건 지울게요' };
  const reply = { ...old, id: 99_998, writerId: 3, parent_id: old.id };
  Object.assign(post, { content: '오늘 걸은 길', comments: [old, reply], is_pinned: true });
  const shownComment = (text: string) =>
    page.locator('#comments').getByText(text).locator('visible=true');
  await app.openAs(ME, pageOf(post));
  await expect(shownComment('이건 지울게요')).toBeVisible();
  await press(page, crew.title, 'link');
  await control(page, /오늘 걸은 길/, 'link')
    .locator('visible=true')
    .click({ position: { x: 200, y: 75 } });
  await expect(shownComment('이건 지울게요')).toBeVisible();
  await field(page).last().fill('다시 쓸게요');
  await button(page, '보내기').last().click();
  await expect(shownComment('다시 쓸게요')).toBeVisible();
  await button(page, '삭제하기').last().click();
  await expect(shownComment('이건 지울게요')).toHaveCount(0);
  await expect(control(page, '댓글 1', 'link')).toBeVisible();
  await back(page).click();
  await button(page, '닫기').last().click();
  await expect(shownComment('다시 쓸게요')).toBeVisible();
  await expect(shownComment('이건 지울게요')).toHaveCount(0);
});

test('a comment whose response was lost is saved once, even if the clock is ahead', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await page.clock.install({ time: Date.now() + 3 * 60_000 });
  const post = found(service.world.posts.find(({ type }) => type === 1));
  await app.openAs(ME, pageOf(post));
  await field(page).fill('한 번만 남길 말');
  const address = `**/v3/boards/${post.id}/comments*`;
  const loseAnswers = (isLost: (method: string) => boolean) =>
    page.route(address, async (route) => {
      if (!isLost(route.request().method())) return route.continue();
      await route.fetch();
      await route.abort();
    });
  await loseAnswers(() => true);
  await button(page, '보내기').click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page)).toHaveValue('한 번만 남길 말');
  await page.unroute(address);
  await button(page, '보내기').click();
  await expect(page.locator('#comments').getByText('한 번만 남길 말')).toBeVisible();
  await expect(field(page)).toHaveValue('');
  expect(post.comments.filter(({ content }) => content === '한 번만 남길 말')).toHaveLength(1);

  // If the app can check that the comment was saved, the user need not send it again.
  await loseAnswers((method) => method === 'POST');
  await field(page).fill('또 한마디');
  await button(page, '보내기').click();
  await expect(page.locator('#comments').getByText('또 한마디')).toBeVisible();
  await expect(field(page)).toHaveValue('');
});

test('the next comment can be typed while one is being sent, and a failed one returns to the field', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const post = found(
    service.world.posts.find(({ type, comments }) => type === 1 && comments.length > 3),
  );
  await app.openAs(ME, pageOf(post));
  const sending = 'POST *comments';
  let sent = 0;
  const release = async () => {
    sent += 1;
    await expect.poll(() => service.requests(sending)).toHaveLength(sent);
    await service.release();
  };
  await field(page).fill('첫째');
  service.next(sending, { hold: true });
  await button(page, '보내기').click();
  await expect(field(page)).toHaveValue('');
  await field(page).fill('둘째');
  await release();
  await expect(page.locator('#comments').getByText('첫째')).toBeVisible();
  await expect(field(page)).toHaveValue('둘째');
  service.next(sending, { hold: true, status: 500 });
  await button(page, '보내기').click();
  await field(page).fill('셋째');
  await release();
  await expect(field(page)).toHaveValue('둘째\n셋째');

  // A failed reply also restores its recipient, unless the next reply already has text.
  const [first, second] = [...new Set(post.comments.map(({ writerId }) => writerId))].map(
    (id) => service.world.member(id).info.nickname,
  );
  const answer = (name?: string) => button(page, `${name}, 답글달기`).first().click();
  const line = (name?: string) => page.getByText(`${name}에게 답글`);
  await answer(first);
  await expect(line(first)).toBeVisible();
  service.next(sending, { hold: true, status: 500 });
  await button(page, '보내기').click();
  await answer(second);
  await expect(line(second)).toBeVisible();
  await release();
  await expect(field(page)).toHaveValue('둘째\n셋째');
  await expect(line(first)).toBeVisible();
  service.next(sending, { hold: true, status: 500 });
  await button(page, '보내기').click();
  await button(page, '닫기').last().click();
  await expect(line(first)).toBeHidden();
  await release();
  await expect(line(first)).toBeVisible();
});

test('a reply to a comment deleted meanwhile stays in the field as a comment', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const post = found(service.world.posts.find(({ type, comments }) => type === 1 && comments[0]));
  const last = found(post.comments.filter(({ parent_id }) => !parent_id).at(-1));
  await app.openAs(ME, pageOf(post));
  const deletedComment = page.locator('#comments').getByText(last.content, { exact: true });
  await button(page, /, 답글달기$/)
    .first()
    .click();
  await field(page).fill('저도요');
  post.comments = post.comments.filter(({ id, parent_id }) => ![id, parent_id].includes(last.id));
  await button(page, '보내기').click();
  await expect(deletedComment).toBeHidden();
  await expect(page.getByPlaceholder('댓글을 입력해주세요')).toHaveValue('저도요');
});

test('deleting the only comment below a long post keeps the scroll position, also without a response', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const post = found(service.world.posts.find(({ type }) => type === 1));
  post.content = '걷다가 쉬다가 또 걸었어요.\n'.repeat(60);
  post.comments.splice(0);
  await app.openAs(ME, pageOf(post));
  await expect(page.getByText(/걷다가/).first()).toBeVisible();
  await field(page).fill('처음이자 마지막');
  await button(page, '보내기').click();
  await expect(page.locator('#comments').getByText('처음이자 마지막')).toBeInViewport();
  service.next('DELETE *', { isDone: true });
  await button(page, '삭제하기').last().click();
  await expect(page.getByText('아직 댓글이 없어요')).toBeVisible();
  await expect(page.getByText(/^조회 /).last()).toBeInViewport();
});

test('a comment is counted in the list although its page was left during the photo upload', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  const comments = page.locator('#posts').getByRole('link', { name: /^댓글/ }).first();
  const count = Number((await comments.getAttribute('aria-label'))?.replace(/\D/g, ''));
  await comments.click();
  await pickFiles(page, '사진 추가', await tentPhotos(page, service, 1));
  await expect(button(page, '사진 1 삭제')).toBeVisible();
  await field(page).fill('먼저 나갈게요');
  const uploads = () => service.requests('POST *media*');
  service.next('POST *media*', { hold: true });
  await button(page, '보내기').click();
  await expect.poll(uploads).toHaveLength(1);
  await back(page).click();
  await service.release();
  await expect(comments).toHaveAccessibleName(`댓글 ${count + 1}`);
});

test('an unfinished comment is kept when the post fails to reload', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const post = found(service.world.posts.find(({ type, likes }) => type === 1 && likes.size > 3));
  const [liker] = [...post.likes.keys()].reverse().filter((id) => id !== ME);
  service.world.member(ME).follows.delete(found(liker));
  const { nickname } = service.world.member(found(liker)).info;
  await app.openAs(ME, pageOf(post));
  await field(page).fill('쓰다 만 말');
  await page.getByRole('link', { name: /^좋아요 [\d,]+$/ }).click();
  await button(page, `${nickname}, + 팔로우`).click();
  await expect(button(page, `${nickname}, 팔로잉`)).toBeVisible();
  await app.screenshot('post-likes');
  service.next('GET /v3/boards/:boardId', { status: 500 });
  await back(page).click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page)).toHaveValue('쓰다 만 말');
});

test('opening the menu of a post that failed to load loads it again', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  service.next('GET */boards/:boardId', { status: 500 });
  await page
    .locator('#posts')
    .getByRole('link', { name: /^댓글 / })
    .first()
    .click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, '더보기');
  await expect(page.getByRole('dialog').getByRole('button').first()).toBeVisible();
});

test('a post that was deleted meanwhile closes and disappears from the list', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  const cards = page.locator('#posts').getByRole('link', { name: / ∙ |일상|장비|장소|질문/ });
  const name = (await cards.first().getAttribute('aria-label')) ?? '';
  await cards.first().click({ position: { x: 300, y: 30 } });
  await expect(field(page)).toBeVisible();
  await page
    .getByRole('link', { name: /^좋아요 [\d,]+$/ })
    .last()
    .click();
  await expect(page.getByRole('heading', { name: '좋아요' })).toBeVisible();
  service.next('GET */boards/:boardId', { status: 404 });
  await back(page).click();
  await expect(page.getByText('존재하지 않는 게시물입니다')).toBeVisible();
  await expect(field(page)).toBeHidden();
  await expect(page.locator('#posts').getByRole('link', { name, exact: true })).toHaveCount(0);
});

test('a reply opened from a notification is highlighted, and still there after a look at another page', async ({
  app,
  page,
  service,
}) => {
  const post = found(service.world.posts.find(({ comments }) => comments.length > 100));
  const reply = found(post.comments.at(-5));
  reply.mentions = [9];
  // Its comment is the last of several pages.
  reply.parent_id = post.comments.find(({ parent_id }) => !parent_id)?.id;
  service.world.member(9).info.nickname = '';
  notifyOfPost(service.world, [ME], service.world.member(2), 'mentioned', post, reply);
  await app.openAs();
  await button(page, /^알림/).click();
  await page
    .getByRole('link', { name: /댓글에서 회원님을 언급했어요/ })
    .first()
    .click();
  await expect(page.getByTestId('mark')).toHaveCount(2);
  const marked = page.getByTestId('mark').last().locator('..');
  await expect(marked.getByText(reply.content, { exact: true })).toBeInViewport();
  await expect(marked).not.toContainText('@');
  await app.screenshot('post-notified');
  await expect(page.getByTestId('mark')).toHaveCount(0);
  const shownReply = page.locator('#comments').getByText(reply.content, { exact: true });
  const reads = () => service.requests('GET *comments').length;
  const before = reads();
  await app.openLink('profile/2');
  await expect(shownReply).toBeHidden();
  await press(page, '뒤로');
  await expect.poll(reads).toBeGreaterThan(before);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(shownReply).toBeInViewport();
});

test('a members-only post of a crew can not be opened by others', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { posts, crews } = service.world;
  const post = found(
    posts.find(({ crewId }) => crews.some(({ id, members }) => id === crewId && !members.has(ME))),
  );
  post.is_private = true;
  const logged = page.waitForEvent('console', (message) =>
    message.text().startsWith('getCrewsCrewidBoardsBoardid Error'),
  );
  await app.openAs(ME, pageOf(post));
  await logged;
  await expect(page.getByText('접근할 수 없습니다')).toBeVisible();
  await expect(field(page)).toBeHidden();
});

test('an activity record is saved as a picture that looks like the one on the screen', async ({
  app,
  build,
  page,
  service,
}) => {
  const post = found(
    service.world.posts.find(
      ({ type, activity_stats, medias }) => type === 1 && activity_stats && medias.length > 0,
    ),
  );
  post.writerId = ME;
  await app.openAs(ME, pageOf(post));
  await expect(button(page, /활동기록과 대표이미지/)).toBeVisible();
  await app.screenshot('post-own');
  await button(page, /활동기록과 대표이미지/).click();
  await expect(button(page, /이미지 다운로드/)).toBeVisible();
  const hint = page.getByText(/^이미지 확대 축소/);
  await hint.click({ trial: true });
  // The square picture is as wide as the screen, 20 points above the hint.
  const { width } = page.viewportSize() ?? { width: 0 };
  const clip = { x: 0, y: ((await hint.boundingBox())?.y ?? 0) - 20 - width, width, height: width };
  const untouched = await restingPicture(page, clip);
  await pinch(page, 60, 150);
  const enlarged = await restingPicture(page, clip, untouched);
  await page.mouse.click(width / 2, clip.y + width / 2);
  const shown = await restingPicture(page, clip, enlarged);
  await app.screenshot('post-record');
  const downloads: unknown[] = [];
  page.on('download', (one) => downloads.push(one));
  const download = page.waitForEvent('download');
  const save = button(page, /이미지 다운로드/);
  // Browsers never tell of two taps at once.
  await (build === 'web' ? save.click() : tapTwiceAtOnce(page, save));
  const saved = 'dist/pictures/post-record-saved.png';
  await (await download).saveAs(saved);
  const picture = await readFile(saved);
  const likeness = await difference(page, picture, shown);
  expect(likeness).toBeLessThan(4);
  expect(await difference(page, picture, untouched)).toBeGreaterThan(4 * likeness);
  const shared =
    build === 'web'
      ? // This browser can not share files, so the picture is downloaded.
        page.waitForEvent('download')
      : page.evaluate(() => new Promise((share) => Object.assign(navigator, { share })));
  await button(page, /^공유/).last().click();
  await shared;
  expect(downloads).toHaveLength(build === 'web' ? 2 : 1);
});

type Clip = { x: number; y: number; width: number; height: number };

/** A part of the screen once it has changed from an earlier picture and no longer moves. */
async function restingPicture(page: Page, clip: Clip, earlier?: Buffer): Promise<Buffer> {
  let last: Buffer | undefined;
  await expect(async () => {
    const before = last;
    await waitUntilHeard(page);
    last = await page.screenshot({ clip });
    expect(before && last.equals(before) && !earlier?.equals(last)).toBe(true);
  }).toPass();
  return last as Buffer;
}

/**
 * The average difference between the pixels of two pictures, from 0 to 255, ignoring their edges.
 */
const difference = (page: Page, ...pictures: Buffer[]) =>
  page.evaluate(
    async (files) => {
      const [one = [], other = []] = await Promise.all(
        files.map(async (file) => {
          const picture = await createImageBitmap(await (await fetch(file)).blob());
          const context = new OffscreenCanvas(60, 60).getContext('2d');
          const { width } = picture;
          const edge = width / 50;
          const inner = width - 2 * edge;
          context?.drawImage(picture, edge, edge, inner, inner, 0, 0, 60, 60);
          return [...(context?.getImageData(0, 0, 60, 60).data ?? [])];
        }),
      );
      const sum = one.reduce((all, value, index) => all + Math.abs(value - (other[index] ?? 0)), 0);
      return sum / one.length;
    },
    pictures.map((picture) => `data:image/png;base64,${picture.toString('base64')}`),
  );

test('a comment can have a photo, and its text is kept when sending fails', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const post = found(service.world.posts.findLast(({ type }) => type === 2));
  post.is_private = false;
  const [first] = post.comments;
  service.next('GET /v3/crews/:crewId/boards/:boardId/comments', { status: 500 });
  await app.openAs(ME, pageOf(post));
  await expect(button(page, /다시 시도하기/)).toBeVisible();
  const photo = { name: 'photo.png', mimeType: 'image/png', buffer: await page.screenshot() };
  await pickFiles(page, '사진 추가', [photo]);
  await expect(button(page, '사진 1 삭제')).toBeVisible();
  await field(page).fill('여기 사진이요');
  service.next('POST /v3/crews/:crewId/boards/:boardId/comments', { status: 500 });
  await button(page, '보내기').click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page)).toHaveValue('여기 사진이요');
  await app.screenshot('post-comment-photo');
  await button(page, '보내기').click();
  await expect(page.locator('#comments').getByText('여기 사진이요')).toBeVisible();
  await expect(field(page)).toHaveValue('');
  await expect(button(page, '사진 1 삭제')).toBeHidden();
  const written = post.comments.filter(({ content }) => content === '여기 사진이요');
  expect(written.map(({ medias }) => medias?.length)).toEqual([1]);
  // The other comments, which had failed to load, are loaded as well.
  await expect(page.getByText(first?.content ?? '', { exact: true })).toBeVisible();
  await app.screenshot('post-crew');
});

test('on a narrow phone a photo in a reply does not cover the like button', async ({
  app,
  page,
  service,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const post = found(service.world.posts.find(({ comments }) => comments.length > 100));
  const reply = found(post.comments.find(({ parent_id }) => parent_id));
  const photo = { url: `${service.origin}/pictures/tent-10.JPEG`, width: 1200, height: 900 };
  Object.assign(reply, { id: 900_001, medias: [{ media_type: 0, image: photo }] });
  post.comments = [byId(post.comments, reply.parent_id), reply];
  await app.openAs(ME, pageOf(post));
  await press(page, '답글 1개 보기');
  await button(page, '사진').last().scrollIntoViewIfNeeded();
  const like = (await button(page, /, 좋아요$/)
    .last()
    .boundingBox()) ?? { x: 0 };
  const shown = (await button(page, '사진').last().boundingBox()) ?? { x: 0, width: 0, height: 0 };
  await app.screenshot('post-narrow');
  expect(shown.x + shown.width).toBeLessThanOrEqual(like.x);
  expect(shown.width / shown.height).toBeCloseTo(4 / 3);
});

test('like and bookmark buttons with six-digit counts fit into one line on a small phone', async ({
  app,
  page,
  service,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const post = found(service.world.posts.find(({ id, comments }) => id === 1 && comments.length));
  post.view_count = 123_456;
  post.likes = new Map(Array.from({ length: 123_456 }, (_, index) => [index + 9, '']));
  post.comments = Array(123_456).fill(post.comments[0]);
  await app.openAs(ME, pageOf(post));
  await page.getByRole('link', { name: '댓글 123,456' }).scrollIntoViewIfNeeded();
  const top = async (name: RegExp) => (await button(page, name).first().boundingBox())?.y;
  await app.screenshot('post-counts');
  expect(await top(/, 관심 게시글/)).toBe(await top(/, 좋아요/));
});

test("a comment is counted on a crew's post that was opened from the community", async ({
  app,
  page,
  service,
}) => {
  const post = service.world.posts.find(
    ({ type, is_private, comments }) => type === 2 && !is_private && comments.length > 1,
  );
  const before = post?.comments.length ?? 0;
  await app.openAs(ME, linkTo(`feed/${post?.id}`));
  await expect(control(page, `댓글 ${before}`, 'link')).toBeVisible();
  await page.getByPlaceholder('댓글을 입력해주세요').fill('반갑습니다');
  await press(page, '보내기');
  await expect(control(page, `댓글 ${before + 1}`, 'link')).toBeVisible();
});
