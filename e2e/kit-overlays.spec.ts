import type { Locator, Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { centerOf } from './lib/gestures';
import { control, press } from './lib/screen';

/** Pulls a sheet down. Before the mouse lets go, `check` can look at how far the sheet has moved. */
async function pull(
  page: Page,
  from: Locator,
  distance: number,
  check?: (moved: () => Promise<number>) => Promise<void>,
) {
  const [x, y] = await centerOf(from);
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x, y + distance, { steps: 12 });
  await check?.(async () => (await centerOf(from))[1] - y);
  // Pauses before letting go: a flick would close the sheet, too.
  await page.waitForTimeout(100);
  await page.mouse.up();
}

test('a sheet follows the finger, springs back after a short drag and closes after a long one', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Sheet');
  // The second click of a double click hits the opening sheet's backdrop and must not close it.
  await control(page, '메뉴').dblclick();
  const row = control(page, '삭제하기');
  await row.click({ trial: true });
  const place = await row.boundingBox();

  // Dragging from a button does not press it.
  await pull(page, row, 80, (moved) => expect.poll(moved).toBeGreaterThan(50));
  await expect.poll(() => row.boundingBox()).toEqual(place);
  await pull(page, row, -200);
  expect(await row.boundingBox()).toEqual(place);
  await pull(page, row, 140);
  await expect(row).toHaveCount(0);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await press(page, '끌 수 없는 시트');
  await control(page, '수정하기').click({ trial: true });
  await pull(page, page.getByText('수정하기'), 140, (moved) => expect.poll(moved).toBe(0));
});

test('a sheet that is reopened while it closes stays open and reports no close', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Sheet');
  await press(page, '고르면 다시 올라오는 시트');
  await press(page, '수정하기');
  await page.waitForTimeout(700);
  await expect(control(page, '수정하기')).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('닫힌 적 없음')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('1번 닫힘')).toBeVisible();
  await expect(control(page, '수정하기')).toHaveCount(0);
});

test('a tap beside a sheet that is still opening does not close it', async ({ app, page }) => {
  await page.clock.install();
  await app.open('/?gallery=Sheet');
  await control(page, '메뉴').click({ trial: true });
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1_000));
  await control(page, '메뉴').click();
  await page.clock.runFor(120);
  const pressBeside = () => page.mouse.click(200, 40);
  await pressBeside();
  // A busy app needs longer, by the journey's clock.
  await expect(async () => {
    await page.clock.runFor(1_000);
    await expect(control(page, '수정하기')).toBeInViewport({ ratio: 1, timeout: 100 });
  }).toPass();
  await expect(async () => {
    await pressBeside();
    await page.clock.runFor(1_000);
    await expect(control(page, '수정하기')).toHaveCount(0, { timeout: 100 });
  }).toPass();
});

test('a second tap on a closing sheet chooses nothing', async ({ app, page }) => {
  await page.clock.install();
  await app.open('/?gallery=Upload');
  await press(page, 'community');
  const option = page.getByRole('button', { name: '크루 만들기' });
  await option.click({ trial: true });
  const { x, y } = (await option.boundingBox()) ?? { x: 0, y: 0 };
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1_000));
  await page.mouse.click(x + 60, y + 30);
  // Until the sheet has moved, so that another option is below the finger.
  await expect(async () => {
    await page.clock.runFor(20);
    expect((await option.boundingBox())?.y).toBeGreaterThan(y + 30);
  }).toPass({ intervals: [0] });
  await page.mouse.click(x + 60, y + 30);
  await expect(page.getByTestId('said')).toHaveText('3번');
});

test('Escape closes the topmost overlay only', async ({ app, page }) => {
  await app.open('/?gallery=Modal');
  await press(page, '밀려 올라오는 창');
  await press(page, '시트 열기');
  await press(page, '질문');
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('로그아웃');

  await page.keyboard.press('Escape');
  await expect(question).toHaveCount(0);
  await expect(control(page, '질문')).toBeVisible();
  // The second press comes while the sheet is still closing, and must not close the window below.
  await page.keyboard.press('Escape');
  await page.keyboard.press('Escape');
  await expect(control(page, '질문')).toHaveCount(0);
  await expect(control(page, '시트 열기')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(control(page, '시트 열기')).toHaveCount(0);
});

test('a toast appears above all overlays and disappears with the one that showed it', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Modal');
  await press(page, '밀려 올라오는 창');
  await press(page, '아래 화면의 토스트');
  await control(page, '닫고 보기').waitFor();
  await press(page, '시트 열기');
  await expect(control(page, '닫고 보기')).toHaveCount(0, { timeout: 1_000 });
  await press(page, '이 시트의 토스트');
  const own = page.getByText('주소가 복사되었습니다');
  await expect(own).toBeInViewport({ ratio: 1 });
  await app.screenshot('toast-over-sheet');
  await page.keyboard.press('Escape');
  await expect(own).toHaveCount(0, { timeout: 1_000 });

  // This toast belongs to the screen below. It can be tapped, so the window does not cover it.
  await press(page, '아래 화면의 토스트');
  await press(page, '닫고 보기');
  await expect(control(page, '시트 열기')).toHaveCount(0);
  await expect(control(page, '닫고 보기')).toBeInViewport({ ratio: 1 });
  await expect(control(page, '닫고 보기')).toHaveCount(0);
});

