import { toNumber } from '@/foundation/format/number';
import {
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PROFILE,
  SCREEN_REVIEW_DETAIL,
  SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT,
} from '@/foundation/routes';
import type { DeepLinkRoute } from './deepLinkRoute';

/** The data of a push message; all values are texts. */
export type PushData = Readonly<Record<string, string | undefined>>;

type ToRoute = (data: PushData) => DeepLinkRoute;

/** -1 unless the text is a number. */
const id = (text?: string): number => toNumber(text) ?? -1;

const tradeRoom: ToRoute = ({ room_id = '' }) => ({
  screen: SCREEN_MESSAGE_DETAIL_PRODUCT,
  navigateParams: { roomId: room_id },
});
const crewRoom: ToRoute = ({ room_id = '', crew_id, crewchat_id }) => ({
  screen: SCREEN_MESSAGE_DETAIL_CREW,
  navigateParams: {
    roomId: room_id,
    crewId: id(crew_id),
    crewChatId: id(crewchat_id),
    entryPoint: 'push',
  },
});
const product: ToRoute = ({ product_id }) => ({
  screen: SCREEN_PRODUCT_DETAIL,
  navigateParams: { productId: id(product_id) },
});
const crew: ToRoute = ({ crew_id }) => ({
  screen: SCREEN_CREW_DETAIL,
  navigateParams: { crewId: id(crew_id), entryPoint: 'push' },
});
const crewPost: ToRoute = (data) => ({
  screen: SCREEN_CREW_FEED_DETAIL,
  navigateParams: {
    crewId: id(data.crew_id),
    crewFeedId: id(data.crew_board_id),
    crewFeedCommentId: id(data.crew_board_comment_id),
    crewFeedCommentParentId: id(data.crew_board_comment_comment_id),
  },
});
const profile: ToRoute = ({ user_id }) => ({
  screen: SCREEN_PROFILE,
  navigateParams: { profileId: id(user_id) },
});
const review: ToRoute = ({ product_id, review_id }) => ({
  screen: SCREEN_REVIEW_DETAIL,
  navigateParams: {
    isMyReview: false,
    productData: { id: id(product_id) },
    reviewData: { id: id(review_id) },
  },
});
const post: ToRoute = (data) => ({
  screen: SCREEN_FEED_DETAIL,
  navigateParams: {
    feedId: id(data.board_id),
    feedCommentId: id(data.board_comment_id),
    feedCommentParentId: id(data.board_comment_parent_id),
  },
});
const accounts: ToRoute = () => ({ screen: SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT });

/** Where each type of message leads, and the name under which a tap on it is reported. */
const rows: [system: string, toRoute: ToRoute, types: string][] = [
  [
    'chat_second',
    tradeRoom,
    `chat_message_product chat_image_product chat_selling_status_sold_product
    chat_selling_status_reserved_product push_message_payment_order_paid
    push_message_payment_order_approve_request push_message_payment_order_approve_delay
    push_message_payment_order_deposit_request push_message_payment_order_ready
    push_message_payment_order_approved push_message_payment_order_completed
    push_message_payment_order_cancel_unpaid push_message_payment_order_cancel_timeout
    push_message_payment_order_cancel_requested push_message_payment_order_cancel_rejected
    push_message_payment_order_refund
    push_message_payment_order_refund_bank_account_register_request
    push_message_payment_order_to_be_confirmed
    push_message_payment_settlement_bank_account_register_request
    push_message_payment_settlement_bank_account_change_request
    push_message_payment_order_settled push_message_product_chat_read_request`,
  ],
  [
    'chat_crew',
    crewRoom,
    `push_message_crew_chat_message push_message_crew_chat_image push_message_crew_chat_video
    push_message_crewchat_welcome_message`,
  ],
  ['invite_crewchat', crewRoom, 'push_message_crewchat_invite_user'],
  ['follow_product', product, 'push_message_product_created'],
  ['pinned_product', product, 'push_message_product_like'],
  ['price_change', product, 'push_message_like_product_price_decreased'],
  ['keyword_alert', product, 'push_message_keyword_product_created'],
  ['invite_crew', crew, 'push_message_crew_invite_user'],
  [
    'crewfeed',
    crewPost,
    `push_message_crew_board_created push_message_crew_board_liked
    push_message_crew_board_comment_created push_message_crew_board_comment_liked
    push_message_crew_board_comment_mentioned`,
  ],
  ['follow', profile, 'push_message_follow_user'],
  ['review', review, 'push_message_review_product_created'],
  [
    'feed',
    post,
    `push_message_board_created push_message_board_liked push_message_board_comment_created
    push_message_board_comment_liked push_message_board_comment_mentioned`,
  ],
  ['bank_account', accounts, 'push_message_payment_bank_account_registered'],
];

const rowOf = new Map(
  rows.flatMap(([system, toRoute, types]) =>
    types.split(/\s+/).map((type) => [type, { system, toRoute }] as const),
  ),
);

/** Where a message leads; undefined for types that this version of the app doesn't know. */
export function pushTarget(data: PushData): { route: DeepLinkRoute; system: string } | undefined {
  const row = rowOf.get(data.type ?? '');
  return row && { route: row.toRoute(data), system: row.system };
}
