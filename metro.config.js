const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// Else each export is a function of its own that has to be compiled and called: an eighth of the app.
// What a module exports must not change afterwards.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS ??= '0';

const config = getDefaultConfig(__dirname);

// Metro keeps what it has compiled and does not notice a changed build value: a new value gets a
// cache of its own.
const values = Object.entries(process.env)
  .filter(([name]) => name === 'APP_ENV' || name.startsWith('EXPO_PUBLIC_'))
  .sort();
config.cacheVersion = JSON.stringify([
  values,
  readFileSync(join(__dirname, 'app.config.ts'), 'utf8'),
]);

if (!config.resolver.assetExts.includes('woff2')) config.resolver.assetExts.push('woff2');

// Phones get this library in one file, browsers in more than fifty.
config.resolver.resolveRequest = (context, name, platform) => {
  const isSplit = platform === 'web' && name === 'axios';
  return context.resolveRequest(context, isSplit ? 'axios/dist/browser/axios.cjs' : name, platform);
};

// A screen's code runs when the screen is first opened, not at start-up.
const { getTransformOptions } = config.transformer;
config.transformer.getTransformOptions = async (...args) => {
  const { transform, ...rest } = await getTransformOptions(...args);
  return { ...rest, transform: { ...transform, inlineRequires: true } };
};

module.exports = config;
