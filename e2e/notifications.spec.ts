import type { Service } from '../service/testing';
import type { PushDevice } from '../src/records';
import { expect, test } from './lib/fixtures';
import { allowNotifications, receivePush, shownTitles, tapNotification } from './lib/notifications';
import { ME } from './lib/records';
import { control, expectText, home, linkTo, press, setAppVisibility } from './lib/screen';
import { phoneOf, signIn } from './lib/signIn';

/** The trade chats of the first member, each with the other member's name. */
const roomsOf = ({ world }: Service) =>
  world.rooms
    .filter(({ members, productId }) => members.has(ME) && productId)
    .map(({ id, members }) => {
      const partner = [...members.keys()].find((memberId) => memberId !== ME) ?? -1;
      return { id: String(id), partner: world.member(partner).info.nickname ?? '' };
    });

test('a push message for the open chat is not shown; one for another chat opens that', async ({
  app,
  page,
  service,
}) => {
  const [open, ...rest] = roomsOf(service);
  const other = rest.find(({ partner }) => partner !== open?.partner);
  if (!open || !other) throw new Error('The first member talks with too few people');
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`message/${open.id}`));
  const heading = (name: string) => page.getByRole('heading', { name }).locator('visible=true');
  await expect(heading(open.partner)).toBeVisible();
  // The phone is registered once the app listens for push messages.
  await expect.poll(() => service.requests('POST /v1/devices/fcm').length).toBe(1);

  const type = 'chat_message_product';
  await receivePush(page, 'a', '열린 방', { type, room_id: open.id });
  // The last of several that arrive together, and that one twice.
  const together = ['b', 'c', 'd', 'd'].map((id) =>
    receivePush(page, id, `다른 방 ${id}`, { type, room_id: other.id }),
  );
  await Promise.all(together);
  await expect.poll(() => shownTitles(page)).toEqual(['다른 방 d']);
  await tapNotification(page);
  await expect(heading(other.partner)).toBeVisible();
  await press(page, '뒤로');
  await expect(heading(open.partner)).toBeVisible();
});

test('a notification whose picture loads slowly does not replace a newer one', {
  // Only there does the app load the picture.
  tag: '@ios',
}, async ({ app, page, service }) => {
  await allowNotifications(page);
  await app.openAs(ME);
  await expect.poll(() => service.requests('POST /v1/devices/fcm').length).toBe(1);
  const all = await page.evaluateHandle(() => {
    const titles: string[] = [];
    window.Notification = new Proxy(window.Notification, {
      construct: (Shown, [title, options]) => {
        titles.push(title);
        return new Shown(title, options);
      },
    });
    return titles;
  });
  let deliver = () => {};
  const isDelivered = new Promise<void>((resolve) => {
    deliver = resolve;
  });
  await page.route('**/late.jpg', async (route) => {
    await isDelivered;
    await route.fulfill({ body: '' });
  });
  await page.route('**/next.jpg', (route) => route.fulfill({ body: '' }));
  const receive = (title: string, picture = '') =>
    receivePush(page, title, title, {
      type: 'chat_image_product',
      room_id: '1',
      image: picture && `${service.origin}/${picture}`,
    });
  const asked = page.waitForRequest('**/late.jpg');
  await receive('사진', 'late.jpg');
  await asked;
  await receive('글');
  await expect.poll(() => shownTitles(page)).toEqual(['글']);
  const loaded = page.waitForResponse('**/late.jpg');
  deliver();
  await (await loaded).finished();
  // By the time that this one's picture has loaded, the late one would be shown.
  await receive('다음 사진', 'next.jpg');
  await expect.poll(() => shownTitles(page)).toEqual(['다음 사진']);
  expect(await all.jsonValue()).toEqual(['글', '다음 사진']);
});

test('a phone registers with the token of Firebase, through which the service sends', {
  tag: ['@android', '@ios'],
}, async ({ app, page, service }) => {
  await allowNotifications(page);
  await app.openAs(ME);
  await expect
    .poll(() => service.requests('POST /v1/devices/fcm').map(({ body }) => body))
    .toMatchObject([{ registration_id: 'firebase-token' }]);
});

