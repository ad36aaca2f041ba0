import type { DateTimeText, FollowStatus, Picture, UserSummary } from './common';
import type { Activity, Category } from './configuration';
import type { CrewChatRoom, CrewData } from './crew';
import type { Area } from './place';
import type { FeedData } from './post';
import type { ProductData } from './product';

export type UserInfo = {
  id: number;
  nickname: string;
  nickname_updated_at?: DateTimeText;
  image?: Picture;
  description?: string;
  weblink?: string;
  email?: string;
  /** Digits; the leading 0 may be missing. */
  mobile?: string;
  /** "apple", or another text for a phone account. */
  channel?: string;
  /** The identity is confirmed. */
  is_verified?: boolean;
  /** From level 1 on the user sells as a business. */
  vendor?: { level: number };
  area?: Area;
  interest_area?: Area[];
  crew_interest_areas?: Area[];
  /** Id 0 stands for all activities. */
  activity?: Activity;
  categories?: Category[];
  seller_counts?: SellerCounts;
  buyer_counts?: BuyerCounts;
  like_products_count?: number;
  board_count?: number;
  interacted_board_count?: number;
  liked_board_count?: number;
  interested_board_count?: number;
  create_crew_count?: number;
  join_crew_count?: number;
  followers_count?: number;
  followings_count?: number;
  received_review_count?: number;
  average_review_rating?: number;
  activity_stats_count?: number;
  allow_chatting_push?: boolean;
  allow_marketing_push?: boolean;
  allow_service_push?: boolean;
  marketing_consent?: boolean;
  marketing_consent_agreed_at?: DateTimeText;
  notification?: NotificationSettings;
  crew_policy_agreed?: boolean;
  /** Only on another user's record. */
  follow_status?: FollowStatus;
};

type SellerCounts = {
  all_product_count?: number;
  sold_order_count?: number;
  reserved_order_count?: number;
  refunded_order_count?: number;
};

type BuyerCounts = {
  all_order_count?: number;
  purchased_order_count?: number;
  reserved_order_count?: number;
  refunded_order_count?: number;
};

type NotificationSettings = {
  crew_notification?: { allow_crew_push: boolean };
  keyword?: { allow_keyword_push: boolean };
};

/** A member as seen within one crew. */
export type UserProfile = UserSummary & {
  description?: string;
  follow_status?: FollowStatus;
  is_crew_blocked?: boolean;
};

/** A row of the follower lists, of liked users and of the user search. */
export type FollowUser = UserSummary & {
  description?: string;
  follow_status?: FollowStatus;
};

/** A keyword alert. */
export type Keyword = { id: number; keyword: string };

export type Tokens = { access: string; refresh: string; user_id: number };

export type AppleSignIn = { channel: 'apple'; snsid: string; name: string; email?: string };

export type SignUp = {
  /** The phone number; an Apple account has the last three fields instead. */
  username?: number;
  activity_id: number;
  marketing_consent: boolean;
  age_policy_agreed: boolean;
  service_policy_agreed: boolean;
  area_id: number;
  channel?: 'apple';
  snsid?: string;
  email?: string;
};

/** A phone that takes push messages; all four are empty to revoke them. */
export type PushDevice = {
  registration_id: string;
  device_id: string;
  type: 'android' | 'ios' | '';
  nickname: string;
};

/** What the carrier checks before it sends its code. */
export type IdentityRequest = {
  name: string;
  phone_number: number;
  birthday: string;
  gender_digit: string;
  carrier: string;
  is_mvno: boolean;
};

export type NotificationType =
  | 'notification_product_created'
  | 'notification_like_product'
  | 'notification_like_product_price_decreased'
  | 'notification_keyword_product_created'
  | 'notification_crew_invite_user'
  | 'notification_crewchat_invite_user'
  | 'notification_crew_board_created'
  | 'notification_crew_board_liked'
  | 'notification_crew_board_comment_created'
  | 'notification_crew_board_comment_liked'
  | 'notification_crew_board_comment_mentioned'
  | 'notification_follow_user'
  | 'notification_board_created'
  | 'notification_board_liked'
  | 'notification_board_comment_created'
  | 'notification_board_comment_liked'
  | 'notification_board_comment_mentioned';

type NotifiedComment = { id: number; parent_id?: number };

/** An entry of the notification list; `notification` tells what it is about. */
export type Notification = {
  id: number;
  is_unread?: boolean;
  created_at?: DateTimeText;
  notification?: {
    type?: NotificationType | (string & {});
    message?: string;
    keyword?: string;
    user?: Pick<UserSummary, 'id' | 'image'>;
    writer?: Pick<UserSummary, 'id' | 'image'>;
    product?: ProductData;
    crew?: CrewData;
    crewchat?: Partial<CrewChatRoom>;
    crew_board?: FeedData & { image?: Picture };
    crew_board_comment?: NotifiedComment;
    board?: FeedData & { image?: Picture; comment?: NotifiedComment };
  };
};

/** Sums over a user's activity records: km, seconds, m, km/h, and seconds per distance. */
export type ActivityTotals = {
  count?: number;
  distance?: number;
  moving_time?: number;
  elevation?: number;
  speed?: number;
  pace_per_1km?: number;
  pace_per_100m?: number;
};
