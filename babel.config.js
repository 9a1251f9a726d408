/** Tests run as plain scripts, which can't import a module later: there it is required. */
const requireLater = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      const { callee, arguments: names } = path.node;
      if (callee.type !== 'Import') return;
      path.replaceWith(template.expression('Promise.resolve().then(() => require(NAME))')({ NAME: names[0] }));
    },
  },
});

module.exports = (api) => {
  // Phones run animations from a second copy of their code, which a browser has no use for.
  const omitNativeOnlyData = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [
      [
        'babel-preset-expo',
        // A component that the React Compiler can't read would be drawn whole each time, without a word.
        { worklets: false, reanimated: false, 'react-compiler': { panicThreshold: 'all_errors' } },
      ],
    ],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData }]],
    env: { test: { plugins: [requireLater] } },
  };
};
