const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// Turns off live bindings, with which each export becomes a getter: that made up an eighth of the
// app. In return a module must not reassign its exports.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= '0';

const config = getDefaultConfig(__dirname);

// Metro's cache ignores changes of the build values, so they become part of its key.
const values = Object.entries(process.env)
  .filter(([name]) => name === 'APP_ENV' || name.startsWith('EXPO_PUBLIC_'))
  .sort();
config.cacheVersion = JSON.stringify([
  values,
  readFileSync(join(__dirname, 'app.config.ts'), 'utf8'),
]);

if (!config.resolver.assetExts.includes('woff2')) config.resolver.assetExts.push('woff2');

// Always the same single-file build of this library: otherwise it consists of more than fifty files
// in browsers, and phones load it twice, once for `import` and once for the `require` of an export.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(
    context,
    name === 'axios' ? 'axios/dist/browser/axios.cjs' : name,
    platform,
  );

// A screen's code runs when the screen is first opened, not at start-up.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const { transform, ...rest } = await getTransformOptions(...args);
  return { ...rest, transform: { ...transform, inlineRequires: true } };
};

module.exports = config;
