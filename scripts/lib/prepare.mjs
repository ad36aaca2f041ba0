import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { found, must, root, run } from './shell.mjs';

const at = (...parts) => join(root, ...parts);
const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');

/** Installs the packages when they are missing or the lock file has changed since. */
export async function installPackages() {
  const lock = createHash('sha256')
    .update(read(at('package-lock.json')))
    .digest('hex');
  const stamp = at('node_modules', '.installed');
  if (read(stamp) === lock) return;
  console.log('Installing packages …');
  await must('Installing the packages', 'npm', ['ci', '--no-audit', '--no-fund']);
  writeFileSync(stamp, lock);
}

function* files(path) {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat) return;
  if (!stat.isDirectory()) yield [path, stat];
  else for (const name of readdirSync(path).sort()) yield* files(join(path, name));
}

/** A text that changes with every file that goes into a bundle. */
function sourceStamp() {
  const hash = createHash('sha256');
  const sources = ['src', 'public', 'app.config.ts', 'babel.config.js', 'metro.config.js'];
  for (const name of [...sources, 'package-lock.json', '.env']) {
    for (const [path, stat] of files(at(name))) {
      if (!/\.test\.tsx?$/.test(path)) hash.update(`${path}:${stat.size}:${stat.mtimeMs}\n`);
    }
  }
  return hash.digest('hex');
}

/** Builds the browser version into dist/web, unless it is there and nothing has changed. */
export async function buildWeb() {
  const stamp = at('dist', 'web', '.built');
  const now = sourceStamp();
  if (read(stamp) === now) return;
  console.log('Building the browser version …');
  rmSync(at('dist', 'web'), { recursive: true, force: true });
  await bundle(['web'], 'dist/web');
  writeFileSync(stamp, now);
}

/** Bundles the app for some of "web", "android" and "ios". */
export function bundle(systems, folder, env = {}) {
  const args = ['expo', 'export', '--output-dir', folder];
  for (const system of systems) args.push('-p', system);
  // Phones' own builds turn a text into bytecode; whatever asks for the text shares what is compiled.
  if (!systems.includes('web')) args.push('--no-bytecode', '--no-minify');
  const options = { env: { CI: '1', EXPO_NO_TELEMETRY: '1', ...env } };
  return must(`Bundling for ${systems.join(' and ')}`, 'npx', args, options);
}

/** The browser for the journeys: a setting, one on the PATH, or Debian's, which root can install. */
export async function browser() {
  const there =
    process.env.BROWSER_PATH ||
    found('chromium-headless-shell') ||
    found('chromium') ||
    found('google-chrome');
  if (there && (process.env.BROWSER_PATH || (await run('fc-list', [':lang=ko'])).output))
    return there;
  if (!found('apt-get') || process.getuid?.() !== 0) {
    if (there) return there;
    console.error('No Chromium found: install it, or set BROWSER_PATH to a Chromium or Chrome.');
    process.exit(1);
  }
  console.log('Installing Chromium and a Korean font …');
  await must('Updating the package list', 'apt-get', ['update', '-q']);
  await must('Installing Chromium', 'apt-get', [
    'install',
    '-qy',
    '--no-install-recommends',
    'chromium-headless-shell',
    'fontconfig',
    'fonts-noto-cjk',
  ]);
  return found('chromium-headless-shell');
}
