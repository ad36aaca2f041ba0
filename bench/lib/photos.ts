import type { Browser, Page } from '@playwright/test';
import type { Service } from '../../service/testing';

/** Asks the service for the drawing in place of its photo. */
const DRAWN = '?drawn';

/**
 * Phones get photos, while the local service draws its pictures as SVG, which costs a browser more
 * than the list around them. Here each drawing is developed once and served as a JPEG, which the
 * browser may keep: it is asked for once, as on a phone.
 */
export function servePhotos({ app, origin }: Service, browser: Browser): void {
  let darkroom: Promise<Page> | undefined;
  const openDarkroom = async () => {
    const page = await browser.newPage();
    await page.goto(`${origin}/pages/notice`);
    return page;
  };
  const photos = new Map<string, Promise<Buffer>>();

  async function develop(address: string): Promise<Buffer> {
    darkroom ??= openDarkroom();
    const page = await darkroom;
    const data = await page.evaluate(async (src) => {
      const image = Object.assign(new Image(), { src });
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = image.naturalWidth;
      canvas.height = image.naturalHeight;
      canvas.getContext('2d')?.drawImage(image, 0, 0);
      return canvas.toDataURL('image/jpeg', 0.8);
    }, address);
    return Buffer.from(data.replace(/^.*,/, ''), 'base64');
  }

  app.addHook('preHandler', async ({ url }, reply) => {
    if (!url.startsWith('/pictures/') || url.endsWith(DRAWN)) return;
    // One for each thing and size: tents may look alike here.
    const name = url.replace(/-\d+/, '');
    const photo = photos.get(name) ?? develop(url + DRAWN);
    photos.set(name, photo);
    return reply
      .header('cache-control', 'max-age=31536000, immutable')
      .type('image/jpeg')
      .send(await photo);
  });
}
