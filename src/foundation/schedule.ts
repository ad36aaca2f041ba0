// Schedules work for a moment when it delays neither taps nor scrolling.

const FRAME = 17;

/** Runs `act` while the app is idle: a longer task would make scrolling stutter. */
export function whenIdle(act: () => void): void {
  if (typeof requestIdleCallback === 'undefined') {
    act();
    return;
  }
  requestIdleCallback((idle) => {
    // More idle time than one frame is left only when no frame is pending.
    if (idle.timeRemaining() > FRAME) act();
    else setTimeout(() => whenIdle(act), 1_000);
  });
}

/**
 * Runs `act` after the next frame is painted, so that it doesn't delay that frame. Returns the
 * function that cancels it.
 */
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
