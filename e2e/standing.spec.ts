import { answerLate, filmed } from './lib/film';
import { expect, test } from './lib/fixtures';
import { home, press, said } from './lib/screen';

// What has been drawn stays where it is, however late and in whatever order the service answers.

test('the home stands still from its first picture', async ({ app, page, service }) => {
  answerLate(service, 'GET /v3/*');
  const moves = await filmed(page, service, async () => {
    await app.openAs();
    await expect(home(page)).toBeVisible({ timeout: 20_000 });
  });
  expect(moves).toEqual([]);
});

const pages: [name: string, last: string | RegExp, tab?: string | RegExp][] = [
  ['the store', /^[\d,]+원$/, '스토어'],
  ['the community', '댓글', '커뮤니티'],
  ['the list of chats', /전$/, /^메시지/],
  ['the own profile', '등록한 상품', '마이'],
  ["somebody else's profile", '판매 상품'],
];
for (const [name, last, tab] of pages) {
  test(`${name} stands still from its first picture`, async ({ app, page, service }) => {
    await app.openAs();
    await home(page).click({ trial: true });
    answerLate(service);
    const moves = await filmed(page, service, async () => {
      await (tab ? press(page, tab, 'tab') : app.link('duzuvarirared://profile/2'));
      await said(page, last);
    });
    expect(moves).toEqual([]);
  });
}
