import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import type { PostComment } from '../service/world/types';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, otherPhone, test } from './lib/fixtures';
import { chatOfOrder } from './lib/orders';
import { found, ME } from './lib/records';
import { control, expectText, field, linkTo, press, setAppVisibility } from './lib/screen';

const [RUNNING, CLIMBING] = [2, 5];
/** A member with several pages of everything. */
const OTHER = 2;

const infoOf = (service: Service, userId: number) => service.world.member(userId).info;
const name = (page: Page, text = '') => page.getByRole('heading', { name: text, exact: true });

/**
 * Moves a member's activity records to today, and returns them. A profile opens with the records of
 * this year, and in January most are from the last one.
 */
function recordsOfToday(service: Service, userId: number) {
  const records = service.world.posts.filter(
    (post) => post.writerId === userId && post.activity_stats,
  );
  for (const record of records) record.created_at = service.world.now();
  return records;
}

test('a member edits the profile, also when saving fails at first', async ({
  app,
  browser,
  page,
  service,
}) => {
  const photos = await tentPhotos(page, service, 1);
  await app.openAs();
  await press(page, '마이', 'tab');
  await press(page, '프로필 편집');
  await pickFiles(page, '사진 추가', photos);
  await field(page, /링크를 입력/).fill(' quarel.example/me ');
  await field(page, /소개해주세요/).fill('주말에는 산에 있어요');
  await app.screenshot('profile-edit');
  app.allowErrors();
  service.next('POST /accounts/users/set-image', { status: 500, times: 2 });
  await press(page, '완료');
  await expectText(page, '실패하였습니다');
  await press(page, '완료');
  await expect(control(page, '프로필 편집')).toBeVisible();
  await app.screenshot('profile-own');

  const phone = await otherPhone(browser, service, OTHER, linkTo(`profile/${ME}`));
  await expectText(phone, '주말에는 산에 있어요');
  await expect(control(phone, 'quarel.example/me', 'link')).toBeVisible();
  const picture = infoOf(service, ME).image?.url.split('/').at(-1)?.split('.')[0] ?? 'none';
  await expect(phone.locator(`img[src*="${picture}"]`).first()).toBeVisible();

  // Meanwhile the profile was changed on another phone.
  await setAppVisibility(page, 'hidden');
  infoOf(service, ME).description = '평일에도 산에 있어요';
  infoOf(service, ME).weblink = '블로그: https://quarel.example/blog';
  await setAppVisibility(page, 'visible');
  await expectText(page, '평일에도 산에 있어요');
  await expect(control(page, 'https://quarel.example/blog', 'link')).toBeVisible();
});

test('a nickname must be unused, and can be changed again only after two weeks', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo('crew/1'));
  await press(page, /^멤버 \d+명/, 'link');
  await press(page, new RegExp(`^운영자, ${infoOf(service, ME).nickname}`), 'link');
  await press(page, '프로필 편집');
  await press(page, /^닉네임/);
  const nickname = field(page, '닉네임을 입력해주세요');
  await nickname.fill(infoOf(service, OTHER).nickname);
  await press(page, '중복확인');
  await expectText(page, '이미 사용 중인 닉네임입니다');
  await expect(control(page, '완료')).toBeDisabled();
  service.next('POST /accounts/users/check-nickname', { hold: true });
  await nickname.fill('산지');
  await press(page, '중복확인');
  await nickname.fill('산-지기');
  await expectText(page, /특수문자\(. _\)만/);
  await expect(nickname).toHaveValue('산지기');
  await press(page, '중복확인');
  await expectText(page, '사용할 수 있는 닉네임입니다');
  await service.release();
  service.next('POST /accounts/users/set-nickname', { status: 403 });
  await press(page, '완료');
  await press(page, '네, 변경할게요');
  await expectText(page, /14일이 지나야/);
  await press(page, '완료');
  await press(page, '네, 변경할게요');
  await expect(control(page, '닉네임 산지기')).toBeVisible();
  expect(infoOf(service, ME).nickname).toBe('산지기');
  await press(page, /^닉네임/);
  await expectText(page, /14일/);
  await expect(nickname).toHaveCount(0);
  await press(page, '닫기');
  await press(page, '뒤로');
  await expect(control(page, /^운영자, 산지기/, 'link')).toBeVisible();
});

