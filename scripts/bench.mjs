// Runs the benchmarks in bench/ and prints their results. Never fails.
import { readdirSync } from 'node:fs';
import { buildWeb, installBrowser, installPackages } from './lib/prepare.mjs';
import { root, run } from './lib/shell.mjs';

await installPackages();
await installBrowser();
await buildWeb();
const wanted = process.argv[2] ?? '';
const files = readdirSync(`${root}/bench`)
  .filter((file) => file.endsWith('.bench.ts') && file.includes(wanted))
  .sort();
for (const [index, file] of files.entries()) {
  console.log(`\n# ${file.replace('.bench.ts', '')} (${index + 1} of ${files.length})`);
  const command = ['--expose-gc', '--import', 'tsx', `bench/${file}`];
  const { code } = await run('node', command, { show: true });
  if (code !== 0) console.log('The benchmark failed.');
}
