// Typing a comment on a post with 300 others, compared with the field alone.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import type { Service } from '../service/testing';
import { measure } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { typingCost } from './lib/typing';

const COMMENTS = 300;

async function openPost(page: Page, service: Service) {
  const post = service.world.posts.find(({ comments }) => comments.length > 100);
  const headers = { authorization: `Bearer ${service.signIn().access}` };
  const address = `/v3/boards/${post?.id}/comments`;
  const answer = await service.app.inject({ url: `${address}?page_size=70`, headers });
  const { results } = answer.json();
  const comments = Array.from({ length: COMMENTS }, (_, index) => ({
    ...results[index % results.length],
    id: index + 1,
  }));
  await storeSession(page, service, 1);
  await page.route(`**${address}?*`, (route) =>
    route.fulfill({ json: { results: comments, next: null, total_count: COMMENTS } }),
  );
  await page.goto(service.origin + linkTo(`feed/${post?.id}`));
  await page.getByRole('link', { name: /^댓글 \d+/ }).tap();
  await page
    .getByRole('button', { name: /, 답글달기$/ })
    .first()
    .waitFor();
}

measure(async (onPhone, service) => {
  const field = service.origin + (await buildPlain('comment'));
  await compare({
    'field alone': () =>
      onPhone(async (page) => {
        await page.goto(field);
        return typingCost(page.getByRole('textbox'));
      }),
    'whole page': () =>
      onPhone(async (page) => {
        await openPost(page, service);
        return typingCost(page.getByPlaceholder('댓글을 입력해주세요'));
      }),
  });
});
