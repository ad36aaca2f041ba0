/*
 * Describes members to one reader, `me`, from a short summary up to the full record with all
 * counters. The counters aren't stored: each call goes through the orders, posts, products and
 * reviews of the world again, so they agree with the data at that moment. Small helpers shared by
 * the views apply the reader's blocks and hidden items, which means that two readers may get
 * different numbers for the same member. Other views take `summary` from here to name the people
 * in their own records.
 */
import type {
  FollowStatus,
  FollowUser,
  OrderStatus,
  SellerData,
  UserInfo,
  UserSummary,
} from '../../../src/records';
import { onlyUrl } from '../media';
import type { Member, Post, StoredOrder } from '../types';
import { maySee, showsProduct } from '../visibility';
import type { World } from '../world';

/** The order states behind each tab of a member's sales and purchases. */
const tabs = {
  running: 'paid,approved,reserved,cancel_requested',
  complete: 'confirmed,settled,settle_pending,settle_error,completed',
  ended: 'cancel_unpaid,cancel_timeout,refunded,refund_pending,cancelled',
};
/**
 * Splits the list in order to compare whole names. A search in the joined text would also accept a
 * mere part of a name, such as "settle".
 */
const isAmong = (states: string, status: OrderStatus) => states.split(',').includes(status);

/** Members with their counters. */
export function peopleViews(world: World, me: Member) {
  // Only the id, nickname and picture leave here, so this is the form to embed in records that
  // others read.
  const summary = (id: number): UserSummary => {
    const { info } = world.member(id);
    return { id, nickname: info.nickname, image: onlyUrl(info.image) };
  };
  // Adds 1 if the reader follows the other member and 2 if the other follows the reader. The
  // result is 0 for neither, 1 or 2 for one direction, and 3 when they follow each other.
  const followStatus = (other: Member): FollowStatus =>
    ((me.follows.has(other.id) ? 1 : 0) + (other.follows.has(me.id) ? 2 : 0)) as FollowStatus;
  // Counts only followers that the list shows.
  const followerCount = (followed: number) =>
    world.members.filter(({ id, follows }) => follows.has(followed) && !me.blocks.has(id)).length;
  // Leaves out what the reader has hidden, not what the seller has.
  const productCount = (seller: number) =>
    world.products.filter(({ id, sellerId }) => sellerId === seller && !me.hiddenProducts.has(id))
      .length;
  // Ratings of 5 and 4 give a count of 2 and an average of 4.5. Without reviews the average is 0,
  // since dividing by the count would give NaN.
  const ratingOf = (id: number) => {
    const ratings = world.reviews.filter(({ revieweeId }) => revieweeId === id);
    const sum = ratings.reduce((total, { rating }) => total + rating, 0);
    return { count: ratings.length, average: ratings.length > 0 ? sum / ratings.length : 0 };
  };

  return {
    summary,

    /** A member found by name, or as somebody to invite. */
    foundPerson: (member: Member): FollowUser => ({
      ...summary(member.id),
      description: member.info.description,
    }),
    // Adds the relation to the reader, which `foundPerson` leaves out.
    person: (member: Member): FollowUser => ({
      ...summary(member.id),
      description: member.info.description,
      follow_status: followStatus(member),
    }),

    /** A member's record with counters; private fields are included for the member only. */
    user: (member: Member): UserInfo => {
      // The counters take two points of view. Written posts, products on offer, followers and
      // followings are filtered by what the reader has hidden or blocked; liked products and the
      // interacted and interested posts by what the member has.
      const { id } = member;
      const sold = world.orders.filter(({ sellerId }) => sellerId === id);
      const bought = world.orders.filter(({ buyerId }) => buyerId === id);
      // An order whose state is in none of the tabs is missing from these counts, though
      // `all_order_count` still includes it for a buyer.
      const count = (orders: StoredOrder[], states: string) =>
        orders.filter(({ order_status }) => isAmong(states, order_status)).length;
      // Used twice below: for the number of posts and for those among them with activity
      // statistics.
      const written = world.posts.filter(
        (post) => post.writerId === id && !me.hiddenPosts.has(post.id) && maySee(world, post, me),
      );
      const rating = ratingOf(id);
      const record: UserInfo = {
        ...member.info,
        seller_counts: {
          all_product_count: productCount(id),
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
        like_products_count: world.products.filter(
          (product) => product.likes.has(id) && showsProduct(world, product, member),
        ).length,
        board_count: written.length,
        interacted_board_count: world.posts.filter(
          (post) => tookPart(post, id) && !member.hiddenPosts.has(post.id),
        ).length,
        liked_board_count: world.posts.filter(({ likes }) => likes.has(id)).length,
        interested_board_count: world.posts.filter(
          (post) =>
            post.saves.has(id) &&
            !member.blocks.has(post.writerId) &&
            !member.hiddenPosts.has(post.id),
        ).length,
        activity_stats_count: written.filter(({ activity_stats }) => activity_stats).length,
        create_crew_count: world.crews.filter(({ ownerId }) => ownerId === id).length,
        join_crew_count: world.crews.filter(({ members }) => members.has(id)).length,
        followers_count: followerCount(id),
        followings_count: [...member.follows.keys()].filter((other) => !me.blocks.has(other))
          .length,
        received_review_count: rating.count,
        average_review_rating: rating.average,
      };
      // Compares objects, not ids, so `member` has to be the very object held as `me`; a copy
      // would lose its phone number and email address. Everyone else gets the record without these
      // two, but with `follow_status`.
      if (member === me) return record;
      const { mobile, email, ...open } = record;
      return { ...open, follow_status: followStatus(member) };
    },

    // Shares the rating and counting helpers with `user`, so a seller's figures match those on the
    // profile for the same reader.
    seller: (member: Member): SellerData => {
      const rating = ratingOf(member.id);
      return {
        ...summary(member.id),
        vendor: member.info.vendor,
        average_review_rating: rating.average,
        review_count: rating.count,
        product_count: productCount(member.id),
        follower_count: followerCount(member.id),
        follow_status: followStatus(member),
      };
    },
  };
}
/**
 * Derived from the function, so a new view is available to the other view files without a second
 * declaration.
 */
export type PeopleViews = ReturnType<typeof peopleViews>;

/** Whether a member has commented on a post. */
export const tookPart = (post: Post, memberId: number) =>
  post.comments.some(({ writerId }) => writerId === memberId);
