// Runs every check that a change has to pass; CI runs the same.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { browser, installPackages } from './lib/prepare.mjs';
import { root, run } from './lib/shell.mjs';

const reports = join(root, 'dist', 'reports');
let passed = 0;
let failed = 0;

function seconds(since) {
  return `${((Date.now() - since) / 1000).toFixed(0)} s`;
}

/** A check that passes or fails as a whole. */
async function check(name, command, args, env) {
  const start = Date.now();
  const { code, output } = await run(command, args, { env });
  if (code === 0) passed += 1;
  else failed += 1;
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds(start)})`);
  if (code !== 0) console.log(output);
}

/** A runner that writes how many of its tests passed into a report. */
async function tests(name, command, args, env, count) {
  const start = Date.now();
  const { code, output } = await run(command, args, { env });
  let result = { passed: 0, failed: 0 };
  try {
    result = count();
  } catch {
    console.log(`${name}: no report was written`);
  }
  // A runner can fail without a failing test: an error outside of one, or no test at all.
  if (code !== 0 && result.failed === 0) result.failed = 1;
  passed += result.passed;
  failed += result.failed;
  const counts = `${result.passed} passed, ${result.failed} failed`;
  console.log(
    `${result.failed === 0 ? 'ok    ' : 'FAILED'} ${name}: ${counts} (${seconds(start)})`,
  );
  if (result.failed > 0) console.log(output);
}

const report = (file) => JSON.parse(readFileSync(join(reports, file), 'utf8'));

await installPackages();
const chromium = await browser();
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

await Promise.all([
  check('format and lint', 'npx', ['biome', 'ci', '--colors=off', '.']),
  check('types', 'npx', ['tsc', '--noEmit', '-p', '.']),
]);
await tests(
  'unit tests',
  'npx',
  [
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile=${join(reports, 'unit.json')}`,
  ],
  {},
  () => {
    const { numPassedTests, numFailedTests } = report('unit.json');
    return { passed: numPassedTests, failed: numFailedTests };
  },
);
/** The app as phones get it. */
async function phones() {
  await check('bundles for phones', 'node', ['scripts/phones.mjs']);
  await check('walk on made-up phones', 'npx', ['tsx', 'test/phone/walk.ts']);
  await check('native projects', 'node', ['scripts/native.mjs']);
}

await Promise.all([
  phones(),
  tests(
    'journeys',
    'npx',
    ['playwright', 'test', '--reporter=list,json'],
    { BROWSER_PATH: chromium, PLAYWRIGHT_JSON_OUTPUT_NAME: join(reports, 'journeys.json') },
    () => {
      const { expected, unexpected, flaky } = report('journeys.json').stats;
      if (flaky > 0) console.log(`${flaky} journeys passed only when they were repeated`);
      return { passed: expected + flaky, failed: unexpected };
    },
  ),
]);

console.log(`tests: ${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
