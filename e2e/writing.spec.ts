import type { Page } from '@playwright/test';
import { type PickedFile, photosOf } from './files';
import { expect, test } from './fixtures';

type Role = 'button' | 'radio' | 'tab';

const press = (page: Page, role: Role, name: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last().click();
const content = (page: Page) => page.getByRole('textbox', { name: '게시글 내용' });

async function openForm(page: Page) {
  await press(page, 'tab', '커뮤니티');
  await press(page, 'button', '글쓰기');
  await press(page, 'button', /^게시글 등록하기|자유/);
  await expect(content(page)).toBeVisible();
}

async function pick(page: Page, files: PickedFile[]) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'button', '사진/영상');
  await (await chooser).setFiles(files);
}

test('a post with photos is written', async ({ app, page, service }) => {
  await app.openAs();
  await openForm(page);
  await app.picture('writing-empty');
  await press(page, 'button', '완료');
  await expect(page.getByText('필수항목을 입력해주세요')).toBeVisible();
  await page.getByRole('radio').first().click();
  await content(page).fill('한강에서 텐트를 쳤어요.');
  await pick(page, await photosOf(page, service, 3));
  await expect(page.getByRole('button', { name: '사진 3', exact: true })).toBeVisible();
  await app.picture('writing-filled');
  await press(page, 'button', '완료');
  await expect(page.getByText('게시글 등록이 완료되었습니다')).toBeVisible();
  await app.picture('writing-done');
});
