// Puts work off to a moment when it holds up neither a tap nor scrolling.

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
