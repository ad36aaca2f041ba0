import type { Locator, Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { remove } from '../service/world/records';
import type { Post } from '../service/world/types';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, otherPhone, test } from './lib/fixtures';
import { centerOf, swipe, waitUntilHeard } from './lib/gestures';
import { byId, found, ME } from './lib/records';
import {
  control,
  expectNoText,
  expectText,
  field,
  linkTo,
  openMenu,
  press,
  receivesTouch,
  scrollTo,
  setAppVisibility,
} from './lib/screen';

/** A crew that the user owns, and one without members that the user knows. */
const [OWN, FOREIGN] = [1, 33];

const crewOf = ({ world }: Service, id: number) => byId(world.crews, id);
const postsOf = ({ world }: Service, id: number) =>
  world.posts.filter(({ crewId, is_private }) => crewId === id && !is_private).reverse();

const title = (page: Page, name: string) => control(page, name, 'heading');
const tabs = (page: Page) => page.getByRole('tablist').locator('visible=true').last();
const posts = (page: Page) => page.locator('#crew-posts');
const pictures = (page: Page) => page.locator('#crew-album').getByRole('link');
const card = (page: Page, { content }: Post) =>
  posts(page).getByRole('link', { name: content }).first();

test('a visitor finds a crew on the home, joins it, and sees their first post in it', async ({
  app,
  page,
  service,
}) => {
  const TEXT = '처음 인사드려요. 지난주에 친 텐트예요.';
  await app.openAs();
  const row = page.getByRole('link', { name: /멤버 [\d,]+명$/ }).first();
  await scrollTo(page, row);
  const name = ((await row.getAttribute('aria-label')) ?? '').split(',')[0] ?? '';
  const crew = found(service.world.crews.find((each) => each.title === name));
  await row.click();
  await expect(title(page, name)).toBeVisible();
  await expectText(page, /^개설일/);
  await app.screenshot('crew-visitor');
  expect(crew.members.has(ME)).toBe(false);

  await press(page, '크루 가입하기');
  await expectText(page, '크루 가입이 완료되었습니다');
  expect(crew.members.has(ME)).toBe(true);
  await press(page, '글쓰기');
  await press(page, /^게시글 등록하기/);
  await press(page, '일상', 'radio');
  await field(page, '게시글 내용').fill(TEXT);
  await pickFiles(page, '사진/영상', await tentPhotos(page, service, 1));
  await control(page, '사진 1 삭제').waitFor();
  await press(page, '완료');
  await expectText(page, '게시글 등록이 완료되었습니다');

  await press(page, '뒤로');
  await press(page, '게시글', 'tab');
  await expect(posts(page).getByRole('link', { name: TEXT })).toBeVisible();
  await press(page, '앨범', 'tab');
  const read = 'GET /v3/crews/:crewId/boards/:boardId';
  const before = service.requests(read).length;
  service.next(read, { hold: true });
  await pictures(page).first().click();
  await expect.poll(() => service.requests(read).length).toBeGreaterThan(before);
  // While the post is loading, no view count is shown.
  await expect(page.getByText('조회 0').locator('visible=true')).toHaveCount(0);
  await service.release();
  await expectText(page, TEXT);
});

