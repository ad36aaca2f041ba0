import type { Locator } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { delayGeolocation, seoulForest } from './lib/map';
import { byId, ME } from './lib/records';
import { control, deepLink, expectText, linkTo, press } from './lib/screen';
import { askForCode, confirmCode, phoneOf, signIn } from './lib/signIn';

test.use({
  geolocation: seoulForest,
  permissions: ['geolocation'],
});

test('a new member signs up, starts in the store, and is still signed in after a restart', {
  tag: '@native',
}, async ({ app, page, service }) => {
  app.allowErrors();
  await app.open();
  await signIn(page, service, '01055556666');

  await expect(page.getByText('서울특별시 성동구 성수동2가')).toBeVisible();
  await page.getByPlaceholder('동,읍,면으로 검색해주세요').fill('우이');
  await page.keyboard.press('Enter');
  await page.getByText('우이동').click();
  await page.getByRole('radio', { name: '등산' }).click();
  const start = page.getByRole('button', { name: '시작하기', exact: true });
  await expect(start).toBeDisabled();
  await page.getByText('모두 동의').click();
  await app.screenshot('sign-up-policies');
  await start.click();

  await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();

  const [shown] = service.requests('GET /v3/stores/products');
  expect(shown?.query.activity_id).toBe('2');

  await page.reload();
  await expect(control(page, '홈', 'tab')).toHaveAttribute('aria-selected', 'true');
});

test('no button covers the tent on the first screen', async ({ app, page }) => {
  for (const [width, height] of [
    [320, 568],
    [375, 667],
    [390, 844],
  ] as const) {
    await page.setViewportSize({ width, height });
    await app.open();
    const buttons = page.getByRole('button');
    await expect(buttons.first()).toBeVisible();
    const tops = await buttons.evaluateAll((all) =>
      all.map((each) => each.getBoundingClientRect().top),
    );
    // The entrance, as high as the tent.
    const tent = await page.locator('svg path[opacity="0.75"]').boundingBox();
    expect((tent?.y ?? Infinity) + (tent?.height ?? 0)).toBeLessThan(Math.min(...tops));
  }
});

test('signing up with Apple creates one member although the first load of the account fails', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.open('/?gallery=AppleSignUp');
  await page.getByText('서울특별시 성동구 성수동2가').click();
  await page.getByText('모두 동의').click();
  const start = page.getByRole('button', { name: '시작하기', exact: true });
  service.next('GET /accounts/users/:id', { status: 500 });
  await start.click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await start.click();
  await expect(page.getByText('sandeul@quarel.example')).toBeVisible();

  const [signUp, ...others] = service.requests('POST /accounts/users/sign-up');
  expect(others).toEqual([]);
  expect(signUp?.body).toMatchObject({
    channel: 'apple',
    snsid: '001.gallery',
    email: 'sandeul@quarel.example',
    marketing_consent: true,
  });
  expect(signUp?.body).not.toHaveProperty('username');
});

test('signing up with Apple can be cancelled in the first step', async ({ app, page }) => {
  await app.open('/?gallery=AppleSignUp');
  await press(page, '뒤로');
  await expect(page.getByRole('button', { name: '전화번호로 시작하기' })).toBeVisible();
});

test('a late location of the phone does not replace the areas found by name', async ({
  app,
  page,
  service,
}) => {
  const found = await delayGeolocation(page);
  await app.open('/?gallery=AppleSignUp');
  const field = page.getByPlaceholder('동,읍,면으로 검색해주세요');
  await field.fill('우이');
  await page.keyboard.press('Enter');
  await expect(page.getByText('우이동')).toBeVisible();
  await found();
  await page.waitForTimeout(500);
  await expect(page.getByText('우이동')).toBeVisible();
  expect(service.requests('GET /accounts/area')).toHaveLength(1);

  await press(page, '현재 위치로 찾기');
  await found();
  await expect(page.getByText('서울특별시 성동구 성수동2가')).toBeVisible();
  await expect(field).toHaveValue('');

  // Finding areas by location clears text that was not searched for, but keeps text typed since.
  await field.fill('제주');
  await press(page, '현재 위치로 찾기');
  await found();
  await expect(field).toHaveValue('');
  await press(page, '현재 위치로 찾기');
  await field.fill('제주');
  await found();
  await expect.poll(() => service.requests('GET /accounts/area')).toHaveLength(4);
  await expect(field).toHaveValue('제주');

  // The areas already found stay while the location is requested, and when that fails.
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await press(page, '현재 위치로 찾기');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await found(false);
  await expect(page.getByText('내 위치를 확인할 수 없습니다')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(page.getByText('서울특별시 성동구 성수동2가')).toBeVisible();
});

test('text typed during an area search is kept, and only the last search counts', async ({
  app,
  page,
  service,
}) => {
  let answer = () => {};
  const released = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/accounts/area?*search*', async (route) => {
    await released;
    await route.continue();
  });
  await app.open('/?gallery=AppleSignUp');
  const field = page.getByPlaceholder('동,읍,면으로 검색해주세요');
  await field.fill('우이');
  await field.press('Enter');
  await field.fill('성수');
  answer();
  await expect(page.getByText('우이동')).toBeVisible();
  await expect(field).toHaveValue('성수');

  const last = () => service.requests('GET /accounts/area').at(-1)?.query.search;
  service.next('GET /accounts/area', { hold: true });
  await field.press('Enter');
  await expect.poll(last).toBe('성수');
  await field.fill('우이');
  await field.press('Enter');
  await expect.poll(last).toBe('우이');
  await service.release();
  await page.waitForTimeout(300);
  await expect(page.getByText('우이동')).toBeVisible();
});

