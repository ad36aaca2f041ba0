import { expect, it } from 'vitest';
import { chooseMove } from './deepLinkRoute';
import { pushTarget } from './pushMessageTable';

const ids = {
  room_id: '71',
  user_id: '2',
  product_id: '3',
  crew_id: '4',
  crewchat_id: '5',
  crew_board_id: '6',
  crew_board_comment_id: '7',
  crew_board_comment_comment_id: '8',
  review_id: '9',
  board_id: '10',
  board_comment_id: '11',
  board_comment_parent_id: '12',
};
const tradeRoom = ['MessageDetailProduct', { roomId: '71' }, 'chat_second'];
const crewRoom = (system: string) => [
  'MessageDetailCrew',
  { roomId: '71', crewId: 4, crewChatId: 5, entryPoint: 'push' },
  system,
];
const product = (system: string) => ['ProductDetail', { productId: 3 }, system];
const crewPost = [
  'CrewFeedDetail',
  { crewId: 4, crewFeedId: 6, crewFeedCommentId: 7, crewFeedCommentParentId: 8 },
  'crewfeed',
];
const post = ['FeedDetail', { feedId: 10, feedCommentId: 11, feedCommentParentId: 12 }, 'feed'];

const leadsTo: Record<string, unknown[]> = {
  chat_message_product: tradeRoom,
  chat_image_product: tradeRoom,
  chat_selling_status_sold_product: tradeRoom,
  chat_selling_status_reserved_product: tradeRoom,
  push_message_payment_order_paid: tradeRoom,
  push_message_payment_order_approve_request: tradeRoom,
  push_message_payment_order_approve_delay: tradeRoom,
  push_message_payment_order_deposit_request: tradeRoom,
  push_message_payment_order_ready: tradeRoom,
  push_message_payment_order_approved: tradeRoom,
  push_message_payment_order_completed: tradeRoom,
  push_message_payment_order_cancel_unpaid: tradeRoom,
  push_message_payment_order_cancel_timeout: tradeRoom,
  push_message_payment_order_cancel_requested: tradeRoom,
  push_message_payment_order_cancel_rejected: tradeRoom,
  push_message_payment_order_refund: tradeRoom,
  push_message_payment_order_refund_bank_account_register_request: tradeRoom,
  push_message_payment_order_to_be_confirmed: tradeRoom,
  push_message_payment_settlement_bank_account_register_request: tradeRoom,
  push_message_payment_settlement_bank_account_change_request: tradeRoom,
  push_message_payment_order_settled: tradeRoom,
  push_message_product_chat_read_request: tradeRoom,
  push_message_crew_chat_message: crewRoom('chat_crew'),
  push_message_crew_chat_image: crewRoom('chat_crew'),
  push_message_crew_chat_video: crewRoom('chat_crew'),
  push_message_crewchat_welcome_message: crewRoom('chat_crew'),
  push_message_crewchat_invite_user: crewRoom('invite_crewchat'),
  push_message_product_created: product('follow_product'),
  push_message_product_like: product('pinned_product'),
  push_message_like_product_price_decreased: product('price_change'),
  push_message_keyword_product_created: product('keyword_alert'),
  push_message_crew_invite_user: ['CrewDetail', { crewId: 4, entryPoint: 'push' }, 'invite_crew'],
  push_message_crew_board_created: crewPost,
  push_message_crew_board_liked: crewPost,
  push_message_crew_board_comment_created: crewPost,
  push_message_crew_board_comment_liked: crewPost,
  push_message_crew_board_comment_mentioned: crewPost,
  push_message_follow_user: ['Profile', { profileId: 2 }, 'follow'],
  push_message_review_product_created: [
    'ReviewDetail',
    { isMyReview: false, productData: { id: 3 }, reviewData: { id: 9 } },
    'review',
  ],
  push_message_board_created: post,
  push_message_board_liked: post,
  push_message_board_comment_created: post,
  push_message_board_comment_liked: post,
  push_message_board_comment_mentioned: post,
  push_message_payment_bank_account_registered: [
    'SettingBankAccountManagement',
    undefined,
    'bank_account',
  ],
};

it.each(Object.entries(leadsTo))('%s opens its page', (type, [screen, params, system]) => {
  const target = pushTarget({ ...ids, type });
  expect(target).toEqual({
    route: params ? { screen, navigateParams: params } : { screen },
    system,
  });
});

it("ignores unknown types and ids that aren't numbers", () => {
  expect(pushTarget({})).toBeUndefined();
  expect(pushTarget({ type: 'toString' })).toBeUndefined();
  expect(pushTarget({ type: 'push_message_product_like', product_id: '3/../4' })).toMatchObject({
    route: { navigateParams: { productId: -1 } },
  });
});

it('returns to a page that is open, but always opens the bank accounts anew', () => {
  const route = (type: string) => {
    const target = pushTarget({ ...ids, type });
    if (!target) throw new Error(type);
    return target.route;
  };
  const stack = (...routes: { name: string; params?: object }[]) => ({
    routes: [{ name: 'TabNavigator' }, ...routes],
    index: routes.length,
  });
  const room = { name: 'MessageDetailProduct', params: { roomId: 71 } };
  const review = { name: 'ReviewDetail', params: { reviewData: { id: 9 } } };
  expect(chooseMove(route('chat_message_product'), stack(room))).toBe('stay');
  expect(chooseMove(route('chat_message_product'), stack(room, review))).toEqual({ pop: 1 });
  expect(chooseMove(route('push_message_review_product_created'), stack(review))).toBe('stay');
  const accounts = { name: 'SettingBankAccountManagement' };
  expect(chooseMove(route('push_message_payment_bank_account_registered'), stack(accounts))).toBe(
    'push',
  );
});
