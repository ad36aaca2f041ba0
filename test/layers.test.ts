import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';

/** The folders of `src`, from the top layer to the bottom one. */
const layers = [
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
const layerOf = (path: string) => layers.indexOf(path.split('/')[0] ?? '');

it('a file imports only from its own layer or from lower ones', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.tsx?$/.test(file) && !/\.test\.|\.d\.ts$/.test(file),
  );
  const upwards = files.flatMap((file) =>
    [...readFileSync(join('src', file), 'utf8').matchAll(/'(?:@\/|(?:\.\.\/)+)([\w/]+)/g)]
      .map(([, imported = '']) => imported)
      .filter(
        (imported) =>
          layers.includes(imported.split('/')[0] ?? '') && layerOf(imported) < layerOf(file),
      )
      .map((imported) => `${file} → ${imported}`),
  );
  expect(upwards).toEqual([]);
});
