import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { addMessage } from '../service/world/rooms';
import { draftOrder, moveOrder } from '../service/world/trade';
import type { OrderStatus } from '../src/records';
import { bubble, messageInput, messagesTab, nameOf, openRoom, sendMessage } from './lib/chats';
import { type PickedFile, pickFiles, shortVideo } from './lib/files';
import { expect, otherPhone, test } from './lib/fixtures';
import { centerOf, tapTwice, waitUntilHeard } from './lib/gestures';
import { byId, ME } from './lib/records';
import { control, expectText, linkTo, press, selectedText } from './lib/screen';

const roomOf = (service: Service) => byId(service.world.rooms, 1);
const sellerOf = (service: Service) =>
  [...roomOf(service).members].find((id) => id !== ME) as number;

const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name }).locator('visible=true').last();

async function attach(page: Page, files: PickedFile[]) {
  await pickFiles(page, '사진, 동영상 첨부', files);
  await expect(page.getByRole('button', { name: /(사진|동영상) \d+ 삭제/ })).toHaveCount(
    files.length,
  );
}

/** Attaches photos, each cut from another part of the screen, and videos. */
async function pick(page: Page, photos: number, videos: number) {
  const files: PickedFile[] = [];
  for (let index = 0; index < photos; index += 1) {
    const clip = { x: 0, y: index * 120, width: 300, height: 400 - index * 100 };
    const buffer = await page.screenshot({ type: 'jpeg', clip });
    files.push({ name: `${index}.jpg`, mimeType: 'image/jpeg', buffer });
  }
  for (let index = 0; index < videos; index += 1) {
    files.push({ ...shortVideo, name: `${index}.mp4` });
  }
  await attach(page, files);
}

const inRoom = (page: Page) => page.getByRole('log');
const photosIn = (page: Page) => inRoom(page).getByRole('button', { name: /, 사진 \d\/\d$/ });
const videosIn = (page: Page) => inRoom(page).getByRole('button', { name: /, 동영상$/ });

test('text, photos and videos are sent with one tap, and a failed upload can be resent', {
  tag: '@native',
}, async ({ app, browser, page, service }) => {
  app.allowErrors();
  const seller = sellerOf(service);
  await app.openAs();
  const other = await otherPhone(browser, service, seller);
  await openRoom(page, nameOf(service, seller));
  await openRoom(other, nameOf(service, ME));
  await pick(page, 3, 2);
  await messageInput(page).fill('이런 상태예요');
  service.next('POST /v3/medias', { status: 500 });
  await press(page, '보내기');

  const resend = page.getByRole('button', { name: '다시 보내기' });
  await expect(resend).toHaveCount(1);
  await expect.poll(() => roomOf(service).messages.at(-1)?.type).toBe('chat_video');
  await app.screenshot('chat-media-failed');
  await resend.click();
  await press(page, '다시 보내기');
  await expect(resend).toHaveCount(0);

  for (const phone of [page, other]) {
    await expect(photosIn(phone)).toHaveCount(3);
    await expect(videosIn(phone)).toHaveCount(2);
  }
  await app.screenshot('chat-media');
  const sent = roomOf(service).messages.slice(-4);
  expect(sent.map(({ type }) => type).sort()).toEqual([
    'chat_image',
    'chat_message',
    'chat_video',
    'chat_video',
  ]);
  expect(sent[0]?.message).toBe('이런 상태예요');
  expect(sent.find(({ type }) => type === 'chat_image')?.images).toHaveLength(3);
  await other.screenshot({ path: 'dist/pictures/chat-media-other.png' });
  await photosIn(other).nth(1).click();
  await expect(other.getByRole('button', { name: '저장하기' })).toBeVisible();
});

test('photos that were sent while the picker loads another one stay sent', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 2, 0);
  const chooser = page.waitForEvent('filechooser');
  await press(page, '사진, 동영상 첨부');
  const slow = await chooser;
  await press(page, '보내기');
  await expect(photosIn(page)).toHaveCount(2);
  await slow.setFiles([shortVideo]);
  await expect(page.getByRole('button', { name: '동영상 1 삭제' })).toBeVisible();
});

