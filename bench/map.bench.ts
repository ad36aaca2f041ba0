// Dragging a map with 300 places, compared with the same map without places.
import { measure } from './lib/browser';
import { compare } from './lib/compare';
import { drag } from './lib/drag';

measure(async (onPhone, { origin }) => {
  // Returns a function, so that compare can open the map anew for each round.
  const dragged = (hasMarkers: boolean, isClustered: boolean) => () =>
    onPhone(async (page) => {
      await page.goto(`${origin}/?gallery=Map`);
      await page.locator('.leaflet-tile-loaded').first().waitFor();
      // Places and clusters are on at first, so a tap on either button turns them off.
      if (!hasMarkers) await page.getByText('마커 켜고 끄기').tap();
      if (!isClustered) await page.getByText('묶고 풀기').tap();
      await page.waitForTimeout(2_000);
      return drag(page);
    });
  // The first entry is the baseline for the other two.
  await compare({
    'no places': dragged(false, true),
    '300 places, in clusters': dragged(true, true),
    '300 places, each by itself': dragged(true, false),
  });
});
