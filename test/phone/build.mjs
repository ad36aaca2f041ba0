// Builds the app for a simulated phone into dist/android or dist/ios: the bundle that phones load,
// and the page that runs it.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, transform } from 'esbuild';
import { appSources, buildOnce, bundle } from '../../scripts/lib/prepare.mjs';
import { root } from '../../scripts/lib/shell.mjs';

const here = import.meta.dirname;

/** `system` is "android" or "ios". Builds only what has changed. */
export async function buildPhone(system) {
  const folder = `dist/${system}`;
  const sources = [...appSources, 'test/phone/build.mjs', 'test/phone/metro.config.js'];
  await buildOnce(`${folder}/.built`, sources, () => buildApp(system, folder));
  await buildOnce(`${folder}/.phone-built`, ['test/phone', `${folder}/.built`], () =>
    buildPage(system, join(root, folder)),
  );
}

/**
 * The animations library has no native part here, so gestures tell the app's thread, which in turn
 * changes their state: functions of the gestures' library, and how they begin instead.
 */
const gesturesWithoutReanimated = [
  ['get shouldUseReanimated() {', 'return false;'],
  [
    'function setGestureState() {',
    'return nativeModuleProxy.RNGestureHandlerModule.setGestureState(...arguments);',
  ],
];

async function buildApp(system, folder) {
  console.log(`Building the app for ${system} …`);
  await bundle([system], folder, { EXPO_OVERRIDE_METRO_CONFIG: 'test/phone/metro.config.js' });
  const read = (file) => readFileSync(join(root, folder, file), 'utf8');
  const { fileMetadata } = JSON.parse(read('metadata.json'));
  let code = read(fileMetadata[system].bundle);
  for (const [start, addition] of gesturesWithoutReanimated) {
    if (!code.includes(start)) throw new Error(`The bundle for ${system} has no "${start}"`);
    code = code.replace(start, `${start} ${addition}`);
  }
  const { code: small } = await transform(code, { minify: true });
  // As a function, which hides the page from the app; in brackets, so that browsers read it once.
  const hidden = 'globalThis,window,self,location,document';
  writeFileSync(join(root, folder, 'app.js'), `__runApp=(function(${hidden}){${small}})`);
}

async function buildPage(system, out) {
  await build({
    bundle: true,
    format: 'iife',
    target: 'es2022',
    minifySyntax: true,
    logLevel: 'warning',
    entryPoints: { phone: join(here, 'main.ts') },
    outdir: out,
    alias: { 'react-native': 'react-native-web' },
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js'],
    define: {
      SYSTEM: JSON.stringify(system),
      __DEV__: 'false',
      'process.env.NODE_ENV': '"production"',
      global: 'globalThis',
    },
    loader: { '.js': 'jsx' },
  });
  const page = readFileSync(join(here, 'index.html'), 'utf8');
  const style = readFileSync(join(here, 'phone.css'), 'utf8');
  writeFileSync(
    join(out, 'index.html'),
    page.replace('/* phone.css */', () => style),
  );
}
