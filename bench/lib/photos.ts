import type { Browser, Page } from '@playwright/test';
import type { Service } from '../../service/testing';

/** Requests the original drawing instead of its JPEG. */
const ORIGINAL = '?drawn';

/**
 * The local service draws its pictures as SVG, which costs a browser more than the list around
 * them. This converts each drawing once and serves it as a JPEG that the browser may cache, as with
 * real photos.
 */
export function servePhotos({ app, origin }: Service, browser: Browser): void {
  let converter: Promise<Page> | undefined;
  const openConverter = async () => {
    const page = await browser.newPage();
    await page.goto(`${origin}/pages/notice`);
    return page;
  };
  const photos = new Map<string, Promise<Buffer>>();

  async function toJpeg(address: string): Promise<Buffer> {
    converter ??= openConverter();
    const page = await converter;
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
    if (!url.startsWith('/pictures/') || url.endsWith(ORIGINAL)) return;
    // One picture for each subject and size is enough here.
    const name = url.replace(/-\d+/, '');
    const photo = photos.get(name) ?? toJpeg(url + ORIGINAL);
    photos.set(name, photo);
    return reply
      .header('cache-control', 'max-age=31536000, immutable')
      .type('image/jpeg')
      .send(await photo);
  });
}
