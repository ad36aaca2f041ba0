// Dragging the community's map with 300 posts, compared with the same map without posts.
import { storeSession } from '../e2e/lib/fixtures';
import { measure, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { drag } from './lib/drag';

/** Spread in a spiral, denser in the middle. */
const posts = Array.from({ length: 300 }, (_, index) => ({
  board_id: index + 1,
  latitude: 37.536 + 0.0008 * index * Math.cos(index * 2.4),
  longitude: 126.9675 + 0.0008 * index * Math.sin(index * 2.4),
}));

measure(async (onPhone, service) => {
  const dragged = (results: typeof posts) => () =>
    onPhone(async (page) => {
      await storeSession(page, service, 1);
      await page.route(/\/v3\/board-locations/, (route) =>
        route.fulfill({ json: { results, next: null } }),
      );
      await page.goto(service.origin);
      await page.getByRole('tab', { name: '커뮤니티' }).tap();
      await page.getByRole('button', { name: '지도보기' }).tap();
      await page.locator('.leaflet-tile-loaded').first().waitFor();
      await waitUntilIdle(page);
      return drag(page);
    });
  await compare({ 'no posts': dragged([]), '300 posts': dragged(posts) });
});
