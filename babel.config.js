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
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [requireLater] } } };
};
