// Runs every check that a change has to pass. CI runs the same.
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { installBrowser, installPackages } from './lib/prepare.mjs';
import { root, run } from './lib/shell.mjs';

/**
 * `npm test -- --all` runs all journeys on simulated phones, too, not only those that concern the
 * phones' own parts.
 */
const runsAll = process.argv.includes('--all');
const reports = join(root, 'dist', 'reports');
let passed = 0;
let failed = 0;
const repeated = [];

function seconds(since) {
  return `${((Date.now() - since) / 1000).toFixed(0)} s`;
}

/** A check that passes or fails as a whole. */
async function check(name, args) {
  const start = Date.now();
  const { code, output } = await run('node', args);
  if (code === 0) passed += 1;
  else failed += 1;
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name} (${seconds(start)})`);
  if (code !== 0) console.log(output);
}

/** A test runner that writes the number of passed and failed tests into a report. */
async function tests(name, args, env, count) {
  const start = Date.now();
  const { code, output } = await run('node', args, { env });
  let result = { passed: 0, failed: 0 };
  try {
    result = count();
  } catch {
    console.log(`${name}: no report was written`);
  }
  // A runner can fail without a failing test: because of an error outside of tests, or because
  // there are none.
  if (code !== 0 && result.failed === 0) result.failed = 1;
  passed += result.passed;
  failed += result.failed;
  const counts = `${result.passed} passed, ${result.failed} failed`;
  console.log(
    `${result.failed === 0 ? 'ok    ' : 'FAILED'} ${name}: ${counts} (${seconds(start)})`,
  );
  if (result.failed > 0) console.log(output);
}

/** The journeys that passed only after a retry. */
function flakyIn({ suites = [], specs }) {
  const flaky = specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky'));
  return [...flaky.map(({ file, title }) => `${file}: ${title}`), ...suites.flatMap(flakyIn)];
}

const report = (file) => JSON.parse(readFileSync(join(reports, file), 'utf8'));

await installPackages();
await installBrowser();
rmSync(reports, { recursive: true, force: true });
mkdirSync(reports, { recursive: true });

await Promise.all([
  check('format and lint', ['node_modules/@biomejs/biome/bin/biome', 'ci', '--colors=off', '.']),
  check('types', ['node_modules/typescript/bin/tsc', '-p', '.']),
  check('types of phones', ['node_modules/typescript/bin/tsc', '-p', 'tsconfig.phone.json']),
]);
await tests(
  'unit tests',
  [
    'node_modules/vitest/vitest.mjs',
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
const journeys = (name, args = []) =>
  tests(
    name,
    // Retries, since a busy machine may cause a timeout; a real fault fails each time.
    [
      'node_modules/@playwright/test/cli.js',
      'test',
      '--retries=2',
      '--reporter=list,json',
      ...args,
    ],
    { PLAYWRIGHT_JSON_OUTPUT_NAME: join(reports, `${name}.json`) },
    () => {
      const { stats, suites } = report(`${name}.json`);
      const { expected, unexpected, flaky } = stats;
      repeated.push(...suites.flatMap(flakyIn));
      return { passed: expected + flaky, failed: unexpected };
    },
  );

async function phones() {
  await check('bundles for phones', ['scripts/phones.mjs']);
  await check('native projects', ['scripts/native.mjs']);
}

await Promise.all([phones(), journeys('journeys')]);
await journeys('journeys on phones', [
  ...['--project=android', '--project=ios'],
  // The folder of the others has the screenshots of those that failed.
  '--output=dist/journeys-on-phones',
  ...(runsAll ? [] : ['--grep=@(android|ios|native)']),
]);

for (const name of repeated) console.log(`passed only when repeated: ${name}`);
console.log(`tests: ${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
