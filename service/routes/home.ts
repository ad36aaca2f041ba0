import type { Call, Routes } from '../core/call';
import type { Product } from '../world/types';
import { byLatest, findProducts } from './products';

/** What the member has looked at, the latest first. */
const viewed = ({ world, me }: Call): Product[] =>
  me.viewed.flatMap((id) => world.products.find((product) => product.id === id) ?? []);

/** The sections of the home, and what the member has looked at. */
export const home: Routes = {
  'GET /v3/home-modules/products': (call) => call.page(findProducts(call), call.see.productRow),
  'GET /v3/home-modules/boards': ({ world, see, page }) =>
    page(world.posts.filter(({ is_private }) => !is_private).reverse(), see.post),
  'GET /v3/home-modules/crews': ({ world, see, page }) =>
    page([...world.crews].reverse(), (crew) => {
      const { images, ...shown } = see.crewRow(crew);
      return { ...shown, image: images?.[0] };
    }),
  'GET /v3/home-modules/recent-viewed-products': (call) =>
    call.page(viewed(call), call.see.productRow),
  'GET /v3/stores/recent-viewed-products': (call) => call.page(viewed(call), call.see.productRow),
  'GET /v3/home-modules/products-related-to-recent-viewed-products': (call) => {
    const { world, me, see, page } = call;
    const latest = viewed(call).slice(0, 5);
    const categories = new Set(latest.map((product) => product.categories?.[0]?.id));
    const alike = world.products.filter(
      (product) => categories.has(product.categories?.[0]?.id) && !me.viewed.includes(product.id),
    );
    return page(byLatest(alike), see.productRow);
  },
};
