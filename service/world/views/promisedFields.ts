// biome-ignore-all format: a line for each field would hide which of them belong together

import type {
  ChatMessage,
  Comment,
  CrewChatRoom,
  FeedData,
  Media,
  ProductData,
  QuotedMessage,
  Review,
  UserSummary,
} from '../../../src/records';
import type { Views } from './createViews';

/** Names of fields. Records within the record follow in braces, each with its own fields. */
type Fields<Data> = readonly (
  | keyof Data
  | { readonly [Name in keyof Data]?: Fields<Inner<Data[Name]>> }
)[];
/**
 * Drops null and undefined, then steps from a list to its items. Fields of a list are therefore
 * written like those of a single record: `images: ['id', 'url']` names the fields of each image.
 */
type Inner<Value> = NonNullable<Value> extends readonly (infer Item)[] ? Item : NonNullable<Value>;

/**
 * `image` is in braces so that only its `url` gets through, whatever else the picture's record
 * holds.
 */
const user: Fields<UserSummary> = ['id', 'nickname', { image: ['url'] }];
/**
 * Has no `Fields` annotation, because it is used inside records of several types, such as the user
 * of a quoted message and the seller of an order. `as const` keeps the exact names, which each of
 * those places checks against its own type.
 */
const party = ['id', 'nickname'] as const;
const file = ['id', 'url', 'width', 'height'] as const;
const media: Fields<Media> = ['id', 'media_type', { image: file, video: file }];

/**
 * Shared by the row and the page of a product. A field added here appears in both.
 */
const anyProduct: Fields<ProductData> = [
  'id', 'title', 'price', 'previous_price', 'buy_price', 'status', 'stock', 'is_pinned', 'is_like',
  'like_count', 'view_count', 'room_count', 'registered_at', 'total_pull_up_count',
  'is_daily_pull_up_available',
];
/** The rows of all lists of products. */
const productRow: Fields<ProductData> = [
  ...anyProduct, 'is_vendor',
  { image: ['url'], area: ['dong'], grade: ['id'], activity: ['name'], categories: ['name'] },
];
/**
 * A plain name copies the whole value with everything in it; only braces narrow it. So `area` is
 * complete here, while `productRow` keeps just its `dong`.
 */
const product: Fields<ProductData> = [
  ...anyProduct, 'content', 'delivery_fee', 'delivery_fee_type', 'is_secure_payment', 'video_link',
  'grade', 'activity', 'categories', 'brand', 'area', 'location', 'options', 'order',
  {
    images: ['id', 'url'],
    content_images: ['id', 'url'],
    under_reservations: ['id', 'nickname', 'reservation_status'],
    user: ['id', 'nickname', 'vendor'],
  },
];

/**
 * Shared by the community's and the crew's form of a post. What only one of them promises is added
 * below: `is_writer` for crews, `type` and `crew` for the community.
 */
const anyPost: Fields<FeedData> = [
  'id', 'category', 'content', 'video_link', 'location', 'is_private', 'is_pinned', 'created_at',
  'is_like', 'like_count', 'comment_count', 'view_count', 'is_interest', 'activity_stats',
  { medias: media, area: ['id', 'address'], writer: user },
];
/** A post of the community, also in lists that contain posts of crews. */
const post: Fields<FeedData> = [...anyPost, 'type', 'crew_board_id', { crew: ['id', 'title'] }];
/** A post on the pages of its crew. */
const crewPost: Fields<FeedData> = [...anyPost, 'is_writer'];
/**
 * `is_writer` may be listed although the view sets it only for posts of crews: a name that the
 * record lacks is skipped.
 */
const comment: Fields<Comment> = [
  'id', 'content', 'created_at', 'is_like', 'like_count', 'reply_count', 'is_writer',
  { writer: user, mention_users: party, medias: [{ image: ['url', 'width', 'height'] }] },
];

/**
 * Serves twice: as the fields of the row view and for each of the `crewchats` within a crew.
 */
const crewChatRow: Fields<CrewChatRoom> = [
  'id', 'room_id', 'title', 'member_count', 'latest_message_created_at', 'is_private',
  'is_owner_only', 'is_crewchat_member', 'is_invited',
];

/**
 * Has no `parent_message` of its own, so a quotation ends after one level even if the quoted
 * message was itself a reply.
 */
const quoted: Fields<QuotedMessage> = [
  'id', 'type', 'message', 'is_deleted',
  { user: party, images: ['url'], medias: [{ image: ['url'] }] },
];
/**
 * `product` is a plain name at the top and passes whole. Within `args`, on the other hand, the
 * product is cut down to its title, picture and options.
 */
const message: Fields<ChatMessage> = [
  'id', 'room_id', 'chatroom_id', 'type', 'message', 'created_at', 'unread_count', 'is_pinned',
  'product',
  {
    user,
    images: ['id', 'url'],
    medias: media,
    parent_message: quoted,
    review: ['id', { reviewer: party }],
    args: [
      'order', 'seller', 'buyer', 'request_user', 'reject_user', 'review',
      { product: ['title', 'image_url', { options: ['quantity', 'unit_data'] }] },
    ],
  },
];

