import { setTimeout as pause } from 'node:timers/promises';
import type { BrowserContext, Locator, Page } from '@playwright/test';

export type Point = [x: number, y: number];

/** Waits until a simulated phone's app has heard of all that has happened. */
export async function waitUntilHeard(page: Page) {
  const isHeard = page.evaluate(
    () => new Promise<void>((end) => (globalThis.onceHeard ? globalThis.onceHeard(end) : end())),
  );
  // Never, if the page has closed or the journey has stopped its clock.
  await Promise.race([isHeard.catch(() => undefined), pause(2_000)]);
}

/**
 * For how long the app ignores taps after something has opened or closed, in milliseconds
 * (src/ui/basic/doubleTapGuard.ts). Journeys are faster than any finger, so they let the app of a
 * simulated phone believe that this time has passed.
 */
const GUARD = 550;

/** Call it before a touch that people would make only after the screen has slid in. */
export async function waitForSlide(page: Page) {
  await waitUntilHeard(page);
  const isPhone = await page.evaluate((detail) => {
    window.dispatchEvent(new CustomEvent('skipTime', { detail }));
    return Boolean(globalThis.onceHeard);
  }, GUARD);
  // Browsers can't skip time.
  if (!isPhone) await page.waitForTimeout(GUARD);
}

/** Lets the time pass before each click of the mouse. */
export async function tapLikePeople(context: BrowserContext) {
  await context.addInitScript((guard) => {
    // Browsers also send mouse events after a finger's.
    let isMouse = false;
    const noteMouse = ({ pointerType }: PointerEvent) => {
      isMouse = pointerType === 'mouse';
    };
    const skipTime = ({ detail: clicks, timeStamp }: MouseEvent) => {
      if (!isMouse || clicks > 1) return;
      // What has opened while the event waited for the busy page isn't too new, either.
      const detail = guard + performance.now() - timeStamp;
      window.dispatchEvent(new CustomEvent('skipTime', { detail }));
    };
    window.addEventListener('pointerdown', noteMouse, true);
    window.addEventListener('mousedown', skipTime, true);
  }, GUARD);
}

/** Drags one or two fingers from their first to their last positions, in ten steps. */
export async function swipe(page: Page, from: Point[], to: Point[], stepTime = 16) {
  await waitForSlide(page);
  const session = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: Point[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y], id) => ({ x, y, id })),
    });
  await send('touchStart', from);
  // Two fingers rest for a moment before they pinch.
  if (from.length > 1) await waitUntilHeard(page);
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

/**
 * Swipes fast and lets go while moving. The events have timestamps of their own, so that the speed
 * doesn't depend on the machine.
 */
export async function flick(page: Page, from: Point, to: Point) {
  await waitForSlide(page);
  await flickAt(Date.now(), page, from, to);
}

/** The same at a given time, such as soon after a tap. */
export async function flickAt(start: number, page: Page, from: Point, to: Point) {
  const session = await page.context().newCDPSession(page);
  let time = start;
  const send = async (type: 'touchStart' | 'touchMove' | 'touchEnd', point?: Point) => {
    await page.waitForTimeout(8);
    time += 8;
    const touchPoints = point ? [{ x: point[0], y: point[1] }] : [];
    await session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: time / 1000 });
  };
  await send('touchStart', from);
  for (const part of [0.25, 0.5, 0.75, 1]) {
    await send('touchMove', [
      from[0] + (to[0] - from[0]) * part,
      from[1] + (to[1] - from[1]) * part,
    ]);
  }
  await send('touchEnd');
  await session.detach();
}

/** The middle of an element, once it stands still. */
export async function centerOf(place: Locator): Promise<Point> {
  const measure = async (): Promise<Point> => {
    const { x = 0, y = 0, width = 0, height = 0 } = (await place.boundingBox()) ?? {};
    return [x + width / 2, y + height / 2];
  };
  for (let last = await measure(); ; ) {
    await place.page().waitForTimeout(50);
    const [x, y] = await measure();
    if (x === last[0] && y === last[1]) return last;
    last = [x, y];
  }
}

/**
 * Two fingers that start and end at these distances from the centre of the window or of an element.
 */
export async function pinch(page: Page, from: number, to: number, place?: Locator) {
  const [x, y] = place ? await centerOf(place) : [195, 420];
  const apart = (distance: number): Point[] => [
    [x - distance, y],
    [x + distance, y],
  ];
  await swipe(page, apart(from), apart(to));
}

/**
 * Returns a function that taps where the control is now, or so far beside its middle, whatever is there
 * by then. The browser may hear of a tap much later than the given time of its touch, as a busy phone
 * does. `whileDown` runs before the finger lifts.
 */
export async function fingerOver(page: Page, control: Locator, beside = 0) {
  await control.click({ trial: true });
  await waitForSlide(page);
  const [x, y] = await centerOf(control);
  const finger = await page.context().newCDPSession(page);
  return async (time = Date.now(), whileDown?: () => Promise<void>) => {
    const timestamp = time / 1000;
    const touchPoints = [{ x: x + beside, y }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await whileDown?.();
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
}

/** The time between the taps of a double tap, in milliseconds. */
export const BETWEEN_TAPS = 150;

export async function tapTwice(page: Page, control: Locator) {
  const tap = await fingerOver(page, control);
  const time = Date.now();
  await tap(time);
  await tap(time + BETWEEN_TAPS);
}

/**
 * Keeps the app of a simulated phone busy: until the returned function is called, it hears of nothing,
 * and then of everything in one turn.
 */
export async function keepBusy(page: Page) {
  const goOn = await page.evaluateHandle(() => {
    const { requestAnimationFrame } = window;
    const waiting: FrameRequestCallback[] = [];
    window.requestAnimationFrame = (act) => waiting.push(act);
    return () => {
      window.requestAnimationFrame = requestAnimationFrame;
      waiting.forEach(requestAnimationFrame);
    };
  });
  return () => goOn.evaluate((act) => act());
}

export async function tapTwiceAtOnce(page: Page, control: Locator) {
  const tap = await fingerOver(page, control);
  const time = Date.now();
  const goOn = await keepBusy(page);
  await tap(time);
  await tap(time + BETWEEN_TAPS);
  await goOn();
}
