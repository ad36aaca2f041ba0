import { spawnSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';

/** Compiles files that exist only for this check, and returns the compiler's errors. */
export function typeErrors(files: Record<string, string>): string {
  const folder = `dist/types/${process.pid}`;
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  for (const [name, text] of Object.entries(files)) writeFileSync(`${folder}/${name}`, text);
  const config = {
    extends: '../../../tsconfig.json',
    include: ['.', '../../../src/**/*.d.ts'],
    exclude: [],
  };
  writeFileSync(`${folder}/tsconfig.json`, JSON.stringify(config));
  const compiler = ['node_modules/typescript/bin/tsc', '-p', folder];
  const { stdout, stderr } = spawnSync(process.execPath, compiler, { encoding: 'utf8' });
  rmSync(folder, { recursive: true });
  return stdout + stderr;
}
