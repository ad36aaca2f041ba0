import type { Picture } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { pictureAt } from '../../pictures/address';
import type { PictureKind } from '../../pictures/draw';
import { createRandom } from '../random';

export const DAY = 24 * 3_600_000;
/** More than one turn needs. */
const PICTURES = 8_000;

/**
 * What the world is made up with: always the same, but for its dates, which count back from now.
 * Another `turn` makes up something else, and leaves alone what the others have made.
 */
export function createChance(origin: string, now: number, turn = 0) {
  const random = createRandom(20_261_222 + turn);
  let pictures = turn * PICTURES;
  const picture = (kind: PictureKind, number = random.whole(1, 999) * 10): Picture => {
    pictures += 1;
    return { ...pictureAt(origin, kind, number), id: pictures };
  };
  return {
    random,
    now,
    /** Some time within the last days. */
    ago: (mostDays: number): string => koreanTime(now - random.whole(60_000, mostDays * DAY)),
    picture: (kind: PictureKind) => picture(kind),
    /** What another photo shows, once more and from elsewhere. */
    again: (url = '', view: number): Picture => {
      const [, kind, number] = /(\w+)-(\d+)\.\w+$/.exec(url) ?? [];
      return picture(kind as PictureKind, Math.floor(Number(number) / 10) * 10 + view);
    },
    /** Of one occasion: the kinds take turns, and each shows the same thing again from elsewhere. */
    photos: (kinds: PictureKind[], count: number, occasion: number): Picture[] =>
      Array.from({ length: count }, (_, index) =>
        picture(
          kinds[index % kinds.length] ?? 'mountain',
          occasion * 10 + Math.floor(index / kinds.length),
        ),
      ),
  };
}
export type Chance = ReturnType<typeof createChance>;
