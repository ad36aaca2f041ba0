/*
 * Builds the made-up world in memory in one pass, each group from the ones before it: members,
 * then their products, crews, posts and comments, then chats, rooms, orders and reviews. A single
 * generator serves all of them, so the order of the steps is part of the result. Ids are mostly
 * the index plus one, which lets later steps find a member at `members[id - 1]`. Member 1 is the
 * demo member, who takes part in every trade room and order and gets lists of their own at the
 * end.
 */
import type { Category, Media, OrderStatus, UserInfo } from '../../src/api/types';
import { koreanTime } from '../core/clock';
import { conditions, gear, grades, postCategories, sports } from './catalogue';
import { activityNames, brands, categoryId, picture } from './configuration';
import { areas, places } from './places';
import { createRandom } from './random';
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
import * as words from './words';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** The member whose number the start page names. */
export const DEMO_MOBILE = 1012345678;

/**
 * The given fields are spread last and so replace the defaults. Every call makes new sets and
 * lists, so no two members share their likes, follows or blocks.
 */
export function createMember(id: number, fields: Partial<UserInfo> = {}): Member {
  return {
    info: {
      id,
      nickname: `쿠아렐${id}`,
      channel: 'mobile',
      is_verified: false,
      vendor: null,
      area: null,
      interest_area: [],
      crew_interest_areas: [],
      activity: null,
      categories: [],
      seller_counts: {},
      buyer_counts: {},
      allow_chatting_push: true,
      allow_marketing_push: false,
      allow_service_push: true,
      notification: {
        crew_notification: { allow_crew_push: true },
        keyword: { allow_keyword_push: true },
      },
      ...fields,
    },
    likedProducts: new Set(),
    viewedProducts: [],
    hiddenProducts: new Set(),
    likedPosts: new Set(),
    savedPosts: new Set(),
    hiddenPosts: new Set(),
    likedComments: new Set(),
    follows: new Set(),
    blocks: new Set(),
    keywords: [],
    notifications: [],
    addresses: [],
    accounts: [],
    searches: [],
  };
}

