import type { Locator, Page } from '@playwright/test';

export type Point = [x: number, y: number];

/** Moves one or two fingers from their first places to their last ones, in ten steps. */
export async function touch(page: Page, from: Point[], to: Point[], stepTime = 16) {
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y], id) => ({ x, y, id })),
    });
  await send('touchStart', from);
  const steps = 10;
  for (let step = 1; step <= steps; step += 1) {
    const between = from.map(([x, y], finger): Point => {
      const [endX, endY] = to[finger] as Point;
      return [x + ((endX - x) * step) / steps, y + ((endY - y) * step) / steps];
    });
    await page.waitForTimeout(stepTime);
    await send('touchMove', between);
  }
  await send('touchEnd', []);
  await session.detach();
}

/** Two fingers, each so far from the middle of the window or of something in it. */
export async function pinch(page: Page, from: number, to: number, place?: Locator) {
  const box = place && (await place.boundingBox());
  const y = box ? box.y + box.height / 2 : 420;
  const apart = (distance: number): Point[] => [
    [195 - distance, y],
    [195 + distance, y],
  ];
  await touch(page, apart(from), apart(to));
}
