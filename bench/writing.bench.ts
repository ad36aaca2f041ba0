// Publishing a post with nine photos and a video until its page opens, compared with only resizing
// and uploading the same files.
import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import type { Service } from '../service/testing';
import { measure, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { photosLike, SENT, takePhoto, uploadWithoutApp, withFiles } from './lib/uploads';

/** A post can have ten files, including the video. */
const PHOTOS = 9;
const VIDEO_SIZE = 20_000_000;

/**
 * The short video, padded to the size of a one-minute video: players skip the free space at its
 * end.
 */
function heavyVideo(): Buffer {
  const free = Buffer.alloc(VIDEO_SIZE);
  free.writeUInt32BE(VIDEO_SIZE);
  free.write('free', 4);
  return Buffer.concat([readFileSync('service/files/walk.mp4'), free]);
}

async function publish(page: Page, service: Service, files: string[]) {
  await storeSession(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: '커뮤니티', exact: true }).tap();
  await page.getByRole('button', { name: '글쓰기' }).last().tap();
  await page.getByRole('button', { name: /^게시글 등록하기/ }).tap();
  await page.getByRole('radio', { name: '일상' }).tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '사진/영상' }).tap();
  await (await chooser).setFiles(files);
  await page.getByRole('button', { name: '동영상 10', exact: true }).waitFor();
  await waitUntilIdle(page);
  const start = Date.now();
  await page.getByRole('button', { name: '완료', exact: true }).tap();
  await page.getByPlaceholder('댓글을 입력해주세요').last().waitFor({ timeout: 120_000 });
  return { [SENT]: (Date.now() - start) / 1000 };
}

measure(async (onPhone, service) => {
  const photo = await onPhone(takePhoto);
  const contents = { ...photosLike(photo, PHOTOS), 'walk.mp4': heavyVideo() };
  await withFiles(contents, async (files) => {
    await compare({
      'bare loop': () => onPhone((page) => uploadWithoutApp(page, service, files, '/v3/medias')),
      'whole form': () => onPhone((page) => publish(page, service, files)),
    });
    console.log(`${PHOTOS} photos of ${(photo.length / 1e6).toFixed(1)} MB and a video of 20 MB`);
  });
});
