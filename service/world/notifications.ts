/*
 * Writes notifications into the members' own lists and refreshes their pictures when they are
 * read. The exported `notifyOf…` functions choose the readers and the wording, and all of them end
 * in `notify`, which drops unwanted entries and replaces repeated ones. That replacement works by
 * comparing message, sender and subject, so the wording of a message also decides what counts as a
 * repeat. Entries hold copies of names and pictures; `withCurrentPictures` looks the pictures up
 * afresh without touching the stored entry.
 */
import type { Notification, NotificationType } from '../../src/records';
import { matchesKeyword } from '../core/text';
import { onlyUrl } from './media';
import type { Crew, Member, Post, PostComment, Product } from './types';
import type { World } from './world';

/**
 * What a caller must supply: the type is required here, while the sender is added by `notify`.
 */
type NotificationContent = NonNullable<Notification['notification']> & { type: NotificationType };

type Stored = Notification['notification'];

// What a notification names of its sender and its subject.

export const personOf = ({ id, info }: Member) => ({
  id,
  image: onlyUrl(info.image),
});

/**
 * Wrapped in its key so that it can be spread into a notification. A product without images simply
 * has no picture.
 */
export const aboutProduct = ({ id, title, images }: Product) => ({
  product: { id, title, image: onlyUrl(images[0]) },
});

export const aboutCrew = ({ id, images }: Crew) => ({ crew: { id, image: onlyUrl(images[0]) } });

/** `crew` is that of a crew's post. */
export function aboutPost(post: Post, crew?: Crew, comment?: PostComment) {
  const image = onlyUrl(post.medias[0]?.image);
  // Stays undefined for events about the post itself, which lets `subjectOf` fall through to the
  // post.
  const answered = comment && { id: comment.id, parent_id: comment.parent_id };
  // The two shapes differ: a crew's post has its comment beside it, a community post has it nested
  // inside `board`. `subjectOf` reads both, so a change of shape has to be made there as well.
  return crew
    ? {
        ...aboutCrew(crew),
        crew_board: { id: post.crew_board_id ?? post.id, image },
        crew_board_comment: answered,
      }
    : { board: { id: post.id, image, comment: answered } };
}

/** The record that a notification is about: the most specific one that it names. */
const subjectOf = ({ board, crew_board, crew_board_comment, crew, product }: NonNullable<Stored>) =>
  (crew_board_comment ?? board?.comment ?? crew_board ?? board ?? product ?? crew)?.id;

/**
 * The type isn't compared. Liking a post twice gives the same text, sender and post and therefore
 * matches; two comments on one post differ in their comment id and both stay.
 */
const isSame = (content: NotificationContent, by: Member, stored: Stored = {}) =>
  stored.message === content.message &&
  stored.user?.id === by.id &&
  subjectOf(stored) === subjectOf(content);

/** Adds a notification, unless the member caused it or has blocked the one who did. */
export function notify(
  world: World,
  userId: number,
  by: Member,
  content: NotificationContent,
): void {
  // Compares objects, not ids, so `by` has to be the member held by the world and not a copy. Just
  // the reader's own blocks count, not those of the sender.
  const reader = world.member(userId);
  if (reader === by || reader.blocks.has(by.id)) return;
  // A repeated like replaces the earlier notification.
  reader.notifications = reader.notifications.filter(
    (last) => !isSame(content, by, last.notification),
  );
  // Goes to the front, so the list runs from newest to oldest. A repeat gets a new id and time and
  // is unread again, even if the earlier one had been read.
  reader.notifications.unshift({
    id: world.newId(),
    is_unread: true,
    created_at: world.now(),
    notification: { user: personOf(by), ...content },
  });
}

/** The notification with the current pictures of its people and posts. */
export function withCurrentPictures(world: World, entry: Notification): Notification {
  const { user, board, crew_board, ...stored } = entry.notification ?? {};
  // `crew_board_id` identifies a post only together with its crew, so both are compared. A
  // community post is found by its plain id.
  const isSubject = (post: Post) =>
    crew_board
      ? post.crewId === stored.crew?.id && post.crew_board_id === crew_board.id
      : post.id === board?.id;
  const post = world.posts.find(isSubject);
  // If the post is gone, the stored picture stays. If it exists but has lost its media, the
  // picture disappears too.
  const image = post ? onlyUrl(post.medias[0]?.image) : (board ?? crew_board)?.image;
  return {
    ...entry,
    notification: {
      ...stored,
      user: user && personOf(world.member(user.id)),
      board: board && { ...board, image },
      crew_board: crew_board && { ...crew_board, image },
    },
  };
}

