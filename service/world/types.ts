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

// The service's own records. `views/` turns them into what a member sees.

/** Makes some optional fields required. */
type WithRequired<Data, Key extends keyof Data> = Data & {
  [Name in Key]-?: NonNullable<Data[Name]>;
};

/** Times by member id, latest last. */
export type TimeByMember = Map<number, string>;

export type Member = {
  id: number;
  /** The member's record, without its counters. */
  info: UserInfo;
  /** Followed members. */
  follows: TimeByMember;
  blocks: Set<number>;
  /** Recently viewed products, latest first. */
  viewed: number[];
  hiddenProducts: Set<number>;
  hiddenPosts: Set<number>;
  keywords: Keyword[];
  /** Latest first. */
  notifications: Notification[];
  addresses: DeliveryAddressRecord[];
  accounts: BankAccountRecord[];
  pulledUpAt?: string;
  /** Times of fraud look-ups within the last day. */
  lookUps?: number[];
  /** The id of an Apple account. */
  snsid?: string;
  withdrawnAt?: number;
  /** Error code with which all requests of a blocked member are refused. */
  blockCode?: number;
};

export type Product = WithRequired<
  Omit<ProductData, 'user' | 'is_like' | 'like_count' | 'order' | 'is_vendor'>,
  'title' | 'price' | 'status' | 'stock' | 'registered_at' | 'images' | 'view_count' | 'room_count'
> & { sellerId: number; likes: TimeByMember };

/** `id` is the post's number in the community, `crew_board_id` that within its crew. */
export type Post = WithRequired<
  Omit<FeedData, 'writer' | 'crew' | 'is_like' | 'like_count' | 'is_interest' | 'comment_count'>,
  'category' | 'content' | 'medias' | 'created_at' | 'view_count'
> & {
  writerId: number;
  crewId?: number;
  likes: TimeByMember;
  saves: TimeByMember;
  /** Oldest first, including replies. */
  comments: PostComment[];
};

export type PostComment = WithRequired<
  Omit<Comment, 'writer' | 'is_like' | 'like_count' | 'reply_count' | 'mention_users'>,
  'content' | 'created_at'
> & { writerId: number; mentions: number[]; likes: TimeByMember };

export type Crew = WithRequired<
  Omit<CrewData, 'owner' | 'member_count' | 'crewchats'>,
  'title' | 'description' | 'created_at' | 'images'
> & {
  ownerId: number;
  /** In the order of joining. */
  members: Set<number>;
  blocked: Set<number>;
  invited: TimeByMember;
  /** Members who have turned notifications off. */
  quiet: Set<number>;
  place: Place;
};

/** A crew's chat; its messages are in the room. */
export type CrewChat = Pick<
  WithRequired<CrewChatRoom, 'title'>,
  'id' | 'title' | 'welcome_message' | 'is_owner_only' | 'is_private'
> & { crewId: number; roomId: number; ownerId: number; invited: TimeByMember; quiet: Set<number> };

export type Room = {
  id: number;
  /** Set for a trade's room; the others belong to crews. */
  productId?: number;
  /** A copy of the product after its seller has deleted it. */
  deleted?: Product;
  crewChatId?: number;
  members: Set<number>;
  /** Members who have left a trade's room. The next message brings them back. */
  away: Set<number>;
  /** Members who have the room open. */
  present: Set<number>;
  /** The last message that each member has read. */
  read: Map<number, number>;
  /** Oldest first. */
  messages: Message[];
};

export type Message = Omit<ChatMessage, 'user' | 'parent_message' | 'unread_count'> & {
  writerId?: number;
  parentId?: number;
  /** The member who caused the message, for whom it isn't unread. */
  by?: number;
  /** Visible to this member only. */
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
  /** When both parties were told about the automatic confirmation. */
  announcedAt?: string;
  cancelledAt?: string;
  confirmedAt?: string;
  settledAt?: string;
  /** The account that the money was paid to. */
  paidTo?: BankAccountRecord;
  /** The state to return to if a cancellation is refused. */
  before?: Order['order_status'];
  /** The product has been on sale again since. */
  isOver?: boolean;
};

export type StoredReview = Omit<Review, 'rating' | 'reviewer' | 'reviewee' | 'product'> & {
  rating: number;
  reviewerId: number;
  revieweeId: number;
  productId: number;
  orderNumber?: string;
};
