/**
 * Runs before each test file of the app. What the app still waits for when the tests have ended, such as
 * the time to forget an answer, would hold up the end of the run.
 */
type Start = (...args: Parameters<typeof setTimeout>) => NodeJS.Timeout;

for (const name of ['setTimeout', 'setInterval'] as const) {
  const start = globalThis[name] as unknown as Start;
  Object.assign(globalThis, { [name]: (...args: Parameters<Start>) => start(...args).unref() });
}
