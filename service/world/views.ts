/*
 * Turns the service's stored records into the shapes that one particular member sees.
 * `createViews` binds a set of closures to the world and to that member, so flags such as
 * `is_like`, `is_writer` and `follow_status` depend on who is looking. The closures build on one
 * another: an order shows its review, a review its product's row, and a room its product, its chat
 * and its last message. Counts aren't stored but worked out from the world's lists at each call,
 * so they follow its state at that moment.
 */
import type {
  ChatMessage,
  ChatRoom,
  Comment,
  CrewChatRoom,
  CrewData,
  FeedData,
  FollowStatus,
  FollowUser,
  Order,
  OrderStatus,
  OrderSummary,
  ProductData,
  QuotedMessage,
  Review,
  SellerData,
  UserInfo,
  UserSummary,
} from '../../src/api/types';
import { bare } from './bare';
import { buyerFee, isByHand, isComplete, sellerFee } from './orders';
import { byId } from './records';
import type {
  Crew,
  CrewChat,
  Member,
  Message,
  Post,
  PostComment,
  Product,
  Room,
  StoredOrder,
  StoredReview,
} from './types';
import type { World } from './world';

/** The tabs of a member's sales and purchases. */
const tabs = {
  running: 'paid,approved,reserved,cancel_requested',
  complete: 'confirmed,settled,settle_pending,settle_error,completed',
  ended: 'cancel_unpaid,cancel_timeout,refunded,refund_pending,cancelled',
};
/**
 * Splits the list so that a status has to match a whole entry. A substring search would find
 * `paid` within `cancel_unpaid` and count a paid order as ended too.
 */
const isAmong = (states: string, status: OrderStatus) => states.split(',').includes(status);

/** How one member sees what the service keeps. */
export function createViews(world: World, me: Member): Views {
  const views = allViews(world, me);
  // Views call one another through the `views` constant inside `allViews`, so an entry replaced
  // only in the object returned here would leave the nested calls as they were.
  return world.lack ? bare(views, world.lack) : views;
}

