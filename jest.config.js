// App code is tested as on Android, the local server as plain Node.js.
const alias = { '^@/(.*)$': '<rootDir>/src/$1', '^@assets/(.*)$': '<rootDir>/assets/$1' };

const { workers } = require('./scripts/workers.ts');

/**
 * The preset does not compile packages. These ship only as ES modules, which Jest cannot load
 * uncompiled.
 */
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

/** Node.js runs the server's code natively, so compile only its types and imports. */
const plain = {
  babelrc: false,
  configFile: false,
  presets: ['@babel/preset-typescript'],
  plugins: ['@babel/plugin-transform-modules-commonjs'],
};

/** Global objects are slow to look up in a test's sandbox, unless they are injected. */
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
  // Leaves cores for the builds that `npm test` runs at the same time.
  maxWorkers: workers({ perCore: 0.75, gigabytesEach: 2 }),
  // A test should not fail because the machine is busy.
  testTimeout: 120_000,
  // On a busy machine, ending a worker takes longer than the default of half a second. Jest would
  // report it as a leak.
  workerGracefulExitTimeout: 10_000,
  testSequencer: './scripts/longestFirst.cjs',
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      rootDir: __dirname,
      sandboxInjectedGlobals,
      // React renders in microtasks. Faked, they would wait until the next timer is due.
      fakeTimers: { doNotFake: ['queueMicrotask'] },
      roots: ['<rootDir>/src', '<rootDir>/scripts'],
      testMatch: ['**/*.test.ts', '**/*.test.tsx'],
      setupFilesAfterEnv: ['<rootDir>/src/platform/testing/timers.ts'],
      transform: { '/server/.*\\.ts$': ['babel-jest', plain] },
      // Loads all texts immediately. The app loads only those of its first render.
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
