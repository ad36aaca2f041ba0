// How this phone is set up.
export type System = 'android' | 'ios';

/** build.mjs fills it in. */
declare const SYSTEM: System;
export const system = SYSTEM;

const query = new URLSearchParams(location.search);

/** The system's text size: 1 is the usual one ("/?text=1.5"). */
export const fontScale = Number(query.get('text') ?? 1);

/** Whether a screen reader is on ("/?reader"). */
export const hasReader = query.has('reader');

/** Pixels per point. */
export const density = 3;

/** The screen's size in points. */
export const screenSize = () => ({ width: innerWidth, height: innerHeight });

/**
 * What the system's bars cover, in points: those of an iPhone with a notch or, on a small screen, with
 * a home button, and those of an Android phone that is used by gestures.
 */
export function insets() {
  const isSmall = innerHeight < 700;
  const [top, bottom] = system === 'android' ? [24, 24] : isSmall ? [20, 0] : [47, 34];
  return { top, right: 0, bottom, left: 0 };
}
