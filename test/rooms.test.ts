import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

/** From top to bottom. */
const rooms = [
  'app',
  'screens',
  'components',
  'ui',
  'navigation',
  'stores',
  'api',
  'foundation',
  'platform',
  'records',
];
const floorOf = (path: string) => rooms.indexOf(path.split('/')[0] ?? '');

it('a file calls only downwards', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.tsx?$/.test(file) && !/\.test\.|\.d\.ts$/.test(file),
  );
  const upwards = files.flatMap((file) =>
    [...readFileSync(join('src', file), 'utf8').matchAll(/'(?:@\/|(?:\.\.\/)+)([\w/]+)/g)]
      .map(([, called = '']) => called)
      .filter(
        (called) => rooms.includes(called.split('/')[0] ?? '') && floorOf(called) < floorOf(file),
      )
      .map((called) => `${file} → ${called}`),
  );
  expect(upwards).toEqual([]);
});
