/** Jest knows `require` only: this has Babel write it where the code loads a part of itself later. */
const requireLater = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ['babel-preset-expo'], env: { test: { plugins: [requireLater] } } };
};
