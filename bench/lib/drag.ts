/*
 * Moves one simulated finger over the page through Chrome's debugging protocol and returns the
 * processor time used from before the touch starts until after it ends.
 */
import type { Page } from '@playwright/test';
import { processorClock } from './browser';

const STEPS = 120;

/** Drags a map in circles and measures the processor time. */
export async function drag(page: Page) {
  const busy = await processorClock(page);
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', step = 0) => {
    // Step 120 gives 4π, which is two full circles; step 30 is half a circle, at x 195 and y 300.
    const angle = (step / STEPS) * 4 * Math.PI;
    const point = { x: 195 + 120 * Math.sin(angle), y: 420 + 120 * Math.cos(angle) };
    return finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [point],
    });
  };
  await touch('touchStart');
  for (let step = 1; step <= STEPS; step += 1) await touch('touchMove', step);
  await touch('touchEnd');
  return { 'ms of the processor for a drag': await busy() };
}
