import { expect, type Page } from '@playwright/test';
import type { Service } from '../../service/testing';

// Whatever was drawn stays where it is until a finger moves it. A film of the app finds what doesn't.

/** Meant to move by itself: banners turn their pages. */
const MEANT = '[data-testid="banners"]';

type Film = { moves: string[]; lastChange: number };
declare global {
  var film: Film | undefined;
}

/** Runs in the page: compares where all texts and names stand, from one picture to the next. */
function watch(meant: string) {
  type Place = { node: Node; x: number; y: number };
  const film: Film = { moves: [], lastChange: performance.now() };
  globalThis.film = film;
  let start = performance.now();
  let seen = new Map<string, Place[]>();
  // What was pressed may change everything, once.
  for (const type of ['click', 'keydown', 'input']) {
    document.addEventListener(type, begin, { capture: true });
  }
  function begin() {
    start = performance.now();
    seen = new Map();
  }

  const range = document.createRange();
  const nameOf = (node: Node) =>
    node instanceof Element
      ? (node.getAttribute('aria-label') ?? node.getAttribute('placeholder'))
      : node.nodeValue?.trim();
  const placeOf = (node: Node): Place | undefined => {
    const element = node instanceof Element ? node : node.parentElement;
    if (!element?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return;
    if (element.closest(meant)) return;
    range.selectNode(node);
    const { x, y, width, height } = range.getBoundingClientRect();
    const isInSight = x + width > 0 && y + height > 0 && x < innerWidth && y < innerHeight;
    if (width === 0 || !isInSight) return;
    // Something else may lie over it, such as the splash.
    const top = document.elementFromPoint(
      Math.min(Math.max(x + width / 2, 0), innerWidth - 1),
      Math.min(Math.max(y + height / 2, 0), innerHeight - 1),
    );
    return top?.contains(element) || element.contains(top) ? { node, x, y } : undefined;
  };

  // What is drawn anew in another place has moved, unless the first one is only out of sight, on
  // another screen. Each loader waits for something else.
  const isSame = (last: Node, node: Node) =>
    last === node ||
    (!last.isConnected && !(node instanceof Element && node.role === 'progressbar'));

  function look() {
    if (globalThis.film !== film) return;
    const places = new Map<string, Place[]>();
    const nodes = document.createTreeWalker(
      document,
      NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT,
    );
    while (nodes.nextNode()) {
      const name = nameOf(nodes.currentNode);
      const place = name && placeOf(nodes.currentNode);
      if (place) places.set(name, [...(places.get(name) ?? []), place]);
    }
    const moved = new Map<string, string[]>();
    for (const [name, now] of places) {
      const before = seen.get(name);
      now.forEach(({ node, x, y }, index) => {
        // Of several that were drawn anew nobody knows which is which once there are more.
        const sameAt = before?.length === now.length ? before[index] : undefined;
        const last = before?.find((place) => place.node === node) ?? sameAt;
        if (!last || !isSame(last.node, node)) return;
        const right = Math.round(x - last.x);
        const down = Math.round(y - last.y);
        if (Math.abs(right) + Math.abs(down) < 2) return;
        const way = `${right} right, ${down} down`;
        moved.set(way, [...(moved.get(way) ?? []), `"${name}" from ${Math.round(y - down)}`]);
      });
      if (before?.length !== now.length) film.lastChange = performance.now();
      seen.set(name, now);
    }
    if (moved.size > 0) film.lastChange = performance.now();
    for (const [way, names] of moved) {
      const time = Math.round(performance.now() - start);
      const others = names.length > 5 ? ` and ${names.length - 5} more` : '';
      film.moves.push(`after ${time} ms ${way}: ${names.slice(0, 5).join(', ')}${others}`);
    }
    requestAnimationFrame(look);
  }
  requestAnimationFrame(look);
}

/** The next answers come late, and the later ones overtake the earlier ones. */
export function delayResponses(service: Service, pattern = 'GET *') {
  for (let count = 0; count < 60; count += 1) {
    service.next(pattern, { delay: 900 - (count % 4) * 300 });
  }
}

/**
 * Films what follows from `act` until everything is answered and at rest, and tells what had been
 * drawn and then moved.
 */
export async function recordLayoutShifts(
  page: Page,
  service: Service,
  act: () => Promise<unknown>,
): Promise<string[]> {
  await page.addInitScript(watch, MEANT);
  await page.evaluate(watch, MEANT);
  await act();
  await expect(async () => {
    const open = service.requests().filter(({ status, isCancelled }) => !status && !isCancelled);
    expect(open).toEqual([]);
    const rest = await page.evaluate(() => performance.now() - (globalThis.film?.lastChange ?? 0));
    expect(rest).toBeGreaterThan(500);
  }).toPass();
  return page.evaluate(() => globalThis.film?.moves ?? []);
}
