import type { Notification, NotificationType } from '../../../src/api/types';
import { koreanTime } from '../../core/clock';
import type { Crew, Member, Post, Product } from '../types';
import { type Chance, DAY } from './chance';

type News = NonNullable<Notification['notification']>;

/** What the first member has been told of, several pages of it. */
export function seedNotifications(
  { random, now }: Chance,
  members: Member[],
  products: Product[],
  crews: Crew[],
  posts: Post[],
): void {
  const [demo, ...others] = members;
  if (!demo) return;
  const own = {
    product: products.find(({ sellerId }) => sellerId === demo.id) ?? products[0],
    post: posts.find(({ writerId, type }) => writerId === demo.id && type === 1) ?? posts[0],
  };
  const product = (of = own.product) =>
    of && { id: of.id, title: of.title, price: of.price, image: of.images[0] };
  const board = own.post && {
    id: own.post.id,
    type: 1,
    content: own.post.content,
    image: own.post.medias[0]?.image,
    comment: own.post.comments[0],
  };
  const crew = crews[1] && { id: crews[1].id, title: crews[1].title, image: crews[1].images[0] };

  const kinds: [NotificationType, (nickname: string) => News][] = [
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
