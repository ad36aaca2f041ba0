import type { Routes } from '../core/call';
import { createPositionReader, distance, type Point } from '../core/positions';
import { units } from '../world/catalogue';
import { appConfig, banners, homeModules, productDetailModules } from '../world/configuration';
import { areas, places } from '../world/places';
import type { World } from '../world/world';

const SCHEME = 'duzuvarirared://';
const numbered = <Item extends object>(items: readonly Item[]) =>
  items.map((item, index) => ({ id: index + 1, ...item }));

/** What the app asks for before anybody is signed in, and where things are. */
export function configuration(world: World, key: string): Routes {
  const readPosition = createPositionReader(key);
  const position = (latitude?: string, longitude?: string): Point | undefined =>
    latitude && longitude
      ? { latitude: Number(readPosition(latitude)), longitude: Number(readPosition(longitude)) }
      : undefined;
  const nearest = <Item extends Point>(
    items: readonly Item[],
    from: Point,
    within = Number.POSITIVE_INFINITY,
  ) =>
    items
      .filter((item) => distance(item, from) <= within)
      .sort((one, other) => distance(one, from) - distance(other, from));

  return {
    'GET /v3/app/config': () => appConfig(world.origin),
    'GET /v3/units': () => ({ results: units }),
    'GET /v3/brands': ({ page }) => page(world.brands),
    'GET /v3/home-modules': () => ({ results: homeModules }),
    'GET /v3/product-detail-modules': () => ({ results: productDetailModules }),
    'GET /v3/banners': ({ query, page }) =>
      page(banners(world.origin, SCHEME)[query.banner_type ?? ''] ?? []),
    'GET /v1/notices': ({ page }) => ({
      data: page(
        ['안전결제 점검 안내', '새로워진 크루 채팅', '개인정보 처리방침 변경 안내'].map(
          (title, index) => ({
            id: index + 1,
            title,
            created_at: world.now(),
          }),
        ),
      ),
    }),
    'GET /accounts/area': ({ query, page }) => {
      const here = position(query.la, query.lo);
      const found = here
        ? nearest(areas, here, Number(query.distance) || undefined)
        : areas.filter(({ address }) =>
            address.replaceAll(' ', '').includes((query.search ?? '').replaceAll(' ', '')),
          );
      return { data: page(found, ({ id, address, dong }) => ({ id, address, dong })) };
    },
    'GET /v3/searches/locations': ({ query, page }) => {
      const here = position(query.latitude, query.longitude);
      const keyword = query.keyword ?? '';
      const found = here
        ? nearest(places, here)
        : places.filter(({ name, address }) => `${name} ${address}`.includes(keyword));
      return page(numbered(found));
    },
  };
}
