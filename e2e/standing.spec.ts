import { answerLate, filmed } from './lib/film';
import { expect, test } from './lib/fixtures';
import { home, press, said } from './lib/screen';

// What has been drawn stays where it is, however late and in whatever order the service answers.

test('the home', async ({ app, page, service }) => {
  answerLate(service, 'GET /v3/*');
  const moves = await filmed(page, service, async () => {
    await app.openAs();
    await expect(home(page)).toBeVisible({ timeout: 20_000 });
  });
  expect(moves).toEqual([]);
});

test('the messages', async ({ app, page, service }) => {
  await app.openAs();
  await expect(home(page)).toBeVisible();
  answerLate(service);
  const moves = await filmed(page, service, async () => {
    await press(page, /^메시지/, 'tab');
    await said(page, /전$/);
  });
  expect(moves).toEqual([]);
});