test('messages sent during a photo upload appear above the photos', async ({
  app,
  page,
  service,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 3, 0);
  service.next('POST /v3/medias', { hold: true });
  await press(page, '보내기');
  await expect(photosIn(page)).toHaveCount(3);
  await sendMessage(page, '잘 보이시나요?');
  await expect(bubble(page, '잘 보이시나요?')).toBeInViewport({ ratio: 1 });
  await expect.poll(() => roomOf(service).messages.at(-1)?.message).toBe('잘 보이시나요?');
  const writerId = sellerOf(service);
  addMessage(service.world, roomOf(service), {
    type: 'chat_message',
    message: '아직이요',
    writerId,
  });
  await expect(bubble(page, '아직이요')).toBeInViewport({ ratio: 1 });
  await service.release();
});

test('photos that fail to upload after their text was sent show a visible resend button', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await page.setViewportSize({ width: 360, height: 640 });
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 3, 0);
  await messageInput(page).fill('세 장이에요');
  service.next('POST /v3/medias', { status: 500 });
  await press(page, '보내기');
  await expect.poll(() => roomOf(service).messages.at(-1)?.message).toBe('세 장이에요');
  await expect(page.getByRole('button', { name: '다시 보내기' })).toBeInViewport({ ratio: 1 });
});

test('a photo that failed to send stays visible while new messages arrive', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const writerId = sellerOf(service);
  await app.openAs();
  await openRoom(page, nameOf(service, writerId));
  await pick(page, 1, 0);
  service.next('POST /v3/medias', { status: 500 });
  await press(page, '보내기');
  const resend = page.getByRole('button', { name: '다시 보내기' });
  await expect(resend).toBeInViewport({ ratio: 1 });
  const receiveMessage = async (message: string) => {
    addMessage(service.world, roomOf(service), { type: 'chat_message', message, writerId });
    await expect(bubble(page, message)).toBeInViewport({ ratio: 1 });
  };
  for (const message of ['사진도 있나요?', '기다릴게요']) {
    await receiveMessage(message);
    await expect(resend).toBeInViewport({ ratio: 1 });
  }
  // With the keyboard open there is space for either the photo or the new message.
  await page.setViewportSize({ width: 390, height: 460 });
  for (let line = 1; line < 7; line += 1) await receiveMessage(`${line}번째 줄`);
});

test('own new photos are fully visible after scrolling back from older messages', async ({
  app,
  page,
  service,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  const writerId = sellerOf(service);
  const receiveMessage = (message: string) =>
    addMessage(service.world, roomOf(service), { type: 'chat_message', message, writerId });
  for (let line = 0; line < 15; line += 1) receiveMessage(`${line}번째 줄`);
  const received: string[] = [];
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => received.push(String(payload))),
  );
  await app.openAs();
  await openRoom(page, nameOf(service, writerId));
  await expect(bubble(page, '14번째 줄')).toBeInViewport();
  await inRoom(page).hover();
  // Until the list has measured its rows, it returns to the newest.
  await waitUntilHeard(page);
  await page.mouse.wheel(0, -900);
  const toNewest = page.getByRole('button', { name: '최근 메시지로 이동' });
  await expect(toNewest).toBeVisible();
  receiveMessage('보고 계세요?');
  await expect.poll(() => received.join()).toContain('보고 계세요?');
  await toNewest.click();
  await expect(toNewest).toBeHidden();
  await pick(page, 3, 0);
  service.next('POST /v3/medias', { hold: true });
  await press(page, '보내기');
  await expect(photosIn(page).last()).toBeInViewport({ ratio: 1 });
  await service.release();
});

test('with the keyboard open on a small phone, a long text with a photo leaves the header visible', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 1, 0);
  await page.setViewportSize({ width: 360, height: 300 });
  await messageInput(page).fill('한 줄\n'.repeat(8));
  await messageInput(page).press('End');
  for (const name of ['뒤로', '사진 1', '보내기']) {
    await expect(control(page, name)).toBeInViewport({ ratio: 1 });
  }
});

