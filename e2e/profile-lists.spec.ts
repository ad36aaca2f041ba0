import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import type { Product } from '../service/world/types';
import { expect, test } from './lib/fixtures';
import { orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import {
  control,
  expectNoText,
  expectText,
  field,
  linkTo,
  press,
  scrollListBy,
  setAppVisibility,
} from './lib/screen';
import { phoneOf, signIn } from './lib/signIn';

const DAY = 86_400_000;

/** Opens a tab of the user's own profile. Some of the app's main tabs have the same names. */
async function openProfile(page: Page, part: string) {
  await press(page, '마이', 'tab');
  await page.locator('#profile').getByRole('tab', { name: part, exact: true }).click();
}

const search = async (page: Page, word: string) => {
  await field(page, '상품을 검색해보세요').fill(word);
  await field(page, '상품을 검색해보세요').press('Enter');
};
const row = (page: Page, title: string) => control(page, new RegExp(`^${title}, `), 'link');

/** Products of the user without an order, with the given titles. */
function ownProducts({ world, clock }: Service, titles: string[]): Product[] {
  const ordered = new Set(world.orders.map(({ productId }) => productId));
  const free = world.products.filter(({ id, sellerId }) => sellerId === ME && !ordered.has(id));
  return titles.map((title, index) =>
    Object.assign(free[index] as Product, {
      title,
      status: 0,
      price: 90_000,
      buy_price: undefined,
      total_pull_up_count: 0,
      registered_at: new Date(clock.now() - (index + 20) * DAY).toISOString(),
    }),
  );
}

test('the selected tab stays fully visible when the counts in the tabs change', async ({
  app,
  page,
}) => {
  const place = async (tab: RegExp) => {
    const { x = 0, width = 0 } = (await control(page, tab, 'tab').boundingBox()) ?? {};
    return [x, x + width].map(Math.round);
  };
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await search(page, '없는 말');
  await press(page, '취소/환불 0', 'tab');
  await press(page, '입력 지우기');
  await expect(control(page, /^취소\/환불 [1-9]/, 'tab')).toBeVisible();
  await expect.poll(async () => (await place(/^취소/))[1]).toBe(370);
  await press(page, /^등록한 상품 /, 'tab');
  await expect.poll(async () => (await place(/^등록한 상품 /))[0]).toBe(20);
});

test('a seller searches the own products, edits one, pulls it up and deletes another', async ({
  app,
  page,
  service,
}) => {
  const [tent] = ownProducts(service, ['돔형 텐트 하나', '돔형 텐트 둘']) as [Product];
  const { products, member } = service.world;
  member(ME).pulledUpAt = undefined;
  const sold = byId(products, orderOf(service, 'sellerId', 'paid').productId);
  sold.title = '돔형 텐트 셋';

  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await search(page, '돔형 텐트');
  await expect(control(page, '등록한 상품 3', 'tab')).toBeVisible();
  await app.screenshot('own-products');

  await press(page, /^돔형 텐트 하나, .*수정하기/);
  // Focusing the price field removes its thousands separators.
  await field(page, '판매가격').click();
  await field(page, '판매가격').fill('80000');
  await press(page, '완료');
  await expect(row(page, tent.title)).toHaveAccessibleName(/80,000원/);
  await press(page, '돔형 텐트 하나, 끌어올리기');
  await press(page, '적용하기');
  await expectText(page, /끌올 1분 전 · 1회/);
  expect(tent).toMatchObject({ price: 80_000, total_pull_up_count: 1 });
  await press(page, '돔형 텐트 둘, 끌어올리기');
  await expectText(page, /오늘은 더 이상 끌어올릴 수 없습니다/);

  // On the next day, with the list still open, another product can be pulled up.
  service.world.member(ME).pulledUpAt = undefined;
  const loads = () =>
    service.requests('GET *all-products').filter(({ status }) => status === 200).length;
  const before = loads();
  await setAppVisibility(page, 'hidden');
  await setAppVisibility(page, 'visible');
  await expect.poll(loads).toBeGreaterThan(before);
  await press(page, '돔형 텐트 둘, 끌어올리기');
  await expect(control(page, '적용하기')).toBeVisible();
  await press(page, '뒤로');

  await press(page, '돔형 텐트 둘, 삭제');
  await press(page, '네, 삭제할게요');
  await expect(row(page, '돔형 텐트 둘')).toBeHidden();
  await expect(control(page, '등록한 상품 2', 'tab')).toBeVisible();

  await press(page, '돔형 텐트 셋, 삭제');
  await press(page, '네, 삭제할게요');
  await expectText(page, /결제가 진행 중인 상품/);
  await app.screenshot('own-product-in-trade');
  await press(page, '확인');
  await expect(row(page, sold.title)).toBeVisible();

  // Opened again, the list is no longer filtered by the search.
  await press(page, '뒤로');
  service.next('GET *all-products', { hold: true });
  await press(page, /^등록한 상품 /, 'link');
  await expect(control(page, /^등록한 상품 \d\d$/, 'tab')).toBeVisible();
  await service.release();

  await control(page, `${tent.title}, 삭제`).press('Enter');
  await expect(page.getByRole('alertdialog', { name: /^돔형 텐트 하나, / })).toBeVisible();
  await press(page, '네, 삭제할게요');
  await expect(page.getByRole('status')).toHaveText('돔형 텐트 하나, 삭제됨');
  await expect(row(page, tent.title)).toBeHidden();
  // The focus does not move to the button of another product.
  await expect(page.locator('#sell-0 :focus')).toHaveCount(0);
});

test('a product deleted on another phone disappears from the list when it is edited or pulled up', async ({
  app,
  page,
  service,
}) => {
  const titles = ['돔형 텐트 하나', '돔형 텐트 둘'] as const;
  const [first, second] = ownProducts(service, [...titles]);
  service.world.member(ME).pulledUpAt = undefined;
  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await search(page, '돔형 텐트');
  await expect(control(page, '등록한 상품 2', 'tab')).toBeVisible();
  service.world.products = service.world.products.filter(
    (product) => product !== first && product !== second,
  );
  await press(page, /^돔형 텐트 하나, .*수정하기/);
  await expectText(page, '존재하지 않는 게시물입니다');
  await expect(row(page, titles[0])).toHaveCount(0);
  await press(page, `${titles[1]}, 끌어올리기`);
  await press(page, '적용하기');
  await expect(control(page, '등록한 상품 0', 'tab')).toBeVisible();
  await expectText(page, '존재하지 않는 게시물입니다');
  await expect(row(page, titles[1])).toHaveCount(0);
});

test("a buyer reviews an order, and the order's row then shows the review", async ({
  app,
  page,
  service,
}) => {
  // Requesting the review fails, since it is not written yet.
  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^구매\/결제 /, 'link');
  const orders = page.locator('#buy-2');
  await expect(orders.getByRole('button').first()).toHaveText('후기 작성하기');
  await orders.getByRole('link').first().click();
  await press(page, '후기 작성하기');
  await expect(page.getByText('판매중').locator('visible=true')).toHaveCount(0);
  await press(page, '별 5개', 'radio');
  await field(page, '거래 후기를 작성해주세요').fill('덕분에 따뜻하게 잤습니다.');
  await press(page, '후기 보내기');
  await expectText(page, '후기가 전달됐습니다');
  await press(page, '뒤로');
  await expect(orders.getByRole('button').first()).toHaveText('보낸 후기 보기');
  await app.screenshot('own-orders');
  service.next('GET *review-as-reviewer', { hold: true });
  await orders.getByRole('button').first().click();
  await expect(control(page, '거래 후기', 'heading')).toBeVisible();
  await expect(page.getByRole('button', { name: '후기 보내기' })).toBeHidden();
  await service.release();
  await expectText(page, '덕분에 따뜻하게 잤습니다.');
});

