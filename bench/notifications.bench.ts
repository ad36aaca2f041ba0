// Scrolling 600 notifications, against a bare list of the same library with the same pictures.
import type { Page } from '@playwright/test';
import { rememberUser } from '../e2e/fixtures';
import type { Notification } from '../src/api/types';
import { measure, median, processorClock, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';
import { scroll } from './lib/scroll';

const COUNT = 600;
const ROUNDS = 5;
/** Whatever the start still draws is over by then. */
const REST = 3_000;

const PATH = '/accounts/users/1/notifications';

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('notifications'));
  const { notifications } = service.world.member(1);
  const results = Array.from({ length: COUNT }, (_, index) => ({
    ...(notifications[index % notifications.length] as Notification),
    id: index + 1,
  }));
  const body = { data: { results, total_count: COUNT } };
  service.next(`GET ${PATH}`, { status: 200, body, times: Number.POSITIVE_INFINITY });

  const scrolled = (list: string, open: (page: Page) => Promise<unknown>) => () =>
    onPhone(async (page) => {
      await open(page);
      await page.locator(`#${list} img`).first().waitFor();
      await page.waitForTimeout(REST);
      const busy = await processorClock(page);
      await scroll(page, list, 140, 200);
      return busy();
    });
  const rounds = await takeTurns(ROUNDS, {
    'bare list': scrolled('list', (page) => page.goto(bare)),
    notifications: scrolled('notifications', async (page) => {
      await rememberUser(page, service, 1);
      await page.goto(service.origin);
      await page.getByRole('button', { name: '알림', exact: true }).tap();
    }),
  });
  const least = median(rounds[0]?.[1] ?? []);
  for (const [name, times] of rounds) {
    const time = median(times);
    const compared = `${(time / least).toFixed(2)} times the bare list`;
    console.log(`${name.padEnd(14)}${time.toFixed(0).padStart(5)} ms for a flick, ${compared}`);
  }
});
