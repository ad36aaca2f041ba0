import type { Picture } from '../../../src/records';
import { koreanTime } from '../../core/clock';
import { pictureAt } from '../../pictures/address';
import type { PictureKind } from '../../pictures/draw';
import { createRandom } from '../random';

export const DAY = 24 * 3_600_000;
/** More pictures than one `turn` makes. */
const PICTURES = 8_000;

/**
 * Random values for the made-up world. They are the same in every run, except that dates count back
 * from now. Each `turn` has its own sequence, so that adding to one doesn't change the others.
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
    /** A random time within the last days. */
    ago: (mostDays: number): string => koreanTime(now - random.whole(60_000, mostDays * DAY)),
    picture: (kind: PictureKind) => picture(kind),
    /** Another photo of the same thing, from a different angle. */
    again: (url = '', view: number): Picture => {
      const [, kind, number] = /(\w+)-(\d+)\.\w+$/.exec(url) ?? [];
      return picture(kind as PictureKind, Math.floor(Number(number) / 10) * 10 + view);
    },
    /**
     * Photos of one occasion: the kinds alternate, and each repeated kind shows the same thing from
     * another angle.
     */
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
