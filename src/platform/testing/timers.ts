/**
 * Runs before each test file of the app. What the app still waits for when the tests have ended, such as
 * the time to forget an answer, must neither hold up the end of the run nor happen after it.
 */
const running = new Set<NodeJS.Timeout>();
const { setTimeout: startOnce, setInterval: startAgain, clearTimeout: stop } = globalThis;

const keep = (timer: unknown) => {
  running.add(timer as NodeJS.Timeout);
  return (timer as NodeJS.Timeout).unref();
};

Object.assign(globalThis, {
  setTimeout: (run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) => {
    const end = () => {
      running.delete(timer);
      run(...args);
    };
    const timer = keep(startOnce(end, ms));
    return timer;
  },
  setInterval: (run: () => void, ms?: number, ...args: unknown[]) =>
    keep(startAgain(run, ms, ...(args as []))),
});

afterAll(() => {
  for (const timer of running) stop(timer);
});
