import type { Picture } from '../../../src/api/types';
import { koreanTime } from '../../core/clock';
import { pictureAt } from '../../pictures/address';
import type { PictureKind } from '../../pictures/draw';
import { createRandom } from '../random';

export const DAY = 24 * 3_600_000;

/** What the world is made up with: always the same, but for its dates, which count back from now. */
export function createChance(origin: string, now: number) {
  const random = createRandom(20_261_222);
  return {
    random,
    now,
    /** Some time within the last days. */
    ago: (mostDays: number): string => koreanTime(now - random.whole(60_000, mostDays * DAY)),
    picture: (kind: PictureKind): Picture => pictureAt(origin, kind, random.whole(1, 9_999)),
  };
}
export type Chance = ReturnType<typeof createChance>;