for (const [next, goOn] of [
  [
    'a second attempt',
    async (page: Page) => {
      await press(page, '완료');
      await press(page, '네, 변경할게요');
    },
  ],
  [
    'giving up',
    async (page: Page) => {
      await press(page, '뒤로');
      await press(page, '네, 취소할게요');
    },
  ],
] as const) {
  test(`a nickname that was saved although the response was lost is shown after ${next}`, async ({
    app,
    page,
    service,
  }) => {
    app.allowErrors();
    await app.openAs(ME, linkTo('profileedit'));
    await press(page, /^닉네임/);
    await field(page, '닉네임을 입력해주세요').fill('산지기');
    await press(page, '중복확인');
    await expectText(page, '사용할 수 있는 닉네임입니다');
    service.next('POST /accounts/users/set-nickname', { status: 504, isDone: true });
    service.next('GET /accounts/users/:id', { status: 504 });
    await press(page, '완료');
    await press(page, '네, 변경할게요');
    await expectText(page, '실패하였습니다');
    await goOn(page);
    await expect(control(page, '닉네임 산지기')).toBeVisible();
  });
}

test("the weekly activity in a post leads to its writer's records of that sport", async ({
  app,
  page,
  service,
}) => {
  const post = recordsOfToday(service, OTHER).findLast(
    ({ type, activity_stats }) => type === 1 && activity_stats?.sport_type_id === CLIMBING,
  );
  await app.openAs(ME, linkTo(`feed/${post?.id}`));
  await press(page, /^주간 활동/, 'link');
  await expect(name(page, infoOf(service, OTHER).nickname).first()).toBeVisible();
  await expect(control(page, '액티비티', 'tab')).toHaveAttribute('aria-selected', 'true');
  const climbing = control(page, '클라이밍', 'radio');
  await expect(climbing).toBeChecked();
  await expect(climbing).toBeInViewport({ ratio: 1 });
  const records = page
    .getByText(/^활동기록/)
    .locator('visible=true')
    .last();
  await expect(records).toContainText('클라이밍');
  await press(page, '러닝', 'radio');
  await expect(records).toContainText('러닝');
  await app.screenshot('profile-activity');
});

test('the own activity records can be filtered by month', async ({ app, page, service }) => {
  await app.openAs(ME, linkTo('myprofile?type=activity'));
  const now = new Date(Date.now() + 9 * 3_600_000);
  const [year, month] = [now.getUTCFullYear(), now.getUTCMonth() + 1];
  await press(page, '월', 'radio');
  await press(page, `${month}월`);
  await app.screenshot('profile-months');
  await page.getByText(['이번 달', '지난달'][month - 1] ?? '1월', { exact: true }).click();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '0');
  await press(page, '적용하기');
  await expect(control(page, '1월')).toBeVisible();
  const days = { start_date: `${year}-1-1`, end_date: `${year}-1-31` };
  for (const list of ['activity-stats/total', 'boards']) {
    await expect
      .poll(() => service.requests(`GET /v3/accounts/users/*/${list}`).at(-1)?.query)
      .toMatchObject(days);
  }
});