test('the owner of a crew pins a post, deletes another and creates a chat', async ({
  app,
  page,
  service,
}) => {
  for (const post of postsOf(service, OWN)) post.is_pinned = false;
  const [first, second] = postsOf(service, OWN) as [Post, Post];
  Object.assign(first, { content: '첫 번째 글', medias: [] });
  Object.assign(second, { content: '두 번째 글', medias: [] });
  // The link opens the form for a new chat, which can be closed.
  await app.openAs(ME, linkTo(`crew/${OWN}?is_uploadcrewchat=true`));
  await expect(title(page, '크루채팅 생성')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(title(page, '크루채팅 생성')).toBeHidden();
  await press(page, '게시글', 'tab');
  await expect(card(page, first)).toBeVisible();
  await press(page, `${first.content}, 더보기`);
  await press(page, '고정하기');
  await expectText(page, '게시글이 고정되었습니다');
  expect(first.is_pinned).toBe(true);
  await press(page, `${second.content}, 더보기`);
  await press(page, '게시글 삭제하기');
  await press(page, '확인');
  await expectText(page, '게시글이 삭제되었어요');
  await expect(card(page, second)).toBeHidden();

  await press(page, '크루채팅', 'tab');
  await press(page, '채팅 만들기');
  await field(page, '제목을 입력해 주세요').fill('⛺ 번개');
  await press(page, '완료');
  await expectText(page, '제목 영역에 이모지를 사용할 수 없습니다');
  await field(page, '제목을 입력해 주세요').fill('토요일 번개');
  await app.screenshot('crew-new-room');
  // The chat is created but the response is lost, and so is that of the search for it.
  app.allowErrors();
  service.next(`POST /crews/${OWN}/crewchats`, { status: 504, isDone: true });
  service.next(`GET /v3/crews/${OWN}`, { status: 504 });
  await press(page, '완료');
  await expectText(page, '실패하였습니다');
  await press(page, '채팅 만들기');
  await field(page, '제목을 입력해 주세요').fill('토요일 번개');
  await press(page, '비공개 채팅', 'switch');
  await press(page, '완료');
  await expect(title(page, '멤버 초대')).toBeVisible();
  const rooms = service.world.crewChats.filter(({ title }) => title === '토요일 번개');
  expect(rooms).toMatchObject([{ is_private: true }]);
});

test('the form for a new chat keeps what was written when a swipe closes it', async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo(`crew/${OWN}?is_uploadcrewchat=true`));
  const name = field(page, '제목을 입력해 주세요');
  await name.fill('토요일 번개');
  await press(page, '비공개 채팅', 'switch');
  // Perhaps only to close the keyboard.
  const [x, y] = await centerOf(title(page, '크루채팅 생성'));
  await swipe(page, [[x, y]], [[x, y + 250]]);
  await expect(name).toHaveCount(0);
  await press(page, '크루채팅', 'tab');
  await press(page, '채팅 만들기');
  await expect(name).toHaveValue('토요일 번개');
  await expect(control(page, '비공개 채팅', 'switch')).toBeChecked();
});

/** The rows of a list that are visible below the tabs, with their positions. */
const visibleRows = (list: Locator) =>
  list.evaluate((element) =>
    [...element.querySelectorAll('[role=link]')]
      .map((link) => ({ name: link.ariaLabel, box: link.getBoundingClientRect() }))
      .filter(({ box }) => box.bottom > 130 && box.top < innerHeight && box.height > 40)
      .map(({ name, box }) => `${name} ${Math.round(box.top)}`)
      .sort(),
  );

test('the post list keeps its scroll position while the other tabs of a crew are visited', async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo(`crew/${OWN}`));
  await press(page, '게시글', 'tab');
  await expect(posts(page).getByRole('link').first()).toBeVisible();
  await posts(page).hover({ position: { x: 200, y: 700 } });
  for (let turn = 0; turn < 12; turn += 1) {
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(100);
  }
  await expect(async () => {
    const before = await visibleRows(posts(page));
    expect(before.length).toBeGreaterThan(1);
    await page.waitForTimeout(300);
    await waitUntilHeard(page);
    expect(await visibleRows(posts(page))).toEqual(before);
  }).toPass();
  const left = await visibleRows(posts(page));
  const place = await tabs(page).boundingBox();

  await press(page, '앨범', 'tab');
  await expect(pictures(page).first()).toBeInViewport();
  await press(page, '크루채팅', 'tab');
  await expect(control(page, '채팅 만들기')).toBeInViewport();
  await press(page, '정보', 'tab');
  await expect(title(page, '게시글')).toBeInViewport();
  expect(await tabs(page).boundingBox()).toEqual(place);
  await press(page, '게시글', 'tab');
  await expect.poll(() => visibleRows(posts(page))).toEqual(left);
  expect(await receivesTouch(posts(page), 160)).toBe(true);
});

