import { distanceTo, type Spot, valueNoise } from './geometry';
import { peaks, ranges, towns } from './korea';

/** A square of the map: its north-western corner and width. */
export type Window = { x: number; y: number; width: number };

/** A bell curve: 1 in the middle, 0 from a distance of 1 on. */
const bell = (part: number) => (part >= 1 ? 0 : (1 - part * part) ** 2);
/** Adds two shares without exceeding 1. */
const both = (one: number, other: number) => 1 - (1 - one) * (1 - other);
const isNear = ({ x, y, width }: Window, [atX, atY]: Spot, reach: number) =>
  atX > x - reach && atX < x + width + reach && atY > y - reach && atY < y + width + reach;

/**
 * Functions that describe the ground within a window of the map: how densely built and how
 * mountainous, from 0 to 1, and how high. Details smaller than `finest` kilometres are left out.
 */
export function createTerrain(window: Window, finest: number) {
  const nearPeaks = peaks.filter(({ at, reach }) => isNear(window, at, reach * 1.5));
  const nearTowns = towns.filter(({ at, radius }) => isNear(window, at, radius * 2));
  const middle = window.width / 2;
  const stretches = ranges.flatMap(({ reach, line }) =>
    line.flatMap((to, index) => {
      const from = line[index - 1];
      const isFar =
        !from ||
        distanceTo(window.x + middle, window.y + middle, from, to) > reach * 1.5 + middle * 1.5;
      return isFar ? [] : [{ from, to, reach: reach * 1.4 }];
    }),
  );

  /** 0 in the open country, 1 in the middle of a town. */
  const builtAt = (x: number, y: number) => {
    let built = 0;
    for (const { at, radius } of nearTowns) {
      const far = Math.hypot(x - at[0], y - at[1]) / (radius * 1.7);
      if (far < 1) built = both(built, bell(far));
    }
    return built;
  };
  /** 0 in the plain, 1 on a summit. Towns have no hills. */
  const hillsAt = (x: number, y: number, built: number) => {
    let hills = 0;
    for (const { from, to, reach } of stretches) {
      hills = Math.max(hills, bell(distanceTo(x, y, from, to) / reach));
    }
    const wild =
      finest > 4
        ? valueNoise(x / 26, y / 26) * 0.5 + valueNoise(x / 11, y / 11) * 0.3 + 0.08
        : valueNoise(x / 9, y / 9) * 0.7 + valueNoise(x / 3.1, y / 3.1) * 0.3;
    hills = Math.max(0, hills * 0.75 + (wild - 0.45) * 1.3) * (1 - built) ** 2;
    for (const { at, reach, height } of nearPeaks) {
      const ragged = 0.8 + 0.45 * valueNoise(x / (reach * 0.4), y / (reach * 0.4));
      const far = Math.hypot(x - at[0], y - at[1]) / (reach * 1.25 * ragged);
      if (far < 1) hills = both(Math.min(1, hills), bell(far) * Math.min(1, 0.6 + height / 2500));
    }
    return Math.min(1, hills);
  };
  /** The relief for the shading: higher where it is mountainous, with ridges of all sizes. */
  const heightAt = (x: number, y: number, hills: number) => {
    let height = 0;
    let part = 0.5;
    for (let length = 12; length > finest && length > 0.05; length /= 2) {
      // Rotated, because the noise has visible edges along its axes.
      const [across, down] = [(0.8 * x + 0.6 * y) / length, (0.8 * y - 0.6 * x) / length];
      height += part * (1 - Math.abs(2 * valueNoise(across + 13, down) - 1));
      part /= 2;
    }
    return hills * (0.3 + height);
  };
  return { builtAt, hillsAt, heightAt };
}
export type Terrain = ReturnType<typeof createTerrain>;
