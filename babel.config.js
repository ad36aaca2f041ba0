/**
 * Keeps `import * as … from 'react-native'` in packages from running all of React Native: without
 * live bindings (see metro.config.js) it copies every export, and on iPhones one of them throws.
 */
function keepReactNativeLazy({ template }) {
  const load = template("const NAME = require('react-native');");
  return {
    visitor: {
      ImportDeclaration(path) {
        const { source, specifiers } = path.node;
        const [first] = specifiers;
        if (source.value === 'react-native' && first?.type === 'ImportNamespaceSpecifier') {
          path.replaceWith(load({ NAME: first.local }));
        }
      },
    },
  };
}

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    plugins: [keepReactNativeLazy],
  };
};
