import { spawnSync } from 'node:child_process';
import { dirname } from 'node:path';
import { expect, it } from 'vitest';

/** The file's path without its extension, and the folders that contain it. */
function* namesOf(file: string) {
  yield file.replace(/(\.(web|android|ios))?\.(m?[jt]s|[jt]sx|json)$/, '');
  for (let folder = dirname(file); folder !== '.'; folder = dirname(folder)) yield folder;
}

// Fails where Git is missing, or refuses the folder because it belongs to another user.
const { status, stdout } = spawnSync('git', ['ls-files', '-z'], { encoding: 'utf8' });

// macOS and Windows treat such names as the same file.
it.runIf(status === 0)('no two file names differ only in upper and lower case', () => {
  const files = stdout.split('\0').filter(Boolean);
  expect(files).toContain('package.json');
  const names = [...new Set(files.flatMap((file) => [...namesOf(file)]))];
  const spellings = new Map(names.map((name) => [name.toLowerCase(), name]));
  expect(names.filter((name) => spellings.get(name.toLowerCase()) !== name)).toEqual([]);
});
