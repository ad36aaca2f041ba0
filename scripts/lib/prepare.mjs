import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { findBrowser, findCommand } from './browser.mjs';
import { root, run, runOrExit } from './shell.mjs';

const at = (...parts) => join(root, ...parts);
const read = (file) => (existsSync(file) ? readFileSync(file, 'utf8') : '');

/**
 * Installs the packages if they are missing, the lock file or a patch has changed, or another system has
 * installed them in a folder that both share.
 */
export async function installPackages() {
  const sources = ['package-lock.json', 'patches'].flatMap((name) => [...files(at(name))]);
  const now = createHash('sha256')
    .update(`${process.platform} ${process.arch}\n`)
    .update(sources.map(([path]) => read(path)).join())
    .digest('hex');
  const stamp = at('node_modules', '.installed');
  if (read(stamp) === now) return;
  console.log('Installing packages …');
  // With the development packages even if NODE_ENV is "production".
  const command = 'npm ci --include=dev --no-audit --no-fund';
  // On Windows npm can only be started through a shell.
  await runOrExit('Installing the packages', command, [], { shell: true });
  writeFileSync(stamp, now);
}

function* files(path) {
  const stat = statSync(path, { throwIfNoEntry: false });
  if (!stat) return;
  if (!stat.isDirectory()) yield [path, stat];
  else for (const name of readdirSync(path).sort()) yield* files(join(path, name));
}

/** What goes into every bundle. */
export const appSources = [
  ...['src', 'public', 'app.config.ts', 'babel.config.js', 'metro.config.js'],
  ...['package-lock.json', 'patches', '.env'],
];

/** A hash that changes with every change of these files and folders. */
function stampOf(sources) {
  const hash = createHash('sha256');
  for (const name of sources) {
    for (const [path, stat] of files(at(name))) {
      if (!/\.test\.tsx?$/.test(path)) hash.update(`${path}:${stat.size}:${stat.mtimeMs}\n`);
    }
  }
  return hash.digest('hex');
}

/** Runs `build`, unless its `sources` are the same as last time; `stamp` is the file that tells. */
export async function buildOnce(stamp, sources, build) {
  const now = stampOf(sources);
  if (read(at(stamp)) === now) return;
  await build();
  writeFileSync(at(stamp), now);
}

/** Builds the browser version into dist/web, unless it is up to date. */
export const buildWeb = () =>
  buildOnce('dist/web/.built', appSources, async () => {
    console.log('Building the browser version …');
    rmSync(at('dist', 'web'), { recursive: true, force: true });
    await bundle(['web'], 'dist/web');
  });

/** Bundles the app for one or more of "web", "android" and "ios". */
export function bundle(systems, folder, env = {}) {
  const args = ['node_modules/expo/bin/cli', 'export', '--output-dir', folder];
  for (const system of systems) args.push('-p', system);
  // Without bytecode, which the native builds create themselves. All callers use the same options
  // and so share Metro's cache.
  if (!systems.includes('web')) args.push('--no-bytecode', '--no-minify');
  const options = { env: { CI: '1', EXPO_NO_TELEMETRY: '1', ...env } };
  return runOrExit(`Bundling for ${systems.join(' and ')}`, 'node', args, options);
}

/** Installs a browser if there is none: Debian's package, or else Playwright's own. */
export async function installBrowser() {
  if (process.env.BROWSER_PATH) return;
  const isRoot = process.getuid?.() === 0;
  if (isRoot && findCommand('apt-get')) {
    const fonts = await run('fc-list', [':lang=ko']);
    const hasFont = fonts.code === 0 && fonts.output !== '';
    if (hasFont && findBrowser()) return;
    console.log('Installing Chromium and a Korean font …');
    await run('apt-get', ['update', '-q']);
    const options = ['install', '-qy', '--no-install-recommends'];
    await run('apt-get', [...options, 'fontconfig', 'fonts-noto-cjk']);
    // Ubuntu has no such package.
    if (!findBrowser()) await run('apt-get', [...options, 'chromium-headless-shell']);
  }
  if (findBrowser()) return;
  const args = ['node_modules/@playwright/test/cli.js', 'install', 'chromium-headless-shell'];
  if (isRoot) args.push('--with-deps');
  await runOrExit('Installing a browser', 'node', args, { show: true });
}