/**
 * The braces go several levels deep here. Of a bought option, only the title of its `unit` and the
 * option titles within `unit_data` are left.
 */
const review: Fields<Review> = [
  'id', 'rating', 'content', 'created_at',
  {
    medias: media,
    reviewer: ['id', 'nickname', { area: ['dong'] }],
    reviewee: party,
    product: [
      'id', 'title', 'price',
      {
        image: ['url'],
        user: party,
        options: [{ unit: ['title'], unit_data: [{ options: ['title'] }] }],
      },
    ],
  },
];

/**
 * What the API promises of each record. All other fields of the service's own records stay here: the
 * app must not rely on them. A view that isn't listed names its fields itself.
 */
const promisedFields: { readonly [Name in keyof Views]?: Fields<ReturnType<Views[Name]>> } = {
  product,
  productRow,
  post,
  postPage: [...post, 'activity_stats_count_of_week'],
  crewPost,
  crewPostPage: [...crewPost, 'activity_stats_count_of_week'],
  comment,
  crewRow: [
    'id', 'title', 'description', 'member_count', 'is_crew_member', 'is_pinned',
    'latest_content_created_at', 'activity', 'area',
    { images: ['id', 'url'] },
  ],
  crew: [
    'id', 'title', 'description', 'created_at', 'member_count', 'activity', 'area', 'is_crew_owner',
    'is_crew_member', 'is_notification',
    { images: ['id', 'url'], owner: user, crewchats: crewChatRow },
  ],
  crewChatRow,
  message,
  room: [
    'id', 'room_type', 'unread_message_count', 'block_status', 'last_chat',
    {
      users: [...user, 'is_withdrawal'],
      product: [
        'id', 'title', 'price', 'stock', 'status', 'is_deleted', 'order',
        { images: ['url'], user: party, under_reservations: ['id', 'reservation_status'] },
      ],
      crewchat: [
        'id', 'title', 'is_owner', 'is_private', 'is_owner_only',
        { image: ['url'], crew: ['id', 'title', { image: ['url'] }] },
      ],
    },
  ],
  review,
  order: [
    'order_number', 'order_status', 'payment_status', 'payment_id', 'payment_method_code',
    'created_at', 'total_price', 'total_quantity', 'total_delivery_fee', 'purchase_amount',
    'settlement_amount', 'service_charge', 'delivery_method', 'delivery_address', 'purchase',
    'cancel', 'refund', 'settlement', 'review', 'review_status',
    {
      seller: party,
      buyer: party,
      products: [
        'id', 'title', 'price', 'status', 'is_secure_payment', 'image_url',
        { options: ['quantity', 'unit_data'] },
      ],
    },
  ],
  orderRow: [
    'id', 'order_number', 'order_status', 'review_status', 'buyer_id', 'buyer_nickname',
    'seller_id', 'seller_nickname', 'total_quantity', 'order_created_at', 'order_paid_at',
    'cancel_requested_at', 'refund_requested_at', 'settlement_requested_at',
    'settlement_settled_at',
    { product: ['id', 'title', 'price', 'image_url', 'is_secure_payment'] },
  ],
};

/**
 * The form of `Fields` without its tie to a record type, which is all that the recursion in `pick`
 * needs at run time.
 */
type Names = readonly (string | { readonly [name: string]: Names })[];

/** A copy with these fields only; a list with such copies. */
function pick(value: unknown, fields: Names): unknown {
  // Applies the same fields to each item, so the length and order of a list stay as they are, and
  // an empty list stays empty.
  if (Array.isArray(value)) return value.map((each) => pick(each, fields));
  // Text, numbers and undefined have no fields to choose from. Null needs its own test because
  // `typeof null` is 'object'.
  if (typeof value !== 'object' || value === null) return value;
  const picked: Record<string, unknown> = {};
  for (const field of fields) {
    // Gives both notations one form: 'id' becomes `{ id: undefined }`, and the undefined later
    // means that the value is copied whole.
    const named = typeof field === 'string' ? { [field]: undefined } : field;
    for (const [name, inner] of Object.entries(named)) {
      // Without this test, each promised but absent field would turn up as a key with the value
      // undefined.
      if (!(name in value)) continue;
      const content = value[name as keyof typeof value];
      // Only values with inner fields are copied anew. The others are shared with the source, so a
      // change to a picked list or object would also reach the original. For example, `{ image:
      // ['url'] }` turns `{ image: { id: 7, url: 'a' } }` into `{ image: { url: 'a' } }`.
      picked[name] = inner ? pick(content, inner) : content;
    }
  }
  return picked;
}

/** Makes views return only the promised fields. */
export function keepPromisedFields<Some extends object>(views: Some): Some {
  // Replaces the functions in the object passed in, so whoever holds that object gets the narrowed
  // views as well, not just the user of the return value.
  const all = views as Record<string, (...of: unknown[]) => unknown>;
  for (const [name, fields] of Object.entries(promisedFields)) {
    // Holds the original function before its entry is replaced. If the new function looked it up
    // in `all` when called, it would find itself and never end. Views without a list of fields
    // keep returning whatever they return.
    const view = all[name];
    if (view) all[name] = (...of) => pick(view(...of), fields as Names);
  }
  return views;
}
