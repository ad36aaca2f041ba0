import type { Page } from '@playwright/test';
import {
  acceptTerms,
  findProductForSale,
  openCheckout,
  openGateway,
  productLink,
} from './lib/buying';
import { messageInput, sendMessage } from './lib/chats';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { byId, ME } from './lib/records';
import { control, deepLink, expectText, home, linkTo, moveClock, press } from './lib/screen';

// Android can close the app without ending its code: the next start draws all views anew.

const CHAT = 'message/2?room_type=store';

/** Closes the app and opens it again, by a link or from the home screen. */
const reopen = (page: Page, link?: string) =>
  page.evaluate((detail) => {
    window.dispatchEvent(new CustomEvent('reopen', { detail }));
  }, link && deepLink(link));

test('a link opens its page although a payment was open', { tag: '@android' }, async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await reopen(page);
  await expect(home(page)).toBeVisible();
  await reopen(page, 'goods/12');
  await expect(control(page, '판매자 정보', 'heading')).toBeVisible();
});

test('the buttons of the system stay dark on the white app', { tag: '@android' }, async ({
  app,
  page,
}) => {
  const bars = page.locator('#bars');
  await app.openAs(ME);
  await expect(bars).toHaveAttribute('data-buttons', 'dark');
  await reopen(page);
  await expect(bars).not.toHaveAttribute('data-buttons');
  await expect(bars).toHaveAttribute('data-buttons', 'dark');
});

test('photos on their way arrive, and a message that has failed can be sent again', {
  tag: '@android',
}, async ({ app, page, service }) => {
  app.allowErrors();
  const photos = page.getByRole('log').getByRole('button', { name: /, 사진 \d\/\d$/ });
  const room = byId(service.world.rooms, 2);
  await app.openAs(ME, linkTo(CHAT));
  await expect(messageInput(page)).toBeEditable();
  service.next('POST /api/v1/chatrooms/:roomId/messages', { status: 500 });
  await sendMessage(page, '내일 뵐게요');
  await expect(control(page, '다시 보내기')).toBeVisible();
  await pickFiles(page, '사진, 동영상 첨부', await tentPhotos(page, service, 2));
  await expect(control(page, '사진 1 삭제')).toBeVisible();
  service.next('POST /v3/medias', { hold: true });
  await press(page, '보내기');
  await expect(photos).toHaveCount(2);

  await reopen(page, CHAT);
  await expect(messageInput(page)).toBeEditable();
  await expect(photos).toHaveCount(2);
  await service.release();
  await expect.poll(() => room.messages.at(-1)?.type).toBe('chat_image');
  await press(page, '다시 보내기');
  await page.getByRole('dialog').getByRole('button', { name: '다시 보내기' }).click();
  await expect.poll(() => room.messages.at(-1)?.message).toBe('내일 뵐게요');
});

test('a forced update is announced once a message has been sent', { tag: '@android' }, async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo(CHAT));
  await expect(messageInput(page)).toBeEditable();
  // The app keeps its remote configuration for a minute.
  await moveClock(page, 0.1);
  service.setRemote({ minimumAppVersion: JSON.stringify({ version: '99.0.0', build: 9_900 }) });
  service.next('POST /api/v1/chatrooms/:roomId/messages', { hold: true });
  await sendMessage(page, '내일 뵐게요');
  const read = page.waitForResponse(/remote-config/);
  await reopen(page);
  await read;
  await service.release();
  await expectText(page, /새로운 버전이 출시되었습니다/);
});
