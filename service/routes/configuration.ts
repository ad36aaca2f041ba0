import type { Call, Routes } from '../core/call';
import { koreanTime } from '../core/clock';
import { checked, nearest, type Point } from '../core/positions';
import { normalizeForSearch } from '../core/text';
import {
  appConfig,
  banners,
  homeModules,
  notices,
  productDetailModules,
} from '../world/configuration';
import { brandNames, units } from '../world/texts/gear';
import { areas, areasNear, findablePlaces } from '../world/texts/places';

const positionOf = (call: Call, latitude: string, longitude: string): Point =>
  checked({
    latitude: Number(call.secret(latitude)),
    longitude: Number(call.secret(longitude)),
  });

export const configuration: Routes = {
  'GET /v3/app/config': ({ world }) => appConfig(world.origin),
  'GET /v3/units': () => ({ results: units }),
  'GET /v3/brands': ({ world, page }) =>
    page(
      brandNames.map((name, index) => {
        const products = world.products.filter(({ brand }) => brand?.id === index + 1);
        return {
          id: index + 1,
          name,
          product_count: products.length,
          vendor_product_count: products.filter(
            ({ sellerId }) => world.member(sellerId).info.vendor,
          ).length,
        };
      }),
    ),
  'GET /v3/home-modules': () => ({ results: homeModules }),
  'GET /v3/product-detail-modules': () => ({ results: productDetailModules }),
  'GET /v3/banners': ({ world, query, page }) =>
    page(banners(world.origin)[query.banner_type ?? ''] ?? []),
  'GET /v1/notices': ({ world, page }) => ({
    data: page(
      notices.map((title, index) => ({
        id: index + 1,
        title,
        created_at: koreanTime(world.clock.now() - index * 20 * 24 * 3_600_000),
      })),
    ),
  }),

  'GET /accounts/area': (call) => {
    const { query, page } = call;
    const found = query.la
      ? areasNear(positionOf(call, 'la', 'lo'), Number(query.distance))
      : areas.filter(({ address }) =>
          normalizeForSearch(address).includes(normalizeForSearch(query.search)),
        );
    return { data: page(found) };
  },
  'GET /v3/searches/locations': (call) => {
    const { query, page } = call;
    const found = query.latitude
      ? nearest(findablePlaces, positionOf(call, 'latitude', 'longitude'), 20)
      : findablePlaces.filter(({ name, address, road_address }) =>
          normalizeForSearch(`${name} ${address} ${road_address}`).includes(
            normalizeForSearch(query.keyword),
          ),
        );
    return page(found);
  },
};
