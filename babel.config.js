const { insidePackage } = require('./plugins/insidePackage.js');

/** Jest knows `require` only: this has Babel write it where the code loads a part of itself later. */
const requireLater = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

/**
 * Their index files import all that the library has to offer. Most of it is not needed at the start, or
 * ever: it runs when it is first used.
 */
const wideLibraries = ['react-native-web/dist', 'react-i18next/dist/es'];
for (const library of wideLibraries) insidePackage(`${library}/index.js`);
const isWide = new RegExp(
  `/node_modules/(${[...wideLibraries, '@tanstack/.*'].join('|')})/(.*/)?index\\.js$`,
);

/**
 * What reads the server's answers runs when the first of them is there. Written as plain exports it is a
 * sixth smaller.
 */
const readsAnswers = /[\\/]src[\\/](api[\\/]verbs|contract[\\/]\w+)\.ts$/;
const lazy = (name) => name === '@/contract/calls';

/** What it imports runs when it is first drawn. */
const namesLaterParts = /[\\/]src[\\/]shell[\\/]laterParts\.tsx$/;

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      {
        test: (file = '') => isWide.test(file.replaceAll('\\', '/')) || namesLaterParts.test(file),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
      {
        test: (file = '') => readsAnswers.test(file),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy, loose: true }]],
      },
    ],
    env: { test: { plugins: [requireLater] } },
  };
};