test('orders without a number all appear in the list', async ({ app, page, service }) => {
  for (const order of service.world.orders) if (order.buyerId === ME) order.order_number = '';
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^구매\/결제 /, 'link');
  await expect(
    page
      .locator('#buy-2')
      .getByText(/수량 \d+개/)
      .nth(4),
  ).toBeVisible();
});

test('a sale that is cancelled or completed moves to another tab of the list', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'sellerId', 'cancel_requested');
  const sale = { name: new RegExp(`^${order.products[0]?.title}, `) };
  const ended = service.signIn(ME).user.seller_counts?.refunded_order_count ?? 0;
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await press(page, /^진행중 /, 'tab');
  await page.locator('#sell-1').getByRole('link', sale).click();
  await press(page, '거래 취소 수락');
  await expect(page.locator('#sell-1').getByRole('link').first()).toBeVisible();
  await expect(page.locator('#sell-1').getByRole('link', sale)).toBeHidden();
  await expect(control(page, `취소/환불 ${ended + 1}`, 'tab')).toBeVisible();

  // A buyer confirms another order while the seller views the list.
  const sent = orderOf(service, 'sellerId', 'approved');
  const { sold_order_count: sold = 0 } = service.signIn(ME).user.seller_counts ?? {};
  service.moveOrder(sent.order_number, 'confirmed');
  await expect(control(page, `판매/정산 ${sold + 1}`, 'tab')).toBeVisible();
});

