import { defineConfig } from '@playwright/test';
import { argsWithoutMap, browserPath } from './scripts/browser.ts';
import { workers } from './scripts/workers.ts';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  globalSetup: './e2e/builds.ts',
  fullyParallel: true,
  // One per core: tests often wait for their page, and leave the core to others.
  workers: workers({ perCore: 1, gigabytesEach: 1 }),
  // A test should not fail because the machine is busy. On an idle machine, these limits are never
  // reached.
  timeout: 120_000,
  // Playwright reports a test that needed its second try as flaky. Fix such tests.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 30_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 412, height: 892 },
    hasTouch: true,
    locale: 'en-GB',
    screenshot: 'only-on-failure',
    // Recording traces takes a third of a test's time. Use `--trace=on` if a screenshot does not
    // explain a failure.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: await browserPath(),
      // Tests that need the map use `withMap`.
      args: argsWithoutMap,
    },
  },
});
