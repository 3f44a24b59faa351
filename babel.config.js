/** Jest knows `require` only: this has Babel write it where the code loads a part of itself later. */
const requireLater = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

/** The lists of all that a library has to offer. Most of it is not needed at the start, or ever. */
const lists = [
  'react-native-web/dist',
  'expo-router/build',
  'react-i18next/dist/es',
  '@tanstack/.*',
];
const isList = new RegExp(`/node_modules/(${lists.join('|')})/(.*/)?(index|exports)\\.js$`);

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      {
        test: (file = '') => isList.test(file.replaceAll('\\', '/')),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
    env: { test: { plugins: [requireLater] } },
  };
};