test('without location permission areas can be found by name, and a failed search can be retried', async ({
  app,
  page,
  service,
}) => {
  await page.context().clearPermissions();
  await app.open('/?gallery=AppleSignUp');
  await page.getByRole('button', { name: '허용할게요' }).click();
  await expect(page.getByText('현재 위치로 지역을 받아오지 못했어요')).toBeVisible();
  app.allowErrors();
  service.next('GET /accounts/area', { status: 500 });
  await page.getByPlaceholder('동,읍,면으로 검색해주세요').fill('우이');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: '다시 시도하기' }).click();
  await expect(page.getByText('우이동')).toBeVisible();
  await expect(page.getByText('검색 결과', { exact: true })).toBeVisible();
});

test('without a valid encryption key the app sends no location and shows an error', async ({
  app,
  page,
  service,
}) => {
  service.setValues({ QUAREL_ENC_KEY: 'too short' });
  app.allowErrors();
  await app.open('/?gallery=AppleSignUp');
  await expect(page.getByText('내 위치를 확인할 수 없습니다')).toBeVisible();
  expect(service.requests('GET /accounts/area')).toEqual([]);
});

test('a new member whose sign-up response was lost signs in with a new code', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.open();
  await signIn(page, service, '01055558888');
  await page.getByText('서울특별시 성동구 성수동2가').click();
  await page.getByRole('radio', { name: '등산' }).click();
  await page.getByText('모두 동의').click();
  const start = page.getByRole('button', { name: '시작하기', exact: true });
  const lost = { username: 1055558888, area_id: 1 };
  await page.request.post(`${service.origin}/accounts/users/sign-up`, { data: lost });
  service.clock.move(301_000);
  await start.click();
  await expect(page.getByText('인증번호를 다시 입력해주세요')).toBeVisible();
  await app.screenshot('sign-up-new-code');
  await page.getByRole('button', { name: '인증 문자 받기' }).click();
  // Until the response arrives, the previous code is valid.
  await expect(page.getByRole('button', { name: /다시 받기/ })).toBeVisible();
  await confirmCode(page, service.code(1055558888));
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('a phone number that is filled in with its country code is accepted', async ({
  app,
  page,
}) => {
  await app.open();
  await press(page, '전화번호로 시작하기');
  const phone = page.getByPlaceholder('전화번호를 입력해주세요');
  await phone.fill('+82 10-5555-6666');
  await expect(phone).toHaveValue('010 5555 6666');
  // An additional digit is ignored.
  await phone.press('7');
  await expect(phone).toHaveValue('010 5555 6666');
});

test('a new member is registered with the number that received the code', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.open();
  await askForCode(page, '01055557777');
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
  await page.getByPlaceholder('전화번호를 입력해주세요').fill('010 9999 9999');
  await confirmCode(page, service.code(1055557777));
  await page.getByText('서울특별시 성동구 성수동2가').click();
  await page.getByRole('radio', { name: '등산' }).click();
  await page.getByText('모두 동의').click();
  await press(page, '시작하기');
  await expect(control(page, '스토어', 'tab')).toBeVisible();
  const [signUp] = service.requests('POST /accounts/users/sign-up');
  expect(signUp?.body).toMatchObject({ username: 1055557777 });
});