/**
 * Follows are kept on the follower's side, so finding someone's followers takes a pass over all
 * members.
 */
const followersOf = ({ members }: World, id: number) =>
  members.filter(({ follows }) => follows.has(id));

/**
 * Has the same keys as `inCrew` and `messages`; a new event needs an entry in all three.
 */
const inCommunity = {
  created: 'notification_board_created',
  liked: 'notification_board_liked',
  commented: 'notification_board_comment_created',
  commentLiked: 'notification_board_comment_liked',
  mentioned: 'notification_board_comment_mentioned',
} as const;
const inCrew = {
  created: 'notification_crew_board_created',
  liked: 'notification_crew_board_liked',
  commented: 'notification_crew_board_comment_created',
  commentLiked: 'notification_crew_board_comment_liked',
  mentioned: 'notification_crew_board_comment_mentioned',
} as const;
type PostEvent = keyof typeof inCommunity;

/**
 * Each text continues a sentence that begins with the sender's nickname.
 */
const messages: Record<PostEvent, string> = {
  created: '새 글을 올렸어요',
  liked: '회원님의 게시글을 좋아해요',
  commented: '댓글을 남겼어요',
  commentLiked: '회원님의 댓글을 좋아해요',
  mentioned: '댓글에서 회원님을 언급했어요',
};

/** Notifies a member of what happened to their post or comment. */
export function notifyOfPost(
  world: World,
  userIds: Iterable<number>,
  by: Member,
  event: PostEvent,
  post: Post,
  comment?: PostComment,
): void {
  const crew = world.crews.find(({ id }) => id === post.crewId);
  const type = crew ? inCrew[event] : inCommunity[event];
  const text = `${by.info.nickname}님이 ${messages[event]}`;
  // Quotes the comment for this event alone, so callers reporting 'commented' have to pass it.
  const message = event === 'commented' ? `${text}: ${comment?.content}` : text;
  const about = { type, message, ...aboutPost(post, crew, comment) };
  // The set keeps a member who is listed twice, say as writer and as someone mentioned, from being
  // notified twice.
  for (const id of new Set(userIds)) notify(world, id, by, about);
}

/** Notifies the crew of a new post, or the writer's followers if it is a community post. */
export function notifyOfNewPost(world: World, by: Member, post: Post): void {
  const crew = world.crews.find(({ id }) => id === post.crewId);
  // Members who muted the crew are left out. The writer may still be among the rest, but `notify`
  // skips them.
  const readers = crew
    ? [...crew.members].filter((id) => !crew.quiet.has(id))
    : followersOf(world, by.id).map(({ id }) => id);
  notifyOfPost(world, readers, by, 'created', post);
}

/** Notifies members with a matching keyword alert, and the seller's followers. */
export function notifyOfNewProduct(world: World, by: Member, item: Product): void {
  const about = aboutProduct(item);
  const followers = new Set(followersOf(world, by.id));
  for (const member of world.members) {
    // The first matching keyword is enough: a member with two matching alerts gets one
    // notification. A keyword match also takes precedence over following, so a follower with an
    // alert doesn't get both.
    const keyword = member.keywords.find((each) =>
      matchesKeyword(item.title, each.keyword),
    )?.keyword;
    if (keyword !== undefined) {
      notify(world, member.id, by, {
        type: 'notification_keyword_product_created',
        keyword,
        ...about,
      });
    } else if (followers.has(member)) {
      const message = `${by.info.nickname}님이 새 상품을 올렸어요`;
      notify(world, member.id, by, { type: 'notification_product_created', message, ...about });
    }
  }
}

/**
 * Doesn't compare prices itself; call it only after a reduction. The text names the product but
 * not the price, so a second reduction replaces the first notice instead of adding to it.
 */
export function notifyOfLowerPrice(world: World, by: Member, item: Product): void {
  const about = aboutProduct(item);
  const message = `찜한 상품의 가격이 내려갔어요: ${item.title}`;
  for (const id of item.likes.keys()) {
    notify(world, id, by, {
      type: 'notification_like_product_price_decreased',
      message,
      ...about,
    });
  }
}
