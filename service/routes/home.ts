import type { Call, Routes } from '../core/call';
import { onlyUrl } from '../world/media';
import type { Product } from '../world/types';
import { findPosts } from './boards';
import { findProducts } from './products';

/** The member's recently viewed products, latest first. */
function viewed(call: Call): Product[] {
  const shown = findProducts(call);
  return call.me.viewed.flatMap((id) => shown.find((product) => product.id === id) ?? []);
}

/** The sections of the home, and what the member has looked at. */
export const home: Routes = {
  'GET /v3/home-modules/products': (call) =>
    call.page(
      findProducts(call).filter(({ status }) => status === 0),
      call.views.productRow,
    ),
  'GET /v3/home-modules/boards': (call) =>
    call.page(
      findPosts(call).filter(({ is_private }) => !is_private),
      call.views.post,
    ),
  'GET /v3/home-modules/crews': ({ world, views, page }) =>
    page([...world.crews].reverse(), (crew) => {
      const { images, ...shown } = views.crewRow(crew);
      return { ...shown, image: onlyUrl(images?.[0]) };
    }),
  'GET /v3/home-modules/recent-viewed-products': (call) =>
    call.page(viewed(call), call.views.productRow),
  'GET /v3/stores/recent-viewed-products': (call) => call.page(viewed(call), call.views.productRow),
  'GET /v3/home-modules/products-related-to-recent-viewed-products': (call) => {
    const { me, views, page } = call;
    const latest = viewed(call).slice(0, 5);
    const categories = new Set(latest.map((product) => product.categories?.[0]?.id));
    const alike = findProducts(call).filter(
      ({ id, status, categories: [category] = [] }) =>
        status === 0 && categories.has(category?.id) && !me.viewed.includes(id),
    );
    return page(alike, views.productRow);
  },
};
