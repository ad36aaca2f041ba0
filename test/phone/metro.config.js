const config = require('../../metro.config.js');

// Taken as in a browser: animations, whose native part runs them in an engine of its own; the build
// values, which phones have written into the bundle; and the gallery, which phones do without.
const asInBrowser =
  /\/(react-native-(reanimated|worklets)\/|src\/platform\/env\.|src\/app\/gallery)/;

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  if (!asInBrowser.test(found.filePath)) return found;
  return context.resolveRequest({ ...context, preferNativePlatform: false }, name, 'web');
};

module.exports = config;
