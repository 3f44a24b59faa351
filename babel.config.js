/** Jest supports only `require`, so compile dynamic imports to it. */
const requireLater = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    env: { test: { plugins: [requireLater] } },
  };
};
