import { openRoom } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { byId, ME } from './lib/records';
import { control, expectText, field, linkTo, press } from './lib/screen';
import { webPage, webView } from './lib/webPage';

test('every row of the settings opens its page', async ({ app, page }) => {
  await app.openAs();
  await press(page, '마이', 'tab');
  await press(page, '설정');
  const pages = [
    '알림 설정',
    '키워드 알림 관리',
    '로그인 정보',
    '배송지 관리',
    '계좌 관리',
    '차단한 사용자',
    '공지사항',
  ];
  for (const name of pages) {
    await press(page, name);
    await expect(control(page, name, 'heading')).toBeVisible();
    await press(page, '뒤로');
    await expect(control(page, name, 'heading')).toHaveCount(0);
  }
  for (const [name, heading, back] of [
    ['자주 묻는 질문', '자주 묻는 질문', '뒤로'],
    ['리서치 패널 지원', '쿠아렐 리서치', '닫기'],
    ['쿠아렐 이용약관', '이용약관', '닫기'],
  ] as const) {
    await press(page, name);
    await expect(webPage(page).getByRole('heading', { name: heading })).toBeVisible();
    await press(page, back);
    await expect(webView(page)).toHaveCount(0);
  }
  await press(page, /^버전 정보/);
  await press(page, '안전결제 실제 결제 연동', 'switch');
  await press(page, '뒤로');
  await press(page, /^버전 정보/);
  await expect(control(page, '안전결제 실제 결제 연동', 'switch')).toBeChecked();
});

test('a notice shows its pictures, and its button opens the linked page', {
  tag: '@native',
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('notice/2'));
  const notice = webPage(page);
  await expect(
    notice.getByRole('heading', { name: '새로워진 크루 채팅을 소개합니다' }),
  ).toBeVisible();
  await expect(notice.locator('img')).toHaveCount(2);
  await control(page, '뒤로').click({ trial: true });
  await notice.getByRole('button', { name: '자세히 보기' }).click();
  await control(page, '닫기').click({ trial: true });
  const link = webPage(page).getByRole('link', { name: '산행에 어울리는 장비 보기' });
  // The app handles taps on the page's links only once the page has loaded.
  await expect
    .poll(() => link.evaluate(({ ownerDocument }) => ownerDocument.readyState))
    .toBe('complete');
  await link.click();
  await expect(control(page, /^채팅/)).toBeVisible();

  app.allowErrors();
  await app.openLink('notice/999');
  await expect(notice.getByRole('heading', { name: '존재하지 않는 게시물입니다' })).toBeVisible();
});

test('a member blocked in a chat can be unblocked in the settings, which shows their products again', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const room = byId(world.rooms, 1);
  const partnerId = [...room.members].find((id) => id !== ME) ?? -1;
  const { nickname = '' } = world.member(partnerId).info;
  const product = world.products.find(
    ({ sellerId, status }) => sellerId === partnerId && status === 0,
  );
  Object.assign(product ?? {}, { title: '별빛아래텐트', likes: new Map([[ME, world.now()]]) });
  const found = page.getByRole('link', { name: /별빛아래텐트/ }).locator('visible=true');
  await app.openAs();
  await openRoom(page, nickname);
  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, /^네/);
  await expectText(page, `${nickname}님을 차단했어요`);
  await app.openLink('search/별빛아래텐트?type=store');
  await expect(
    page
      .getByText(/없습니다|없어요/)
      .locator('visible=true')
      .last(),
  ).toBeVisible();
  await expect(found).toHaveCount(0);

  await app.openLink('myprofile?type=store');
  await expectText(page, '관심 상품');
  await press(page, '설정');
  await press(page, '차단한 사용자');
  await press(page, `${nickname} 해제`);
  await expectText(page, `${nickname}님 차단을 해제했어요`);
  await expect(control(page, `${nickname} 해제`)).toHaveCount(0);
  // Several members can be unblocked at the same time.
  const releases = page.getByRole('button', { name: / 해제$/ }).locator('visible=true');
  const count = await releases.count();
  service.next('DELETE *block', { hold: true });
  await releases.nth(0).click();
  await releases.nth(1).click();
  await expect(releases).toHaveCount(count - 1);
  await service.release();
  await expect(releases).toHaveCount(count - 2);
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expect(page.locator('#profile').getByRole('link', { name: '별빛아래텐트' })).toBeVisible();
  await app.openLink('search/별빛아래텐트?type=store');
  await expect(found.first()).toBeVisible();
});

test("a member deletes the account with a reason, which also ends the socket's subscription", async ({
  app,
  page,
  service,
}) => {
  const socketEvents: string[] = [];
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => socketEvents.push(String(payload)));
    socket.on('close', () => socketEvents.push('closed'));
  });
  await app.openAs();
  await press(page, '마이', 'tab');
  await press(page, '설정');
  await press(page, '로그인 정보');
  await press(page, '회원 탈퇴');
  await press(page, /선택해주세요$/);
  await press(page, '기타', 'radio');
  await expect(control(page, '제출하기')).toBeDisabled();
  const words = field(page, '탈퇴하시는 이유를 알려주세요');
  await words.fill(' \n ');
  await words.blur();
  await expect(control(page, '제출하기')).toBeDisabled();
  await words.fill(' 산을 떠나요\n\n\n\n안녕히');
  // Pasted text is cut to the maximum length.
  await words.press('End');
  await page.keyboard.insertText('!'.repeat(2000));
  await expect.poll(async () => (await words.inputValue()).length).toBe(1000);
  await press(page, '제출하기');
  app.allowErrors();
  service.next('POST *withdrawal', { status: 500 });
  await press(page, '네, 탈퇴할게요');
  await expectText(page, '실패하였습니다');
  // Before the response arrives, socket events report the deletion of the user's own crews.
  service.next('POST *withdrawal', { delay: 500 });
  await press(page, '제출하기');
  await press(page, '네, 탈퇴할게요');
  await expect(control(page, '전화번호로 시작하기')).toBeVisible();
  const sent = service.requests('POST *withdrawal').at(-1)?.body;
  expect(sent).toEqual({
    template_id: 8,
    withdrawal_reason: expect.stringMatching(/^산을 떠나요\n\n안녕히!+$/),
  });
  await expect.poll(() => socketEvents.at(-1)).toBe('closed');
  expect(socketEvents.at(-2)).toMatch(/"unsubscription","token":"\S+"/);
});