test('the list of own products keeps its scroll position when it reloads after a status change', async ({
  app,
  page,
  service,
}) => {
  const [old] = ownProducts(service, ['오래된 배낭']);
  Object.assign(old ?? {}, { status: 1, registered_at: '2020-01-01T00:00:00.000Z' });
  const list = page.locator('#sell-0');
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await expect(async () => {
    await list.hover();
    await page.mouse.wheel(0, 3_000);
    await expect(row(page, '오래된 배낭')).toBeInViewport({ timeout: 300 });
  }).toPass();
  await row(page, '오래된 배낭').click();
  await press(page, '예약중');
  await press(page, '판매중', 'radio');
  await expect(control(page, '판매중')).toBeVisible();
  // The new title only appears once the list has been reloaded.
  Object.assign(old ?? {}, { title: '새 이름의 배낭' });
  await press(page, '뒤로');
  await expect(row(page, '새 이름의 배낭')).toBeInViewport();
});

test('a liked product appears in the own profile, also after a visit without a connection', async ({
  app,
  page,
}) => {
  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  await expect(control(page, '관심 상품', 'link')).toBeVisible();
  await press(page, '스토어', 'tab');
  const like = page.locator('#store').getByRole('button', { name: /, 관심 상품$/ });
  const name = (await like.first().getAttribute('aria-label'))?.split(', 관심')[0] ?? '';
  await like.first().click();
  // Waits until the toast has slid in: on its way it covers the tabs.
  await control(page, '확인하기').click({ trial: true });
  await page.context().setOffline(true);
  const failed = page.waitForEvent('requestfailed', (request) =>
    /liked-products/.test(request.url()),
  );
  await press(page, '마이', 'tab');
  await failed;
  await press(page, '홈', 'tab');
  await page.context().setOffline(false);
  await press(page, '마이', 'tab');
  await expect(page.locator('#profile').getByRole('link', { name }).first()).toBeVisible();
});

test('removing a like or a bookmark removes the row and lowers the count', async ({
  app,
  page,
  service,
}) => {
  const countOf = (of: 'likes' | 'saves', records: { likes: unknown; saves?: unknown }[]) =>
    records.filter((record) => (record[of] as Map<number, string>).has(ME)).length;
  const likes = countOf('likes', service.world.products);
  const saves = countOf('saves', service.world.posts);
  await app.openAs();
  await press(page, '스토어', 'tab');
  const like = page.locator('#store').getByRole('button', { name: /, 관심 상품$/ });
  await like.first().click();
  await press(page, '확인하기');
  await expectText(page, `${likes + 1}개`);
  const liked = page.locator('#like-0');
  const name = (await liked.getByRole('link').first().getAttribute('aria-label')) ?? '';
  await liked
    .getByRole('button', { name: /관심 상품 해제$/ })
    .first()
    .click();
  await press(page, '네, 해제할게요');
  await expectText(page, `${likes}개`);
  await expect(liked.getByRole('link').first()).not.toHaveAccessibleName(name);

  await press(page, '뒤로');
  await like.first().click({ trial: true });
  await press(page, '커뮤니티', 'tab');
  await press(page, '관심 게시글');
  await expectText(page, `${saves}개`);
  const posts = page.locator('#profile-posts');
  await posts
    .getByRole('button', { name: /게시글 해제$/ })
    .first()
    .click();
  await expectText(page, `${saves - 1}개`);
  await expectText(page, '관심 게시글에서 제외되었어요');
  await expectNoText(page, '확인하기');
});

