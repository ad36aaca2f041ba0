// How this phone is set up.
export type System = 'android' | 'ios';

/** build.mjs fills it in. */
declare const SYSTEM: System;
export const system = SYSTEM;

const query = new URLSearchParams(location.search);

/** The system's text size: 1 is the usual one ("/?text=1.5"). */
export const fontScale = Number(query.get('text') ?? 1);

/** Pixels per point. */
export const density = 3;

/** The screen's size in points. */
export const screenSize = () => ({ width: innerWidth, height: innerHeight });