test('the message field stays at the bottom of the screen when an attached photo is removed', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 1, 0);
  await messageInput(page).fill('두 줄\n이에요');
  // Until it stands above the keyboard.
  await waitUntilHeard(page);
  await centerOf(messageInput(page));
  const foot = () => messageInput(page).evaluate((field) => field.getBoundingClientRect().bottom);
  const place = await foot();
  const drop = control(page, '사진 1 삭제');
  await drop.click();
  await expect(drop).toHaveCount(0);
  await expect.poll(foot).toBe(place);
});

test('a failed upload can be resent or deleted, whatever the cause', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  const { messages: said } = roomOf(service);
  const before = said.length;
  const resend = page.getByRole('button', { name: '다시 보내기' });
  const faults = [
    () => page.route('**/v3/medias', (route) => route.abort('connectionreset'), { times: 1 }),
    () => service.next('POST /v3/medias', { status: 201, body: { images: [{ id: 1 }] } }),
  ];
  for (const [index, disturb] of faults.entries()) {
    await pick(page, 2, 0);
    await disturb();
    await press(page, '보내기');
    await expect(resend).toHaveCount(1);
    expect(said).toHaveLength(before + index);
    await resend.click();
    await press(page, '다시 보내기');
    await expect(resend).toHaveCount(0);
    await expect.poll(() => said.length).toBe(before + index + 1);
    expect(said.at(-1)?.images).toHaveLength(2);
  }

  await attach(page, [{ name: '0.mp4', mimeType: 'video/mp4', buffer: Buffer.from('no video') }]);
  await sendMessage(page, '이 영상 보이세요?');
  await expect(resend).toHaveCount(1);
  await app.screenshot('chat-broken-video');
  await resend.click();
  await press(page, '삭제하기');
  await expect(resend).toHaveCount(0);
  await expect(videosIn(page)).toHaveCount(0);
  expect(said.slice(before).map(({ type }) => type)).toEqual([
    'chat_image',
    'chat_image',
    'chat_message',
  ]);
});

test('a photo that is open full screen stays the same while new messages arrive', async ({
  app,
  page,
  service,
}) => {
  const send = (kind: string) =>
    addMessage(service.world, roomOf(service), {
      type: 'chat_image',
      message: '사진을 보냈어요',
      writerId: sellerOf(service),
      images: [{ id: 1, url: `${service.origin}/pictures/${kind}-3.JPEG` }],
      medias: [],
    });
  send('tent');
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await photosIn(page).last().click();
  const opened = page.getByRole('img', { name: '사진 1' });
  await expect(opened).toBeVisible();
  for (let each = 0; each < 30; each += 1) {
    send('chair');
    await expect(photosIn(page).last().locator('img')).toHaveAttribute('src', /chair/);
  }
  await expect(opened).toHaveAttribute('src', /tent/);
});

test('replying to photos takes text only, and photos attached before are kept for the next message', async ({
  app,
  page,
  service,
}) => {
  const room = roomOf(service);
  const url = `${service.origin}/pictures/tent-3.JPEG`;
  const photos = addMessage(service.world, room, {
    type: 'chat_image',
    message: '사진을 보냈어요',
    writerId: sellerOf(service),
    images: [1, 2].map((id) => ({ id, url })),
    medias: [],
  });
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await pick(page, 1, 0);
  await photosIn(page).last().click({ delay: 900 });
  await press(page, '답장하기');
  const answer = page.getByPlaceholder('답장을 입력해주세요');
  await expect(answer).toBeFocused();
  await expect(page.getByText('사진 2장')).toBeVisible();
  await expect(page.getByRole('button', { name: '사진, 동영상 첨부' })).toHaveCount(0);
  await expect(control(page, '사진 1 삭제')).toHaveCount(0);
  await app.screenshot('chat-answer');
  await answer.fill('색이 예쁘네요');
  await tapTwice(page, control(page, '보내기'));
  await expect(messageInput(page)).toBeVisible();
  await expect.poll(() => room.messages.at(-1)?.parentId).toBe(photos.id);
  await press(page, '보내기');
  await expect.poll(() => room.messages.at(-1)?.images?.length).toBe(1);
});

