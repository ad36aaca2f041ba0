import type { Locator } from '@playwright/test';
import { processorClock, waitUntilIdle } from './browser';
import { median } from './compare';

const LETTERS = 60;
/** Milliseconds between two key presses. */
const STEP = 50;
/** The idle page is measured for the time of this many key presses. */
const IDLE = 20;

/**
 * The processor time for each letter, and the time from pressing a key until the letter is painted.
 */
export async function typingCost(field: Locator) {
  const page = field.page();
  await field.tap();
  await waitUntilIdle(page);
  const idle = await processorClock(page);
  await page.waitForTimeout(IDLE * STEP);
  const idleCost = (await idle()) / IDLE;
  await page.evaluate(() => {
    const waits: number[] = [];
    Object.assign(globalThis, { waits });
    const { port1, port2 } = new MessageChannel();
    let pressedAt = 0;
    // Runs after the current frame was painted.
    port1.onmessage = () => waits.push(performance.now() - pressedAt);
    addEventListener(
      'keydown',
      ({ timeStamp }) => {
        pressedAt = timeStamp;
        requestAnimationFrame(() => port2.postMessage(0));
      },
      true,
    );
  });
  const typing = await processorClock(page);
  await page.keyboard.type('a'.repeat(LETTERS), { delay: STEP });
  const busy = (await typing()) / LETTERS - idleCost;
  const waits = await page.evaluate(() => (globalThis as unknown as { waits: number[] }).waits);
  return { 'ms of the processor for a letter': busy, 'ms from a key to its letter': median(waits) };
}
