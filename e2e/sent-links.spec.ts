import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { addMessage } from '../service/world/rooms';
import { expect, test } from './lib/fixtures';
import { byId, found, ME } from './lib/records';
import { linkTo } from './lib/screen';
import { waitForWebView, webPage } from './lib/webPage';

// Links that other members send may lead anywhere.

const ROOM = 1;

/** The other side of a trade has sent this message. */
function receive({ world }: Service, message: string) {
  const room = byId(world.rooms, ROOM);
  const writerId = found([...room.members].find((id) => id !== ME));
  addMessage(world, room, { type: 'chat_message', message, writerId });
}

const lastLink = (page: Page) => page.getByRole('log').getByRole('link').last();

/** Shows the user's position, or that it was refused. */
const asking = `<p></p><script>
  const say = (text) => { document.querySelector('p').textContent = text; };
  // The browser would report a refusal as an error.
  if (!document.featurePolicy.allowsFeature('geolocation')) say('refused');
  else navigator.geolocation.getCurrentPosition(
    ({ coords }) => say(coords.latitude + ',' + coords.longitude),
    () => say('refused'),
  );
</script>`;

// iPhones ask the user, and so do browsers.
test('a page behind a link does not learn where the user is', { tag: '@android' }, async ({
  app,
  context,
  page,
  service,
}) => {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 37.5446, longitude: 127.0559 });
  await page.route('https://shop.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: asking }),
  );
  receive(service, '사진은 https://shop.example/a');
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  await lastLink(page).click();
  await expect(webPage(page).locator('p')).toHaveText('refused');
});

test('the window of a page names its site, also after the page has moved on', async ({
  app,
  page,
  service,
}) => {
  await page.route('**/pages/event', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<a href="https://ab.pw/pay">Pay</a>' }),
  );
  await page.route('https://ab.pw/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<h1>Safe payment</h1>' }),
  );
  receive(service, `${service.origin}/pages/event`);
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  await lastLink(page).click();
  const site = (name: string) => page.getByRole('heading', { name, exact: true });
  await expect(site(new URL(service.origin).host)).toBeVisible();
  await waitForWebView(page);
  await webPage(page).getByRole('link', { name: 'Pay' }).click();
  await expect(webPage(page).getByRole('heading', { name: 'Safe payment' })).toBeVisible();
  await expect(site('ab.pw')).toBeVisible();
});

test('a page that asks for another site, which never answers, is not named after it', async ({
  app,
  page,
  service,
}) => {
  await page.route('**/pages/event', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<a href="https://bank.example/">Bank</a> <a href="otherapp://pay">App</a>',
    }),
  );
  await page.route('https://bank.example/**', () => undefined);
  receive(service, `${service.origin}/pages/event`);
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  await lastLink(page).click();
  await waitForWebView(page);
  const asked = page.waitForRequest('https://bank.example/');
  await webPage(page).getByRole('link', { name: 'Bank' }).click();
  await asked;
  // The app has heard of the first address when it answers about the second.
  await webPage(page).getByRole('link', { name: 'App' }).click({ noWaitAfter: true });
  await expect(page.getByText('페이지를 찾을 수 없')).toBeVisible();
  const { host } = new URL(service.origin);
  await expect(page.getByRole('heading', { name: host, exact: true })).toBeVisible();
});
