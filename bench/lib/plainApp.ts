import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { must, root } from '../../scripts/lib/shell.mjs';

/** The local service hands out whatever stands in here. */
const build = join(root, 'dist', 'web');

/** Builds bench/plain/<name>.tsx as the app itself is built, and answers the page's path. */
export async function buildPlain(name: string): Promise<string> {
  const folder = join(build, 'plain', name);
  mkdirSync(folder, { recursive: true });
  const options = {
    'entry-file': `bench/plain/${name}.tsx`,
    platform: 'web',
    dev: 'false',
    'bundle-output': join(folder, 'index.js'),
    'assets-dest': folder,
  };
  await must(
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
  const path = `/plain/${name}/index`;
  // In place of all scripts of the app, not beside them.
  const script = `<script src="${path}.js" defer></script>`;
  writeFileSync(join(build, `${path}.html`), page.replace(/<script src=.*<\/script>/, script));
  return `${path}.html`;
}