test('a blocked member is told at once and can not open the crew again', async ({
  app,
  browser,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, OWN);
  const memberId = [...crew.members][1] as number;
  const { nickname } = service.world.member(memberId).info;
  const member = await otherPhone(browser, service, memberId, linkTo(`crew/${OWN}`));
  await expect(title(member, crew.title)).toBeVisible();

  await app.openAs(ME, linkTo(`crew/${OWN}`));
  await press(page, `${nickname}, 더보기`);
  await press(page, '크루 차단하기');
  await press(page, '네, 차단할게요');
  await expectText(page, `${nickname}님을 크루에서 차단했어요`);
  await expect(control(page, `${nickname}, 더보기`)).toHaveCount(0);

  await expectText(member, `운영자가 ${nickname}님을 내보냈습니다`);
  await expect(title(member, crew.title)).toBeHidden();
  await member.goto(`${service.origin}${linkTo(`crew/${OWN}`)}`);
  await expectText(member, '이 크루는 접근할 수 없습니다');
  await expect(control(member, '홈', 'tab')).toBeVisible();
});

test('a members-only post closes when its reader is removed from the crew', async ({
  app,
  browser,
  page,
  service,
}) => {
  const crew = crewOf(service, OWN);
  const memberId = [...crew.members][1] as number;
  const { nickname } = service.world.member(memberId).info;
  const [post] = postsOf(service, OWN) as [Post];
  Object.assign(post, { content: '멤버만 아는 모임 장소', is_private: true });
  const path = linkTo(`crew/${OWN}/feed/${post.crew_board_id}`);
  const member = await otherPhone(browser, service, memberId, path);
  await expectText(member, post.content);

  await app.openAs(ME, linkTo(`crew/${OWN}`));
  await press(page, `${nickname}, 더보기`);
  await press(page, '강퇴하기');
  await press(page, '네, 강퇴할게요');
  await expectText(member, '접근할 수 없습니다');
  await expect(member.getByText(post.content)).toBeHidden();
  await expect(control(member, '홈', 'tab')).toBeVisible();
});

test("a crew's post closes when the post or its crew has been deleted", async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, FOREIGN);
  const [post, other] = postsOf(service, FOREIGN) as [Post, Post];
  const gone = (shown: Post) => expect(page.getByText(shown.content)).toHaveCount(0);
  const open = async (shown: Post) => {
    await card(page, shown).click({ position: { x: 300, y: 75 } });
    await field(page, '댓글을 입력해주세요').waitFor();
    // Otherwise the page closes before anybody has done anything on it.
    const read = `GET /v3/crews/${FOREIGN}/boards/:boardId`;
    await expect.poll(() => service.requests(read).at(-1)?.status).toBe(200);
  };
  await app.openAs(ME, linkTo(`crew/${FOREIGN}`));
  await press(page, '게시글', 'tab');
  await open(post);
  service.world.posts = service.world.posts.filter((each) => each !== post);
  await press(page, /, 좋아요$/);
  await expectText(page, '존재하지 않는 게시물입니다');
  await expect(card(page, other)).toBeVisible();
  await gone(post);

  await open(other);
  remove(service.world.crews, crew);
  service.world.push(1, { type: 'crew_delete', crew_id: FOREIGN });
  await expectText(page, '존재하지 않는 크루입니다');
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test("a crew's album shows each picture of a post, if the service lists them all", async ({
  app,
  page,
}) => {
  await page.route('**/albums?*', async (route) => {
    const response = await route.fetch();
    const { results, ...json } = await response.json();
    const ofOnePost = results.slice(0, 4).map((tile: object) => ({ ...tile, id: results[0].id }));
    await route.fulfill({ response, json: { ...json, results: ofOnePost, next: null } });
  });
  await app.openAs(ME, linkTo('crew/1'));
  await press(page, '앨범', 'tab');
  await expect(pictures(page)).toHaveCount(4);
});

test("blocking a member removes their pictures from a crew's album", async ({
  app,
  page,
  service,
}) => {
  const withPictures = postsOf(service, FOREIGN).filter(({ medias }) => medias.length > 0);
  for (const post of withPictures.slice(2)) post.medias = [];
  Object.assign(withPictures[0] ?? {}, { writerId: 2 });
  // The album loads before the crew itself, and its pictures can be opened already.
  service.next(`GET /v3/crews/${FOREIGN}`, { hold: true });
  await app.openAs(ME, linkTo(`crew/${FOREIGN}`));
  await press(page, '앨범', 'tab');
  await expect(pictures(page)).toHaveCount(2);
  await pictures(page).first().click();
  await service.release();
  await press(page, service.world.member(2).info.nickname, 'link');
  await openMenu(page);
  await press(page, '계정 차단하기');
  await press(page, '네, 차단할게요');
  await expect(pictures(page)).toHaveCount(1);
});

