import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { dismissPinHint, longPress, nameOf } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { byId, ME } from './lib/records';
import { control, expectText, home, linkTo, openMenu, press } from './lib/screen';

const foreignProduct = ({ world }: Service) =>
  world.products.find(({ sellerId }) => sellerId !== ME);

test('a report of a product can be changed to a report of its seller, and back', async ({
  app,
  page,
  service,
}) => {
  const product = foreignProduct(service);
  const seller = nameOf(service, product?.sellerId);
  await app.openAs(ME, linkTo(`goods/${product?.id}`));
  await openMenu(page);
  await press(page, '게시물 신고하기');
  await expectText(page, `${seller}님의`);
  await expect(control(page, '제출하기')).toBeDisabled();
  await page.getByRole('radio').first().click();
  await press(page, '계정 신고');
  await expectText(page, /계정을 신고하는 이유/);
  await expect(control(page, '제출하기')).toBeDisabled();
  await page.getByRole('radio').first().click();
  await press(page, '뒤로');
  await expectText(page, /게시물을 신고하는 이유/);
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);

  await page.getByRole('radio').first().click();
  await press(page, '뒤로');
  await expectText(page, /신고를 취소하시겠나요/);
  await press(page, '아니오');
  await app.openLink('messengerlist');
  await expectText(page, /신고를 취소하시겠나요/);
  await press(page, '아니오');
  service.next('POST /accounts/users/report-goods', { status: 500, times: 2 });
  app.allowErrors();
  await press(page, '제출하기');
  await expectText(page, '실패하였습니다');
  service.next('POST /accounts/users/report-goods', { delay: 300 });
  await control(page, '제출하기').dblclick();
  await expectText(page, `${seller}님을 신고했어요`);
  await expect(control(page, '제출하기')).toHaveCount(0);
  // The first two attempts failed.
  const sent = service.requests('POST /accounts/users/report-goods').map(({ body }) => body);
  expect(sent).toHaveLength(3);
  expect(sent.at(-1)).toEqual({ target_goods_id: product?.id, template_id: expect.any(Number) });
});

test('an unfinished report is kept below another one', async ({ app, page, service }) => {
  await app.openAs(ME, linkTo(`goods/${foreignProduct(service)?.id}`));
  await openMenu(page);
  await press(page, '게시물 신고하기');
  await press(page, '사기가 의심돼요', 'radio');
  await app.openLink('profile/2');
  await press(page, '더보기');
  await press(page, '계정 신고하기');
  await press(page, '약속을 지키지 않아요', 'radio');
  await press(page, '제출하기');
  await expectText(page, `${nameOf(service, 2)}님을 신고했어요`);
  await press(page, '뒤로');
  await expect(control(page, '사기가 의심돼요', 'radio')).toBeChecked();
});

test('a page above an unfinished report returns to it before the report is discarded', {
  tag: '@native',
}, async ({ app, page, service }) => {
  const product = foreignProduct(service);
  await app.openAs(ME, linkTo(`goods/${product?.id}`));
  const scamOption = control(page, '사기가 의심돼요', 'radio');
  const report = async () => {
    await openMenu(page);
    await press(page, '게시물 신고하기');
    await scamOption.click();
  };
  const other = service.world.products.find(({ id }) => id !== product?.id);
  const goHomeFromOther = async () => {
    await app.openLink(`goods/${other?.id}`);
    await expect(control(page, other?.title ?? '', 'heading')).toBeVisible();
    await press(page, '홈');
  };
  await report();
  await app.openLink('profile/2');
  await expect(scamOption).toHaveCount(0);
  await goHomeFromOther();
  await press(page, '아니오');
  await expect(scamOption).toBeChecked();

  await goHomeFromOther();
  await press(page, '네, 취소할게요');
  await expect(home(page)).toBeVisible();
  // Nothing invisible is left that would keep other windows from opening.
  await app.openLink(`goods/${product?.id}`);
  await expect(control(page, product?.title ?? '', 'heading')).toBeVisible();
  await report();
});

/**
 * For each thing that can be reported: where to start, how to open its menu, the menu entry and the
 * endpoint.
 */
