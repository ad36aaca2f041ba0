import type { Page } from '@playwright/test';

const STEPS = 120;

/** Drags a map about with a finger. Milliseconds that 95 of 100 frames stay below. */
export async function drag(page: Page): Promise<number> {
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
