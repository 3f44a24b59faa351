import { defineConfig } from '@playwright/test';
import { argsWithoutMap, browserPath } from './scripts/browser.ts';
import { workers } from './scripts/workers.ts';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  globalSetup: './e2e/builds.ts',
  fullyParallel: true,
  // Each waits for its page now and then, while others have the machine.
  workers: workers({ perCore: 1, gigabytesEach: 1 }),
  // A busy machine is no failure. On an idle one nothing waits for these.
  timeout: 120_000,
  // A test that needed its second try is named as flaky in the output, and is to be mended.
  retries: process.env.CI ? 1 : 0,
  expect: { timeout: 30_000 },
  reporter: [['list']],
  use: {
    viewport: { width: 412, height: 892 },
    hasTouch: true,
    locale: 'en-GB',
    screenshot: 'only-on-failure',
    // It takes a third of a test's time. `--trace=on` has one for a failure that a picture does not explain.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: await browserPath(),
      // Whoever looks at the map uses `withMap`.
      args: argsWithoutMap,
    },
  },
});
