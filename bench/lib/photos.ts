import type { Browser, BrowserContext } from '@playwright/test';

/**
 * Phones get photos, while the local service draws its pictures as SVG, which costs a browser more
 * than the list around them. Here each drawing is developed once and served as a JPEG.
 */
export async function developPhotos(browser: Browser, origin: string) {
  const darkroom = await browser.newPage();
  await darkroom.goto(`${origin}/pages/notice`);
  const photos = new Map<string, Promise<Buffer>>();

  async function develop(address: string): Promise<Buffer> {
    const data = await darkroom.evaluate(async (src) => {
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

  return (context: BrowserContext) =>
    context.route('**/pictures/*', async (route) => {
      const address = route.request().url();
      // One for each thing and size: tents may look alike here.
      const name = address.replace(/-\d+/, '');
      const photo = photos.get(name) ?? develop(address);
      photos.set(name, photo);
      await route.fulfill({ body: await photo, contentType: 'image/jpeg' });
    });
}
