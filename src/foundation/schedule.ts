// When something runs that nobody waits for.

const FRAME = 17;

/** Acts while the app is idle: a longer task would hold up whoever scrolls just then. */
export function whenIdle(act: () => void): void {
  if (typeof requestIdleCallback === 'undefined') {
    act();
    return;
  }
  requestIdleCallback((idle) => {
    // So much time is left only when no frame is to come.
    if (idle.timeRemaining() > FRAME) act();
    else setTimeout(() => whenIdle(act), 1_000);
  });
}

/**
 * Reads code before its first use (preload), each piece in an idle moment of its own. A piece is a
 * function that names it, as `() => ProductDetailScreen`: the bundler reads a module when one of its
 * names is first used.
 */
export function preload(...[piece, ...others]: readonly (() => unknown)[]): void {
  if (!piece) return;
  whenIdle(() => {
    preload(...others);
    piece();
  });
}

/** Acts once the next picture is shown, so that what is already drawn doesn't wait for it. */
export function afterPaint(act: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(act);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