test('choosing a sport above the records does not move the scroll position', async ({
  app,
  page,
  service,
}) => {
  const own = recordsOfToday(service, ME);
  for (const [index, post] of own.entries()) {
    // The last post comes first in the list.
    const isFirst = index === own.length - 1;
    Object.assign(post.activity_stats ?? {}, { sport_type_id: isFirst ? CLIMBING : RUNNING });
  }
  await app.openAs(ME, linkTo('myprofile?type=activity'));
  const records = page.getByRole('link', { name: /활동기록 ∙/ }).locator('visible=true');
  const climbing = control(page, '클라이밍', 'radio');
  const place = async () => (await climbing.boundingBox())?.y;
  await expect(records.nth(1)).toBeVisible();
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 260);
  await press(page, '러닝', 'radio');
  await expect(records.first()).toHaveAccessibleName(/러닝/);
  const before = await place();
  await climbing.click();
  await expect(records).toHaveCount(1);
  await expect(control(page, '이용약관', 'link')).toBeAttached();
  expect(await place()).toBe(before);
});

test('activity totals that fail to load can be retried', async ({ app, page, service }) => {
  app.allowErrors();
  recordsOfToday(service, ME);
  await app.openAs(ME, linkTo('myprofile?type=activity'));
  const count = page.getByText(/^[\d,]+회$/).locator('visible=true');
  await expect(count).toHaveCount(2);
  service.next('GET /v3/accounts/users/*/activity-stats/total', { status: 500 });
  await press(page, '월', 'radio');
  await press(page, /다시 시도하기/);
  await expect(count).toHaveCount(2);
});

test('a link to another tab of the profile scrolls to the start of that tab', async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo('myprofile?type=community'));
  await control(page, '이용약관', 'link').scrollIntoViewIfNeeded();
  await app.openLink('myprofile?type=activity');
  await expect(page.getByRole('heading', { name: '누적 기록' })).toBeInViewport();
});

test("the header shows the nickname, centred, once the profile's head has scrolled away", async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await press(page, '마이', 'tab');
  for (const userId of [ME, OTHER]) {
    const { nickname = '' } = infoOf(service, userId);
    await expect(name(page, nickname)).toBeVisible();
    await control(page, '커뮤니티', 'tab').scrollIntoViewIfNeeded();
    await page.locator('#profile').last().hover();
    await page.mouse.wheel(0, 600);
    const title = page.getByText(nickname, { exact: true }).locator('visible=true').first();
    await expect(title).toBeInViewport();
    const box = await title.boundingBox();
    expect(Math.round((box?.x ?? 0) + (box?.width ?? 0) / 2)).toBe(195);
    await app.openLink(`profile/${OTHER}`);
  }
});

test("a record disappears from a sport's list when its sport is changed", async ({
  app,
  page,
  service,
}) => {
  const own = recordsOfToday(service, ME);
  const climb = own.find(({ crewId }) => !crewId);
  for (const post of own) {
    Object.assign(post.activity_stats ?? {}, {
      sport_type_id: post === climb ? CLIMBING : RUNNING,
    });
  }
  await app.openAs(ME, linkTo('myprofile?type=activity'));
  await press(page, '클라이밍', 'radio');
  const record = page.getByRole('link', { name: /활동기록 ∙/ }).locator('visible=true');
  await expect(record).toHaveCount(1);
  await record.click();
  await expectText(page, '주간 활동');
  await press(page, '더보기');
  await press(page, '게시물 수정하기');
  await press(page, '러닝', 'radio');
  await press(page, '완료');
  await expectText(page, '게시글이 수정되었습니다');
  await press(page, '뒤로');
  await expectText(page, '누적 기록이 없습니다');
});

