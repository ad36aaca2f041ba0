import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import { press } from './screen';

/**
 * Takes JPEG photos of the service's drawings of tents, each a different one and 10 pixels lower than
 * the last, which is 400 high at first.
 */
export async function tentPhotos(page: Page, service: Service, count: number) {
  const camera = await page.context().newPage();
  const files = [];
  for (let index = 0; index < count; index += 1) {
    await camera.setViewportSize({ width: 400, height: 400 - 10 * index });
    const address = `${service.origin}/pictures/tent-12${index}.JPEG`;
    await camera.setContent(
      `<img src="${address}" style="position: fixed; inset: 0; width: 100%">`,
    );
    await camera.waitForLoadState();
    const buffer = await camera.screenshot({ type: 'jpeg' });
    files.push({ name: `tent-${index}.jpg`, mimeType: 'image/jpeg', buffer });
  }
  await camera.close();
  return files;
}

export type PickedFile = Awaited<ReturnType<typeof tentPhotos>>[number];

/** A short video. */
export const shortVideo: PickedFile = {
  name: 'walk.mp4',
  mimeType: 'video/mp4',
  buffer: readFileSync('service/files/walk.mp4'),
};

/** Presses the button that opens the file chooser, and chooses the files. */
export async function pickFiles(page: Page, name: string | RegExp, files: PickedFile[]) {
  const chooser = page.waitForEvent('filechooser');
  await press(page, name);
  await (await chooser).setFiles(files);
}
