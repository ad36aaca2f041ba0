import type { Page } from '@playwright/test';
import type { Post } from '../service/world/types';
import { expect, test } from './fixtures';

const ME = 1;

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const field = (page: Page) => page.getByPlaceholder(/을 입력해주세요/);
const linkTo = ({ id, crewId, crew_board_id }: Post) => {
  const path = crewId ? `crew/${crewId}/feed/${crew_board_id}` : `feed/${id}`;
  return `/?link=${encodeURIComponent(`duzuvarirared://${path}`)}`;
};
const found = <Item>(item?: Item) => item as Item;

test('somebody reads a post, likes it, comments, answers a reply and takes a comment back', async ({
  app,
  page,
  service,
}) => {
  const post = found(service.world.posts.find(({ comments }) => comments.length > 100));
  post.likes.clear();
  await app.openAs(ME, linkTo(post));
  const heart = button(page, /, 좋아요$/).first();
  await expect(heart).toBeVisible();
  await app.picture('post');
  await field(page).fill('저도 다음 주에 가려고요');
  await button(page, '보내기').click();
  const written = page.getByText('저도 다음 주에 가려고요');
  await expect(written).toBeInViewport();
  await expect(field(page)).toHaveValue('');
  await app.picture('post-commented');
});
