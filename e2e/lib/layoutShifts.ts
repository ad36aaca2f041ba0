import { expect, type Page } from '@playwright/test';
import type { Service } from '../../service/testing';

// Finds layout shifts: content that moves after it was drawn although the user did nothing.

/** Ignored, since banners change their slides by themselves. */
const IGNORED = '[data-testid="banners"]';

type Recording = { moves: string[]; lastChange: number };
declare global {
  var recording: Recording | undefined;
}

/** Runs in the page: compares the positions of all texts and labels from one frame to the next. */
function startRecording(ignored: string) {
  type Place = { node: Node; x: number; y: number };
  const recording: Recording = { moves: [], lastChange: performance.now() };
  globalThis.recording = recording;
  let start = performance.now();
  let previous = new Map<string, Place[]>();
  // After an action of the user everything may move, so the comparison starts again.
  for (const type of ['click', 'keydown', 'input']) {
    document.addEventListener(
      type,
      () => {
        restart();
        // A simulated phone's app changes nothing before it has heard of the action.
        globalThis.onceHeard?.(restart);
      },
      { capture: true },
    );
  }
  function restart() {
    start = performance.now();
    previous = new Map();
  }

  const range = document.createRange();
  const nameOf = (node: Node) =>
    node instanceof Element
      ? (node.getAttribute('aria-label') ?? node.getAttribute('placeholder'))
      : node.nodeValue?.trim();
  const placeOf = (node: Node): Place | undefined => {
    const element = node instanceof Element ? node : node.parentElement;
    if (!element?.checkVisibility({ opacityProperty: true, visibilityProperty: true })) return;
    if (element.closest(ignored)) return;
    range.selectNode(node);
    const { x, y, width, height } = range.getBoundingClientRect();
    const isOnScreen = x + width > 0 && y + height > 0 && x < innerWidth && y < innerHeight;
    if (width === 0 || !isOnScreen) return;
    // The element may be covered, for example by the splash.
    const top = document.elementFromPoint(
      Math.min(Math.max(x + width / 2, 0), innerWidth - 1),
      Math.min(Math.max(y + height / 2, 0), innerHeight - 1),
    );
    return top?.contains(element) || element.contains(top) ? { node, x, y } : undefined;
  };

  // A replaced element counts as the same one if the old one is no longer in the document;
  // otherwise that is only hidden, on another screen. Loading indicators are never the same one.
  const isSame = (last: Node, node: Node) =>
    last === node ||
    (!last.isConnected && !(node instanceof Element && node.role === 'progressbar'));

  function compareFrames() {
    if (globalThis.recording !== recording) return;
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
      const before = previous.get(name);
      now.forEach(({ node, x, y }, index) => {
        // Several replaced elements can only be matched by their order if their number is
        // unchanged.
        const sameAt = before?.length === now.length ? before[index] : undefined;
        const last = before?.find((place) => place.node === node) ?? sameAt;
        if (!last || !isSame(last.node, node)) return;
        const right = Math.round(x - last.x);
        const down = Math.round(y - last.y);
        if (Math.abs(right) + Math.abs(down) < 2) return;
        const movement = `${right} right, ${down} down`;
        moved.set(movement, [
          ...(moved.get(movement) ?? []),
          `"${name}" from ${Math.round(y - down)}`,
        ]);
      });
      if (before?.length !== now.length) recording.lastChange = performance.now();
      previous.set(name, now);
    }
    if (moved.size > 0) recording.lastChange = performance.now();
    for (const [movement, names] of moved) {
      const time = Math.round(performance.now() - start);
      const others = names.length > 5 ? ` and ${names.length - 5} more` : '';
      recording.moves.push(
        `after ${time} ms ${movement}: ${names.slice(0, 5).join(', ')}${others}`,
      );
    }
    requestAnimationFrame(compareFrames);
  }
  requestAnimationFrame(compareFrames);
}

/** Delays the next responses so that they arrive out of order. */
export function delayResponses(service: Service, pattern = 'GET *') {
  for (let count = 0; count < 60; count += 1) {
    service.next(pattern, { delay: 900 - (count % 4) * 300 });
  }
}

/**
 * Runs `act`, waits until all requests are answered and nothing changes any more, and returns a
 * description of each layout shift.
 */
export async function recordLayoutShifts(
  page: Page,
  service: Service,
  act: () => Promise<unknown>,
): Promise<string[]> {
  await page.addInitScript(startRecording, IGNORED);
  await page.evaluate(startRecording, IGNORED);
  await act();
  await expect(async () => {
    const open = service.requests().filter(({ status, isCancelled }) => !status && !isCancelled);
    expect(open).toEqual([]);
    const rest = await page.evaluate(
      () => performance.now() - (globalThis.recording?.lastChange ?? 0),
    );
    expect(rest).toBeGreaterThan(500);
  }).toPass();
  return page.evaluate(() => globalThis.recording?.moves ?? []);
}
