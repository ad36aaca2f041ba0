import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { dirname } from 'node:path';
import { expect, it } from 'vitest';

/** What an import may call the file, and the folders around it. */
function* namesOf(file: string) {
  yield file.replace(/(\.(web|android|ios))?\.(m?[jt]s|[jt]sx|json)$/, '');
  for (let folder = dirname(file); folder !== '.'; folder = dirname(folder)) yield folder;
}

// macOS and Windows take such names for the same one.
it.runIf(existsSync('.git'))('names differ by more than upper and lower case', () => {
  const { stdout } = spawnSync('git', ['ls-files', '-z'], { encoding: 'utf8' });
  const files = stdout.split('\0').filter(Boolean);
  expect(files).toContain('package.json');
  const names = [...new Set(files.flatMap((file) => [...namesOf(file)]))];
  const spellings = new Map(names.map((name) => [name.toLowerCase(), name]));
  expect(names.filter((name) => spellings.get(name.toLowerCase()) !== name)).toEqual([]);
});
