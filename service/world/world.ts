import type {
  ChatMessage,
  ChatRoom,
  Comment,
  CrewChatRoom,
  CrewData,
  FeedData,
  FollowStatus,
  FollowUser,
  OrderSummary,
  ProductData,
  ServerFrame,
  UserInfo,
  UserSummary,
} from '../../src/api/types';
import { refuse } from '../core/answers';
import { type Clock, koreanTime } from '../core/clock';
import { brands } from './configuration';
import { createMember, seedWorld } from './seed';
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
  Uploaded,
} from './types';

type Frames = { push: (userId: number, frame: ServerFrame) => void };

/** Whatever the service knows, and how a member sees it. */
export function createWorld(origin: string, clock: Clock, frames: Frames) {
  const seed = seedWorld(origin, clock.now());
  let lastId = 100_000;
  const newId = () => {
    lastId += 1;
    return lastId;
  };
  /** Messages are read in the order of their ids. */
  let messageId = seed.messageId;

  const member = (id: unknown): Member =>
    seed.members.find(({ info }) => info.id === Number(id)) ?? refuse(404);
  const summary = (id: number): UserSummary => {
    const { info } = member(id);
    return { id: info.id, nickname: info.nickname, image: info.image };
  };
  const followStatus = (me: Member, id: number): FollowStatus => {
    const iFollow = me.follows.has(id) ? 1 : 0;
    const followsMe = member(id).follows.has(me.info.id) ? 2 : 0;
    return (iFollow + followsMe) as FollowStatus;
  };

  const world = {
    ...seed,
    origin,
    clock,
    brands,
    uploads: new Map<number, Uploaded>(),
    /** By phone number: the last code that was sent. */
    codes: new Map<number, { code: string; sentAt: number }>(),
    newId,
    now: () => koreanTime(clock.now()),
    member,
    summary,

    addMember: (fields: Partial<UserInfo>): Member => {
      const added = createMember(newId(), fields);
      seed.members.push(added);
      return added;
    },

    find<Item extends { id: number }>(list: readonly Item[], id: unknown): Item {
      return list.find((item) => item.id === Number(id)) ?? refuse(404);
    },
    remove<Item>(list: Item[], item: Item): void {
      const place = list.indexOf(item);
      if (place >= 0) list.splice(place, 1);
    },

    /** The user's record with its counters, which follow from what there is. */
    showMe: (me: Member): UserInfo => {
      const mine = seed.products.filter(({ ownerId }) => ownerId === me.info.id);
      const sold = seed.orders.filter(({ seller }) => seller.id === me.info.id);
      const bought = seed.orders.filter(({ buyer }) => buyer.id === me.info.id);
      const count = (orders: StoredOrder[], ...states: string[]) =>
        orders.filter(({ order_status }) => states.includes(order_status)).length;
      return {
        ...me.info,
        seller_counts: {
          all_product_count: mine.length,
          reserved_order_count: count(sold, 'paid', 'approved'),
          sold_order_count: count(sold, 'confirmed', 'settled'),
          refunded_order_count: count(sold, 'refunded', 'cancelled'),
        },
        buyer_counts: {
          all_order_count: bought.length,
          reserved_order_count: count(bought, 'paid', 'approved'),
          purchased_order_count: count(bought, 'confirmed', 'settled'),
          refunded_order_count: count(bought, 'refunded', 'cancelled'),
        },
        like_products_count: me.likedProducts.size,
        board_count: seed.posts.filter(({ writerId }) => writerId === me.info.id).length,
        interacted_board_count: 0,
        liked_board_count: me.likedPosts.size,
        interested_board_count: me.savedPosts.size,
        create_crew_count: seed.crews.filter(({ ownerId }) => ownerId === me.info.id).length,
        join_crew_count: seed.crews.filter(({ members }) => members.has(me.info.id)).length,
        followers_count: seed.members.filter(({ follows }) => follows.has(me.info.id)).length,
        followings_count: me.follows.size,
        received_review_count: seed.reviews.filter(({ revieweeId }) => revieweeId === me.info.id)
          .length,
      };
    },
    showUser: (me: Member, { info }: Member): FollowUser => ({
      ...summary(info.id),
      description: info.description,
      follow_status: followStatus(me, info.id),
    }),
    followStatus,

    showProduct: (product: Product, me: Member): ProductData => {
      const { ownerId, createdAt, ...shown } = product;
      return {
        ...shown,
        image: product.images?.[0],
        is_like: me.likedProducts.has(product.id),
        user: { ...summary(ownerId), vendor: member(ownerId).info.vendor },
      };
    },

    /** As the community lists a post. */
    showPost: (post: Post, me: Member): FeedData => {
      const { writerId, createdAt, crewId, place, ...shown } = post;
      const crew = seed.crews.find(({ id }) => id === crewId);
      return {
        ...shown,
        image: post.medias?.[0]?.image,
        crew: crew ? { id: crew.id, title: crew.title, images: crew.images } : null,
        writer: summary(writerId),
        is_writer: writerId === me.info.id,
        is_like: me.likedPosts.has(post.id),
        is_interest: me.savedPosts.has(post.id),
      };
    },
    /** As the crew lists its own post, by its number in the crew. */
    showCrewPost: (post: Post, me: Member): FeedData => {
      const { type, crew_board_id, ...shown } = world.showPost(post, me);
      return { ...shown, id: crew_board_id ?? post.id };
    },
    showComment: (comment: PostComment, me: Member): Comment => {
      const { postId, writerId, createdAt, ...shown } = comment;
      return {
        ...shown,
        writer: summary(writerId),
        is_writer: writerId === me.info.id,
        is_like: me.likedComments.has(comment.id),
      };
    },

    showCrew: (crew: Crew, me: Member): CrewData => {
      const { ownerId, members, blocked, quiet, createdAt, place, ...shown } = crew;
      return {
        ...shown,
        image: crew.images?.[0],
        owner: summary(ownerId),
        member_count: members.size,
        is_crew_owner: ownerId === me.info.id,
        is_crew_member: members.has(me.info.id),
        is_notification: !quiet.has(me.info.id),
      };
    },
    showCrewChat: (chat: CrewChat, me: Member): CrewChatRoom => {
      const { crewId, ownerId, members, invited, quiet, ...shown } = chat;
      const crew = world.find(seed.crews, crewId);
      return {
        ...shown,
        crew_id: crewId,
        crew: world.showCrew(crew, me),
        member_count: members.size,
        is_owner: ownerId === me.info.id,
        is_crew_member: crew.members.has(me.info.id),
        is_crewchat_member: members.has(me.info.id),
        is_invited: invited.has(me.info.id),
        is_notification: !quiet.has(me.info.id),
      };
    },

    showMessage: (message: Message): ChatMessage => ({
      ...message,
      user: message.user && summary(message.user.id),
    }),
    showRoom: (room: Room, me: Member): ChatRoom => {
      const last = room.messages.at(-1);
      const read = room.read.get(me.info.id) ?? 0;
      const product = seed.products.find(({ id }) => id === room.productId);
      const chat = seed.crewChats.find(({ id }) => id === room.crewChatId);
      return {
        id: room.id,
        room_type: room.room_type,
        users: [...room.members].slice(0, 20).map(summary),
        product: product ? world.showProduct(product, me) : null,
        crewchat: chat ? world.showCrewChat(chat, me) : null,
        last_chat: last ? world.showMessage(last) : null,
        unread_message_count: room.messages.filter(
          ({ id, user }) => id > read && user?.id !== me.info.id,
        ).length,
        block_status: 0,
      };
    },
    /** Puts a message into a room and tells everybody who is in it. */
    say: (room: Room, message: Omit<Message, 'id' | 'room_id' | 'created_at'>): ChatMessage => {
      messageId += 1;
      const said: Message = {
        ...message,
        id: messageId,
        room_id: room.id,
        created_at: world.now(),
        unread_count: room.members.size - 1,
      };
      room.messages.push(said);
      if (message.user) room.read.set(message.user.id, said.id);
      const shown = world.showMessage(said);
      for (const id of room.members) {
        frames.push(id, shown);
        frames.push(id, { type: 'room_update', rooms: [world.showRoom(room, member(id))] });
      }
      return shown;
    },
    push: frames.push,

    showOrder: (order: StoredOrder): OrderSummary => ({
      id: order.id,
      order_number: order.order_number,
      order_status: order.order_status,
      review_status: order.review_status,
      product: seed.products.find(({ id }) => id === order.products[0]?.id) ?? { id: 0 },
      buyer_id: order.buyer.id,
      buyer_nickname: order.buyer.nickname,
      seller_id: order.seller.id,
      seller_nickname: order.seller.nickname,
      total_quantity: order.total_quantity,
      order_created_at: order.created_at,
      order_paid_at: order.created_at,
    }),
  };
  for (const brand of brands) {
    const ofBrand = seed.products.filter((product) => product.brand?.id === brand.id);
    brand.product_count = ofBrand.length;
    brand.vendor_product_count = ofBrand.filter(({ is_vendor }) => is_vendor).length;
  }
  return world;
}
export type World = ReturnType<typeof createWorld>;