test('buyer and seller each see their own cards for every step of a trade', async ({
  app,
  browser,
  page,
  service,
}) => {
  // The review of the last card does not exist on the service, so loading it fails.
  app.allowErrors();
  const { world } = service;
  const room = roomOf(service);
  const seller = sellerOf(service);
  const product = byId(world.products, room.productId);
  if (!product) throw new Error('The talk is about nothing');
  await app.openAs();
  const other = await otherPhone(browser, service, seller);
  await openRoom(page, nameOf(service, seller));
  await openRoom(other, nameOf(service, ME));
  await sendMessage(page, '아직 판매하시나요?');

  const sums = { quantity: 1, total_price: product.price, total_delivery_fee: 0 };
  // The product has no sizes or colours to choose from.
  const order = draftOrder(world, product, ME, { ...sums, options: [{ quantity: 1 }] });
  const steps: [OrderStatus, forBuyer: string, forSeller: string][] = [
    ['ready', '가상계좌 확인하기', '주문 확인하기'],
    ['paid', '주문 확인하기', '판매 승인/거절하기'],
    ['approved', '구매 확정하기', '주문 확인하기'],
  ];
  for (const [status, forBuyer, forSeller] of steps) {
    moveOrder(world, order, status);
    for (const [phone, button] of [
      [page, forBuyer],
      [other, forSeller],
    ] as const) {
      const last = inRoom(phone).getByRole('button', { name: button }).last();
      await expect(last).toBeInViewport();
      if (phone === page) await app.screenshot(`chat-card-${status}`);
      await last.click();
      await expect(heading(phone, '주문')).toBeVisible();
      await press(phone, '뒤로');
    }
  }
  moveOrder(world, order, 'confirmed');
  const settlement = '구매 확정 후 영업일 기준 1일 뒤에 정산됩니다';
  await expect(inRoom(other).getByText(settlement)).toBeVisible();
  await expect(inRoom(page).getByText(settlement)).toHaveCount(0);
  const reviewer = { id: ME, nickname: nameOf(service, ME) };
  addMessage(world, room, {
    type: 'chat_system_message_review_product_created',
    writerId: ME,
    review: { id: 1, rating: 5, reviewer },
    args: { order: { order_number: order.order_number } },
  });
  for (const [phone, button] of [
    [page, '보낸 후기 보기'],
    [other, '후기 확인하기'],
  ] as const) {
    await inRoom(phone).getByRole('button', { name: button }).click();
    await expect(heading(phone, '후기')).toBeVisible();
  }
});

test('the seller chooses the buyer among all members who wrote about the product', async ({
  app,
  page,
  service,
}) => {
  // The review page requests the trade's review, which does not exist yet.
  app.allowErrors();
  const { world } = service;
  const roomsAbout = ({ id }: { id: number }) =>
    world.rooms.filter((room) => room.productId === id);
  const product = world.products.find(
    (each) => each.sellerId === ME && roomsAbout(each).length > 11,
  );
  if (!product) throw new Error('Nobody has asked the first member');
  await app.openAs(ME, linkTo(`goods/${product.id}`));
  await press(page, /^판매중/);
  await page.getByRole('radio', { name: '거래 완료' }).click();
  const people = page.getByRole('radio', { name: /, / }).locator('visible=true');
  // The list only has those near the screen.
  await expect(people.nth(10)).toBeVisible();
  const choose = page.getByRole('button', { name: '선택하기' });
  await expect(choose).toBeDisabled();
  const name = (await people.nth(4).getAttribute('aria-label'))?.split(', ')[0] ?? '';
  const chosen = page.getByRole('radio', { name: new RegExp(`^${name}, `) });
  await chosen.click();

  // Meanwhile new messages arrive, and the list is sorted differently after a refresh.
  const [first] = roomsAbout(product);
  if (first) addMessage(world, first, { type: 'chat_message', message: '저요!', writerId: 2 });
  world.rooms.reverse();
  await app.pull(people.first());
  await expect(people.first()).not.toHaveAccessibleName(new RegExp(`^${name}, `));
  await expect(chosen).toBeChecked();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1);
  await app.screenshot('trader-select');
  await choose.click();
  await expect(page.getByText('거래가 완료되었습니다')).toBeVisible();
  await expect(heading(page, '후기')).toBeVisible();
  const buyerId = world.orders.findLast(({ productId }) => productId === product.id)?.buyerId;
  expect(nameOf(service, buyerId ?? 0)).toBe(name);
  await press(page, '뒤로');
  await expect(page.getByText('거래 완료').first()).toBeVisible();
});

