import type { Comment, FeedData } from '../../../src/records';
import type { Member, Post, PostComment } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

const HOUR = 3_600_000;
/** Weeks start on Monday in Korean time, as in the statistics of a profile. */
const weekOf = ({ created_at }: Post) =>
  Math.floor((Date.parse(created_at) + 9 * HOUR + 3 * 24 * HOUR) / (7 * 24 * HOUR));

export function postViews(world: World, me: Member, { summary }: PeopleViews) {
  /** How many records the post's writer has added in its week. */
  const recordsOfWeek = (post: Post) =>
    world.posts.filter(
      (other) =>
        other.writerId === post.writerId && other.activity_stats && weekOf(other) === weekOf(post),
    ).length;

  const views = {
    /**
     * A post's comments, without those of members whom the reader has blocked and the replies to
     * them.
     */
    comments: ({ comments }: Post): PostComment[] => {
      const hidden = new Set(
        comments.filter(({ writerId }) => me.blocks.has(writerId)).map(({ id }) => id),
      );
      return comments.filter(
        ({ id, parent_id }) => !hidden.has(id) && !(parent_id && hidden.has(parent_id)),
      );
    },
    /** A post in the form of community lists. */
    post: (post: Post): FeedData => ({
      ...post,
      crew: world.crews.find(({ id }) => id === post.crewId),
      writer: summary(post.writerId),
      is_like: post.likes.has(me.id),
      like_count: [...post.likes.keys()].filter((id) => !me.blocks.has(id)).length,
      is_interest: post.saves.has(me.id),
      comment_count: views.comments(post).length,
    }),
    /** A post in the form of its crew's lists, with its number there as `id`. */
    crewPost: (post: Post): FeedData => ({
      ...views.post(post),
      id: post.crew_board_id ?? post.id,
      is_writer: post.writerId === me.id,
    }),
    /** The same two for the post's own page. */
    postPage: (post: Post): FeedData => ({
      ...views.post(post),
      activity_stats_count_of_week: recordsOfWeek(post),
    }),
    crewPostPage: (post: Post): FeedData => ({
      ...views.crewPost(post),
      activity_stats_count_of_week: recordsOfWeek(post),
    }),
    comment: (post: Post, comment: PostComment): Comment => ({
      ...comment,
      writer: summary(comment.writerId),
      is_like: comment.likes.has(me.id),
      like_count: comment.likes.size,
      reply_count: views.comments(post).filter(({ parent_id }) => parent_id === comment.id).length,
      mention_users: comment.mentions.map(summary),
      // Only crews say which comments are the reader's own.
      ...(post.crewId !== undefined && { is_writer: comment.writerId === me.id }),
    }),
  };
  return views;
}
