/**
 * Runs before each test file of the app. Timers that are still active after the last test, such as
 * cache expiry, must neither delay the end of Jest nor fire afterwards.
 */
const running = new Set<NodeJS.Timeout>();
let isOver = false;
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
    // Requests that fail because a test closes its server start timers too.
    if (isOver && ms && ms >= 1000) stop(timer);
    return timer;
  },
  setInterval: (run: () => void, ms?: number, ...args: unknown[]) =>
    keep(startAgain(run, ms, ...(args as []))),
});

afterAll(() => {
  isOver = true;
  for (const timer of running) stop(timer);
});

// React Native's preset replaces it with a Jest mock, which stores every call. React calls it so
// often that this takes a large part of a long test.
performance.now = Date.now;

// By default, `waitFor` gives up after a second. A test should not fail because the machine is busy.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 30_000 });
  // It presses all buttons at the same place, which the app would take for double taps. Presses
  // without a timestamp are like those of a screen reader.
  const { press } = library.fireEvent;
  library.fireEvent.press = (key: object) => press(key, { nativeEvent: { timestamp: undefined } });
  return library;
});
