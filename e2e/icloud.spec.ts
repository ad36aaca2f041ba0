import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { seoulForest } from './lib/map';
import { control, expectText, field, linkTo, openForm, press } from './lib/screen';

test.use({ geolocation: seoulForest, permissions: ['geolocation'] });

// Browsers have the photos at once.
const phones = ['@android', '@ios'];

const loader = (page: Page) => page.getByRole('progressbar', { name: '불러오는 중' });

/** Picks a photo that is still being downloaded after the picker has closed. */
async function pickFromCloud(page: Page, service: Service, button: string) {
  const photos = await tentPhotos(page, service, 1);
  await pickFiles(
    page,
    button,
    photos.map((photo) => ({ ...photo, name: 'iCloud.jpg' })),
  );
  await expect(loader(page)).toBeVisible();
}

test('a record waits for a photo that is still loading', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openForm(page, /^활동기록 등록하기/);
  await press(page, '등산', 'radio');
  await field(page, '거리').fill('7.5');
  await field(page, '게시글 내용').fill('구름 위 등산');
  await pickFromCloud(page, service, '사진/영상');
  await press(page, '완료');
  await expectText(page, /사진을 아직 불러오고 있어요/);
  await app.screenshot('record-photo-loading');
  await press(page, '아니오');
  await page.evaluate(() => dispatchEvent(new Event('downloaded')));
  await expect(control(page, /^사진 1/)).toBeVisible();
  await expect(loader(page)).toBeHidden();
  await press(page, '완료');
  await expectText(page, '게시글 등록이 완료되었습니다');
  const post = service.world.posts.find(({ content }) => content === '구름 위 등산');
  expect(post?.medias).toHaveLength(1);
});

test('a comment can be sent without a photo that never loads', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  const post = service.world.posts.find(({ crewId }) => !crewId);
  await app.openAs(1, linkTo(`feed/${post?.id}`));
  await pickFromCloud(page, service, '사진 추가');
  const comment = field(page, '댓글을 입력해주세요');
  await comment.fill('멋져요');
  await press(page, '보내기');
  await press(page, '아니오');
  // A text that wasn't sent can be corrected.
  await comment.press('Backspace');
  await expect(comment).toHaveValue('멋져');
  await waitUntilHeard(page);
  await page.keyboard.insertText('요');
  await waitUntilHeard(page);
  await expect(comment).toHaveValue('멋져요');
  await press(page, '보내기');
  await press(page, '네, 할게요');
  await expectText(page, '멋져요');
  await expect(comment).toHaveValue('');
});
