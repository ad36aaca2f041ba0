import { expect, it } from 'vitest';
import type { Notification } from '@/records';
import { notificationRow } from './notificationTable';

const picture = (url: string) => ({ id: 1, url });
const news = {
  user: { id: 2, nickname: '바람' },
  product: { id: 3, title: '텐트', image: picture('product') },
  crew: { id: 4, image: picture('crew') },
  crewchat: { id: 5, room_id: '71' },
  crew_board: { id: 6, image: picture('crewPost') },
  crew_board_comment: { id: 7, parent_id: 8 },
  board: { id: 10, image: picture('post'), comment: { id: 11, parent_id: 12 } },
} as unknown as NonNullable<Notification['notification']>;

const product = ['product', 'ProductDetail', { productId: 3, productData: news.product }] as const;
const crewPost = [
  'crewPost',
  'CrewFeedDetail',
  {
    crewId: 4,
    crewFeedId: 6,
    crewFeedCommentId: 7,
    crewFeedCommentParentId: 8,
    crewFeedData: { ...news.crew_board, images: [{ url: 'crewPost' }] },
  },
] as const;
const post = [
  'post',
  'FeedDetail',
  {
    feedId: 10,
    feedCommentId: 11,
    feedCommentParentId: 12,
    feedData: { ...news.board, images: [{ url: 'post' }] },
  },
] as const;

it.each([
  ['notification_product_created', ...product],
  ['notification_like_product', ...product],
  ['notification_like_product_price_decreased', ...product],
  ['notification_keyword_product_created', ...product],
  ['notification_crew_invite_user', 'crew', 'CrewDetail', { crewId: 4 }],
  [
    'notification_crewchat_invite_user',
    'crew',
    'MessageDetailCrew',
    { roomId: '71', entryPoint: 'notification', crewData: news.crew, crewChatData: news.crewchat },
  ],
  ['notification_crew_board_created', ...crewPost],
  ['notification_crew_board_liked', ...crewPost],
  ['notification_crew_board_comment_created', ...crewPost],
  ['notification_crew_board_comment_liked', ...crewPost],
  ['notification_crew_board_comment_mentioned', ...crewPost],
  ['notification_follow_user', undefined, 'Profile', { profileId: 2 }],
  ['notification_board_created', ...post],
  ['notification_board_liked', ...post],
  ['notification_board_comment_created', ...post],
  ['notification_board_comment_liked', ...post],
  ['notification_board_comment_mentioned', ...post],
])('%s shows the picture of its %s and opens %s', (type, shown, screen, params) => {
  const row = notificationRow(type);
  expect(row?.picture?.(news)?.url).toBe(shown);
  expect(row?.route(news)).toEqual({ screen, navigateParams: params });
});

it('has no row for an unknown type', () => {
  expect(notificationRow('notification_from_tomorrow')).toBeUndefined();
  expect(notificationRow('constructor')).toBeUndefined();
});
