const { insidePackage } = require('./plugins/insidePackage.js');

/** Jest supports only `require`, so compile dynamic imports to it. */
const requireLater = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

/**
 * The index files of these libraries import everything they offer. With lazy imports, each module
 * runs only when it is first used.
 */
const wideLibraries = ['react-native-web/dist', 'react-i18next/dist/es'];
for (const library of wideLibraries) insidePackage(`${library}/index.js`);
const isWide = new RegExp(
  `/node_modules/(${[...wideLibraries, '@tanstack/.*'].join('|')})/(.*/)?index\\.js$`,
);

/**
 * Response schemas run only when the first response arrives. As plain exports they are also a sixth
 * smaller.
 */
const readsAnswers = /[\\/]src[\\/](api[\\/]client|contract[\\/]\w+)\.ts$/;
const lazy = (name) => name === '@/contract/calls';

/** Imports of this file run when the screen is first rendered. */
const namesLaterParts = /[\\/]src[\\/]shell[\\/]lazyParts\.tsx$/;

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
