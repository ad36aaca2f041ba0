import type {
  BankAccountRecord,
  ChatMessage,
  Comment,
  CrewChatRoom,
  CrewData,
  DeliveryAddressRecord,
  FeedData,
  Keyword,
  Notification,
  Order,
  Place,
  ProductData,
  Review,
  UserInfo,
} from '../../src/records';

// What the service keeps. What a member is shown of it is worked out in views/.

/** Records with some of their optional fields always there. */
type Sure<Data, Key extends keyof Data> = Data & { [Name in Key]-?: NonNullable<Data[Name]> };

/** By member: when it was done. The latest comes last. */
export type Done = Map<number, string>;

export type Member = {
  id: number;
  /** The member's own record, without what is counted. */
  info: UserInfo;
  /** Whom the member follows. */
  follows: Done;
  blocks: Set<number>;
  /** Products, the latest first. */
  viewed: number[];
  hiddenProducts: Set<number>;
  hiddenPosts: Set<number>;
  keywords: Keyword[];
  /** The latest first. */
  notifications: Notification[];
  addresses: DeliveryAddressRecord[];
  accounts: BankAccountRecord[];
  pulledUpAt?: string;
  /** When the member has looked for frauds, within the last day. */
  lookUps?: number[];
  /** How an Apple account is known. */
  snsid?: string;
  withdrawnAt?: number;
  /** Every request of this member is refused with it. */
  blockCode?: number;
};

export type Product = Sure<
  Omit<ProductData, 'user' | 'is_like' | 'like_count' | 'order' | 'is_vendor'>,
  'title' | 'price' | 'status' | 'stock' | 'registered_at' | 'images' | 'view_count' | 'room_count'
> & { sellerId: number; likes: Done };

/** `id` is the post's number in the community, `crew_board_id` the one in its crew. */
export type Post = Sure<
  Omit<FeedData, 'writer' | 'crew' | 'is_like' | 'like_count' | 'is_interest' | 'comment_count'>,
  'category' | 'content' | 'medias' | 'created_at' | 'view_count'
> & {
  writerId: number;
  crewId?: number;
  likes: Done;
  saves: Done;
  /** Oldest first, replies among them. */
  comments: PostComment[];
};

export type PostComment = Sure<
  Omit<Comment, 'writer' | 'is_like' | 'like_count' | 'reply_count' | 'mention_users'>,
  'content' | 'created_at'
> & { writerId: number; mentions: number[]; likes: Done };

export type Crew = Sure<
  Omit<CrewData, 'owner' | 'member_count' | 'crewchats'>,
  'title' | 'description' | 'created_at' | 'images'
> & {
  ownerId: number;
  /** In the order of joining. */
  members: Set<number>;
  blocked: Set<number>;
  invited: Done;
  /** Members who want no notifications. */
  quiet: Set<number>;
  place: Place;
};

/** The crew's side of a chat room; its messages are in the room. */
export type CrewChat = Pick<
  Sure<CrewChatRoom, 'title'>,
  'id' | 'title' | 'welcome_message' | 'is_owner_only' | 'is_private'
> & { crewId: number; roomId: number; ownerId: number; invited: Done; quiet: Set<number> };

export type Room = {
  id: number;
  /** A trade is about a product, anything else belongs to a crew. */
  productId?: number;
  /** That product as it was, once its seller has deleted it. */
  deleted?: Product;
  crewChatId?: number;
  members: Set<number>;
  /** Who has left a trade's chat. The next word there brings them back. */
  away: Set<number>;
  /** Who has the room open. */
  present: Set<number>;
  /** By member: the last message that was read. */
  read: Map<number, number>;
  /** Oldest first. */
  messages: Message[];
};

export type Message = Omit<ChatMessage, 'user' | 'parent_message' | 'unread_count'> & {
  writerId?: number;
  parentId?: number;
  /** Whose doing it tells of: no news to them. */
  by?: number;
  /** The other one doesn't get it. */
  onlyFor?: number;
};

export type StoredOrder = Omit<
  Order,
  'seller' | 'buyer' | 'review' | 'review_status' | 'service_charge' | 'refund' | 'settlement'
> & {
  id: number;
  created_at: string;
  productId: number;
  sellerId: number;
  buyerId: number;
  paidAt?: string;
  approvedAt?: string;
  /** When the two were told that it will soon be confirmed by itself. */
  announcedAt?: string;
  cancelledAt?: string;
  confirmedAt?: string;
  settledAt?: string;
  /** Where the money has gone in the end. */
  paidTo?: BankAccountRecord;
  /** What a refused cancellation goes back to. */
  before?: Order['order_status'];
  /** The product has been for sale again since. */
  isOver?: boolean;
};

export type StoredReview = Omit<Review, 'rating' | 'reviewer' | 'reviewee' | 'product'> & {
  rating: number;
  reviewerId: number;
  revieweeId: number;
  productId: number;
  orderNumber?: string;
};