test('a crew that was just left disappears from the list of joined crews', async ({
  app,
  page,
  service,
}) => {
  const { crews } = service.world;
  const crew = found(crews.find(({ members, ownerId }) => members.has(ME) && ownerId !== ME));
  // Puts the crew at the top of the list, which is sorted by date.
  crew.created_at = service.world.now();
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  await press(page, '크루', 'tab');
  await press(page, '참여상태');
  await press(page, '참여', 'radio');
  await press(page, '적용하기');
  const cards = page.locator('#crews').getByRole('link', { name: /, 멤버 [\d,]+명/ });
  const left = cards.and(page.getByRole('link', { name: crew.title }));
  await left.click();
  await openMenu(page);
  await press(page, '크루 나가기');
  await press(page, '네, 나갈게요');
  await expectText(page, '크루 나가기가 처리되었어요');
  await expect(left).toHaveCount(0);
  await expect(cards.first()).toBeVisible();
});

test('a member removed while the app was in the background is told so on return', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, FOREIGN);
  const [post] = postsOf(service, FOREIGN) as [Post];
  Object.assign(post, { content: '멤버만 아는 모임 장소', is_private: true });
  const removeWhileHidden = async () => {
    await setAppVisibility(page, 'hidden');
    crew.members.delete(ME);
    await setAppVisibility(page, 'visible');
  };
  crew.members.add(ME);
  await app.openAs(ME, linkTo(`crew/${FOREIGN}`));
  await press(page, '게시글', 'tab');
  await expect(card(page, post)).toBeVisible();
  await removeWhileHidden();
  await expect(control(page, '크루 가입하기')).toBeVisible();
  await expect(card(page, post)).toHaveCount(0);

  crew.members.add(ME);
  await app.open(linkTo(`crew/${FOREIGN}/feed/${post.crew_board_id}`));
  await expectText(page, post.content);
  await removeWhileHidden();
  await expectText(page, '접근할 수 없습니다');
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('members-only posts appear after joining a crew and disappear after being removed from it', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, FOREIGN);
  const [hidden, open, ...others] = postsOf(service, FOREIGN) as [Post, Post];
  Object.assign(hidden, { content: '멤버만 아는 모임 장소' });
  Object.assign(open, { content: '모두의 산행' });
  for (const post of [hidden, open, ...others]) post.is_private = true;
  await app.openAs(ME, linkTo(`crew/${FOREIGN}`));
  await press(page, '게시글', 'tab');
  const none = page.getByText('생성된 게시글이 없습니다').locator('visible=true');
  await expect(none).toBeVisible();
  open.is_private = false;
  const boards = `GET /v3/crews/${FOREIGN}/boards`;
  service.next(boards, { hold: true });
  await press(page, '크루 가입하기');
  await expectText(page, '크루 가입이 완료되었습니다');
  await expect(none).toHaveCount(0);
  await service.release();
  await expect(card(page, hidden)).toBeVisible();
  await card(page, open).click({ position: { x: 300, y: 75 } });
  await control(page, '뒤로').waitFor();

  crew.members.delete(ME);
  service.next(boards, { status: 500 });
  await press(page, '뒤로');
  await expect(control(page, '크루 가입하기')).toBeVisible();
  await expect(card(page, hidden)).toHaveCount(0);
  await expect.poll(() => service.requests(boards)[2]?.status).toBe(500);
  // The other posts stay although the refresh failed, and no error is shown.
  await expect(card(page, open)).toBeVisible();
  await expectNoText(page, '실패하였습니다');
});