test('a code can be requested again after going back from a request without an answer', async ({
  app,
  page,
  service,
}) => {
  service.next('POST /accounts/users/send-verify-sms', { hold: true });
  await app.open();
  const phone = phoneOf(service, ME);
  await askForCode(page, phone);
  await expect(page.getByRole('progressbar')).toBeVisible();
  await press(page, '뒤로');
  await askForCode(page, phone);
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
});

test('without a connection every step of the sign-up shows an error and can be retried', async ({
  app,
  context,
  page,
  service,
}) => {
  app.allowErrors();
  await app.open();
  const failure = page.getByText('실패하였습니다');
  const tryTwice = async (name: string) => {
    await context.setOffline(true);
    await press(page, name);
    await expect(failure).toBeVisible();
    await context.setOffline(false);
    await press(page, name);
    await expect(failure).toBeHidden();
  };
  await press(page, '전화번호로 시작하기');
  await page.getByPlaceholder('전화번호를 입력해주세요').fill('01055556666');
  await tryTwice('인증 문자 받기');
  const code = page.getByPlaceholder('인증 번호를 입력해주세요');
  await expect(code).toBeVisible();
  await code.fill(service.code(1055556666) ?? '');
  await tryTwice('인증번호 확인');
  await expect(page.getByText('서울특별시 성동구 성수동2가')).toBeVisible();
  const area = page.getByPlaceholder('동,읍,면으로 검색해주세요');
  await area.fill('우이');
  await context.setOffline(true);
  await area.press('Enter');
  await expect(failure).toBeVisible();
  await context.setOffline(false);
  await area.press('Enter');
  await expect(failure).toBeHidden();
  await page.getByText('우이동').click();
  await page.getByRole('radio', { name: '등산' }).click();
  await page.getByText('모두 동의').click();
  await tryTwice('시작하기');
  await expect(control(page, '스토어', 'tab')).toBeVisible();
});