function allViews(world: World, me: Member) {
  // The short form in which members appear inside posts, comments, rooms and reviews; nothing else
  // of their record goes along.
  const summary = (id: number): UserSummary => {
    const { info } = byId(world.members, id);
    return { id, nickname: info.nickname, image: info.image };
  };
  const party = (id: number) => ({ id, nickname: summary(id).nickname });
  // The sum of two flags: 1 if the viewer follows the other member, 2 if the other follows the
  // viewer. When both follow each other it is 1 + 2 = 3, and 0 when neither does.
  const followStatus = (other: Member): FollowStatus =>
    ((me.follows.has(other.id) ? 1 : 0) + (other.follows.has(me.id) ? 2 : 0)) as FollowStatus;
  // Only the following side is stored, so followers are found by going through all members.
  const followerCount = (id: number) =>
    world.members.filter(({ follows }) => follows.has(id)).length;
  // Ratings of 5, 4 and 3 give a count of 3 and an average of 12 / 3 = 4. Without reviews the
  // average is 0, as 0 / 0 would give NaN. The average isn't rounded.
  const ratingOf = (id: number) => {
    const ratings = world.reviews.filter(({ revieweeId }) => revieweeId === id);
    const sum = ratings.reduce((total, { rating }) => total + rating, 0);
    return { count: ratings.length, average: ratings.length > 0 ? sum / ratings.length : 0 };
  };

  const quoted = ({ messages }: Room, id: number): QuotedMessage => {
    const parent = messages.find((message) => message.id === id);
    // A reply keeps its `parentId` when the quoted message is no longer in the room, so a
    // placeholder marked as deleted stands in for it.
    if (!parent) return { id, type: 'chat_message', is_deleted: true };
    // The parent's own `parentId` isn't followed, which ends a chain of replies after one quote.
    const { type, message, images, medias, writerId } = parent;
    const user = writerId === undefined ? undefined : summary(writerId);
    return { id, type, message, images, medias, user };
  };

  // The views that call others through `views` need their written return types: TypeScript can't
  // infer the type of a constant whose initializer depends on that same type.
  const views = {
    summary,

    person: (member: Member): FollowUser => ({
      ...summary(member.id),
      description: member.info.description,
      follow_status: followStatus(member),
    }),

    /** A member's record with its counts; what is private only to the member. */
    user: (member: Member): UserInfo => {
      const { id } = member;
      const sold = world.orders.filter(({ sellerId }) => sellerId === id);
      const bought = world.orders.filter(({ buyerId }) => buyerId === id);
      // An order whose status is in none of the tabs adds to no tab's count, though a purchase
      // still adds to `all_order_count`.
      const count = (orders: StoredOrder[], states: string) =>
        orders.filter(({ order_status }) => isAmong(states, order_status)).length;
      const rating = ratingOf(id);
      const record: UserInfo = {
        ...member.info,
        seller_counts: {
          all_product_count: world.products.filter(({ sellerId }) => sellerId === id).length,
          reserved_order_count: count(sold, tabs.running),
          sold_order_count: count(sold, tabs.complete),
          refunded_order_count: count(sold, tabs.ended),
        },
        buyer_counts: {
          all_order_count: bought.length,
          reserved_order_count: count(bought, tabs.running),
          purchased_order_count: count(bought, tabs.complete),
          refunded_order_count: count(bought, tabs.ended),
        },
        like_products_count: world.products.filter(({ likes }) => likes.has(id)).length,
        board_count: world.posts.filter(({ writerId }) => writerId === id).length,
        interacted_board_count: world.posts.filter((post) => tookPart(post, id)).length,
        liked_board_count: world.posts.filter(({ likes }) => likes.has(id)).length,
        interested_board_count: world.posts.filter(({ saves }) => saves.has(id)).length,
        activity_stats_count: world.posts.filter(
          ({ writerId, activity_stats }) => writerId === id && activity_stats,
        ).length,
        create_crew_count: world.crews.filter(({ ownerId }) => ownerId === id).length,
        join_crew_count: world.crews.filter(({ members }) => members.has(id)).length,
        followers_count: followerCount(id),
        followings_count: member.follows.size,
        received_review_count: rating.count,
        average_review_rating: rating.average,
      };
      // Compares objects, not ids: `me` has to be the very object kept in `world.members`. A copy
      // would be treated as another member and lose its mobile number and email.
      if (member === me) return record;
      // Everything not named here passes on to other members, so a new field that is only for its
      // owner has to be taken out here as well.
      const { mobile, email, ...open } = record;
      return { ...open, follow_status: followStatus(member) };
    },

    seller: (member: Member): SellerData => {
      const rating = ratingOf(member.id);
      return {
        ...summary(member.id),
        vendor: member.info.vendor,
        average_review_rating: rating.average,
        review_count: rating.count,
        product_count: world.products.filter(({ sellerId }) => sellerId === member.id).length,
        follower_count: followerCount(member.id),
        follow_status: followStatus(member),
      };
    },

    // `sellerId` and `likes` are taken out of the spread, so others get the number of likes and
    // not the ids behind it.
    product: ({ sellerId, likes, ...product }: Product): ProductData => {
      const seller = byId(world.members, sellerId);
      // Takes the order that stands last in the list, which is the latest only while new orders
      // are added at the end. It is then left out only if the product's status is 0 and `isByHand`
      // accepts the order; either condition alone keeps it.
      const last = world.orders.findLast(({ productId }) => productId === product.id);
      // Back on sale, it is nobody's any more.
      const order = last && !(product.status === 0 && isByHand(last)) ? last : undefined;
      return {
        ...product,
        is_like: likes.has(me.id),
        like_count: likes.size,
        is_vendor: Boolean(seller.info.vendor),
        is_daily_pull_up_available: !pulledUpToday(seller, world.clock.now()),
        user: { ...summary(sellerId), vendor: seller.info.vendor },
        order: order && {
          // The number belongs to the two who trade.
          order_number: [order.buyerId, sellerId].includes(me.id) ? order.order_number : '',
          order_status: order.order_status,
        },
      };
    },
    /** Lists leave out what only the product's own page shows. */
    productRow: (product: Product): ProductData => {
      // Of the images only the first one's `url` remains, or no `image` at all if there are none.
      const { images, content, content_images, options, location, ...row } = views.product(product);
      return { ...row, image: images?.[0] && { url: images[0].url } };
    },

    /** As the community lists a post. */
    post: ({ writerId, crewId, likes, saves, comments, ...post }: Post): FeedData => {
      // A post outside any crew has no `crewId`, finds nothing here and is shown without `crew`.
      const crew = world.crews.find(({ id }) => id === crewId);
      return {
        ...post,
        image: post.medias[0]?.image,
        crew: crew && { id: crew.id, title: crew.title, images: crew.images },
        writer: summary(writerId),
        is_writer: writerId === me.id,
        is_like: likes.has(me.id),
        like_count: likes.size,
        is_interest: saves.has(me.id),
        comment_count: comments.length,
      };
    },
    /** As its crew shows a post: known by its number there. */
    crewPost: (post: Post): FeedData => {
      // A post with `id` 57 and `crew_board_id` 3 is shown as 3 in its crew. Code that gets an id
      // from this view must look it up within the crew, not among all posts.
      const { type, crew_board_id, ...shown } = views.post(post);
      return { ...shown, id: crew_board_id ?? post.id };
    },
    /** A post on its own page, with how often its writer was out this week. */
    postPage: (shown: FeedData, { writerId }: Post): FeedData => {
      // A moving window of 7 × 24 hours back from the world's clock, not a calendar week. The page
      // is built on a view made beforehand, so the caller decides which of the two ids it shows.
      const weekAgo = world.clock.now() - 7 * 24 * 3_600_000;
      const records = world.posts.filter(
        (post) =>
          post.writerId === writerId &&
          post.activity_stats &&
          Date.parse(post.created_at) > weekAgo,
      );
      return { ...shown, activity_stats_count_of_week: records.length };
    },
    // `reply_count` takes in direct replies only, found by their `parent_id`. `map` also hands the
    // index to `summary`, so a second parameter added there would receive it.
    comment: (post: Post, { writerId, mentions, likes, ...comment }: PostComment): Comment => ({
      ...comment,
      writer: summary(writerId),
      is_writer: writerId === me.id,
      is_like: likes.has(me.id),
      like_count: likes.size,
      reply_count: post.comments.filter(({ parent_id }) => parent_id === comment.id).length,
      mention_users: mentions.map(summary),
    }),

    crewRow: (crew: Crew): CrewData => {
      // The sets of members and the `place` are taken out so that the spread below doesn't carry
      // them into the response.
      const { ownerId, members, blocked, invited, quiet, place, ...shown } = crew;
      return {
        ...shown,
        member_count: members.size,
        is_crew_owner: ownerId === me.id,
        is_crew_member: members.has(me.id),
      };
    },
    // Notifications count as on unless the viewer is in `quiet`, so this is true for someone
    // outside the crew too.
    crew: (crew: Crew): CrewData => ({
      ...views.crewRow(crew),
      owner: summary(crew.ownerId),
      is_notification: !crew.quiet.has(me.id),
      crewchats: world.crewChats.filter(({ crewId }) => crewId === crew.id).map(views.crewChat),
    }),
    // Belonging to the crew and belonging to the chat are separate: the first is read from the
    // crew's members, the second from those of the chat's room.
    crewChat: (chat: CrewChat): CrewChatRoom => {
      const { crewId, roomId, ownerId, invited, quiet, ...shown } = chat;
      const crew = byId(world.crews, crewId);
      const room = byId(world.rooms, roomId);
      // Picked by hand and not through `views.crew`, which lists its chats with this very view and
      // would call it without end.
      const { id, title, images, activity } = crew;
      return {
        ...shown,
        room_id: String(roomId),
        image: images[0],
        crew_id: crewId,
        crew: { id, title, images, activity },
        member_count: room.members.size,
        is_owner: ownerId === me.id,
        is_crew_member: crew.members.has(me.id),
        is_crewchat_member: room.members.has(me.id),
        is_invited: invited.has(me.id),
        is_notification: !quiet.has(me.id),
        latest_message_created_at: room.messages.at(-1)?.created_at,
      };
    },

    // A message is unread for each member whose last read id is below its own, so ids have to grow
    // within a room. If three members have read up to 7, up to 5 and nothing, message 6 is unread
    // for two of them; a missing entry counts as 0.
    message: (room: Room, { writerId, parentId, ...message }: Message): ChatMessage => ({
      ...message,
      room_id: room.id,
      user: writerId === undefined ? undefined : summary(writerId),
      unread_count: [...room.members].filter((id) => (room.read.get(id) ?? 0) < message.id).length,
      parent_message: parentId === undefined ? undefined : quoted(room, parentId),
    }),
    room: (room: Room): ChatRoom => {
      const product = world.products.find(({ id }) => id === room.productId);
      const chat = world.crewChats.find(({ id }) => id === room.crewChatId);
      const last = room.messages.at(-1);
      const read = room.read.get(me.id) ?? 0;
      // The first other member found in the room. That is the other party only in a trade, which
      // is why a crew's room always gets a `block_status` of 0.
      const partner = world.members.find(({ id }) => id !== me.id && room.members.has(id));
      const isTrade = room.crewChatId === undefined;
      // At most ten users are listed. In `block_status`, 2 means that the viewer blocks the
      // partner and 1 the reverse, so 3 is both; the weights are the other way round from those in
      // `followStatus`.
      return {
        id: room.id,
        room_type: isTrade ? 'store' : 'crew',
        users: [...room.members].slice(0, 10).map((id) => ({
          ...summary(id),
          is_withdrawal: Boolean(byId(world.members, id).isWithdrawn),
        })),
        product: product && views.product(product),
        crewchat: chat && views.crewChat(chat),
        last_chat: last && views.message(room, last),
        unread_message_count: room.messages.filter(({ id }) => id > read).length,
        block_status:
          isTrade && partner
            ? (me.blocks.has(partner.id) ? 2 : 0) + (partner.blocks.has(me.id) ? 1 : 0)
            : 0,
      };
    },

    review: (review: StoredReview): Review => {
      const { reviewerId, revieweeId, productId, orderNumber, ...shown } = review;
      const product = world.products.find(({ id }) => id === productId);
      // A review without an order number finds no order, and its product is then shown without
      // options.
      const order = world.orders.find(({ order_number }) => order_number === orderNumber);
      const reviewer = byId(world.members, reviewerId);
      return {
        ...shown,
        reviewer: { ...summary(reviewerId), area: reviewer.info.area },
        reviewee: summary(revieweeId),
        // What was bought of it, not what else there is.
        product: product && {
          ...views.productRow(product),
          options: order?.products[0]?.options,
        },
      };
    },

    order: (order: StoredOrder): Order => {
      const { id, productId, sellerId, buyerId, paidAt, cancelledAt, settledAt, before, ...shown } =
        order;
      // Looks for the viewer's own review only, so buyer and seller can see different a
      // `review_status` on one order: 2 once they have written theirs, 1 if the order is complete
      // but they haven't, and otherwise 0.
      const review = world.reviews.find(
        ({ orderNumber, reviewerId }) => orderNumber === order.order_number && reviewerId === me.id,
      );
      const refund = account(byId(world.members, buyerId));
      const settlement = account(byId(world.members, sellerId));
      return {
        ...shown,
        seller: party(sellerId),
        buyer: party(buyerId),
        service_charge: { secure_payment: (sellerId === me.id ? sellerFee : buyerFee)(order) },
        refund: refund && {
          refund_bank_name: refund.bank_name,
          refund_bank_account_number: refund.bank_account_number,
          refund_bank_account_holder: refund.bank_account_holder,
          refund_bank_account_status: refund.bank_account_status,
        },
        settlement: settlement && {
          settlement_bank_name: settlement.bank_name,
          settlement_bank_account_number: settlement.bank_account_number,
          settlement_bank_account_holder: settlement.bank_account_holder,
          settlement_bank_account_status: settlement.bank_account_status,
        },
        review: review ? views.review(review) : undefined,
        review_status: review ? 2 : isComplete(order) ? 1 : 0,
      };
    },
    orderRow: (order: StoredOrder): OrderSummary => {
      // Goes through the full view so that `review_status` is decided in one place. If the order
      // lists no products, the row still names the product by its id.
      const { order_number, order_status, review_status, products, ...shown } = views.order(order);
      return {
        id: order.id,
        order_number,
        order_status,
        review_status,
        product: products[0] ?? { id: order.productId },
        buyer_id: shown.buyer.id,
        buyer_nickname: shown.buyer.nickname,
        seller_id: shown.seller.id,
        seller_nickname: shown.seller.nickname,
        total_quantity: order.total_quantity,
        order_created_at: order.created_at,
        order_paid_at: order.paidAt,
        cancel_requested_at: order.cancelledAt,
        refund_requested_at: order.cancelledAt,
        settlement_requested_at: order.settledAt,
        settlement_settled_at: order.settledAt,
      };
    },
  };
  return views;
}
/**
 * Taken from `allViews`, because `createViews` names this type as its result and deriving it from
 * there would be circular.
 */
export type Views = ReturnType<typeof allViews>;

/**
 * Gives undefined for a member without a default account, and the order then has no `refund` or
 * `settlement`.
 */
const account = ({ accounts }: Member) => accounts.find(({ is_default }) => is_default);

/** Whether a member has commented on a post. */
export const tookPart = (post: Post, memberId: number) =>
  post.comments.some(({ writerId }) => writerId === memberId);

/**
 * Covers the last 24 hours, not the calendar day: after a pull-up at 20:00 this holds until just
 * before 20:00 on the next day.
 */
export const pulledUpToday = ({ pulledUpAt = '' }: Member, now: number) =>
  now - Date.parse(pulledUpAt) < 24 * 3_600_000;
