import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { ME } from './lib/records';
import { expectText, press } from './lib/screen';

const FILE = 'docs/screens.jpg';

// The README's picture is only taken again on request.
test.skip(process.env.README_PICTURE === undefined, 'README_PICTURE=1 takes it');

/** Whether all visible images have loaded. */
const isDrawn = (page: Page) =>
  page.evaluate(() =>
    [...document.images]
      .filter((image) => {
        const { top, width } = image.getBoundingClientRect();
        return (
          width > 0 && top < innerHeight && image.checkVisibility({ visibilityProperty: true })
        );
      })
      .every((image) => image.complete),
  );

test("takes the README's picture of the main screens", async ({ app, page, service }) => {
  const { crews, products, rooms } = service.world;
  const room = rooms
    .filter(({ productId, members }) => productId && members.has(ME))
    .sort((one, other) => other.messages.length - one.messages.length)[0];
  const crew = crews.find(({ members }) => members.has(ME));
  const offered = products.find(({ sellerId, status }) => sellerId !== ME && status === 0);
  const open = app.openLink;
  const tab = (name: string) => press(page, name, 'tab');

  const shots: string[] = [];
  const takeScreenshot = async () => {
    await expect.poll(() => isDrawn(page)).toBe(true);
    shots.push((await page.screenshot()).toString('base64'));
  };
  await app.openAs();
  await expectText(page, /원$/);
  await takeScreenshot();
  await tab('스토어');
  await expectText(page, /원$/);
  await takeScreenshot();
  await open(`goods/${offered?.id}`);
  await expectText(page, '판매자 정보');
  await takeScreenshot();
  await open('feedlist');
  await expectText(page, /^조회/);
  await takeScreenshot();
  await open(`crew/${crew?.id}`);
  await expectText(page, /^개설일/);
  await takeScreenshot();
  await open(`message/${room?.id}`);
  await expect(page.getByRole('log')).toBeVisible();
  await takeScreenshot();
  await open('profile/2');
  await expectText(page, '팔로워');
  await takeScreenshot();

  const sheet = await page.context().newPage();
  await sheet.setViewportSize({ width: 1800, height: 560 });
  const phones = shots.map((shot) => `<img src="data:image/png;base64,${shot}">`).join('');
  await sheet.setContent(
    `<style>
      body { margin: 0; height: 100vh; display: flex; gap: 16px; padding: 0 16px; background: #e9e7e3;
        box-sizing: border-box; align-items: center }
      img { flex: 1; min-width: 0; border-radius: 16px; box-shadow: 0 2px 10px #0003 }
    </style>${phones}`,
  );
  await sheet.screenshot({ path: FILE, type: 'jpeg', quality: 80 });
});
