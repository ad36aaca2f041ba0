import type { Comment, FeedData } from '../../../src/records';
import type { Member, Post, PostComment } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

const HOUR = 3_600_000;
/** Weeks start on Monday in Korean time, as in the statistics of a profile. */
const weekOf = ({ created_at }: Post) =>
  Math.floor((Date.parse(created_at) + 9 * HOUR + 3 * 24 * HOUR) / (7 * 24 * HOUR));

export function postViews(world: World, me: Member, { summary }: PeopleViews) {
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
    post: (held: Post): FeedData => {
      const { writerId, crewId, likes, saves, comments, ...post } = held;
      const crew = world.crews.find(({ id }) => id === crewId);
      return {
        ...post,
        image: post.medias[0]?.image,
        crew: crew && { id: crew.id, title: crew.title, images: crew.images },
        writer: summary(writerId),
        is_writer: writerId === me.id,
        is_like: likes.has(me.id),
        like_count: [...likes.keys()].filter((id) => !me.blocks.has(id)).length,
        is_interest: saves.has(me.id),
        comment_count: views.comments(held).length,
      };
    },
    /** A post in the form of its crew's lists, with its number there as `id`. */
    crewPost: (post: Post): FeedData => {
      const { type, crew_board_id, ...shown } = views.post(post);
      return { ...shown, id: crew_board_id ?? post.id };
    },
    /** A post for its own page, with the number of its writer's records in that week. */
    postPage: (shown: FeedData, post: Post): FeedData => {
      const records = world.posts.filter(
        (other) =>
          other.writerId === post.writerId &&
          other.activity_stats &&
          weekOf(other) === weekOf(post),
      );
      return { ...shown, activity_stats_count_of_week: records.length };
    },
    comment: (post: Post, { writerId, mentions, likes, ...comment }: PostComment): Comment => ({
      ...comment,
      writer: summary(writerId),
      is_writer: writerId === me.id,
      is_like: likes.has(me.id),
      like_count: likes.size,
      reply_count: views.comments(post).filter(({ parent_id }) => parent_id === comment.id).length,
      mention_users: mentions.map(summary),
    }),
  };
  return views;
}
