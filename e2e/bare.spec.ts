import type { Page } from '@playwright/test';
import type { Lack } from '../service/world/bare';
import { expect, test } from './fixtures';

test.describe.configure({ timeout: 120_000 });

const ME = 1;

const button = (page: Page, name: string) =>
  page.getByRole('button', { name }).locator('visible=true').last();
const shown = (page: Page, text: string) =>
  expect(page.getByText(text).locator('visible=true').last()).toBeVisible();

for (const lack of ['values', 'everything'] satisfies Lack[]) {
  test(`no screen goes blank though records lack their ${lack}`, async ({ app, page, service }) => {
    const { products, posts, orders, rooms } = service.world;
    const open = (path: string) => app.link(`duzuvarirared://${path}`);
    const tab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
    const offered = products.find(({ sellerId, status }) => sellerId !== ME && status === 0);
    const own = products.find(({ sellerId }) => sellerId === ME);
    const ownPost = posts.find(({ writerId, crewId }) => writerId === ME && !crewId);
    const crewPost = posts.find(({ crewId, comments }) => crewId && comments.length > 0);
    const sold = orders.find(
      ({ sellerId, order_status }) => sellerId === ME && order_status === 'paid',
    );
    const room = rooms.find(
      ({ productId, members }) =>
        productId === sold?.productId && members.has(sold?.buyerId as number),
    );

    service.world.lack = lack;
    await app.openAs(ME);
    await shown(page, '0원');
    await tab('스토어');
    await shown(page, '0원');
    await open(`goods/${offered?.id}`);
    await shown(page, '판매자 정보');
    await open(`goods/${own?.id}`);
    await shown(page, '채팅 목록');
    await button(page, '더보기').click();
    await button(page, '게시물 수정하기').click();
    await shown(page, '상품상태');
    await button(page, '닫기').click();

    await open('feedlist');
    await shown(page, '조회 0');
    // A post without a writer is nobody's, so that there is no way to its form.
    service.world.lack = 'values';
    await open(`feed/${ownPost?.id}`);
    await expect(page.getByPlaceholder('댓글을 입력해주세요')).toBeVisible();
    await button(page, '더보기').click();
    await button(page, '게시물 수정하기').click();
    await shown(page, '영상공유');
    await button(page, '닫기').click();

    service.world.lack = lack;
    await open('crewlist');
    await shown(page, '멤버 0명');
    await open(`crew/${crewPost?.crewId}/feed/${crewPost?.crew_board_id}`);
    await shown(page, '답글달기');

    await open('messengerlist');
    await expect(page.getByRole('heading', { name: '메시지' })).toBeVisible();
    // Without its card's texts nothing leads from the chat to the order.
    service.world.lack = 'values';
    await open(`message/${room?.id}`);
    await button(page, '판매 승인/거절하기').waitFor();
    service.world.lack = lack;
    await button(page, '판매 승인/거절하기').click();
    await shown(page, '정산정보');
  });
}