/** A whole outdoor neighbourhood, the same one each time, with its dates counted back from now. */
export function seedWorld(origin: string, now: number) {
  // All random choices below draw from this one sequence. Adding, removing or moving a draw
  // changes everything made after it, while a different `now` only shifts the dates.
  const random = createRandom(20261222);
  const image = (kind: string) => picture(origin, kind, random.whole(1, 9_999));
  const photo = (kind: string): Media => ({ media_type: 0, image: image(kind) });
  // At least a minute back, so nothing is dated now or later. `most` has to be a minute or more.
  const ago = (most: number) => now - random.whole(MINUTE, most);

  const members = Array.from({ length: 60 }, (_, index) => {
    const id = index + 1;
    const isDemo = id === 1;
    // The first name changes with every member and the last name after every six: index 13 takes
    // first name 3 and last name 2. Six neighbours never share `index % 10`, so no combination of
    // places comes up twice among the 60.
    const nickname = `${words.firstNames[index % 10]} ${words.lastNames[Math.floor(index / 6)]}`;
    return createMember(id, {
      nickname: isDemo ? '산타는고라니' : nickname.replace(' ', ''),
      mobile: String(isDemo ? DEMO_MOBILE : 1050000000 + id),
      image: index % 7 === 6 ? null : image('person'),
      description: random.one(words.introductions),
      area: areas[isDemo ? 0 : random.whole(0, areas.length - 1)],
      interest_area: isDemo ? areas.slice(21, 23) : [],
      vendor: index % 12 === 11 ? { level: 1 } : null,
      average_review_rating: random.whole(7, 10) / 2,
    });
  });
  const memberIds = members.map(({ info }) => info.id);
  for (const member of members) {
    // The selection is made from all members, so it can contain the member's own id. That one is
    // skipped below, which leaves up to 40 follows and none of oneself.
    for (const id of random.some(memberIds, random.whole(0, 40))) {
      if (id !== member.info.id) member.follows.add(id);
    }
  }

  const products: Product[] = [];
  activityNames.forEach((activityName, activityIndex) => {
    const activity = { id: activityIndex + 1, name: activityName };
    // An activity without an entry in `gear` simply gets no products.
    gear[activityName]?.forEach((kind, kindIndex) => {
      const category: Category = { id: categoryId(activity.id, kindIndex), name: kind.name };
      // There are 22 products for each kind of gear, so the total grows with the catalogue.
      for (let count = 0; count < 22; count += 1) {
        const owner = random.one(members);
        const brand = random.one(brands);
        const [low, high] = kind.price;
        // Prices are rounded to whole thousands: a draw of 23,456 becomes 23,000.
        const price = Math.round(random.whole(low, high) / 1000) * 1000;
        const images = Array.from({ length: random.whole(1, 4) }, () => image(kind.picture));
        const createdAt = ago(60 * DAY);
        // Members 12, 24, 36, 48 and 60 are vendors. Their products have a stock of 20, those of
        // others just one piece.
        const isVendor = Boolean(owner.info.vendor);
        // The id is read before the push, so the first product gets 1 and a product's index is its
        // id minus one. `buy_price` is 0 or 1.1 to 2.2 times the price: 30,000 with a draw of 15
        // gives 45,000. Of the statuses, 0 has a share of 85 %, and 1 and 2 split the rest evenly.
        products.push({
          id: products.length + 1,
          ownerId: owner.info.id,
          createdAt,
          registered_at: koreanTime(createdAt),
          title: `${brand.name} ${random.one(kind.models)} ${random.one(conditions)}`,
          content: `${activityName}할 때 잘 쓰던 제품입니다.\n사진은 모두 직접 찍었고 흠집도 그대로 보이게 올렸어요.\n궁금한 점은 채팅 주세요!`,
          price,
          buy_price: random.chance(0.6)
            ? Math.round((price * random.whole(11, 22)) / 10 / 1000) * 1000
            : 0,
          delivery_fee: random.chance(0.5) ? 0 : 4000,
          delivery_fee_type: random.chance(0.5) ? 'free' : 'individual',
          stock: isVendor ? 20 : 1,
          status: random.chance(0.85) ? 0 : random.chance(0.5) ? 1 : 2,
          is_secure_payment: random.chance(0.8),
          total_pull_up_count: 0,
          is_daily_pull_up_available: true,
          like_count: random.whole(0, 60),
          view_count: random.whole(3, 2_400),
          room_count: random.whole(0, 9),
          is_vendor: isVendor,
          grade: { id: random.whole(1, grades.length), name: '' },
          activity,
          categories: [category],
          brand,
          area: owner.info.area,
          location: random.one(places),
          images,
          content_images: [],
          options: [],
        });
      }
    });
  });
  // The grade's id was drawn with the product, and its name is looked up here, so that both come
  // from the same draw. Ids start at 1 and the list at 0, hence the minus one.
  for (const product of products) {
    product.grade = {
      id: product.grade?.id ?? 1,
      name: grades[(product.grade?.id ?? 1) - 1] ?? '',
    };
  }
  // Neighbours trade in every activity, so that a look around never ends at nothing.
  products.forEach((product, index) => {
    // This replaces the area taken from the owner. Multiples of nine are odd and even in turn, so
    // the products alternate between the first two areas: index 0 gets the first, 9 the second, 18
    // the first again.
    if (index % 9 === 0) product.area = areas[index % 2];
  });

  const crews: Crew[] = Array.from({ length: 42 }, (_, index) => {
    // The first crew belongs to the demo member, the others to anybody.
    const owner = index === 0 ? members[0] : random.one(members);
    // The owner comes first and is in the crew in any case; the set drops the id if the selection
    // contains it again. The crew chats below rely on this position.
    const joined = new Set([owner?.info.id ?? 1, ...random.some(memberIds, random.whole(4, 50))]);
    // The demo member is in at least the first six crews, whatever is drawn.
    if (index < 6) joined.add(1);
    const createdAt = ago(400 * DAY);
    // This is an index from 0, used for the name; the activity's id is one higher.
    const activity = index % activityNames.length;
    const name = words.crewNames[index % words.crewNames.length];
    return {
      id: index + 1,
      ownerId: owner?.info.id ?? 1,
      members: joined,
      blocked: new Set(),
      quiet: new Set(),
      createdAt,
      created_at: koreanTime(createdAt),
      title: index < words.crewNames.length ? name : `${name} ${Math.ceil((index + 1) / 20)}기`,
      description: words.crewIntroduction,
      images: [image('crew'), image('mountain')],
      area: areas[index % areas.length],
      activity: { id: activity + 1, name: activityNames[activity] ?? '' },
      latest_content_created_at: koreanTime(ago(5 * DAY)),
      place: random.one(places),
    };
  });

  const posts: Post[] = Array.from({ length: 320 }, (_, index) => {
    // Every third post belongs to a crew, and these go round the first twelve crews: index 2 goes
    // to the first, 5 to the second, and 38 to the first again, as floor(38 / 3) % 12 is 0.
    const crew = index % 3 === 2 ? crews[Math.floor(index / 3) % 12] : undefined;
    // A crew's post is written by somebody in that crew, any other post by any member.
    const writerId = crew ? random.one([...crew.members]) : random.one(memberIds);
    // Posts are five hours apart, less a shift of up to four, so at least an hour lies between
    // neighbours. Ids therefore rise with the date, and the newest post is the last one.
    const createdAt = now - (320 - index) * 5 * HOUR - random.whole(0, 4 * HOUR);
    const isRecord = index % 4 === 1;
    // Sport, distance and time are drawn for each post, though only activity records use them.
    const sport = random.whole(1, sports.length);
    // A distance from 2 to 42 with one decimal.
    const distance = random.whole(20, 420) / 10;
    const moving = random.whole(1_500, 14_000);
    // Category 1 is kept for activity records; other posts draw from the second category on.
    const category = isRecord ? 1 : random.whole(2, postCategories.length);
    const kinds = ['mountain', 'tent', 'bike', 'surfboard', 'boot'];
    const place = random.one(places);
    // The figures of a record all follow from the same distance and seconds. A distance of 10 in
    // 3,600 seconds gives a speed of 10, a pace of 360 seconds per kilometre and 36 per 100
    // metres. Multiplying by 36,000 and dividing by 10 after rounding keeps one decimal of the
    // speed.
    return {
      id: index + 1,
      type: crew ? 2 : 1,
      crewId: crew?.id,
      // Each kind has numbers of its own, which overlap.
      crew_board_id: crew ? Math.floor(index / 3) + 1 : null,
      writerId,
      createdAt,
      created_at: koreanTime(createdAt),
      category: { id: category, name: postCategories[category - 1]?.name ?? '' },
      content: random.one(words.posts),
      medias: Array.from({ length: random.whole(1, 4) }, () => photo(random.one(kinds))),
      location: place,
      place,
      area: random.one(areas),
      is_private: false,
      is_pinned: false,
      like_count: random.whole(0, 80),
      comment_count: 0,
      view_count: random.whole(10, 3_000),
      activity_stats: isRecord
        ? {
            sport_type_id: sport,
            distance,
            elevation: random.whole(10, 900),
            moving_time: moving,
            hours: Math.floor(moving / 3600),
            minutes: Math.floor((moving % 3600) / 60),
            seconds: moving % 60,
            speed: Math.round((distance / moving) * 36_000) / 10,
            pace_per_1km: Math.round(moving / distance),
            pace_per_100m: Math.round(moving / distance / 10),
          }
        : null,
    };
  });

  const comments: PostComment[] = posts.flatMap((post) => {
    const count = random.whole(0, 5);
    // The post's counter is set from the same number that creates the comments, so the two agree.
    post.comment_count = count;
    return Array.from({ length: count }, () => {
      // Drawn between the post's date and now, so that no comment is older than its post.
      const createdAt = random.whole(post.createdAt, now);
      return {
        id: 0,
        postId: post.id,
        writerId: random.one(memberIds),
        parent_id: null,
        content: random.one(words.comments),
        createdAt,
        created_at: koreanTime(createdAt),
        medias: [],
        like_count: random.whole(0, 8),
        reply_count: 0,
        mention_users: [],
      };
    });
  });
  // Ids are given once the comments of all posts are in one list, which makes them unique across
  // posts. Until then each is 0.
  comments.forEach((comment, index) => {
    comment.id = index + 1;
  });

  // The first twelve crews, the same ones that have posts, get a chat each. A set keeps the order
  // of insertion, so the crew's owner is among the 20 members taken, but a demo member added at
  // the end of a larger crew may not be. Room ids start at 1,000 to stay clear of the trade rooms,
  // which end at 36.
  const crewChats: CrewChat[] = crews.slice(0, 12).map((crew, index) => ({
    id: index + 1,
    room_id: String(1_000 + index),
    crewId: crew.id,
    ownerId: crew.ownerId,
    members: new Set([...crew.members].slice(0, 20)),
    invited: new Set(),
    quiet: new Set(),
    title: `${crew.title} 수다방`,
    image: crew.images?.[0] ?? null,
    welcome_message: '환영합니다! 편하게 인사해 주세요.',
    is_owner_only: index % 6 === 5,
    is_private: index % 7 === 6,
  }));

  // Shared by all conversations, so that message ids are unique across rooms and rise by one
  // within a room. The last value is returned with the world.
  let messageId = 0;
  // The people in `between` write in turn, seven minutes apart, and the last message comes seven
  // minutes before `end`. Three texts are thus dated 21, 14 and 7 minutes before it.
  const talk = (roomId: number, between: number[], texts: readonly string[], end: number) =>
    texts.map((message, index): Message => {
      messageId += 1;
      return {
        id: messageId,
        room_id: roomId,
        type: 'chat_message',
        message,
        user: { id: between[index % between.length] ?? 1, nickname: '' },
        created_at: koreanTime(end - (texts.length - index) * 7 * MINUTE),
        unread_count: 0,
      };
    });
  const rooms: Room[] = [];
  // The demo member is the buyer in all these rooms, so their own products are left out.
  const othersProducts = products.filter(({ ownerId }) => ownerId !== 1).slice(0, 36);
  othersProducts.forEach((product, index) => {
    // The first room strings 24 conversations together to get a long history; the others have one.
    const texts = Array.from({ length: index === 0 ? 24 : 1 }, () => random.one(words.tradeTalk));
    const messages = talk(index + 1, [1, product.ownerId], texts.flat(), now - index * 5 * HOUR);
    const last = messages.at(-1)?.id ?? 0;
    // In every fifth room the demo member has read up to two messages before the end: if the last
    // id is 10, 9 and 10 are unread.
    const seen = index % 5 === 0 ? last - 2 : last;
    rooms.push({
      id: index + 1,
      room_type: 'store',
      productId: product.id,
      members: new Set([1, product.ownerId]),
      read: new Map([
        [1, seen],
        [product.ownerId, last],
      ]),
      messages,
    });
  });
  for (const chat of crewChats) {
    const ids = [...chat.members];
    const roomId = Number(chat.room_id);
    const texts = Array.from({ length: 8 }, () => words.crewTalk).flat();
    const messages = talk(roomId, ids, texts, now - chat.id * 3 * HOUR);
    const last = messages.at(-1)?.id ?? 0;
    // The room holds the very same set of members as its chat, so a change through one shows in
    // the other. Everybody has read everything.
    rooms.push({
      id: roomId,
      room_type: 'crew',
      crewChatId: chat.id,
      members: chat.members,
      read: new Map(ids.map((id) => [id, last])),
      messages,
    });
  }

  const states: OrderStatus[] = [
    'paid',
    'approved',
    'settled',
    'refunded',
    'confirmed',
    'cancelled',
  ];
  // Takes the demo member's own products and every fifteenth one, up to 40 in the order of the
  // products. The states go round by index.
  const orders: StoredOrder[] = products
    .filter(({ ownerId }, index) => ownerId === 1 || index % 15 === 0)
    .slice(0, 40)
    .map((product, index) => {
      const seller = members[product.ownerId - 1]?.info ?? members[1]?.info;
      // The demo member is on one side of each order: as seller of their own products, with a
      // buyer from member 2 on, and otherwise as buyer. Nobody buys from themselves.
      const buyer = product.ownerId === 1 ? members[(index % 50) + 1]?.info : members[0]?.info;
      const createdAt = ago(40 * DAY);
      const price = product.price ?? 0;
      // `total_price` leaves the delivery fee out and `purchase_amount` includes it: 30,000 with a
      // fee of 4,000 makes 34,000.
      return {
        id: index + 1,
        createdAt,
        created_at: koreanTime(createdAt),
        order_number: `Q${20261000 + index}`,
        order_status: states[index % states.length] ?? 'paid',
        payment_id: `pay-${index + 1}`,
        payment_method_code: 'card',
        seller: { id: seller?.id ?? 1, nickname: seller?.nickname ?? '' },
        buyer: { id: buyer?.id ?? 2, nickname: buyer?.nickname ?? '' },
        products: [
          {
            id: product.id,
            title: product.title ?? '',
            price,
            image_url: product.images?.[0]?.url,
            options: [],
          },
        ],
        total_price: price,
        total_quantity: 1,
        total_delivery_fee: product.delivery_fee ?? 0,
        purchase_amount: price + (product.delivery_fee ?? 0),
        settlement_amount: price,
        delivery_method: 1,
        review_status: index % 3,
      };
    });

  // The buyer rates the seller with 3.5 to 5 in steps of a half. The review takes its date and
  // product from the order.
  const reviews: StoredReview[] = orders.slice(0, 30).map((order, index) => ({
    id: index + 1,
    reviewerId: order.buyer.id,
    revieweeId: order.seller.id,
    rating: random.whole(7, 10) / 2,
    content: random.one(words.reviews),
    medias: [],
    product: { id: order.products[0]?.id ?? 1, title: order.products[0]?.title },
    created_at: order.created_at,
  }));

  const demo = members[0];
  if (demo) {
    demo.info.activity = null;
    // Fixed steps through the list need no draws: indexes 5, 28 and 51 give the products 6, 29 and
    // 52.
    demo.viewedProducts = products.filter((_, index) => index % 23 === 5).map(({ id }) => id);
    demo.savedPosts = new Set(posts.filter((_, index) => index % 11 === 0).map(({ id }) => id));
    demo.likedProducts = new Set(
      products.filter((_, index) => index % 37 === 3).map(({ id }) => id),
    );
    demo.keywords = ['텐트', '등산화'].map((keyword, index) => ({ id: index + 1, keyword }));
    // Newest first: ids fall from 45 to 1 and dates go back nine hours at a time. The first two
    // are unread.
    demo.notifications = Array.from({ length: 45 }, (_, index) => ({
      id: 45 - index,
      is_unread: index < 2,
      created_at: koreanTime(now - index * 9 * HOUR),
      notification: {
        type: 'notification_keyword_product_created',
        message: '등록한 키워드의 상품이 올라왔어요',
        keyword: '텐트',
        product: {
          id: index + 1,
          title: products[index]?.title,
          image: products[index]?.images?.[0],
        },
      },
    }));
  }
  return {
    members,
    products,
    crews,
    posts,
    comments,
    crewChats,
    rooms,
    orders,
    reviews,
    messageId,
  };
}