test('editing or deleting a record updates the activity totals', async ({ app, page, service }) => {
  const totals = () => service.requests('GET /v3/accounts/users/*/activity-stats/total').length;
  const distance = page.getByText(/^[\d.,]+km$/).first();
  const record = page
    .locator('#profile')
    .getByRole('link', { name: /^활동기록/ })
    .first();
  recordsOfToday(service, ME);
  await app.openAs(ME, linkTo('myprofile?type=activity'));
  const name = await control(page, /^활동수/).getAttribute('aria-label');
  const before = Number(name?.match(/\d+/)?.[0]);
  const walked = (await distance.textContent()) ?? '';
  await record.click();
  await press(page, '더보기');
  await press(page, '게시물 수정하기');
  await field(page, '거리').fill('33.3');
  await press(page, '완료');
  await expectText(page, '게시글이 수정되었습니다');
  await press(page, '뒤로');
  await expect(distance).not.toHaveText(walked);

  await record.click();
  await press(page, '더보기');
  await press(page, '게시물 삭제하기');
  const totalsBefore = totals();
  await press(page, '네, 삭제할게요');
  await expect(control(page, `활동수 ${before - 1}회`)).toBeVisible();
  await expect.poll(totals).toBe(totalsBefore + 1);
});

test("a visitor sorts a member's products, follows the member and blocks them", async ({
  app,
  page,
  service,
}) => {
  const { nickname } = infoOf(service, OTHER);
  const prices = service.world.products
    .filter(({ sellerId }) => sellerId === OTHER)
    .map(({ price }) => price ?? 0);
  await app.openAs();
  await expect(page.getByTestId('home')).toBeVisible();
  await app.openLink(`profile/${OTHER}`);
  await press(page, '최신순');
  await press(page, '낮은 가격순', 'radio');
  const cheapest = new RegExp(`\\b${Math.min(...prices).toLocaleString('en')}원`);
  const products = page.locator('#profile').getByRole('link', { name: cheapest });
  await expect(products.first()).toBeInViewport();
  await app.screenshot('profile-store');

  const followers = Number((await control(page, /^팔로워/).getAttribute('aria-label'))?.slice(4));
  await press(page, '팔로우');
  await expect(control(page, '팔로잉')).toBeVisible();
  await expect(control(page, `팔로워 ${followers + 1}`)).toBeVisible();
  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, '네, 차단할게요');
  await expectText(page, `${nickname}님을 차단했어요`);
  await expect(page.getByTestId('home')).toBeInViewport();
  expect(service.world.member(ME).blocks.has(OTHER)).toBe(true);
});

test("a cancelled purchase counts among the seller's products on sale again", async ({
  app,
  page,
  service,
}) => {
  const { world, moveOrder } = service;
  const taken = new Set(world.products.filter(({ status }) => status === 1).map(({ id }) => id));
  const order = found(
    world.orders.find(
      (each) => each.buyerId === ME && each.order_status === 'paid' && taken.has(each.productId),
    ),
  );
  await app.openAs();
  await control(page, /안 읽은 메시지/, 'tab').waitFor();
  await app.openLink(`profile/${order.sellerId}?type=store`);
  const selling = page.getByRole('tablist').getByRole('tab', { name: /^진행중 \d/ });
  const count = Number((await selling.textContent())?.replace(/\D/g, ''));
  await app.openLink(`message/${chatOfOrder(service, order)}`);
  await expectText(page, '결제완료');
  moveOrder(order.order_number, 'refund_pending');
  await expectText(page, '환불예정');
  await press(page, '뒤로');
  await expect(selling).toHaveText(`진행중 ${count + 1}`);
});

test('after blocking a member nothing of them remains on the screens below', async ({
  app,
  page,
  service,
}) => {
  const { nickname } = infoOf(service, OTHER);
  const post = found(
    service.world.posts.find(
      ({ crewId, writerId, comments }) => !crewId && writerId !== OTHER && comments.length > 1,
    ),
  );
  const [one, another] = post.comments as [PostComment, PostComment];
  Object.assign(one, { writerId: OTHER, content: '저도 그 길로 갔어요' });
  Object.assign(another, { writerId: ME, content: '사진 잘 봤어요', parent_id: undefined });
  await app.openAs(ME, linkTo(`feed/${post.id}`));
  await press(page, `${nickname}, 답글달기`);
  await press(page, nickname, 'link');
  await control(page, '팔로우').waitFor();
  await page.locator('#profile').getByRole('link', { name: /원/ }).first().click();
  await press(page, nickname, 'link');
  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, '네, 차단할게요');
  await expectText(page, `${nickname}님을 차단했어요`);
  await expect(page.getByText(another.content)).toBeInViewport();
  await expect(page.getByText(one.content)).toHaveCount(0);
  await expect(page.getByText(nickname, { exact: true })).toHaveCount(0);
  await press(page, '뒤로');
  await expect(page.getByTestId('home')).toBeInViewport();
});