test('joining a crew counts once although the response is lost, and a server error closes no page', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, FOREIGN);
  crew.description = `${'함께 걸어요. '.repeat(250)}\nhttps://example.com/outdoor`;
  service.next(`POST /crews/${FOREIGN}/join`, { status: 504, isDone: true });
  await app.openAs(ME, linkTo(`crew/${FOREIGN}`));
  await press(page, '크루 가입하기');
  await expectText(page, '크루 가입이 완료되었습니다');
  await expect(control(page, '크루 가입하기')).toHaveCount(0);
  expect(service.requests(`POST /crews/${FOREIGN}/join`)).toHaveLength(1);

  await press(page, '사진 1', 'link');
  await control(page, '뒤로').waitFor();
  service.next(`GET /v3/crews/${FOREIGN}`, { status: 500 });
  await press(page, '뒤로');
  await expectText(page, '실패하였습니다');
  await expect(title(page, crew.title)).toBeVisible();

  // The requests succeed although their responses are lost.
  service.next(`DELETE /crews/${FOREIGN}/notification`, { status: 504, isDone: true });
  await openMenu(page);
  await control(page, '크루 알림', 'switch').click();
  await press(page, '네, 해제할게요');
  await expectText(page, '크루 알림이 해제되었어요');
  service.next(`POST /crews/${FOREIGN}/leave`, { status: 504, isDone: true });
  await openMenu(page);
  await press(page, '크루 나가기');
  await press(page, '네, 나갈게요');
  await expectText(page, '크루 나가기가 처리되었어요');
  await expect(control(page, '홈', 'tab')).toBeVisible();
  expect(crew.members.has(ME)).toBe(false);
});

test('a crew without photos shows its name, and posts that failed to load are not reported as missing', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crew = crewOf(service, OWN);
  crew.images = [];
  service.next(`GET /v3/crews/${OWN}/boards`, { status: 500 });
  await app.openAs(ME, linkTo(`crew/${OWN}`));
  await expect(title(page, crew.title)).toBeVisible();
  await expect(control(page, /다시 시도하기/)).toBeVisible();
  await expect(page.getByText('생성된 게시글이 없습니다')).toHaveCount(0);
  await press(page, /다시 시도하기/);
  await expect(control(page, '게시글 전체보기')).toBeVisible();
});

test('the guide to crew chats closes by dragging its content down, or by the button at its end', {
  tag: '@native',
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo(`crew/${OWN}`));
  const guide = title(page, '크루채팅 가이드');
  const open = async () => {
    await press(page, '크루채팅 가이드');
    await expect(guide).toBeInViewport({ ratio: 1 });
    await centerOf(guide);
  };
  const close = control(page, '닫기');
  await open();
  // While the content is scrolled, dragging down scrolls it back instead of closing the guide.
  await swipe(page, [[195, 600]], [[195, 400]]);
  await swipe(page, [[195, 400]], [[195, 520]]);
  await expect(guide).toBeInViewport({ ratio: 1 });
  await expect(async () => {
    await swipe(page, [[195, 300]], [[195, 600]]);
    await expect(guide).toBeHidden({ timeout: 1_000 });
  }).toPass();

  await open();
  await close.scrollIntoViewIfNeeded();
  await close.click();
  await expect(guide).toBeHidden();
});

test('the form for a new chat closes when a link opens another crew', async ({ app, page }) => {
  await app.openAs(ME, linkTo(`crew/${OWN}?is_uploadcrewchat=true`));
  await expect(title(page, '크루채팅 생성')).toBeVisible();
  await app.openLink(`crew/${FOREIGN}`);
  await expect(control(page, '크루 가입하기')).toBeVisible();
  await expect(title(page, '크루채팅 생성')).toBeHidden();
});

// On Android only the list itself is pulled.
const pullsHeader = { tag: ['@browser', '@ios'] };
test(
  'pulling down the header of a crew refreshes its posts, too',
  pullsHeader,
  async ({ app, page, service }) => {
    await app.openAs(ME, linkTo(`crew/${OWN}`));
    await press(page, '게시글', 'tab');
    await expect(posts(page).getByRole('link').first()).toBeVisible();
    for (const post of postsOf(service, OWN)) post.content = '방금 고쳤어요';
    await app.pull(tabs(page));
    await expect(posts(page).getByText('방금 고쳤어요').first()).toBeVisible();
  },
);

test("the Tab key reaches the buttons in a crew's header before its photos", async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo(`crew/${OWN}`));
  await expect(title(page, crewOf(service, OWN).title)).toBeVisible();
  await control(page, '닫기').focus();
  for (const next of [/^공유하기$/, /^더보기$/, /^사진 1\//]) {
    await page.keyboard.press('Tab');
    const first = page.getByRole('button', { name: next }).locator('visible=true').first();
    await expect(first).toBeFocused();
  }
});