const reportables: {
  [reportable: string]: (
    service: Service,
    page: Page,
  ) => { link: string; open: () => Promise<void>; row: string; path: string };
} = {
  "a trade's room": (service, page) => ({
    link: `message/${tradeOf(service).id}`,
    open: () => press(page, '더보기'),
    row: '게시물 신고하기',
    path: '/accounts/users/report-goods',
  }),
  'a message': (service, page) => {
    const room = tradeOf(service);
    const lastMessage = room.messages.findLast(
      ({ writerId, type }) => writerId !== ME && type === 'chat_message',
    );
    return {
      link: `message/${room.id}`,
      open: () => longPress(page, lastMessage?.message ?? ''),
      row: '메시지 신고하기',
      path: '/accounts/users/report-message',
    };
  },
  'a post': (service, page) => {
    const post = service.world.posts.find((each) => !each.crewId && each.writerId !== ME);
    return {
      link: `feed/${post?.id}`,
      open: () => press(page, '더보기'),
      row: '게시물 신고하기',
      path: `/v3/boards/${post?.id}/report`,
    };
  },
  "a crew's post": (service, page) => {
    const { crewId, crew_board_id: id } = crewPostOf(service);
    return {
      link: `crew/${crewId}/feed/${id}`,
      open: () => press(page, '더보기'),
      row: '게시글 신고하기',
      path: `/v3/crews/${crewId}/boards/${id}/report`,
    };
  },
  "a post on its crew's page": (service, page) => {
    const { crewId, crew_board_id: id, content } = crewPostOf(service);
    return {
      link: `crew/${crewId}`,
      open: async () => {
        await press(page, '게시글', 'tab');
        await press(page, `${content}, 더보기`);
      },
      row: '게시글 신고하기',
      path: `/v3/crews/${crewId}/boards/${id}/report`,
    };
  },
  'a member': (_, page) => ({
    link: 'profile/2',
    open: () => press(page, '더보기'),
    row: '계정 신고하기',
    path: '/accounts/users/report-users',
  }),
  "a member of a crew's chat": (service, page) => {
    const chat = byId(service.world.crewChats, 1);
    const room = service.world.rooms.find(({ crewChatId }) => crewChatId === 1);
    const writer = room?.messages.findLast(({ writerId }) => writerId && writerId !== ME)?.writerId;
    return {
      link: `crew/${chat.crewId}/crewchat/1`,
      open: async () => {
        await dismissPinHint(page);
        await page
          .getByRole('log')
          .getByRole('button', { name: nameOf(service, writer) })
          .last()
          .click();
        // The chat below has a button with this name, too.
        await page.getByRole('dialog').getByRole('button', { name: '더보기', exact: true }).click();
      },
      row: '계정 신고하기',
      path: '/accounts/users/report-users',
    };
  },
};

/** A chat about a product that another member sells. */
function tradeOf({ world }: Service) {
  const isForeign = (id?: number) =>
    world.products.some((product) => product.id === id && product.sellerId !== ME);
  const room = world.rooms.find(
    ({ productId, members }) => members.has(ME) && isForeign(productId),
  );
  if (!room) throw new Error('no trade with somebody else');
  return room;
}

/** The latest post in a crew that the user did not write, with a unique text. */
function crewPostOf({ world }: Service) {
  const post = world.posts.findLast(
    ({ crewId, writerId, is_private }) => crewId === 33 && writerId !== ME && !is_private,
  );
  if (!post) throw new Error('no post in that crew');
  return Object.assign(post, { content: '이 글은 신고할 만해요', is_pinned: false });
}

for (const [reportable, describe] of Object.entries(reportables)) {
  test(`${reportable} can be reported`, async ({ app, page, service }) => {
    const { link, open, row, path } = describe(service, page);
    await app.openAs(ME, linkTo(link));
    await open();
    await press(page, row);
    await expectText(page, /신고하는 이유는 무엇인가요/);
    await page.getByRole('radio').first().click();
    await press(page, '제출하기');
    await expectText(page, /님을 신고했어요$/);
    expect(service.requests(`POST ${path}`)).toMatchObject([{ status: 201 }]);
  });
}
