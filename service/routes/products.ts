import type { ProductData } from '../../src/api/types';
import { created, refuse } from '../core/answers';
import type { Call, Routes } from '../core/call';
import { areas } from '../world/places';
import type { Member, Product } from '../world/types';
import type { World } from '../world/world';

const numbers = (text = '') => text.split(',').filter(Boolean).map(Number);

const orders: Record<string, (one: Product, other: Product) => number> = {
  latest: (one, other) => other.createdAt - one.createdAt,
  popular: (one, other) => (other.like_count ?? 0) - (one.like_count ?? 0),
  recommendation: (one, other) => (other.view_count ?? 0) - (one.view_count ?? 0),
  lower_price: (one, other) => (one.price ?? 0) - (other.price ?? 0),
  higher_price: (one, other) => (other.price ?? 0) - (one.price ?? 0),
};

/** Products as a list asks for them: filtered, without the hidden ones, and in its order. */
export function findProducts(world: World, me: Member, query: Call['query'], keyword = '') {
  const categories = numbers(query.category_ids);
  const brands = numbers(query.brand_ids);
  const area = Number(query.area_id) || 0;
  const isMeant = (product: Product) =>
    !me.hiddenProducts.has(product.id) &&
    !me.blocks.has(product.ownerId) &&
    (!area || product.area?.id === area) &&
    (!query.activity_id || product.activity?.id === Number(query.activity_id)) &&
    (categories.length === 0 || categories.includes(product.categories?.[0]?.id ?? 0)) &&
    (brands.length === 0 || brands.includes(product.brand?.id ?? 0)) &&
    (!query.grade_id || product.grade?.id === Number(query.grade_id)) &&
    (!query.is_vendor || product.is_vendor === (query.is_vendor === 'true')) &&
    (product.title ?? '').includes(keyword);
  return world.products.filter(isMeant).sort(orders[query.sort ?? 'latest'] ?? orders.latest);
}