test('a tapped notification scrolls to its comment, also when the post is already open', async ({
  app,
  page,
  service,
}) => {
  const own = service.world.posts.filter(({ writerId }) => writerId === ME);
  const post = own.find(({ crewId }) => !crewId);
  const inCrew = own.find(({ crewId }) => crewId);
  if (!post || !inCrew) throw new Error('The first member has written too little');
  const comment = async (path: string, content: string) => {
    const answer = await page.request.post(`${service.origin}/v3/${path}/comments`, {
      headers: { authorization: `Bearer ${service.signIn(2).access}` },
      data: { content },
    });
    return String((await answer.json()).id);
  };
  const tap = async (title: string, data: Record<string, string>) => {
    await setAppVisibility(page, 'hidden');
    await receivePush(page, title, title, data);
    await expect.poll(() => shownTitles(page)).toEqual([title]);
    await tapNotification(page);
    await setAppVisibility(page, 'visible');
  };
  const marked = page.getByTestId('mark').locator('visible=true').locator('..');
  const field = page.getByPlaceholder(/을 입력해주세요/).locator('visible=true');
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`feed/${post.id}`));
  await field.fill('아직 쓰는 중');
  await expect.poll(() => service.requests('POST /v1/devices/fcm').length).toBe(1);
  await tap('새 댓글', {
    type: 'push_message_board_comment_created',
    board_id: String(post.id),
    board_comment_id: await comment(`boards/${post.id}`, '저도 같이 가요'),
  });
  await expect(marked).toContainText('저도 같이 가요');
  await expect(marked).toBeInViewport({ ratio: 1 });
  await expect(field).toHaveValue('아직 쓰는 중');

  const { crewId, crew_board_id } = inCrew;
  await app.openLink(`crew/${crewId}/feed/${crew_board_id}`);
  await expect(field).toHaveValue('');
  await app.openLink('profile/2');
  await expect(field).toHaveCount(0);
  await tap('크루 댓글', {
    type: 'push_message_crew_board_comment_created',
    crew_id: String(crewId),
    crew_board_id: String(crew_board_id),
    crew_board_comment_id: await comment(
      `crews/${crewId}/boards/${crew_board_id}`,
      '크루에서도 봤어요',
    ),
  });
  await expect(marked).toContainText('크루에서도 봤어요');
  await expect(marked).toBeInViewport({ ratio: 1 });
  await press(page, '뒤로');
  await expect(field).toHaveValue('아직 쓰는 중');
});

test("a new comment on one's post shows a dot on the bell, and its notification opens the comment", async ({
  app,
  page,
  service,
}) => {
  const post = service.world.posts.find(({ writerId, crewId }) => writerId === ME && !crewId);
  const me = service.world.member(ME);
  me.notifications = me.notifications.map((entry) => ({ ...entry, is_unread: false }));
  await app.openAs();
  await press(page, '스토어', 'tab');
  const answer = async (content: string) => {
    const path = `${service.origin}/v3/boards/${post?.id}/comments`;
    const headers = { authorization: `Bearer ${service.signIn(2).access}` };
    expect((await page.request.post(path, { headers, data: { content } })).ok()).toBe(true);
  };
  await answer('다음에는 저도 갈래요');

  await press(page, '홈', 'tab');
  const dot = page.getByTestId('news');
  await expect(dot).toBeVisible();
  const lists = () => service.requests('GET *notifications');
  const { length } = lists();
  service.next('GET *notifications', { hold: true });
  await press(page, '알림, 새 소식 있음');
  await expect.poll(lists).toHaveLength(length + 1);
  await app.screenshot('notifications-awaited');
  // The notifications are marked as read only after they have loaded; otherwise none would appear
  // as new.
  expect(service.requests('POST *read-all')).toEqual([]);
  await service.release();
  await page
    .getByRole('link', { name: /^새 알림, .*댓글/ })
    .locator('visible=true')
    .first()
    .click();
  const marked = page.getByTestId('mark').locator('visible=true').locator('..');
  await expect(marked).toContainText('다음에는 저도 갈래요');
  await press(page, '뒤로');
  await answer('언제 가세요?');
  await app.pull(page.locator('#notifications'));
  await expect.poll(() => service.requests('POST *read-all')).toHaveLength(2);
  await press(page, '뒤로');
  await expect(dot).toHaveCount(0);
});

test('going back from a notification that started the app leads to the home', async ({
  app,
  page,
  service,
}) => {
  const [room] = roomsOf(service);
  await app.openAs(ME, `/?push=chat_message_product&room_id=${room?.id}`);
  await expect(control(page, room?.partner ?? '', 'heading')).toBeVisible();
  await press(page, '뒤로');
  await expect(home(page)).toBeVisible();
});

