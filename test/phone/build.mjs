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
 * The animations library has no native part here, so its functions for gestures (worklets) run in the
 * app's engine: still at once, and what they schedule for the app in a turn of its own. These are places
 * in the gestures' and animations' libraries, and what stands there instead.
 */
const gesturesWithoutReanimated = [
  ['get shouldUseReanimated() {', '$& return false;'],
  ['actionType = gesture.shouldUseReanimated ?', 'actionType = !gesture.config.runOnJS ?'],
  ['function scheduleOnRN(fun, ...args) {', '$& return setTimeout(() => fun(...args));'],
  [
    'function setGestureState() {',
    '$& return nativeModuleProxy.RNGestureHandlerModule.setGestureState(...arguments);',
  ],
];

async function buildApp(system, folder) {
  console.log(`Building the app for ${system} …`);
  await bundle([system], folder, { EXPO_OVERRIDE_METRO_CONFIG: 'test/phone/metro.config.js' });
  const read = (file) => readFileSync(join(root, folder, file), 'utf8');
  const { fileMetadata } = JSON.parse(read('metadata.json'));
  let code = read(fileMetadata[system].bundle);
  for (const [place, instead] of gesturesWithoutReanimated) {
    if (!code.includes(place)) throw new Error(`The bundle for ${system} has no "${place}"`);
    code = code.replace(place, instead);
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
