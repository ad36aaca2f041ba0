/*
 * Makes up the notification list of a single member, the demo member, from things that exist in
 * the seeded world. Each kind of notification is a function that picks a fitting product, crew,
 * chat or post when it is called and returns an entry with its text, the acting member and perhaps
 * a time. The functions are called in several rounds; the entries are then dated, stripped of
 * duplicates, sorted and stored on the member. Products, crews, chats and posts must be complete
 * before this runs, with their likes, comments and invitations.
 */
import type { Notification } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { aboutCrew, aboutPost, aboutProduct, personOf } from '../notifications';
import { byId } from '../records';
import type { Crew, CrewChat, Member, Post, PostComment, Product } from '../types';
import type { Chance } from './chance';
import { DEMO_ID } from './members';

/** Without `at`, it gets a random recent time. */
type Entry = NonNullable<Notification['notification']> & { by?: number; at?: string };
type World = {
  members: Member[];
  products: Product[];
  crews: Crew[];
  crewChats: CrewChat[];
  posts: Post[];
};

/** How often each kind of notification occurs, enough for several pages. */
const ROUNDS = 4;
/** Days. */
const LATELY = 24;

/** The demo member's notifications. */
export function seedNotifications({ random, now, ago }: Chance, world: World): void {
  const { members, products, crews, crewChats, posts } = world;
  // Leaves out the demo member, which has to be the first in the list.
  const others = members.slice(1);
  const anybody = () => random.one(others).id;
  const nameOf = (id: number) => byId(members, id).info.nickname;

  // A random moment between `time` and now, so that a like isn't dated before the thing that was
  // liked.
  const after = (time: string) => koreanTime(random.whole(Date.parse(time), now));

  const onSale = products.filter(({ sellerId, status }) => sellerId !== DEMO_ID && status === 0);
  const named = (keyword: string) => onSale.filter(({ title }) => title.includes(keyword));
  // Products without likes are left out, because the notification about a like names one of the
  // members in `likes`.
  const own = products.filter(({ sellerId, likes }) => sellerId === DEMO_ID && likes.size > 0);

  const about = (post: Post, comment?: PostComment) =>
    aboutPost(
      post,
      crews.find(({ id }) => id === post.crewId),
      comment,
    );
  // These are the newest posts only because `seedPosts` returns them from oldest to newest.
  const recent = posts.slice(-300);
  const joined = crews.filter(({ members: inside }) => inside.has(DEMO_ID));

  /** Notifications about posts, in the community or in the member's crews. */
  const inPosts = (area: 'board' | 'crew_board'): (() => Entry)[] => {
    // Community posts have no `crewId`. For crews, only those the demo member belongs to count, as
    // the others' posts aren't meant for it.
    const here = recent.filter(({ crewId }) =>
      area === 'board' ? !crewId : joined.some(({ id }) => id === crewId),
    );
    const mine = here.filter(({ writerId, likes }) => writerId === DEMO_ID && likes.size > 0);
    const foreign = here.filter(({ writerId }) => writerId !== DEMO_ID);
    // Picks a post and one of its comments that passes the test. Posts without such a comment are
    // dropped first, so the second choice has at least one comment to pick from.
    const among = (found: Post[], isMeant: (comment: PostComment) => boolean) => {
      const post = random.one(found.filter(({ comments }) => comments.some(isMeant)));
      return { post, comment: random.one(post.comments.filter(isMeant)) };
    };
    // A comment with a `parent_id` is a reply to another one and doesn't count here.
    const isTheirs = ({ writerId, parent_id }: PostComment) => writerId !== DEMO_ID && !parent_id;
    const isMine = ({ writerId }: PostComment) => writerId === DEMO_ID;
    const place = area === 'board' ? '' : '크루 ';
    return [
      () => {
        const post = random.one(foreign);
        const message = `${nameOf(post.writerId)}님이 새 ${place}글을 올렸어요`;
        return {
          by: post.writerId,
          at: post.created_at,
          type: `notification_${area}_created`,
          message,
          ...about(post),
        };
      },
      () => {
        const post = random.one(mine);
        const by = random.one([...post.likes.keys()].filter((id) => id !== DEMO_ID));
        const message = `${nameOf(by)}님이 회원님의 ${place}게시글을 좋아해요`;
        const at = after(post.created_at);
        return { by, at, type: `notification_${area}_liked`, message, ...about(post) };
      },
      () => {
        const { post, comment } = among(mine, isTheirs);
        const by = comment.writerId;
        const message = `${nameOf(by)}님이 댓글을 남겼어요: ${comment.content}`;
        return {
          by,
          at: comment.created_at,
          type: `notification_${area}_comment_created`,
          message,
          ...about(post, comment),
        };
      },
      () => {
        const { post, comment } = among(foreign, isMine);
        const by = anybody();
        const message = `${nameOf(by)}님이 회원님의 ${place}댓글을 좋아해요`;
        return {
          by,
          at: after(comment.created_at),
          type: `notification_${area}_comment_liked`,
          message,
          ...about(post, comment),
        };
      },
      () => {
        const { post, comment } = among(foreign, isTheirs);
        const by = comment.writerId;
        const message = `${nameOf(by)}님이 ${place}댓글에서 회원님을 언급했어요`;
        return {
          by,
          at: comment.created_at,
          type: `notification_${area}_comment_mentioned`,
          message,
          ...about(post, comment),
        };
      },
    ];
  };

  const kinds: (() => Entry)[] = [
    () => {
      // The keyword and its matching products are picked as a pair, so the product's title is sure
      // to contain the keyword that the entry carries.
      const [keyword = '', found = []] = random.one(
        byId(members, DEMO_ID).keywords.map((each) => [each.keyword, named(each.keyword)] as const),
      );
      const product = random.one(found);
      const type = 'notification_keyword_product_created';
      const { sellerId: by, registered_at: at } = product;
      return { by, at, type, keyword, ...aboutProduct(product) };
    },
    () => {
      const product = random.one(own);
      const by = random.one([...product.likes.keys()]);
      const message = `${nameOf(by)}님이 회원님의 상품을 찜했어요`;
      const at = after(product.registered_at);
      return { by, at, type: 'notification_like_product', message, ...aboutProduct(product) };
    },
    () => {
      const product = random.one(onSale);
      const { sellerId: by, registered_at: at } = product;
      const message = `${nameOf(by)}님이 새 상품을 올렸어요`;
      return { by, at, type: 'notification_product_created', message, ...aboutProduct(product) };
    },
    () => {
      // Only a product that the demo member has liked can report a lower price to it.
      const product = random.one(onSale.filter(({ likes }) => likes.has(DEMO_ID)));
      const message = `찜한 상품의 가격이 내려갔어요: ${product.title}`;
      const type = 'notification_like_product_price_decreased';
      const at = after(product.registered_at);
      return { by: product.sellerId, at, type, message, ...aboutProduct(product) };
    },
    () => {
      const by = anybody();
      const message = `${nameOf(by)}님이 팔로우하기 시작했어요`;
      return { by, type: 'notification_follow_user', message };
    },
    () => {
      const crew = random.one(crews.filter(({ members: inside }) => !inside.has(DEMO_ID)));
      const message = `${nameOf(crew.ownerId)}님이 '${crew.title}' 크루에 초대했어요`;
      return {
        by: crew.ownerId,
        type: 'notification_crew_invite_user',
        message,
        ...aboutCrew(crew),
      };
    },
    () => {
      // The time is that of the invitation itself. If a later round picks the same chat, time and
      // text are the same again, and the map below drops the repeat.
      const chat = random.one(crewChats.filter(({ invited }) => invited.has(DEMO_ID)));
      const { roomId, title, ownerId: by, crewId } = chat;
      const message = `${nameOf(by)}님이 '${title}' 채팅방에 초대했어요`;
      const crewchat = { room_id: String(roomId) };
      return {
        ...{ by, at: chat.invited.get(DEMO_ID) },
        ...{ type: 'notification_crewchat_invite_user', message, crewchat },
        ...aboutCrew(byId(crews, crewId)),
      };
    },
    ...inPosts('board'),
    ...inPosts('crew_board'),
    // Without a user, and of a kind that this version of the app doesn't know.
    () => ({
      type: 'notification_badge_earned',
      message: '이번 달에 열 번 기록했어요. 대단해요!',
    }),
  ];

  // The spreads above make 18 kinds: seven of their own, five for each of the two post areas, and
  // the badge. Four rounds therefore give up to 72 entries. Only the functions are collected here;
  // the choices are made when `tell` is called.
  const all = Array.from({ length: ROUNDS }, () => random.some(kinds, kinds.length)).flat();
  const told = all.map((tell) => {
    // `by` and `at` are taken out, so they don't end up in the stored notification. An entry
    // without `at` gets a random time, and one without `by` gets no `user` key at all.
    const { by, at = ago(LATELY), ...notification } = tell();
    return {
      at,
      notification: { ...(by && { user: personOf(byId(members, by)) }), ...notification },
    };
  });
  // There are only a few invitations, so the rounds repeat them: keep each once.
  const news = new Map(told.map((each) => [`${each.at} ${each.notification.message}`, each]));
  // This replaces the member's list. The times are compared as strings, so `koreanTime` and `ago`
  // must write the same sortable format. Ids count down from the newest, which gets `news.size`,
  // to the oldest, which gets 1, and the two newest are unread.
  byId(members, DEMO_ID).notifications = [...news.values()]
    .sort((one, other) => (one.at < other.at ? 1 : -1))
    .map(({ at, notification }, index) => ({
      id: news.size - index,
      is_unread: index < 2,
      created_at: at,
      notification,
    }));
}
