import type { Notification, NotificationType } from '../../../src/api/types';
import { koreanTime } from '../../core/clock';
import type { Crew, CrewChat, Member, Post, Product } from '../types';
import { type Chance, DAY } from './chance';

type News = NonNullable<Notification['notification']>;

/** What the first member has been told of, several pages of it. */
export function seedNotifications(
  { random, now }: Chance,
  members: Member[],
  products: Product[],
  crews: Crew[],
  crewChats: CrewChat[],
  posts: Post[],
): void {
  const [demo, ...others] = members;
  if (!demo) return;
  const own = {
    product: products.find(({ sellerId }) => sellerId === demo.id) ?? products[0],
    post:
      posts.find(
        ({ writerId, type, comments }) => writerId === demo.id && type === 1 && comments.length > 0,
      ) ?? posts[0],
  };
  const product = (of = own.product) =>
    of && { id: of.id, title: of.title, price: of.price, image: of.images[0] };
  const show = ({ id, type, content, medias, comments }: Post, number = id) => {
    const [comment] = comments;
    const answered = comment && { id: comment.id, parent_id: comment.parent_id };
    return { id: number, type, content, image: medias[0]?.image, comment: answered };
  };
  const board = own.post && show(own.post);
  const inOwnCrew = posts.find(({ crewId, comments }) => crewId === 1 && comments.length > 0);
  const ownCrew = crews[0] && { id: 1, title: crews[0].title, image: crews[0].images[0] };
  const crewPost = inOwnCrew && show(inOwnCrew, inOwnCrew.crew_board_id ?? 0);
  const inCrew = {
    crew: ownCrew,
    crew_board: crewPost,
    crew_board_comment: crewPost?.comment,
  };
  const crew = crews[1] && { id: crews[1].id, title: crews[1].title, image: crews[1].images[0] };
  const asked = crewChats.find(({ invited }) => invited.has(demo.id));
  const askedBy = crews.find(({ id }) => id === asked?.crewId);
  const crewchat = asked && { id: asked.id, room_id: String(asked.roomId), title: asked.title };

  const kinds: [NotificationType | (string & {}), (nickname: string) => News][] = [
    [
      'notification_keyword_product_created',
      () => ({ keyword: '텐트', product: product(random.one(products.slice(0, 26))) }),
    ],
    [
      'notification_like_product',
      (name) => ({ message: `${name}님이 회원님의 상품을 찜했어요`, product: product() }),
    ],
    [
      'notification_board_liked',
      (name) => ({ message: `${name}님이 회원님의 게시글을 좋아해요`, board }),
    ],
    [
      'notification_board_comment_created',
      (name) => ({ message: `${name}님이 댓글을 남겼어요`, board }),
    ],
    ['notification_follow_user', (name) => ({ message: `${name}님이 팔로우하기 시작했어요` })],
    [
      'notification_crew_invite_user',
      (name) => ({ message: `${name}님이 '${crew?.title}' 크루에 초대했어요`, crew }),
    ],
    [
      'notification_crewchat_invite_user',
      (name) => ({
        message: `${name}님이 '${asked?.title}' 채팅방에 초대했어요`,
        crew: askedBy && { id: askedBy.id, title: askedBy.title, image: askedBy.images[0] },
        crewchat,
      }),
    ],
    [
      'notification_product_created',
      (name) => ({
        message: `${name}님이 새 상품을 올렸어요`,
        product: product(random.one(products.slice(-40))),
      }),
    ],
    [
      'notification_like_product_price_decreased',
      () => ({
        message: '찜한 상품의 가격이 내려갔어요',
        product: product(random.one(products.slice(-40))),
      }),
    ],
    [
      'notification_board_created',
      (name) => ({
        message: `${name}님이 새 글을 올렸어요`,
        board: show(random.one(posts.filter(({ type }) => type === 1).slice(-40))),
      }),
    ],
    [
      'notification_board_comment_liked',
      (name) => ({ message: `${name}님이 회원님의 댓글을 좋아해요`, board }),
    ],
    [
      'notification_board_comment_mentioned',
      (name) => ({ message: `${name}님이 댓글에서 회원님을 언급했어요`, board }),
    ],
    [
      'notification_crew_board_created',
      (name) => ({ message: `${name}님이 '${ownCrew?.title}'에 새 글을 올렸어요`, ...inCrew }),
    ],
    [
      'notification_crew_board_liked',
      (name) => ({ message: `${name}님이 회원님의 크루 게시글을 좋아해요`, ...inCrew }),
    ],
    [
      'notification_crew_board_comment_created',
      (name) => ({ message: `${name}님이 크루 게시글에 댓글을 남겼어요`, ...inCrew }),
    ],
    [
      'notification_crew_board_comment_liked',
      (name) => ({ message: `${name}님이 회원님의 크루 댓글을 좋아해요`, ...inCrew }),
    ],
    [
      'notification_crew_board_comment_mentioned',
      (name) => ({ message: `${name}님이 크루 댓글에서 회원님을 언급했어요`, ...inCrew }),
    ],
    // A kind that only a later version of the app knows.
    ['notification_weather_warning', () => ({ message: '주말에 강풍 예보가 있어요' })],
  ];
  demo.notifications = Array.from({ length: 70 }, (_, index) => {
    const [type, news] = kinds[index % kinds.length] as (typeof kinds)[number];
    const { id, info } = random.one(others);
    return {
      id: 70 - index,
      is_unread: index < 2,
      created_at: koreanTime(now - index * (DAY / 3) - 20 * 60_000),
      notification: {
        type,
        user: { id, nickname: info.nickname, image: info.image },
        ...news(info.nickname),
      },
    };
  });
}
