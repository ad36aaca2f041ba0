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

/**
 * Phones hand over what has happened since the last frame in one go, and React renders only after
 * all of it: a tap right after the last letter would be handled with the text before it, and the
 * second tap of a double tap would press what the first one has already removed. Makes React render
 * first, as it does in browsers, before the app hears of what the user does next.
 */
function renderBeforeInput({ template }) {
  const render = template.statement(`
    if (executionContext === 0 && /^top(Touch(Start|End)|KeyPress|Change|Blur|SubmitEditing)$/.test(topLevelType))
      flushSyncWorkAcrossRoots_impl(0, false);
  `);
  return {
    visitor: {
      Program(program, { filename }) {
        if (!/ReactFabric-\w+\.js$/.test(filename)) return;
        let dispatchEvent;
        program.traverse({
          FunctionDeclaration({ node }) {
            if (node.id?.name === 'dispatchEvent') dispatchEvent = node;
          },
        });
        if (!dispatchEvent) throw new Error(`${filename} has no "dispatchEvent" any more`);
        dispatchEvent.body.body.unshift(render());
      },
    },
  };
}

/**
 * A list that moves takes each touch, which stops it. A busy app hears that a list has come to rest
 * together with the tap on a row that follows. So React Native's lists compare when the two happened,
 * instead of when the app has heard of them.
 */
function compareEventTimes({ template, types }) {
  const event = types.identifier('e');
  const time = template.expression('e.timeStamp');
  return {
    visitor: {
      Program(program, { filename }) {
        if (!/ScrollView.ScrollView\.js$/.test(filename)) return;
        let changes = 0;
        program.traverse({
          ClassProperty({ node }) {
            if (node.key.name !== '_isAnimating') return;
            node.value.params = [event];
            changes += 1;
          },
          CallExpression(call) {
            const callee = call.get('callee');
            if (callee.matchesPattern('global.performance.now')) call.replaceWith(time());
            else if (callee.matchesPattern('this._isAnimating')) call.node.arguments = [event];
            else return;
            changes += 1;
          },
        });
        if (changes !== 7)
          throw new Error(`${filename} has changed: how does it know that it moves?`);
      },
    },
  };
}

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    plugins: [keepReactNativeLazy, renderBeforeInput, compareEventTimes],
  };
};
