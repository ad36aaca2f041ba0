// Prints figures and never fails: each file in bench/ measures one thing.
import { readdirSync } from 'node:fs';
import { buildWeb, installBrowser, installPackages } from './lib/prepare.mjs';
import { root, run } from './lib/shell.mjs';

await installPackages();
await installBrowser();
await buildWeb();
const wanted = process.argv[2] ?? '';
for (const file of readdirSync(`${root}/bench`).sort()) {
  if (!file.endsWith('.bench.ts') || !file.includes(wanted)) continue;
  console.log(`\n# ${file.replace('.bench.ts', '')}`);
  await run('node', ['--expose-gc', '--import', 'tsx', `bench/${file}`], {
    show: true,
  });
}
