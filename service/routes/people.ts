import { created, gone } from '../core/answers';
import type { Call, Routes } from '../core/call';
import type { Member } from '../world/types';
import type { World } from '../world/world';

type Numbered = Member & { id: number };
const numbered = (member: Member): Numbered => ({ ...member, id: member.info.id });

/** Who follows whom, who blocks whom, and what belongs to somebody. */
export function people(world: World): Routes {
  const users = (among: (call: Call) => Member[]) => (call: Call) => {
    const keyword = call.query.keyword ?? '';
    const found = among(call).filter(({ info }) => info.nickname.includes(keyword));
    return call.page(found.map(numbered), (member) => world.showUser(call.me, member));
  };
  const owner = ({ params }: Call) => world.member(params.userId);
  const ordersOf = (party: 'buyer' | 'seller') => (call: Call) => {
    const states = (call.query.status ?? '').split(',').filter(Boolean);
    const mine = world.orders.filter(
      (order) =>
        order[party].id === Number(call.params.userId) &&
        (states.length === 0 || states.includes(order.order_status)),
    );
    return call.page(mine, world.showOrder);
  };
  const postsOf =
    (isMeant: (call: Call) => (post: World['posts'][number]) => boolean) => (call: Call) =>
      call.page(world.posts.filter(isMeant(call)).reverse(), (post) =>
        world.showPost(post, call.me),
      );

  return {
    'GET /accounts/users/:userId/profile': (call) => {
      const { info } = owner(call);
      const shown = world.showUser(call.me, owner(call));
      const crew = world.crews.find(({ id }) => id === Number(call.query.crew_id));
      return { data: { ...shown, is_crew_blocked: crew?.blocked.has(info.id) ?? false } };
    },
    'POST /accounts/users/:userId/follow': ({ me, params }) => {
      me.follows.add(world.member(params.userId).info.id);
      return {};
    },
    'DELETE /accounts/users/:userId/follow': ({ me, params }) => {
      me.follows.delete(Number(params.userId));
      return {};
    },
    'GET /accounts/users/:userId/followers': users((call) =>
      world.members.filter(({ follows }) => follows.has(Number(call.params.userId))),
    ),
    'GET /accounts/users/:userId/followings': users((call) =>
      [...owner(call).follows].map(world.member),
    ),
    'GET /accounts/users/:userId/related-users': users(({ me }) =>
      world.members.filter(
        ({ info, follows }) => follows.has(me.info.id) || me.follows.has(info.id),
      ),
    ),
    'POST /accounts/users/:userId/block': ({ me, params }) => {
      me.blocks.add(world.member(params.userId).info.id);
      return created({});
    },
    'DELETE /accounts/users/:userId/block': ({ me, params }) => {
      me.blocks.delete(Number(params.userId));
      return gone();
    },
    'GET /accounts/users/:userId/block-users': ({ me, page }) => ({
      data: page([...me.blocks].map(world.summary)),
    }),
    'POST /accounts/users/report-goods': () => created({}),
    'POST /accounts/users/report-users': () => created({}),
    'POST /accounts/users/report-message': () => created({}),

    'GET /v3/accounts/users/:userId/all-products': (call) => {
      const { keyword = '', status } = call.query;
      const theirs = world.products.filter(
        (product) =>
          product.ownerId === Number(call.params.userId) &&
          (product.title ?? '').includes(keyword) &&
          (status !== '1' || product.status === 0),
      );
      return call.page(theirs, (product) => world.showProduct(product, call.me));
    },
    'GET /v3/accounts/users/:userId/liked-products': (call) =>
      call.page(
        [...owner(call).likedProducts]
          .reverse()
          .flatMap((id) => world.products.find((product) => product.id === id) ?? []),
        (product) => world.showProduct(product, call.me),
      ),
    'GET /v3/accounts/users/:userId/order-products/as-buyer': ordersOf('buyer'),
    'GET /v3/accounts/users/:userId/order-products/as-seller': ordersOf('seller'),
    'GET /v3/accounts/users/:userId/boards': postsOf(
      ({ params, query }) =>
        ({ writerId, activity_stats }) =>
          writerId === Number(params.userId) &&
          (query.is_activity_stats !== 'true' || Boolean(activity_stats)),
    ),
    'GET /v3/accounts/users/:userId/interacted-boards': postsOf(
      ({ params }) =>
        ({ id }) =>
          world.comments.some(
            ({ postId, writerId }) => postId === id && writerId === Number(params.userId),
          ),
    ),
    'GET /v3/accounts/users/:userId/interested-boards': postsOf(
      (call) =>
        ({ id }) =>
          owner(call).savedPosts.has(id),
    ),
    'GET /v3/accounts/users/:userId/crews': (call) =>
      call.page(
        world.crews.filter(({ members }) => members.has(Number(call.params.userId))),
        (crew) => world.showCrew(crew, call.me),
      ),
    'GET /v3/accounts/users/:userId/crews/as-member': (call) =>
      call.page(
        world.crews.filter(({ members }) => members.has(Number(call.params.userId))),
        (crew) => world.showCrew(crew, call.me),
      ),
    'GET /v3/accounts/users/:userId/crews/as-owner': (call) =>
      call.page(
        world.crews.filter(({ ownerId }) => ownerId === Number(call.params.userId)),
        (crew) => world.showCrew(crew, call.me),
      ),
    'GET /accounts/users/:userId/received-reviews': ({ params, query, page }) => {
      const { status } = query;
      return page(
        world.reviews.filter(
          ({ revieweeId }, index) =>
            revieweeId === Number(params.userId) &&
            (!status || status === '0' || index % 2 === Number(status) - 1),
        ),
        ({ reviewerId, revieweeId, ...review }) => ({
          ...review,
          reviewer: world.summary(reviewerId),
        }),
      );
    },
    'GET /v3/accounts/users/:userId/activity-stats/total': ({ params }) => {
      const records = world.posts.filter(
        ({ writerId, activity_stats }) => writerId === Number(params.userId) && activity_stats,
      );
      const sum = (field: 'distance' | 'moving_time' | 'elevation') =>
        records.reduce((total, { activity_stats }) => total + (activity_stats?.[field] ?? 0), 0);
      return {
        count: records.length,
        distance: sum('distance'),
        moving_time: sum('moving_time'),
        elevation: sum('elevation'),
      };
    },
  };
}