export function products(world: World): Routes {
  const find = ({ params }: Call) => world.find(world.products, params.productId);
  const show = (me: Member) => (product: Product) => world.showProduct(product, me);
  const all = (call: Call) => findProducts(world, call.me, call.query);
  const viewed = (me: Member) =>
    me.viewedProducts.flatMap((id) => world.products.find((product) => product.id === id) ?? []);
  const like = (product: Product, me: Member, isLike: boolean) => {
    if (me.likedProducts.has(product.id) === isLike) return;
    product.like_count = Math.max(0, (product.like_count ?? 0) + (isLike ? 1 : -1));
    if (isLike) me.likedProducts.add(product.id);
    else me.likedProducts.delete(product.id);
  };
  const written = (body: Call['body']): Partial<ProductData> => ({
    ...body,
    images: (body.image_ids ?? []).flatMap((id: number) => world.uploads.get(id) ?? []),
    activity: undefined,
  });

  return {
    'GET /v3/stores/products': (call) => call.page(all(call), show(call.me)),
    'POST /v3/stores/products': ({ me, body }) => {
      const product: Product = {
        ...written(body),
        id: world.newId(),
        ownerId: me.info.id,
        createdAt: world.clock.now(),
        registered_at: world.now(),
        status: 0,
        like_count: 0,
        view_count: 0,
        room_count: 0,
        area: areas.find(({ id }) => id === body.area_id) ?? me.info.area,
      };
      world.products.push(product);
      return created(show(me)(product));
    },
    'GET /v3/stores/products/:productId': (call) => {
      const product = find(call);
      product.view_count = (product.view_count ?? 0) + 1;
      const { me } = call;
      me.viewedProducts = [product.id, ...me.viewedProducts.filter((id) => id !== product.id)];
      return show(me)(product);
    },
    'PUT /v3/stores/products/:productId': (call) => {
      const product = find(call);
      if (product.ownerId !== call.me.info.id) refuse(403);
      return show(call.me)(Object.assign(product, written(call.body)));
    },
    'DELETE /v3/stores/products/:productId': (call) => {
      const product = find(call);
      if (product.ownerId !== call.me.info.id) refuse(403);
      world.remove(world.products, product);
      return {};
    },
    'GET /v3/stores/products/:productId/seller': (call) => {
      const seller = world.member(find(call).ownerId);
      return {
        ...world.showMe(seller),
        follow_status: world.followStatus(call.me, seller.info.id),
      };
    },
    'GET /v3/stores/products/:productId/reviews': (call) =>
      call.page(world.reviews.filter(({ revieweeId }) => revieweeId === find(call).ownerId)),
    'GET /v3/stores/products/:productId/recommended-products': (call) =>
      call.page(
        world.products.filter(
          ({ ownerId, id }) => ownerId === find(call).ownerId && id !== find(call).id,
        ),
        show(call.me),
      ),
    'GET /v3/stores/products/:productId/related-products': (call) => {
      const { id, activity } = find(call);
      const alike = world.products.filter(
        (other) =>
          other.id !== id &&
          other.activity?.id === activity?.id &&
          (call.query.vendor_only !== 'true' || other.is_vendor),
      );
      return call.page(alike, show(call.me));
    },
    'GET /v3/stores/products/:productId/related-boards': (call) =>
      call.page(world.posts, (post) => world.showPost(post, call.me)),
    'POST /v3/stores/products/:productId/reservation': (call) => {
      const product = find(call);
      const { status, user_id } = call.body;
      product.status = status;
      product.under_reservations = user_id
        ? [{ ...world.summary(Number(user_id)), reservation_status: status }]
        : [];
      return show(call.me)(product);
    },
    'GET /v3/stores/products/:productId/reservation-users': (call) =>
      call.page(
        world.rooms
          .filter(({ productId }) => productId === find(call).id)
          .flatMap(({ members }) => [...members].filter((id) => id !== call.me.info.id))
          .map(world.summary),
      ),
    'POST /stores/products/:productId/pull-up': (call) => {
      const product = find(call);
      Object.assign(product, {
        price: Number(call.body.price) || product.price,
        createdAt: world.clock.now(),
        registered_at: world.now(),
        total_pull_up_count: (product.total_pull_up_count ?? 0) + 1,
        is_daily_pull_up_available: false,
      });
      return show(call.me)(product);
    },

    'POST /accounts/users/add-like-goods': ({ me, body }) => {
      like(world.find(world.products, body.goods_id), me, true);
      return {};
    },
    'DELETE /accounts/users/add-like-goods': ({ me, body }) => {
      like(world.find(world.products, body.goods_id), me, false);
      return {};
    },
    'POST /accounts/users/add-block-goods': ({ me, body }) => {
      me.hiddenProducts.add(Number(body.block_goods_id));
      return {};
    },
    'DELETE /accounts/users/add-block-goods': ({ me, body }) => {
      me.hiddenProducts.delete(Number(body.block_goods_id));
      return {};
    },
    'POST /v1/users/:userId/purchased-goods/delete-purchased': ({ body }) => {
      const order = world.orders.find(({ id }) => id === Number(body.goods_id)) ?? refuse(404);
      world.remove(world.orders, order);
      return {};
    },
    'POST /v3/recommendations/categories': ({ body }) => {
      const title = String(body.title);
      const alike = world.products.filter((product) =>
        title.split(' ').some((word) => word.length > 1 && product.title?.includes(word)),
      );
      const found = new Map(alike.map((product) => [product.categories?.[0]?.id, product]));
      return {
        results: [...found.values()].slice(0, 5).map(({ activity, categories }) => ({
          activity,
          category: categories?.[0],
        })),
      };
    },
    'POST /v3/recommendations/product-content': ({ body }) => ({
      content: `${String(body.title)}\n\n- 구매 시기:\n- 사용 횟수:\n- 구성품:`,
    }),

    // The home, and what was looked at.

    'GET /v3/home-modules/products': (call) => call.page(all(call), show(call.me)),
    'GET /v3/home-modules/recent-viewed-products': ({ me, page }) => page(viewed(me), show(me)),
    'GET /v3/stores/recent-viewed-products': ({ me, page }) => page(viewed(me), show(me)),
    'GET /v3/home-modules/products-related-to-recent-viewed-products': ({ me, page }) => {
      const activities = new Set(viewed(me).map(({ activity }) => activity?.id));
      const alike = world.products.filter(
        ({ id, activity }) => activities.has(activity?.id) && !me.viewedProducts.includes(id),
      );
      return page(alike, show(me));
    },
    'GET /v3/home-modules/boards': ({ me, page }) =>
      page([...world.posts].reverse(), (post) => world.showPost(post, me)),
    'GET /v3/home-modules/crews': ({ me, page }) =>
      page([...world.crews].reverse(), (crew) => world.showCrew(crew, me)),
  };
}
