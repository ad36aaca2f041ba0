// Scrolling 600 notifications, compared with a bare list of the same library with the same
// pictures.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import type { Notification } from '../src/records';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { scroll } from './lib/scroll';

const COUNT = 600;

const PATH = '/accounts/users/1/notifications';

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('notifications'));
  const { notifications } = service.world.member(1);
  // Repeats the member's notifications in order with ids from 1 to 600, so no two rows share an
  // id. With 50 of them, index 50 shows the first one again, as id 51.
  const results = Array.from({ length: COUNT }, (_, index) => ({
    ...(notifications[index % notifications.length] as Notification),
    id: index + 1,
  }));
  const body = { data: { results, total_count: COUNT } };
  service.next(`GET ${PATH}`, { status: 200, body, times: Number.POSITIVE_INFINITY });

  // Both candidates go through the same steps and report the same label; only the way to open the
  // list differs.
  const scrolled = (list: string, open: (page: Page) => Promise<unknown>) => () =>
    onPhone(async (page) => {
      await open(page);
      await page.locator(`#${list} img`).first().waitFor();
      await waitUntilIdle(page);
      // Starts only now, so that opening the page and loading its first pictures do not count.
      const busy = await processorClock(page);
      // At most 200 × 140 = 28,000 points, less if the list ends sooner.
      await scroll(page, list, 140, 200);
      return { 'ms for a flick': await busy() };
    });
  await compare({
    'bare list': scrolled('list', (page) => page.goto(bare)),
    notifications: scrolled('notifications', async (page) => {
      await storeSession(page, service, 1);
      await page.goto(service.origin);
      await page.getByRole('button', { name: '알림', exact: true }).tap();
    }),
  });
});
