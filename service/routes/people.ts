import { created, noContent, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { matchesKeyword } from '../core/text';
import { notify } from '../world/notifications';
import { areRelated, byId, mark } from '../world/records';
import { showRoom } from '../world/rooms';
import { sports } from '../world/texts/sports';
import type {
  Crew,
  Member,
  Post,
  Room,
  StoredOrder,
  StoredReview,
  TimeByMember,
} from '../world/types';
import { tookPart } from '../world/views/people';
import { isBlockedBetween, maySee, showsProduct } from '../world/visibility';
import { numbers, sorted } from './products';

/** The member whose page or list is requested. Refuses those who have left the service. */
export function owner({ world, params }: Call): Member {
  const member = world.member(params.userId);
  return member.withdrawnAt ? refuse(404) : member;
}
const ownerId = ({ params }: Call) => Number(params.userId);

/** After a block or unblock, updates the rooms of both members. */
function showTheirRooms(call: Call): void {
  const isTheirs = ({ crewChatId, members }: Room) =>
    crewChatId === undefined && members.has(call.me.id) && members.has(ownerId(call));
  for (const room of call.world.rooms.filter(isTheirs)) showRoom(call.world, room);
}

/** Filters people by nickname if the request has a keyword, without blocked ones. */
export const findPeople = ({ me, query }: Call, among: Member[]): Member[] =>
  among.filter(
    ({ id, info, withdrawnAt }) =>
      !withdrawnAt && !me.blocks.has(id) && matchesKeyword(info.nickname, query.keyword),
  );

const people =
  (among: (call: Call) => Member[], view: 'person' | 'foundPerson' = 'person'): Route =>
  (call) =>
    call.page(findPeople(call, among(call)), call.views[view]);

/** What a member has liked or bookmarked, latest first. */
function marked<Item>(call: Call, items: Item[], done: (item: Item) => TimeByMember): Item[] {
  const when = (item: Item) => done(item).get(ownerId(call)) ?? '';
  return items.filter(when).sort((one, other) => when(other).localeCompare(when(one)));
}

/**
 * The member's own lists contain everything that their counters count; others see only what they
 * may read.
 */
const isListed = (call: Call) => (post: Post) =>
  !call.me.hiddenPosts.has(post.id) &&
  (ownerId(call) === call.me.id || maySee(call.world, post, call.me));

const posts =
  (matches: (post: Post, memberId: number) => boolean): Route =>
  (call) =>
    call.page(
      call.world.posts
        .filter((post) => matches(post, ownerId(call)))
        .filter(isListed(call))
        .reverse(),
      call.views.post,
    );

const orders =
  (party: 'buyerId' | 'sellerId'): Route =>
  (call) => {
    const { status, keyword = '' } = call.query;
    const matches = (order: StoredOrder) =>
      order[party] === ownerId(call) &&
      (!status || status.split(',').includes(order.order_status)) &&
      matchesKeyword(order.products[0]?.title, keyword);
    return call.page(call.world.orders.filter(matches).reverse(), call.views.orderRow);
  };

const crews =
  (matches: (crew: Crew, memberId: number) => boolean): Route =>
  (call) =>
    call.page(
      call.world.crews.filter((crew) => matches(crew, ownerId(call))),
      call.views.crewRow,
    );

const joined = crews(({ members }, memberId) => members.has(memberId));

/** "2024-3-1" */
const dayOf = (text: string) => {
  const [year = 0, month = 1, day = 1] = text.split('-').map(Number);
  return Date.UTC(year, month - 1, day) - 9 * 3_600_000;
};

/** A member's activity records, filtered by sport and dates. */
function records(call: Call): Post[] {
  const { sport_type_id, category_ids, start_date, end_date } = call.query;
  const categories = numbers(category_ids);
  return call.world.posts
    .filter(isListed(call))
    .filter(({ writerId, activity_stats, category, created_at }) => {
      const time = Date.parse(created_at);
      return (
        writerId === ownerId(call) &&
        activity_stats &&
        (!sport_type_id || activity_stats.sport_type_id === Number(sport_type_id)) &&
        (categories.length === 0 || categories.includes(category.id)) &&
        (!start_date || time >= dayOf(start_date)) &&
        (!end_date || time < dayOf(end_date) + 24 * 3_600_000)
      );
    });
}

/** Who follows or blocks whom, and the lists that belong to a member. */
export const peopleRoutes: Routes = {
  'GET /accounts/users/:userId/profile': (call) => {
    const { world, query, views } = call;
    const crew = world.crews.find(({ id }) => id === Number(query.crew_id));
    const isBlocked = crew?.blocked.has(ownerId(call)) ?? false;
    return { data: { ...views.person(owner(call)), is_crew_blocked: isBlocked } };
  },
  'POST /accounts/users/:userId/follow': (call) => {
    const { world, me } = call;
    if (isBlockedBetween(me, owner(call))) refuse(403);
    mark(me.follows, owner(call).id, true, world.now());
    notify(world, ownerId(call), me, {
      type: 'notification_follow_user',
      message: `${me.info.nickname}님이 팔로우하기 시작했어요`,
    });
    return {};
  },
  'DELETE /accounts/users/:userId/follow': (call) => {
    call.me.follows.delete(ownerId(call));
    return {};
  },
  'GET /accounts/users/:userId/followers': people((call) =>
    marked(call, call.world.members, ({ follows }) => follows),
  ),
  'GET /accounts/users/:userId/followings': people((call) =>
    [...owner(call).follows.keys()].reverse().map(call.world.member),
  ),
  'GET /accounts/users/:userId/related-users': people(
    ({ world, me }) => world.members.filter((member) => areRelated(me, member)),
    'foundPerson',
  ),
  'POST /accounts/users/:userId/block': (call) => {
    const blocked = owner(call);
    call.me.blocks.add(blocked.id);
    call.me.follows.delete(blocked.id);
    blocked.follows.delete(call.me.id);
    showTheirRooms(call);
    return created();
  },
  'DELETE /accounts/users/:userId/block': (call) => {
    call.me.blocks.delete(ownerId(call));
    showTheirRooms(call);
    return noContent();
  },
  'GET /accounts/users/:userId/block-users': ({ me, views, page }) => ({
    data: page([...me.blocks].map(views.summary)),
  }),
  'POST /accounts/users/report-goods': ({ world, readBody }) => {
    const { target_goods_id } = readBody<{ target_goods_id: number; template_id: number }>(
      'target_goods_id',
      'template_id',
    );
    byId(world.products, target_goods_id);
    return created();
  },
  'POST /accounts/users/report-users': ({ world, readBody }) => {
    world.member(
      readBody<{ target_user_id: number; template_id: number }>('target_user_id', 'template_id')
        .target_user_id,
    );
    return created();
  },
  'POST /accounts/users/report-message': ({ world, me, readBody }) => {
    const { message_id } = readBody<{ message_id: number; template_id: number }>(
      'message_id',
      'template_id',
    );
    const rooms = world.rooms.filter(({ members }) => members.has(me.id));
    byId(
      rooms.flatMap(({ messages }) => messages),
      message_id,
    );
    return created();
  },

  'GET /v3/accounts/users/:userId/all-products': (call) => {
    const { keyword = '', status, sort } = call.query;
    const theirs = call.world.products.filter(
      (product) =>
        product.sellerId === ownerId(call) &&
        !call.me.hiddenProducts.has(product.id) &&
        matchesKeyword(product.title, keyword) &&
        (status !== '1' || product.status === 0),
    );
    return call.page(sorted(theirs, sort), call.views.ownRow);
  },
  'GET /v3/accounts/users/:userId/liked-products': (call) => {
    const { keyword = '' } = call.query;
    const liked = marked(call, call.world.products, ({ likes }) => likes).filter(
      (product) =>
        showsProduct(call.world, product, call.me) && matchesKeyword(product.title, keyword),
    );
    return call.page(liked, call.views.productRow);
  },
  'GET /v3/accounts/users/:userId/order-products/as-buyer': orders('buyerId'),
  'GET /v3/accounts/users/:userId/order-products/as-seller': orders('sellerId'),

  'GET /v3/accounts/users/:userId/boards': (call) =>
    call.query.is_activity_stats === 'true'
      ? call.page(records(call).reverse(), call.views.post)
      : posts(({ writerId }, memberId) => writerId === memberId)(call),
  'GET /v3/accounts/users/:userId/interacted-boards': posts(tookPart),
  'GET /v3/accounts/users/:userId/interested-boards': (call) =>
    call.page(
      marked(call, call.world.posts, ({ saves }) => saves)
        .filter(isListed(call))
        .filter(({ writerId }) => !call.me.blocks.has(writerId)),
      call.views.post,
    ),
  'GET /v3/accounts/users/:userId/activity-stats/total': (call) => {
    const stats = records(call).flatMap(({ activity_stats }) => activity_stats ?? []);
    // Records keep values that their sport doesn't show.
    const sum = (field: 'distance' | 'moving_time' | 'elevation') =>
      stats
        .filter(({ sport_type_id: sport = 0 }) => sports[sport - 1]?.metrics.includes(field))
        .reduce((total, record) => total + (record[field] ?? 0), 0);
    const distance = Math.round(sum('distance') * 100) / 100;
    const time = sum('moving_time');
    return {
      count: stats.length,
      distance,
      moving_time: time,
      elevation: sum('elevation'),
      speed: time && Math.round((distance / time) * 36_000) / 10,
      pace_per_1km: distance && Math.floor(time / distance),
      pace_per_100m: distance && Math.floor(time / distance / 10),
    };
  },

  'GET /v3/accounts/users/:userId/crews': joined,
  'GET /v3/accounts/users/:userId/crews/as-member': joined,
  'GET /v3/accounts/users/:userId/crews/as-owner': crews(
    ({ ownerId: id }, memberId) => id === memberId,
  ),

  /** `status`: 1 received as seller, 2 as buyer. */
  'GET /accounts/users/:userId/received-reviews': (call) => {
    const { world, query, views } = call;
    const received = world.reviews.filter(({ revieweeId }) => revieweeId === ownerId(call));
    // Older reviews have no order, and the product may have been deleted.
    const wasSeller = ({ productId, orderNumber }: StoredReview) =>
      (
        world.orders.find(({ order_number }) => order_number === orderNumber) ??
        world.products.find(({ id }) => id === productId)
      )?.sellerId === ownerId(call);
    const shown = received.filter(
      (review) => !Number(query.status) || wasSeller(review) === (query.status === '1'),
    );
    return call.page(shown.reverse(), views.review);
  },
};
