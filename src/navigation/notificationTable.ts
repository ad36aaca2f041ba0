import {
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_PRODUCT_DETAIL,
  SCREEN_PROFILE,
} from '@/foundation/routes';
import type { Notification, NotificationType, Picture } from '@/records';
import type { DeepLinkRoute } from './deepLinkRoute';

export type NotificationContent = NonNullable<Notification['notification']>;

type Row = {
  /** A picture of the notification's subject, shown beside the text. */
  picture?: (content: NotificationContent) => Picture | undefined;
  /** Crews' pictures have one round corner, which distinguishes them from posts and products. */
  isCrew?: boolean;
  route: (content: NotificationContent) => DeepLinkRoute;
};

export const senderOf = ({ user, writer }: NotificationContent) => user ?? writer;

const product: Row = {
  picture: (content) => content.product?.image,
  route: (content) => ({
    screen: SCREEN_PRODUCT_DETAIL,
    navigateParams: { productId: content.product?.id ?? -1, productData: content.product },
  }),
};

const crewPicture: Pick<Row, 'picture' | 'isCrew'> = {
  picture: (content) => content.crew?.image,
  isCrew: true,
};

const crewPost: Row = {
  picture: (content) => content.crew_board?.image,
  route: ({ crew, crew_board, crew_board_comment }) => ({
    screen: SCREEN_CREW_FEED_DETAIL,
    navigateParams: {
      crewId: crew?.id ?? -1,
      crewFeedId: crew_board?.id ?? -1,
      crewFeedCommentId: crew_board_comment?.id ?? -1,
      crewFeedCommentParentId: crew_board_comment?.parent_id ?? -1,
      crewFeedData: withPictures(crew_board),
    },
  }),
};

const post: Row = {
  picture: (content) => content.board?.image,
  route: ({ board }) => ({
    screen: SCREEN_FEED_DETAIL,
    navigateParams: {
      feedId: board?.id ?? -1,
      feedCommentId: board?.comment?.id ?? -1,
      feedCommentParentId: board?.comment?.parent_id ?? -1,
      feedData: withPictures(board),
    },
  }),
};

/** A post's page expects a list of pictures, while a notification contains a single one. */
const withPictures = <Post extends { image?: Picture }>(record?: Post) =>
  record && { ...record, images: record.image ? [{ url: record.image.url }] : [] };

/** What each kind of notification shows and opens. */
const rows: Record<NotificationType, Row> = {
  notification_product_created: product,
  notification_like_product: product,
  notification_like_product_price_decreased: product,
  notification_keyword_product_created: product,
  notification_crew_invite_user: {
    ...crewPicture,
    route: ({ crew }) => ({
      screen: SCREEN_CREW_DETAIL,
      navigateParams: { crewId: crew?.id ?? -1 },
    }),
  },
  notification_crewchat_invite_user: {
    ...crewPicture,
    route: ({ crew, crewchat }) => ({
      screen: SCREEN_MESSAGE_DETAIL_CREW,
      navigateParams: {
        roomId: crewchat?.room_id ?? '',
        entryPoint: 'notification',
        crewData: crew,
        crewChatData: crewchat,
      },
    }),
  },
  notification_crew_board_created: crewPost,
  notification_crew_board_liked: crewPost,
  notification_crew_board_comment_created: crewPost,
  notification_crew_board_comment_liked: crewPost,
  notification_crew_board_comment_mentioned: crewPost,
  notification_follow_user: {
    route: (content) => ({
      screen: SCREEN_PROFILE,
      navigateParams: { profileId: senderOf(content)?.id ?? -1 },
    }),
  },
  notification_board_created: post,
  notification_board_liked: post,
  notification_board_comment_created: post,
  notification_board_comment_liked: post,
  notification_board_comment_mentioned: post,
};

/** Returns undefined for a type that this version of the app doesn't know. */
export const notificationRow = (type = ''): Row | undefined =>
  Object.hasOwn(rows, type) ? rows[type as NotificationType] : undefined;