test('the list of sales shows the bank account that was chosen on another phone', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^판매\/정산 /, 'link');
  await expect(control(page, /^정산계좌 신한은행/)).toBeVisible();
  await press(page, '뒤로');
  for (const account of service.world.member(ME).accounts) account.bank_name = '토스뱅크';
  await press(page, /^판매\/정산 /, 'link');
  await expect(control(page, /^정산계좌 토스뱅크/)).toBeVisible();
});

test('a post is listed under "commented" as long as it has a comment by the user', async ({
  app,
  page,
  service,
}) => {
  const { posts } = service.world;
  const post = found(posts.findLast(({ type }) => type === 1));
  Object.assign(post, { content: '아직 조용한 글', comments: [] });
  const count = posts.filter(({ comments }) =>
    comments.some(({ writerId }) => writerId === ME),
  ).length;
  const joined = page.locator('#profile-posts').getByRole('link', { name: /아직 조용한 글/ });
  await app.openAs();
  await openProfile(page, '커뮤니티');
  await press(page, '참여한 게시글', 'link');
  await expectText(page, `${count}개`);
  // The comment is sent before the post itself has loaded.
  service.next('GET /v3/boards/:id', { hold: true });
  await app.openLink(`feed/${post.id}`);
  await field(page, /댓글을 입력/).fill('저도 가고 싶어요');
  await press(page, '보내기');
  await expect.poll(() => service.requests('POST */comments')[0]?.status).toBe(201);
  await expect(field(page, /댓글을 입력/)).toHaveValue('');
  await service.release();
  await expectText(page, '저도 가고 싶어요');
  await press(page, '뒤로');
  await expect(joined).toBeVisible();
  await expectText(page, `${count + 1}개`);
  await joined.click();
  await press(page, '삭제하기');
  await expectText(page, '댓글이 삭제되었습니다');
  await press(page, '뒤로');
  await expectText(page, `${count}개`);
  await expect(joined).toHaveCount(0);
});

test("deleting a crew's post removes it from the list of own posts", async ({
  app,
  page,
  service,
}) => {
  const { crews, posts } = service.world;
  const own = posts.filter(({ writerId }) => writerId === ME);
  const crew = crews.find(({ members }) => members.has(ME));
  const post = found(posts.find(({ crewId, writerId }) => crewId === crew?.id && writerId !== ME));
  post.writerId = ME;
  await app.openAs();
  await openProfile(page, '커뮤니티');
  await press(page, '작성한 게시글', 'link');
  await expectText(page, `${own.length + 1}개`);
  await app.openLink(`crew/${crew?.id}/feed/${post.crew_board_id}`);
  await expectText(page, /^조회 /);
  await press(page, '더보기');
  await press(page, '게시글 삭제하기');
  await press(page, '확인');
  await expectText(page, '게시글이 삭제되었어요');
  await expectText(page, `${own.length}개`);
});

