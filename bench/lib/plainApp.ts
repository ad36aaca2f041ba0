import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root, runOrExit } from '../../scripts/lib/shell.mjs';

/** The local service serves all files in this folder. */
const build = join(root, 'dist', 'web');

const sources = join(root, 'bench', 'plain');

const changedAt = (file: string) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Whether the build is newer than its sources. A new build of the app itself deletes it. */
const isBuilt = (page: string) =>
  readdirSync(sources).every((file) => changedAt(join(sources, file)) < changedAt(page));

/**
 * Builds bench/plain/<name>.tsx with the same settings as the app, and returns the path of its
 * page.
 */
export async function buildPlain(name: string): Promise<string> {
  const folder = join(build, 'plain', name);
  const path = `/plain/${name}/index`;
  const file = join(folder, 'index.html');
  if (isBuilt(file)) return `${path}.html`;
  console.log(`building the plain ${name} …`);
  mkdirSync(folder, { recursive: true });
  const options = {
    'entry-file': `bench/plain/${name}.tsx`,
    platform: 'web',
    dev: 'false',
    'bundle-output': join(folder, 'index.js'),
    'assets-dest': folder,
  };
  await runOrExit(
    `The plain app "${name}"`,
    'node',
    [
      'node_modules/expo/bin/cli',
      'export:embed',
      ...Object.entries(options).flatMap(([key, to]) => [`--${key}`, to]),
    ],
    { env: { CI: '1', EXPO_NO_TELEMETRY: '1' } },
  );
  const page = readFileSync(join(build, 'index.html'), 'utf8');
  // Replaces all scripts of the app.
  const script = `<script src="${path}.js" defer></script>`;
  writeFileSync(file, page.replace(/<script src=.*<\/script>/, script));
  return `${path}.html`;
}
