import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { expect, it } from 'vitest';

const folder = 'dist/docs';

it('whole files in the guides compile', () => {
  const guides = readdirSync('docs').map((name) => readFileSync(`docs/${name}`, 'utf8'));
  const files = guides.flatMap((text) =>
    [...text.matchAll(/^```tsx\n(import .*?)^```$/gms)].map(([, file]) => file),
  );
  expect(files).not.toEqual([]);
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const [index, file = ''] of files.entries()) {
    writeFileSync(`${folder}/Example${index}.tsx`, file);
  }
  const config = { extends: '../../tsconfig.json', include: ['*.tsx'], exclude: [] };
  writeFileSync(`${folder}/tsconfig.json`, JSON.stringify(config));
  const { stdout } = spawnSync('npx', ['tsc', '--noEmit', '-p', folder], { encoding: 'utf8' });
  expect(stdout).toBe('');
}, 60_000);