test("following members from another member's followers raises the own count", async ({
  app,
  page,
  service,
}) => {
  const before = service.world.member(ME).follows.size;
  await app.openAs(ME, linkTo('profile/2'));
  await press(page, /^팔로워 /);
  const others = page.locator('#follower_list').getByRole('button', { name: /\+ 팔로우$/ });
  await expect(others.first()).toBeVisible();
  const names = await others.evaluateAll((buttons) =>
    buttons.map((button) => button.getAttribute('aria-label')?.split(',')[0] ?? ''),
  );
  const [one = '', other = ''] = names;
  const width = (await others.first().boundingBox())?.width;
  await others.first().click();
  await expect(control(page, `${one}, 팔로잉`)).toBeVisible();
  expect((await control(page, `${one}, 팔로잉`).boundingBox())?.width).toBe(width);
  // The picture opens the member's profile, where they can be followed, too.
  await control(page, other, 'link').click({ position: { x: 40, y: 32 } });
  await press(page, '팔로우');
  await expect(control(page, '팔로잉')).toBeVisible();
  await press(page, '뒤로');
  await expect(control(page, `${other}, 팔로잉`)).toBeVisible();

  await press(page, '뒤로');
  await press(page, '뒤로');
  await press(page, '마이', 'tab');
  await press(page, `팔로잉 ${before + 2}`);
  await expect(control(page, '팔로잉', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expectText(page, `${before + 2}명`);
  await expect(control(page, `${one}, 팔로잉`)).toBeVisible();
});

test('switching and refreshing tabs while they load leaves all of them filled', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  service.next('GET *all-products', { hold: true });
  service.next('GET *order-products/as-seller', { hold: true });
  service.next('GET *order-products/as-seller', { status: 500 });
  await press(page, /^등록한 상품 /, 'link');
  await expectText(page, '실패하였습니다');
  await press(page, /^진행중 /, 'tab');
  await press(page, /^등록한 상품 /, 'tab');
  await app.pull(page.locator('#sell-0'));
  await service.release('last');
  await expect(page.locator('#sell-0').getByRole('link').first()).toBeVisible();
  for (const name of ['등록한 상품', '진행중', '판매/정산', '취소/환불']) {
    await expect(control(page, new RegExp(`^${name} [1-9]`), 'tab')).toBeVisible();
  }
  // While the bank account is loading, the user is not asked to add one.
  service.next('GET *bank-accounts', { hold: true });
  await press(page, /^판매\/정산 /, 'tab');
  await expect.poll(() => service.requests('GET *bank-accounts')).toHaveLength(1);
  await press(page, /^정산계좌/);
  await service.release();
  await expect(control(page, /^신한은행/)).toBeVisible();
});

test('without a connection each list shows an error and a button to retry, not an empty state', async ({
  app,
  context,
  page,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo('profile/2'));
  await expect(control(page, /^팔로워 /)).toBeVisible();
  await context.setOffline(true);
  await press(page, /^팔로워 /);
  await expectText(page, '불러오지 못했습니다');
  await press(page, '팔로잉', 'tab');
  await expectText(page, '불러오지 못했습니다');
  await expectNoText(page, '실패하였습니다');
  await context.setOffline(false);
  await press(page, /다시 시도하기/);
  await expect(page.locator('#following_list').getByRole('link').first()).toBeVisible();
  await press(page, '팔로워', 'tab');
  await expect(page.locator('#follower_list').getByRole('link').first()).toBeVisible();
});

test('an action started in a row still shows its result after the row was scrolled away', async ({
  app,
  page,
  service,
}) => {
  const sold = byId(service.world.products, orderOf(service, 'sellerId', 'paid').productId);
  Object.assign(sold, { title: '팔린 텐트', registered_at: service.world.now() });

  app.allowErrors();
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  await press(page, '팔린 텐트, 삭제');
  service.next('DELETE *', { hold: true });
  await press(page, '네, 삭제할게요');
  await scrollListBy(page.locator('#sell-0'), 3_000);
  await expect(row(page, sold.title)).toBeHidden();
  await service.release();
  await expectText(page, /결제가 진행 중인 상품/);
  await press(page, '확인');
  await press(page, '뒤로');

  await press(page, /^팔로워 /);
  const follow = page
    .locator('#follower_list')
    .getByRole('button', { name: /팔로우$/ })
    .first();
  const name = ((await follow.getAttribute('aria-label')) ?? '').replace(/,.*/, '');
  service.next('POST *follow', { hold: true });
  await follow.click();
  await scrollListBy(page.locator('#follower_list'), 2_000);
  await expect(row(page, name)).toBeHidden();
  await service.release();
  await scrollListBy(page.locator('#follower_list'), -2_000);
  await expect(control(page, `${name}, 팔로잉`)).toBeVisible();
});

test("another member's products can be searched and viewed, but not edited", async ({
  app,
  page,
  service,
}) => {
  service.world.member(2).info.nickname = '아주긴이름을가진판매자';
  const { access } = service.signIn(ME);
  await page.setExtraHTTPHeaders({ authorization: `Bearer ${access}` });
  await app.open('/?gallery=ProfileProduct&profileId=2');
  await expectText(page, '아주긴이름을가진판매...님의 판매 상품');
  await expect(page.getByRole('tab')).toHaveCount(2);
  const rows = page.locator('#sell-0').getByRole('link');
  const title = ((await rows.first().getAttribute('aria-label')) ?? '').replace(/,.*/, '');
  await search(page, title);
  await expect(rows).toHaveCount(1);
  await expect(row(page, title)).toBeVisible();
  await expect(page.getByRole('button', { name: /삭제|수정하기|끌어올리기/ })).toHaveCount(0);
  await search(page, '없는 상품');
  await expectText(page, '검색 결과가 없습니다');
  await app.screenshot('products-of-somebody');
});

/** Opens the list with this name, checks its title and rows, and goes back. */
async function openAndReturn(page: Page, name: string) {
  await press(page, name, 'link');
  await expect(control(page, new RegExp(name), 'heading')).toBeVisible();
  await expect(page.locator('[id]').getByRole('link').locator('visible=true').last()).toBeVisible();
  await press(page, '뒤로');
}

test('a profile links to all lists of a member', async ({ app, page, service }) => {
  await app.openAs();
  await openProfile(page, '스토어');
  for (const name of ['판매 상품', '구매 상품', '관심 상품', '받은 후기'])
    await openAndReturn(page, name);
  await openProfile(page, '커뮤니티');
  const shown = ['만든 크루', '가입한 크루', '작성한 게시글'];
  for (const name of [...shown, '참여한 게시글', '관심 게시글']) await openAndReturn(page, name);

  await app.openLink('profile/2');
  await expect(control(page, service.world.member(2).info.nickname, 'heading')).toBeVisible();
  await press(page, '커뮤니티', 'tab');
  for (const name of shown) await openAndReturn(page, name);
  await press(page, /, 관심 게시글$/);
  await press(page, '확인하기');
  await expect(control(page, '관심 게시글', 'heading')).toBeVisible();
  await press(page, '뒤로');
  await press(page, /^평점 /);
  await expect(control(page, /^받은 후기 \(\d\.\d\)$/, 'heading')).toBeVisible();
});

test("a product links to its seller's reviews and products", async ({ app, page, service }) => {
  const pageOf = (seller: number) =>
    `goods/${service.world.products.find(({ sellerId }) => sellerId === seller)?.id}`;
  const openReviews = async () => {
    await page.getByText('더보기', { exact: true }).locator('visible=true').last().click();
    await expect(control(page, /^받은 후기 \(/, 'heading')).toBeVisible();
  };
  await app.openAs(ME, linkTo(pageOf(ME)));
  await press(page, '판매 상품 전체보기');
  await expect(control(page, '산타는고라니님의 판매 상품', 'heading')).toBeVisible();
  // The link returns to the same list, which was left on another tab.
  await press(page, /^판매\/정산 /, 'tab');
  await page
    .locator('#sell-2')
    .getByRole('link', { name: /수량 \d+개/ })
    .first()
    .click();
  await expect(control(page, '주문상세내역', 'heading')).toBeVisible();
  const title = await page
    .getByRole('link')
    .locator('visible=true')
    .first()
    .getAttribute('aria-label');
  await press(page, title ?? '', 'link');
  await press(page, '판매 상품 전체보기');
  await expect(control(page, /^등록한 상품 /, 'tab')).toHaveAttribute('aria-selected', 'true');
  await press(page, '뒤로');
  await openReviews();
  await app.openLink(pageOf(2));
  await openReviews();
});

test('after signing out, the next member sees no data of the previous one', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openProfile(page, '스토어');
  await press(page, /^등록한 상품 /, 'link');
  const first = page.locator('#sell-0').getByRole('link').first();
  const previousName = (await first.getAttribute('aria-label')) ?? '';
  await press(page, '뒤로');
  await press(page, '설정');
  await press(page, '로그아웃');
  await press(page, /^네, /);

  await signIn(page, service, phoneOf(service, 4));
  await openProfile(page, '스토어');
  service.next('GET *all-products', { hold: true });
  await press(page, /^등록한 상품 /, 'link');
  const own = service.world.products.filter(({ sellerId }) => sellerId === 4).length;
  await expect(control(page, `등록한 상품 ${own}`, 'tab')).toBeVisible();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect(first).toBeHidden();
  await service.release();
  await expect(first).toBeVisible();
  await expect(first).not.toHaveAccessibleName(previousName);
});
