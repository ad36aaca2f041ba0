import type { Comment, FeedData } from '../../../src/records';
import type { Member, Post, PostComment } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

const WEEK = 7 * 24 * 3_600_000;

export function postViews(world: World, me: Member, { summary }: PeopleViews) {
  const views = {
    /** What is said to a post, but for whom the reader has blocked and the answers to them. */
    comments: ({ comments }: Post): PostComment[] => {
      const unheard = new Set(
        comments.filter(({ writerId }) => me.blocks.has(writerId)).map(({ id }) => id),
      );
      return comments.filter(
        ({ id, parent_id }) => !unheard.has(id) && !(parent_id && unheard.has(parent_id)),
      );
    },
    /** As the community lists a post. */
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
        like_count: likes.size,
        is_interest: saves.has(me.id),
        comment_count: views.comments(held).length,
      };
    },
    /** As its crew shows a post: known by its number there. */
    crewPost: (post: Post): FeedData => {
      const { type, crew_board_id, ...shown } = views.post(post);
      return { ...shown, id: crew_board_id ?? post.id };
    },
    /** A post on its own page, with how often its writer was out in the week that ends with it. */
    postPage: (shown: FeedData, { writerId, created_at }: Post): FeedData => {
      const end = Date.parse(created_at);
      const records = world.posts.filter((post) => {
        const before = end - Date.parse(post.created_at);
        return post.writerId === writerId && post.activity_stats && before >= 0 && before < WEEK;
      });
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