const RECORD = `GET /accounts/users/${OTHER}`;

test('a profile stays open on errors and closes only if the account does not exist', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const shown = name(page, infoOf(service, OTHER).nickname).first();
  await app.openAs();
  await expect(page.getByTestId('home')).toBeVisible();
  await page.context().setOffline(true);
  await app.openLink(`profile/${OTHER}`);
  await expect(control(page, /다시 시도하기/)).toBeVisible();
  await page.context().setOffline(false);
  await press(page, /다시 시도하기/);
  await expect(shown).toBeVisible();

  const comeBack = async (status: number) => {
    await page.getByRole('link', { name: /원/ }).first().click();
    await expect(control(page, '채팅하기')).toBeVisible();
    service.next(RECORD, { status });
    await press(page, '뒤로');
  };
  await comeBack(500);
  await expectText(page, '실패하였습니다');
  await expect(shown).toBeVisible();
  await comeBack(404);
  await expectText(page, '존재하지 않는 계정입니다');
  await expect(shown).toHaveCount(0);
});

test('the profile tab reopens on the lists that were shown last', async ({ app, page }) => {
  const chosen = (name: string) =>
    expect(control(page, name, 'tab')).toHaveAttribute('aria-selected', 'true');
  const seen: string[] = [];
  page.on('console', (message) => {
    if (/^Event imp_banner .*type: profile/.test(message.text())) seen.push(message.text());
  });
  await app.openAs(ME, linkTo('myprofile'));
  await press(page, '가입한 크루', 'tab');
  await page.locator('#profile').getByRole('tab', { name: '스토어' }).click();
  await expectText(page, '받은 후기');
  await page.locator('#profile').getByRole('tab', { name: '마이' }).click();
  await chosen('가입한 크루');
  // A banner reports its impression only once.
  expect(seen[0]).toMatch(/title: [^}]/);
  expect(seen.filter((banner, index) => banner === seen[index - 1])).toEqual([]);
  await app.open(linkTo('myprofile'));
  await chosen('가입한 크루');

  // Opened as a new screen, the profile starts with the first list.
  await app.openLink(`profile/${ME}`);
  await chosen('만든 크루');
});

test('a failed refresh keeps the own profile on the screen', async ({ app, page, service }) => {
  app.allowErrors();
  await app.openAs();
  const product = page.getByRole('link', { name: /^등록한 상품/ });
  await expect(control(page, '마이', 'tab')).toBeVisible();
  service.next(`GET /accounts/users/${ME}`, { hold: true });
  await press(page, '마이', 'tab');
  await expect(product).toBeVisible();
  await page.context().setOffline(true);
  await app.pull(product);
  await service.release();
  await expectText(page, '실패하였습니다');
  await page.context().setOffline(false);
  await expect(product).toBeVisible();
  await expect(page.getByText('불러오지 못했습니다')).toHaveCount(0);
});

test('a crew that the user leaves disappears from the profile', async ({ app, page }) => {
  const crew = page.locator('#profile').getByRole('link', { name: '북한산 새벽반' });
  await app.openAs(ME, linkTo('myprofile?type=community'));
  await crew.click();
  await press(page, '더보기');
  await press(page, '크루 나가기');
  await press(page, '네, 나갈게요');
  await expectText(page, '크루 나가기가 처리되었어요');
  await expect(control(page, '마이', 'tab')).toBeVisible();
  await expect(crew).toHaveCount(0);
});