test('a link shows a preview of its page, which is requested only once', async ({
  app,
  build,
  page,
  service,
}) => {
  let previewRequests = 0;
  await page.route('https://gear.example/new', (route) => {
    previewRequests += 1;
    const headers = { 'access-control-allow-origin': '*' };
    const picture = `${service.origin}/pictures/tent-3.JPEG`;
    const body = `<title>새 텐트</title><meta property="og:image" content="${picture}">`;
    return route.fulfill({ headers, contentType: 'text/html', body });
  });
  await app.open('/?gallery=Chat');
  const preview = page.getByRole('link', { name: '새 텐트, gear.example' });
  await expect(preview).toBeAttached();
  await page.getByRole('link', { name: /^바람 부는 날/ }).scrollIntoViewIfNeeded();
  await app.screenshot('chat-links');
  if (build === 'web') await page.getByRole('link', { name: 'Gallery, back' }).click();
  else await page.keyboard.press('Escape');
  await press(page, 'Chat', 'link');
  await expect(preview).toBeAttached();
  expect(previewRequests).toBe(1);
});

test('the chat menu offers the fraud check, blocking and leaving', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const seller = sellerOf(service);
  await app.openAs();
  await openRoom(page, nameOf(service, seller));
  await press(page, '더보기');
  await app.screenshot('chat-menu');
  await press(page, '사기 이력 조회');
  const account = page.getByRole('textbox', { name: '계좌번호' });
  // Without the menu's entry, which may still be closing.
  const checks = page.getByRole('button', { name: '조회', exact: true });
  const checkAccount = checks.first();
  await account.fill('110-1234-0000');
  await expect(account).toHaveValue('11012340000');
  const phone = page.getByRole('textbox', { name: '휴대폰' });
  await phone.fill('+82 10-5555-1111');
  await expect(phone).toHaveValue('01055551111');
  const checkPhone = checks.last();
  const search = 'POST /v3/fraud/search';
  service.next(search, { hold: true });
  await checkAccount.click();
  await expect.poll(() => service.requests(search)).toHaveLength(1);
  await expect(checkPhone).toBeDisabled();
  await service.release();
  await expect(checkPhone).toBeEnabled();
  await expect(page.getByText('최근 3개월 이내 등록된 피해사례가 있습니다')).toBeVisible();
  await expect(checkAccount).toBeDisabled();
  await app.screenshot('fraud-found');
  // Nine more checks on the same day reach the daily limit.
  service.world.member(ME).lookUps?.push(...Array(9).fill(service.clock.now()));
  // A tap selects the old number, so typing replaces it.
  await account.click();
  await expect.poll(() => selectedText(page)).toBe('11012340000');
  await page.keyboard.type('1101234111');
  await checkAccount.click();
  await expect(page.getByText('사기 이력은 하루 최대 10회까지 조회할 수 있습니다')).toBeVisible();
  // The previous result stays, with the number that it belongs to.
  await expect(page.getByText('11012340000')).toBeVisible();
  await press(page, '뒤로');

  await page.getByRole('link', { name: '거래 시 주의사항' }).click();
  await expect(page.getByText(/앱 내에서만 진행하세요/)).toBeInViewport();
  await app.screenshot('fraud-guide');
  await press(page, '확인');
  await expect(account).toHaveValue('');
  await press(page, '뒤로');

  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, /^네/);
  await expectText(page, `${nameOf(service, seller)}님을 차단했어요`);
  await press(page, '더보기');
  service.next('POST */leave', { isDone: true });
  await press(page, '채팅방 나가기');
  await press(page, /^네/);
  await expect(messagesTab(page)).toBeVisible();
  await expect.poll(() => roomOf(service).away.has(ME)).toBe(true);
});
