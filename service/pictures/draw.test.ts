/*
 * Checks that drawPicture can draw each kind of picture named by the seeded world and the app
 * settings, and that photos of one product look alike.
 */
import { expect, it } from 'vitest';
import { appConfig, banners } from '../world/configuration';
import { seedWorld } from '../world/seed/seed';
import { drawPicture } from './draw';

const origin = 'http://service';
/**
 * The host must match origin, and the quotes make sure a whole JSON string is matched.
 */
const named = /"http:\/\/service\/pictures\/(\w+)-(\d+)\.JPEG"/g;

it('draws every picture of the made-up world, small enough for a list', () => {
  const { products, posts, crews, members } = seedWorld(origin, Date.UTC(2026, 11, 1));
  const data = [products, posts, crews, members, appConfig(origin), banners(origin)];
  // A later entry replaces an earlier one, so each kind is drawn once, with the last id found for
  // it.
  const shown = new Map(
    [...JSON.stringify(data).matchAll(named)].map(([, kind = '', id]) => [kind, Number(id)]),
  );
  expect(shown.size).toBeGreaterThan(100);
  for (const [kind, id] of shown) {
    const drawing = drawPicture(kind, id) ?? '';
    expect(drawing, kind).toMatch(/^<svg .*<\/svg>$/s);
    expect(drawing, kind).not.toMatch(/NaN|undefined|Infinity/);
    expect(drawing.length, kind).toBeLessThan(kind.startsWith('about_') ? 160_000 : 75_000);
  }
});

it('shows the same thing on all photos of a product, each from another angle', () => {
  const colors = (id: number) => new Set(drawPicture('tipi', id)?.match(/fill="#\w{6}"/g));
  const drawings = [120, 121, 122, 123, 124].map((id) => drawPicture('tipi', id));
  expect(new Set(drawings).size).toBe(5);
  // Ids 120 and 121 lie in the same ten and should share colours, while 130 stands for another
  // product.
  const [front, side, other] = [colors(120), colors(121), colors(130)];
  const shared = (set: Set<string>) => [...front].filter((color) => set.has(color)).length;
  expect(shared(side)).toBeGreaterThan(2 * shared(other));
});