test('a toast is not announced again by screen readers when the window above it closes', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await app.open('/?gallery=Modal');
  await press(page, '밀려 올라오는 창');
  await press(page, '아래 화면의 토스트');
  const toast = control(page, '닫고 보기');
  await expect(page.getByRole('alert')).toHaveCount(1);
  await page.clock.fastForward(1_000);
  await toast.click();
  await expect(control(page, '시트 열기')).toHaveCount(0);
  await expect(toast).toBeVisible();
  // Checked at once: after a while the toast disappears anyway.
  expect(await page.getByRole('alert').count()).toBe(0);
});

test('an alert returns one answer, and leaving a screen closes its sheets', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Alert');
  // The second click hits the opened alert or its backdrop.
  await control(page, 'chattingBlockUser').dblclick();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('산들바람님을 차단하시겠나요?');
  await page.mouse.click(195, 60);
  await press(page, '네, 차단할게요');
  await expect(page.getByText('답: 1')).toBeVisible();

  await press(page, '배경을 눌러 닫기');
  await page.mouse.move(195, 60);
  await page.mouse.down();
  await page.mouse.move(195, 160, { steps: 5 });
  await page.mouse.up();
  await expect(question).toBeVisible();
  await page.mouse.click(195, 60);
  await expect(page.getByText('답 없이 닫힘')).toBeVisible();

  await press(page, '화면보다 긴 글');
  await expect(question).toBeInViewport({ ratio: 1 });
  await press(page, '확인');
  await expect(question).toHaveCount(0);

  await app.open('/?gallery=Sheet');
  await press(page, '메뉴');
  await press(page, '다른 화면 열기');
  await expect(control(page, '짧은 글')).toBeVisible();
  await expect(page.getByText('다른 화면 열기')).toHaveCount(0);
});

test('opening sheets, toasts and alerts above a list does not re-render its rows', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Sheet');
  const rows = page.getByText(/번 그림$/);
  await expect(rows).toHaveCount(5);
  const drawn = await rows.allTextContents();
  await press(page, '끌 수 있는 시트');
  await press(page, '주소 복사');
  await expect(page.getByText('주소가 복사되었습니다')).toBeVisible();
  await press(page, '수정하기');
  await press(page, '메뉴');
  await press(page, '삭제하기');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  expect(await rows.allTextContents()).toEqual(drawn);
});

test('an option runs after its confirmation, at once, or after its sheet has closed', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Sheet');
  const open = () => press(page, '메뉴');
  const expectResult = (text: string) => expect(page.getByTestId('said')).toHaveText(text);
  const expectClosed = () => expect(control(page, '수정하기')).toHaveCount(0);

  await open();
  await press(page, '거래 중 삭제하기');
  await press(page, '확인');
  await press(page, '삭제하기');
  await press(page, '아니오');
  await app.screenshot('option-sheet');
  await press(page, '삭제하기');
  await press(page, '네, 삭제할게요');
  await expectResult('삭제');
  await expectClosed();

  await open();
  await press(page, '고정하기');
  await press(page, '아니오');
  await expectClosed();
  await expectResult('삭제');

  await open();
  await press(page, '나중에 하기');
  await expectResult('삭제');
  await expectClosed();
  await expectResult('닫힌 뒤');

  await open();
  await page.getByRole('switch', { name: '알림' }).click();
  await expectResult('알림');
  await expectClosed();

  await press(page, '높이가 정해진 시트');
  await page.getByPlaceholder('배송비').fill('3000');
  await app.screenshot('fixed-sheet');
  // Simulates the on-screen keyboard, which makes the browser's window smaller.
  const { width } = page.viewportSize() ?? { width: 0 };
  await page.setViewportSize({ width, height: 330 });
  await page.getByPlaceholder('배송비').click();
  await press(page, '적용하기');
  await expect(page.getByPlaceholder('배송비')).toHaveCount(0);

  await press(page, '높이가 정해진 시트');
  const title = page.getByRole('heading', { name: '배송비를 정해 주세요' });
  await title.click({ trial: true });
  await pull(page, title, 140);
  await expect(title).toHaveCount(0);
});
