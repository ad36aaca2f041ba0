/*
 * Makes a test photo in the browser, puts copies of it on disk for a file input, and times a plain
 * upload. The photo comes back from the page as a Buffer, is repeated under several names and
 * written to a temporary folder. That folder is deleted once the callback has finished, so the
 * files must be uploaded within it.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';

/** A 12-megapixel photo with as much detail as one from a camera. */
export async function takePhoto(page: Page): Promise<Buffer> {
  const data = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(4000, 3000);
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
    // The rectangles add up to 20,000 × 1,800 = 36 million pixels, three times the canvas, so
    // little of it stays plain.
    for (let count = 0; count < 20_000; count += 1) {
      context.fillStyle = `hsl(${Math.random() * 360} 50% 50% / 0.5)`;
      context.fillRect(Math.random() * 4000, Math.random() * 3000, 60, 30);
    }
    const photo = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
    // The page can only return serializable values, so the blob travels as a data URL and is
    // decoded in Node.
    const reader = new FileReader();
    reader.readAsDataURL(photo);
    await new Promise((resolve) => reader.addEventListener('load', resolve));
    return String(reader.result);
  });
  return Buffer.from(data.replace(/^.*,/, ''), 'base64');
}

/** Writes temporary files with these names and contents, and deletes them after `use`. */
export async function withFiles(
  contents: Record<string, Buffer>,
  use: (files: string[]) => Promise<void>,
): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'picked-'));
  const files = Object.entries(contents).map(([name, content]) => {
    const file = join(folder, name);
    writeFileSync(file, content);
    return file;
  });
  await use(files);
  rmSync(folder, { recursive: true });
}

/** The same photo under `count` file names. */
export const photosLike = (photo: Buffer, count: number): Record<string, Buffer> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`${index}.jpg`, photo]));

/**
 * Candidates need this same label, since compare looks up the baseline's figure by it.
 */
export const SENT = 's until all is sent';

/**
 * The baseline: resizes the photos and uploads them, with the videos unchanged, without the app.
 */
export async function uploadWithoutApp(
  page: Page,
  service: Service,
  files: string[],
  path: string,
) {
  await page.goto(`${service.origin}/pages/notice`);
  await page.evaluate(() => {
    document.body.innerHTML = '<input type="file" multiple>';
  });
  await page.locator('input').setInputFiles(files);
  // Loading the page and picking the files do not count.
  const start = Date.now();
  await page.evaluate(
    async ([access, address]) => {
      const form = new FormData();
      for (const file of document.querySelector('input')?.files ?? []) {
        if (file.type.startsWith('video')) {
          form.append('videos', file);
          continue;
        }
        // Photos are resized one after the other. 2000 × 1500 is a quarter of the pixels of a
        // photo from takePhoto.
        const image = await createImageBitmap(file);
        const canvas = new OffscreenCanvas(2000, 1500);
        canvas.getContext('2d')?.drawImage(image, 0, 0, 2000, 1500);
        form.append('images', await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.2 }));
      }
      // No content type is set, because the browser has to add the multipart boundary itself.
      const headers = { authorization: `Bearer ${access}` };
      await fetch(address, { method: 'POST', body: form, headers });
    },
    [service.signIn().access, path] as const,
  );
  return { [SENT]: (Date.now() - start) / 1000 };
}
