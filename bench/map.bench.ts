// Dragging the map of 300 places, against the same map without any.
import { measure, median, takeTurns } from './lib/browser';
import { drag } from './lib/drag';

const ROUNDS = 3;

measure(async (onPhone, { origin }) => {
  const dragged = (hasMarkers: boolean, isClustered: boolean) => () =>
    onPhone(async (page) => {
      await page.goto(`${origin}/?gallery=Map`);
      await page.locator('.leaflet-tile-loaded').first().waitFor();
      if (!hasMarkers) await page.getByText('마커 켜고 끄기').tap();
      if (!isClustered) await page.getByText('묶고 풀기').tap();
      await page.waitForTimeout(2_000);
      return drag(page);
    });
  const results = await takeTurns(ROUNDS, {
    'no places': dragged(false, true),
    '300 places, in clusters': dragged(true, true),
    '300 places, each by itself': dragged(true, false),
  });
  const least = median(results[0]?.[1] ?? []);
  for (const [name, times] of results) {
    const time = median(times);
    console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(5)} ms ${(time / least).toFixed(2)}`);
  }
});
