// App code runs as on an Android phone; the local server runs as plain Node.
const alias = { '^@/(.*)$': '<rootDir>/src/$1', '^@assets/(.*)$': '<rootDir>/assets/$1' };

const { workers } = require('./scripts/workers.ts');

/** The preset leaves packages as they are; these ship as ES modules only, which Jest must compile. */
const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');
const modules = [
  'supercluster',
  'kdbush',
  '@maplibre/maplibre-react-native',
  '@maplibre/vt-pbf',
  'pbf',
  '@mapbox/point-geometry',
  'yoga-layout',
];

/** Node.js runs the server's code as it stands, but for its types and imports. */
const plain = {
  babelrc: false,
  configFile: false,
  presets: ['@babel/preset-typescript'],
  plugins: ['@babel/plugin-transform-modules-commonjs'],
};

/** Tests run in a context of their own, where code finds what is global slowly, unless it is handed in. */
const sandboxInjectedGlobals = [
  'Math',
  'Object',
  'Array',
  'Number',
  'String',
  'Map',
  'Set',
  'Symbol',
  'JSON',
];

module.exports = {
  // The builds of `npm test` run beside these, and need the rest of the machine.
  maxWorkers: workers({ perCore: 0.75, gigabytesEach: 2 }),
  // A busy machine is no failure.
  testTimeout: 120_000,
  testSequencer: './scripts/longestFirst.cjs',
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      rootDir: __dirname,
      sandboxInjectedGlobals,
      roots: ['<rootDir>/src', '<rootDir>/scripts'],
      testMatch: ['**/*.test.ts', '**/*.test.tsx'],
      setupFilesAfterEnv: ['<rootDir>/src/platform/testing/timers.ts'],
      transform: { '/server/.*\\.ts$': ['babel-jest', plain] },
      // A piece that is tested by itself has all its words from the start.
      moduleNameMapper: { ...alias, '^\\./startTexts$': '<rootDir>/src/i18n/testing/startTexts' },
      transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
        pattern.replace('(?!(', `(?!(${modules.join('|')}|`),
      ),
    },
    {
      displayName: 'server',
      rootDir: __dirname,
      sandboxInjectedGlobals,
      roots: ['<rootDir>/server'],
      testMatch: ['**/*.test.ts'],
      testEnvironment: 'node',
      transform: { '\\.[jt]s$': ['babel-jest', plain] },
      transformIgnorePatterns: [`/node_modules/(?!(${modules.join('|')})/)`],
      moduleNameMapper: alias,
    },
  ],
};
