import type {
  BankAccountRecord,
  ChatMessage,
  ChatRoom,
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
} from '../../src/api/types';

/** A member, with what only the service knows of the things that others have made. */
export type Member = {
  info: UserInfo;
  /** Ids, by what the member has done with them. */
  likedProducts: Set<number>;
  viewedProducts: number[];
  hiddenProducts: Set<number>;
  likedPosts: Set<number>;
  savedPosts: Set<number>;
  hiddenPosts: Set<number>;
  likedComments: Set<number>;
  follows: Set<number>;
  blocks: Set<number>;
  keywords: Keyword[];
  notifications: Notification[];
  addresses: DeliveryAddressRecord[];
  accounts: BankAccountRecord[];
  searches: string[];
  /** "apple" accounts are found by this. */
  snsid?: string;
  isWithdrawn?: boolean;
  /** Answered with every refusal from now on. */
  blockCode?: number;
};

export type Product = ProductData & { ownerId: number; createdAt: number };

/** `id` is the number in the community, `crew_board_id` the one in the crew. */
export type Post = FeedData & {
  writerId: number;
  crewId?: number;
  createdAt: number;
  place: Place;
};

export type PostComment = Comment & { postId: number; writerId: number; createdAt: number };

export type Crew = CrewData & {
  ownerId: number;
  members: Set<number>;
  blocked: Set<number>;
  quiet: Set<number>;
  createdAt: number;
  place: Place;
};

export type CrewChat = CrewChatRoom & {
  crewId: number;
  ownerId: number;
  members: Set<number>;
  invited: Set<number>;
  quiet: Set<number>;
};

export type Room = Pick<ChatRoom, 'id' | 'room_type'> & {
  productId?: number;
  crewChatId?: number;
  members: Set<number>;
  /** By member: the last message that was read. */
  read: Map<number, number>;
  messages: Message[];
};

export type Message = ChatMessage & { room_id: number };

export type StoredOrder = Order & { id: number; createdAt: number };
export type StoredReview = Review & { id: number; revieweeId: number; reviewerId: number };

export type Uploaded = { id: number; url: string; kind: 'image' | 'video' };