test('after signing out, the next member is registered for push messages and sees none of the previous one', async ({
  app,
  page,
  service,
}) => {
  const registered = () =>
    service.requests('POST /v1/devices/fcm').map(({ body }) => (body as PushDevice).nickname);
  const [last, next] = [1, 4].map((id) => service.world.member(id).info.nickname);
  await allowNotifications(page);
  await app.openAs();
  await expect.poll(registered).toEqual([last]);
  await receivePush(page, 'a', '이전 회원의 알림', { type: 'chat_message_product', room_id: '1' });
  await expect.poll(() => shownTitles(page)).toEqual(['이전 회원의 알림']);

  service.next('POST /v1/devices/fcm/revoke_all', { hold: true });
  await press(page, '마이', 'tab');
  await press(page, '설정');
  await press(page, '로그아웃');
  await press(page, /^네, /);
  await signIn(page, service, phoneOf(service, 4));
  await expect(home(page)).toBeVisible();
  expect(await shownTitles(page)).toEqual([]);
  await service.release();
  await expect.poll(registered).toEqual([last, next]);
  await receivePush(page, 'b', '새 회원의 알림', { type: 'notice_from_tomorrow' });
  await expect.poll(() => shownTitles(page)).toEqual(['새 회원의 알림']);
});

test("notifications that are allowed later in the phone's settings arrive at once", {
  tag: '@native',
}, async ({ app, page, service }) => {
  const setPermission = (permission: NotificationPermission) =>
    page.evaluate((value) => Object.assign(Notification, { permission: value }), permission);
  await page.addInitScript(() => {
    const phone = {
      permission: 'default',
      requestPermission: async () => {
        if (phone.permission === 'default') phone.permission = 'denied';
        return phone.permission;
      },
    };
    Object.assign(window, { Notification: phone });
  });
  // Leaving the app ends the chats' connection, which may still be opening.
  app.allowErrors();
  await app.openAs();
  await expect.poll(() => page.evaluate(() => Notification.permission)).toBe('denied');
  await setAppVisibility(page, 'hidden');
  await setPermission('granted');
  await setAppVisibility(page, 'visible');
  await expect.poll(() => service.requests('POST /v1/devices/fcm').length).toBe(1);
});

test("the notification settings ask for permission and show the service's values", async ({
  app,
  page,
  service,
}) => {
  await allowNotifications(page);
  await page.addInitScript(() => {
    const allowed = window.Notification;
    Object.assign(allowed, {
      permission: 'denied',
      requestPermission: async () => allowed.permission,
    });
    // The permission is granted with the next tap.
    window.addEventListener('pointerdown', () => {
      Object.assign(allowed, { permission: 'granted' });
    });
  });
  await app.openAs(ME, linkTo('notificationsetting'));
  await expectText(page, '알림을 켜고 새 소식을 받아보세요');
  const chat = page.getByRole('switch', { name: '거래 채팅' });
  await expect(chat).toBeDisabled();
  await app.screenshot('notification-settings-off');
  await press(page, '알림 허용하기');
  await expect(chat).toBeEnabled();
  await app.screenshot('notification-settings');

  const isOn = service.world.member(ME).info.allow_chatting_push ?? false;
  const path = 'POST /accounts/users/set-allow-chatting-push';
  app.allowErrors();
  service.next(path, { status: 500, times: 2 });
  await chat.click();
  await expectText(page, '실패하였습니다');
  await expect(chat).toBeChecked({ checked: isOn });
  // The change is saved although its response is lost.
  service.next(path, { status: 504, isDone: true });
  await chat.click();
  await expect(chat).toBeChecked({ checked: !isOn });
  const answer = () => service.requests(path).at(-1)?.status;
  await expect.poll(answer).toBe(200);
  // Both switches change at once (optimistic update), and both changes are sent.
  service.next(path, { hold: true });
  await chat.click();
  await expect.poll(answer).toBeUndefined();
  await expect(chat).toBeChecked({ checked: isOn });
  await press(page, '이벤트 및 혜택', 'switch');
  await expect(control(page, '이벤트 및 혜택', 'switch')).toBeChecked();
  await service.release();
  await expectText(page, /수신 동의 \d{4}-\d\d-\d\d$/);
  expect(service.world.member(ME).info.allow_chatting_push).toBe(isOn);

  await setAppVisibility(page, 'hidden');
  await page.evaluate(() => Object.assign(window.Notification, { permission: 'denied' }));
  await setAppVisibility(page, 'visible');
  await expectText(page, '알림을 켜고 새 소식을 받아보세요');
  expect(service.requests('POST /v1/devices/fcm/revoke_all')).toHaveLength(1);
});
