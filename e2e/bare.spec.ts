import type { Lack } from '../service/world/stripOptionalFields';
import { expect, test } from './lib/fixtures';
import { chatOfOrder, orderOf } from './lib/orders';
import { ME } from './lib/records';
import { control, expectText, openMenu, press } from './lib/screen';

for (const lack of ['values', 'everything'] satisfies Lack[]) {
  test(`no screen is blank when optional fields are missing from the records (${lack})`, async ({
    app,
    page,
    service,
  }) => {
    const { products, posts } = service.world;
    const open = app.openLink;
    const tab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
    const offered = products.find(({ sellerId, status }) => sellerId !== ME && status === 0);
    const own = products.find(({ sellerId }) => sellerId === ME);
    const ownPost = posts.find(({ writerId, crewId }) => writerId === ME && !crewId);
    const crewPost = posts.find(({ crewId, comments }) => crewId && comments.length > 0);
    const sold = orderOf(service, 'sellerId', 'paid');

    service.world.lack = lack;
    await app.openAs();
    await expectText(page, '0원');
    await tab('스토어');
    await expectText(page, '0원');
    await open(`goods/${offered?.id}`);
    await expectText(page, '판매자 정보');
    await open(`goods/${own?.id}`);
    await expectText(page, '채팅 목록');
    await openMenu(page);
    await press(page, '게시물 수정하기');
    await expectText(page, '상품상태');
    await press(page, '닫기');

    await open('feedlist');
    await expectText(page, '조회 0');
    // Without a writer the post counts as someone else's, so its menu has no entry for editing.
    service.world.lack = 'values';
    await open(`feed/${ownPost?.id}`);
    await expect(page.getByPlaceholder('댓글을 입력해주세요')).toBeVisible();
    await press(page, '더보기');
    await press(page, '게시물 수정하기');
    await expectText(page, '영상공유');
    await press(page, '닫기');

    service.world.lack = lack;
    await open('crewlist');
    await expectText(page, '멤버 0명');
    await open(`crew/${crewPost?.crewId}/feed/${crewPost?.crew_board_id}`);
    await expectText(page, '답글달기');

    await open('myprofile');
    const parts = { 스토어: '받은 후기', 커뮤니티: '조회 0', 액티비티: '누적 기록' };
    for (const [name, shown] of Object.entries(parts)) {
      await page.locator('#profile').getByRole('tab', { name, exact: true }).click();
      await expectText(page, shown);
    }
    await open('myprofile?type=store');
    await expect(control(page, /^판매\/정산 \d/, 'link')).toBeVisible();
    await open('profile/2');
    await expectText(page, '0원');

    await open('messengerlist');
    await expect(page.getByRole('heading', { name: '메시지' })).toBeVisible();
    // Without its texts the order card in the chat has no button that opens the order.
    service.world.lack = 'values';
    await open(`message/${chatOfOrder(service, sold)}`);
    await control(page, '판매 승인/거절하기').waitFor();
    service.world.lack = lack;
    await press(page, '판매 승인/거절하기');
    await expectText(page, '정산정보');
  });
}
