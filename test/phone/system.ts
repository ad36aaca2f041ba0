import type { System } from './messages';

/** build.mjs puts in the phone that it builds for. */
declare const SYSTEM: System;
export const system = SYSTEM;
