const config = require('../../metro.config.js');

// These modules use their browser variants: animations, whose native part needs an engine of its
// own; the build values, which are inlined into bundles for phones; and the gallery, which bundles
// for phones leave out.
const asInBrowser =
  /\/(react-native-(reanimated|worklets)\/|src\/platform\/env\.|src\/app\/gallery)/;

const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  const found = resolveRequest(context, name, platform);
  if (!asInBrowser.test(found.filePath)) return found;
  return resolveRequest({ ...context, preferNativePlatform: false }, name, 'web');
};

module.exports = config;
