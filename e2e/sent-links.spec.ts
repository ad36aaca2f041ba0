import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { addMessage } from '../service/world/rooms';
import { expect, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { byId, found, ME } from './lib/records';
import { linkTo, press } from './lib/screen';
import { waitForWebView, webPage } from './lib/webPage';

// Links that other members send may lead anywhere.

const ROOM = 1;

/** The other side of a trade, or somebody else in the room, has sent this message. */
function receive({ world }: Service, message: string, roomId = ROOM) {
  const room = byId(world.rooms, roomId);
  const writerId = found([...room.members].find((id) => id !== ME));
  addMessage(world, room, { type: 'chat_message', message, writerId });
}

const lastLink = (page: Page) => page.getByRole('log').getByRole('link').last();

const site = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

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

// Browsers give the app no access to what other sites have stored.
test('after signing out, web pages have forgotten the member', {
  tag: ['@android', '@ios'],
}, async ({ app, page, service }) => {
  await page.route('**/pages/event', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<script>localStorage.setItem("user", "me")</script><h1>Welcome</h1>',
    }),
  );
  receive(service, `${service.origin}/pages/event`);
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  await lastLink(page).click();
  await expect(webPage(page).getByRole('heading', { name: 'Welcome' })).toBeVisible();
  const user = () => page.evaluate(() => localStorage.getItem('user'));
  expect(await user()).toBe('me');
  await press(page, '닫기');
  await app.openLink('myprofile');
  await press(page, '설정');
  await press(page, '로그아웃');
  await press(page, /^네, /);
  await expect.poll(user).toBeNull();
});

// Whoever writes a link would otherwise write the reader a bill, under the service's own name.
for (const name of ['gateway', 'payment-app']) {
  test(`nothing can be paid behind a link to the page "${name}"`, async ({
    app,
    page,
    service,
  }) => {
    const payment = {
      merchant_uid: 'Q1',
      amount: '90000',
      name: '우리가 약속한 텐트',
      notice_url: `${service.origin}/gateway/orders/Q1/paid`,
    };
    const bill = encodeURIComponent(JSON.stringify(payment));
    receive(service, `${service.origin}/pages/${name}#${bill}`);
    await app.openAs(ME, linkTo(`message/${ROOM}`));
    await lastLink(page).click();
    await expect(webPage(page).getByRole('heading', { name: /^결제/ })).toBeVisible();
    const state = () =>
      webPage(page)
        .locator(':root')
        .evaluate(() => document.readyState);
    await expect.poll(state).toBe('complete');
    await waitUntilHeard(page);
    await expect(webPage(page).getByRole('button')).toHaveCount(0);
  });
}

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
  await expect(site(page, new URL(service.origin).host)).toBeVisible();
  await waitForWebView(page);
  await webPage(page).getByRole('link', { name: 'Pay' }).click();
  await expect(webPage(page).getByRole('heading', { name: 'Safe payment' })).toBeVisible();
  await expect(site(page, 'ab.pw')).toBeVisible();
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
  await expect(site(page, host)).toBeVisible();
});

// Only Android lets such a page open without the app's consent, if the app takes too long to give it.
test('the window of a page that another one has written is named after that one', {
  tag: '@android',
}, async ({ app, page, service }) => {
  await page.route('**/pages/event', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>
        const type = 'text/html';
        const go = () => { location = URL.createObjectURL(new Blob(['<h1>Pay</h1>'], { type })); };
      </script><button onclick="go()">Next</button>`,
    }),
  );
  receive(service, `${service.origin}/pages/event`);
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  await lastLink(page).click();
  const { host } = new URL(service.origin);
  await expect(site(page, host)).toBeVisible();
  await waitForWebView(page);
  await page.evaluate(() => window.dispatchEvent(new Event('busy')));
  await webPage(page).getByRole('button', { name: 'Next' }).click();
  await expect(webPage(page).getByRole('heading', { name: 'Pay' })).toBeVisible();
  await expect(site(page, host)).toBeVisible();
});

test('the preview of a link names the site that it opens, always by https', async ({
  app,
  page,
  service,
}) => {
  const headers = { 'access-control-allow-origin': '*' };
  const image = '<meta property="og:image" content="http://shop.example/tent.png">';
  // With the address that each page names as its own.
  const pages = { gear: 'https://ab.pw/', shop: 'http://shop.example/tent' };
  const { crewId, roomId } = byId(service.world.crewChats, 1);
  for (const [name, url] of Object.entries(pages)) {
    const body = `<title>Tent</title>${image}<meta property="og:url" content="${url}"><h1>Pay</h1>`;
    await page.route(`https://${name}.example/**`, (route) =>
      route.fulfill({ headers, contentType: 'text/html', body }),
    );
    receive(service, `https://${name}.example/`, roomId);
  }
  const picture = page.waitForRequest('https://shop.example/tent.png');
  await app.openAs(ME, linkTo(`crew/${crewId}/crewchat/1`));
  await picture;
  for (const name of ['shop.example', 'gear.example']) {
    await page.getByRole('link', { name: `Tent, ${name}` }).click();
    await expect(webPage(page).getByRole('heading', { name: 'Pay' })).toBeVisible();
    await expect(site(page, name)).toBeVisible();
    await press(page, '닫기');
  }
});

// Browsers bear any picture.
test('the picture of a link preview can fail once, and have more pixels than the phone has memory for', {
  tag: ['@android', '@ios'],
}, async ({ app, page, service }) => {
  const headers = { 'access-control-allow-origin': '*' };
  // The sides of a PNG follow its first 16 bytes.
  const png = readFileSync('src/assets/favicon.png');
  const pictures = { small: png, huge: Buffer.from(png) };
  pictures.huge.writeUInt32BE(30_000, 16);
  pictures.huge.writeUInt32BE(30_000, 20);
  const { crewId, roomId } = byId(service.world.crewChats, 1);
  for (const [name, body] of Object.entries(pictures)) {
    const html = `<title>Tent</title><meta property="og:image" content="/${name}.png"><h1>Tents</h1>`;
    await page.route(`https://${name}.example/`, (route) =>
      route.fulfill({ headers, contentType: 'text/html', body: html }),
    );
    const address = `https://${name}.example/${name}.png`;
    await page.route(address, (route) =>
      route.fulfill({ headers, contentType: 'image/png', body }),
    );
    await page.route(address, (route) => route.abort(), { times: 1 });
    receive(service, `https://${name}.example/`, roomId);
  }
  await app.openAs(ME, linkTo(`crew/${crewId}/crewchat/1`));
  const preview = (name: string) => page.getByRole('link', { name: `Tent, ${name}.example` });
  await expect(preview('small').locator('img')).toBeAttached();
  await expect(preview('huge').locator('img')).toHaveCount(0);
  await preview('huge').click();
  await expect(webPage(page).getByRole('heading', { name: 'Tents' })).toBeVisible();
});

test('a link begins with its site, also among letters that are written from right to left', async ({
  app,
  page,
  service,
}) => {
  receive(service, '\uFECC ab.pw/\uFECC/bank.example');
  await app.openAs(ME, linkTo(`message/${ROOM}`));
  const left = (part: string) =>
    lastLink(page).evaluate((link, text) => {
      const letters = document.createTreeWalker(link, NodeFilter.SHOW_TEXT).nextNode() as Text;
      const range = document.createRange();
      const start = letters.data.indexOf(text);
      range.setStart(letters, start);
      range.setEnd(letters, start + text.length);
      return range.getBoundingClientRect().left;
    }, part);
  expect(await left('ab.pw')).toBeLessThan(await left('bank.example'));
});
