// Typing into the form for a product, compared with its field alone; and publishing a product with
// ten large photos, compared with only resizing and uploading the same photos.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import type { Service } from '../service/testing';
import { measure, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { typingCost } from './lib/typing';
import { photosLike, SENT, takePhoto, uploadWithoutApp, withFiles } from './lib/uploads';

const PHOTOS = 10;

const title = (page: Page) => page.getByRole('textbox', { name: '상품명' });

async function openForm(page: Page, service: Service) {
  await storeSession(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: '스토어', exact: true }).tap();
  await page.getByRole('button', { name: '글쓰기' }).last().tap();
  await title(page).waitFor();
}

/** The time until the product's page opens, and the longest pause between two frames meanwhile. */
async function publish(page: Page, service: Service, files: string[]) {
  await openForm(page, service);
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: /^사진 추가/ }).tap();
  await (await chooser).setFiles(files);
  await title(page).fill('2인용 텐트');
  await page.getByRole('button', { name: '캠핑 > 텐트' }).tap();
  await page.getByRole('textbox', { name: '설명' }).fill('깨끗해요');
  await page.getByRole('textbox', { name: '판매가격' }).fill('50000');
  await waitUntilIdle(page);
  await page.evaluate(() => {
    const frames = { longest: 0 };
    Object.assign(globalThis, { frames });
    let last = performance.now();
    const draw = (now: number) => {
      const isSending = document.querySelector('[role=progressbar]') !== null;
      if (isSending) frames.longest = Math.max(frames.longest, now - last);
      last = now;
      requestAnimationFrame(draw);
    };
    requestAnimationFrame(draw);
  });
  const start = Date.now();
  await page.getByRole('button', { name: '등록하기' }).tap();
  await page.getByRole('heading', { name: '2인용 텐트' }).last().waitFor({ timeout: 120_000 });
  const seconds = (Date.now() - start) / 1000;
  const frames = await page.evaluate(
    () => (globalThis as unknown as { frames: { longest: number } }).frames,
  );
  return { [SENT]: seconds, 'ms without a frame': frames.longest };
}

measure(async (onPhone, service) => {
  const field = service.origin + (await buildPlain('field'));
  await compare({
    'field alone': () =>
      onPhone(async (page) => {
        await page.goto(field);
        return typingCost(title(page));
      }),
    'whole form': () =>
      onPhone(async (page) => {
        await openForm(page, service);
        return typingCost(title(page));
      }),
  });

  const photo = await onPhone(takePhoto);
  await withFiles(photosLike(photo, PHOTOS), async (files) => {
    await compare({
      'bare loop': () => onPhone((page) => uploadWithoutApp(page, service, files, '/v1/images')),
      'whole form': () => onPhone((page) => publish(page, service, files)),
    });
    console.log(`${PHOTOS} photos of ${(photo.length / 1e6).toFixed(1)} MB`);
  });
});