// Phones have the whole code.
test('after signing in, the app retries loading the rest of its code until it succeeds', {
  tag: '@browser',
}, async ({ app, page, service }) => {
  app.allowErrors();
  const rest = '**/deferred-*.js';
  await page.route(rest, (route) => route.abort());
  await app.open();
  await signIn(page, service, phoneOf(service, ME));
  await expect(page.getByRole('button', { name: '인증번호 확인' })).toBeHidden();
  await page.waitForEvent('requestfailed');
  await page.unroute(rest);
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('a link opens after signing in, and the permission notice is shown only at the first launch', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  service.world.member(ME).follows.clear();
  await app.open(linkTo('goods/12'));
  await signIn(page, service, phoneOf(service, ME));
  await page.setViewportSize({ width: 320, height: 568 });
  await expect(page.getByRole('heading', { name: '판매자 정보', exact: true })).toBeVisible();

  const notice = page.getByText('접근 권한 설정 안내');
  await expect(notice).toBeVisible();
  await app.screenshot('permission-notice');
  // On a small phone the toast must fit above the notice's button.
  service.next('POST /accounts/users/:id/follow', { status: 500, times: 9 });
  const toast = page.getByRole('alert').filter({ hasText: '실패하였습니다' });
  // The app ignores taps for a moment after the notice has opened.
  await expect(async () => {
    await control(page, '+ 팔로우').dispatchEvent('click');
    await expect(toast).toBeInViewport({ ratio: 1, timeout: 2_000 });
  }).toPass();
  await app.screenshot('permission-notice-toast');
  const edge = async (place: Locator) => (await place.boundingBox())?.y ?? 0;
  const space = async () => (await edge(control(page, '확인'))) - (await edge(toast));
  await expect.poll(space).toBeGreaterThanOrEqual(48);
  await press(page, '확인');
  await expect(notice).toBeHidden();

  await page.goto(service.origin);
  await expect(page.getByTestId('home')).toBeVisible();
  await page.waitForTimeout(1_500);
  await expect(notice).toBeHidden();
});

for (const [kind, link] of [
  ['link', 'goods/12'],
  ['short link', `https://link.quarel.example/?link=${encodeURIComponent(deepLink('goods/12'))}`],
] as const)
  test(`a ${kind} that arrives during the sign-in opens after it`, async ({
    app,
    page,
    service,
  }) => {
    await app.open();
    await askForCode(page, phoneOf(service, ME));
    await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
    await app.openLink(link);
    await confirmCode(page, service.code(Number(phoneOf(service, ME))));
    await expect(page.getByRole('heading', { name: '판매자 정보', exact: true })).toBeVisible();
  });

test('of two links that arrive before the sign-in, the last one opens', async ({
  app,
  page,
  service,
}) => {
  await app.open(linkTo('crew/3'));
  await askForCode(page, phoneOf(service, ME));
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
  await app.openLink('goods/12');
  await confirmCode(page, service.code(Number(phoneOf(service, ME))));
  // The notice of the first launch.
  await press(page, '확인');
  await expect(control(page, '판매자 정보', 'heading')).toBeVisible();
});

test('the first launch shows the permission notice before the welcome banner', async ({
  app,
  page,
  service,
}) => {
  await app.open();
  await signIn(page, service, phoneOf(service, ME));
  const never = control(page, '다시 안 보기');
  await expectText(page, '접근 권한 설정 안내');
  await expect(never).toHaveCount(0);
  await press(page, '확인');
  await expect(never).toBeVisible();
});

test('a wrong code and an expired code are refused', async ({ app, page, service }) => {
  app.allowErrors();
  await page.clock.install();
  await app.open();
  const phone = phoneOf(service, ME);
  await askForCode(page, phone);
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeVisible();
  const code = service.code(Number(phone)) ?? '';
  const retry = page.getByText('인증번호를 다시 입력해주세요');

  await confirmCode(page, code === '1111' ? '2222' : '1111');
  await expect(retry).toBeVisible();

  await page.getByPlaceholder('인증 번호를 입력해주세요').click();
  await page.keyboard.type('98');
  await expect(page.getByPlaceholder('인증 번호를 입력해주세요')).toHaveValue('98');
  await expect(retry).toBeHidden();
  await page.clock.fastForward('05:01');
  service.clock.move(301_000);
  await confirmCode(page, code);
  await expect(retry).toBeVisible();

  // A new code is accepted.
  await page.getByRole('button', { name: '인증 문자 받기' }).click();
  await expect(page.getByRole('button', { name: '인증 문자 다시 받기' })).toBeVisible();
  await expect(page.getByPlaceholder('인증 번호를 입력해주세요')).toHaveValue('');
  await confirmCode(page, service.code(Number(phone)));
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('members with a suspended or deleted account can not sign in, others still can', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.open();
  service.world.member(2).blockCode = 55501;
  await signIn(page, service, phoneOf(service, 2));
  await expect(page.getByText('관리자에 의해 계정 이용이 정지되었습니다')).toBeVisible();

  await press(page, '뒤로');
  service.world.member(3).withdrawnAt = service.clock.now();
  await askForCode(page, phoneOf(service, 3));
  await expect(page.getByText('탈퇴 후 7일간 회원가입이 불가합니다')).toBeVisible();

  await press(page, '뒤로');
  await signIn(page, service, phoneOf(service, 4));
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

test('after a suspension, the next member on the same phone finds no data of the previous one', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await expect(page.getByTestId('home')).toBeVisible();
  // An administrator suspends the account while the app is closed, so that the next start is the
  // first to find out.
  await app.open('/pages/event');
  service.world.member(ME).blockCode = 55501;
  await app.open();
  // The reason is shown after the splash.
  const start = page.getByRole('button', { name: '전화번호로 시작하기' });
  await start.click({ trial: true });
  await page.waitForTimeout(1_200);
  const reason = page.getByRole('alert');
  await expect(reason).toHaveText('관리자에 의해 계정 이용이 정지되었습니다');
  // Once it has slid in, the toast does not cover the button to sign in.
  const gap = async () => {
    const [above, below] = [await reason.boundingBox(), await start.boundingBox()];
    return above && below ? below.y - above.y - above.height : -1;
  };
  await expect.poll(gap).toBeGreaterThan(0);
  await signIn(page, service, phoneOf(service, 4));
  await expect(control(page, '홈', 'tab')).toBeVisible();
  const stored = await page.evaluate(() => sessionStorage.getItem('_quarel_userInfo') ?? '');
  expect(JSON.parse(stored).id).toBe(4);
  const isTheirs = (id: number) => byId(service.world.rooms, id).members.has(4);
  const chats = () =>
    page.evaluate(() => sessionStorage.getItem('_quarel_messageRoomList') ?? '[]');
  // Long lists are saved with a delay.
  const isWritten = async () => JSON.parse(await chats()).length > 0;
  await expect.poll(isWritten).toBe(true);
  const chatsOfOthers = JSON.parse(await chats()).filter(({ id }: { id: number }) => !isTheirs(id));
  expect(chatsOfOthers).toEqual([]);
});
