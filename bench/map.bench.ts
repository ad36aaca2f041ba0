// Dragging the map of 300 places, against the same map without any.
import type { Page } from '@playwright/test';
import { measure, median, takeTurns } from './lib/browser';

const ROUNDS = 3;
const STEPS = 120;

/** Drags the map about with a finger. Milliseconds that 95 of 100 frames stay below. */
async function drag(page: Page, hasMarkers: boolean, isClustered: boolean): Promise<number> {
  await page.locator('.leaflet-tile-loaded').first().waitFor();
  if (!hasMarkers) await page.getByText('마커 켜고 끄기').tap();
  if (!isClustered) await page.getByText('묶고 풀기').tap();
  await page.waitForTimeout(2_000);
  await page.evaluate(() => {
    const frames: number[] = [];
    let last = performance.now();
    const note = () => {
      const now = performance.now();
      frames.push(now - last);
      last = now;
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
    Object.assign(globalThis, { frames });
  });
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', step = 0) => {
    const angle = (step / STEPS) * 4 * Math.PI;
    const point = { x: 195 + 120 * Math.sin(angle), y: 420 + 120 * Math.cos(angle) };
    return finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [point],
    });
  };
  await touch('touchStart');
  for (let step = 1; step <= STEPS; step += 1) await touch('touchMove', step);
  const frames = await page.evaluate<number[]>('frames');
  await touch('touchEnd');
  frames.sort((one, other) => one - other);
  return frames[Math.floor(frames.length * 0.95)] ?? 0;
}

measure(async (onPhone, { origin }) => {
  const dragged = (hasMarkers: boolean, isClustered: boolean) => () =>
    onPhone(async (page) => {
      await page.goto(`${origin}/?gallery=Map`);
      return drag(page, hasMarkers, isClustered);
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
