/*
 * Lays out a tall product page as SVG, in one of two versions chosen by whether the number is
 * even. Both put text and nested photos at fixed heights down the page, so a block that grows must
 * push down everything below it. The photos are drawn by `drawPhoto` from numbers in the same
 * group of ten, which keeps the object and its colours the same throughout.
 */
import { createRandom } from '../../world/random';
import { about, factsOf, nameOf } from '../../world/texts/about';
import type { Frame } from '../camera';
import type { GearName } from '../gear/gear';
import type { Thing } from '../gear/thing';
import { drawPhoto } from '../photo';
import { write } from './words';

const box = (x: number, y: number, width: number, height: number, color: string) =>
  `<path d="M${x} ${y}h${width}v${height}h${-width}z" fill="${color}"/>`;

/** A photo within the page. */
const photo = (thing: Thing, id: number, x: number, y: number, width: number, height: number) =>
  `<svg x="${x}" y="${y}" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${drawPhoto(thing, id, { width, height })}</svg>`;

/**
 * A tall picture below a shop's description: even numbers advertise the product, odd ones show its
 * measurements.
 */
export function drawAbout(
  thing: Thing,
  kind: GearName,
  id: number,
  { width, height }: Frame,
): string {
  // The last digit is left out of the seed, so numbers 120 to 129 start from the same random
  // sequence. `first` is then 120, and the digit added to it below selects the view: 1 another
  // side, 2 close up, 3 packed if the thing has packaging.
  const random = createRandom(Math.floor(id / 10));
  const first = Math.floor(id / 10) * 10;
  const name = nameOf(kind);
  const page = box(0, 0, width, height, '#ffffff');
  const middle = width / 2;
  if (id % 2 === 0) {
    const points = random.some(about.points, 3);
    return (
      page +
      photo(thing, first, 0, 0, width, 1250) +
      write([random.one(about.openings)], {
        x: middle,
        y: 1400,
        size: 44,
        color: '#8a6a48',
        anchor: 'middle',
      }) +
      write([name], { x: middle, y: 1500, size: 84, weight: 800, anchor: 'middle' }) +
      box(middle - 40, 1550, 80, 6, '#d9622b') +
      points
        .map(([title, text], index) => {
          // Three points stand at 1700, 1870 and 2040. A fourth would be at 2210 and run into the
          // photos that start at 2200.
          const y = 1700 + index * 170;
          return (
            `<circle cx="150" cy="${y - 6}" r="50" fill="#f4ede1"/>` +
            write([`0${index + 1}`], {
              x: 150,
              y: y + 10,
              size: 44,
              weight: 800,
              color: '#d9622b',
              anchor: 'middle',
            }) +
            write([title], { x: 250, y: y - 18, size: 48, weight: 700 }) +
            write([text], { x: 250, y: y + 46, size: 38, color: '#6d7278' })
          );
        })
        .join('') +
      photo(thing, first + 2, 0, 2200, 590, 800) +
      photo(thing, first + 1, 610, 2200, 590, 800)
    );
  }
  // The facts draw from `random` before the care tips do, so swapping the two would change both.
  const facts = factsOf(kind, random);
  return (
    page +
    write(['제품 정보'], { x: 90, y: 170, size: 64, weight: 800 }) +
    box(90, 215, width - 180, 5, '#2b2e33') +
    facts
      .map(([label, value], index) => {
        // Rows are 112 apart, and the photo below starts at 1240. Nine rows fit, as the ninth ends
        // at 1228.
        const y = 220 + index * 112;
        return (
          box(90, y, 300, 110, '#f5f1ea') +
          box(90, y + 110, width - 180, 2, '#e2ddd3') +
          write([label], { x: 120, y: y + 72, size: 40, weight: 700 }) +
          write([value], { x: 430, y: y + 72, size: 40 })
        );
      })
      .join('') +
    photo(thing, first + 3, 90, 1240, width - 180, 620) +
    write(['이렇게 관리해 주세요'], { x: 90, y: 1990, size: 52, weight: 800 }) +
    write(
      random.some(about.care, 3).map((text) => `·  ${text}`),
      { x: 90, y: 2080, size: 40, color: '#565b61', line: 76 },
    )
  );
}
