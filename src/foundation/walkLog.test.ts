import type { AppActivity } from '@/platform/appState/appState';
import { documentFile } from '@/platform/files/files';

type WalkLog = typeof import('./walkLog');

let mockFiles: typeof import('@/platform/files/files') | undefined;
let mockNoRoom = false;
let mockChangeActivity: (state: AppActivity) => void = () => {};

/** Files in memory that persist across restarts. */
jest.mock('@/platform/files/files', () => {
  mockFiles ??= jest.requireActual('@/platform/files/files.web');
  const documentFile = (name: string) => {
    const file = mockFiles?.documentFile(name);
    const appendText = (text: string) => {
      if (mockNoRoom) throw new Error('no room');
      file?.appendText(text);
    };
    return { ...file, appendText };
  };
  return { documentFile, walkLogFolder: () => ({ uri: 'memory:', file: documentFile }) };
});

jest.mock('@/platform/appState/appState', () => ({
  appState: {
    subscribe: (listener: typeof mockChangeActivity) => {
      mockChangeActivity = listener;
    },
  },
}));

const log = documentFile('walk.log');
const older = documentFile('walk.log.1');
const lines = () => (log.exists() ? log.readText().split('\n').length - 1 : 0);

/** Loads the module again, as an app start does. */
function freshRun(): WalkLog {
  let walkLog: WalkLog | undefined;
  jest.isolateModules(() => {
    walkLog = require('./walkLog');
  });
  return walkLog as WalkLog;
}

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 2, 9, 8, 4, 5, 7) });
  log.delete();
  older.delete();
});

test('writes lines after a delay, or fifty at a time', () => {
  const { logWalk } = freshRun();
  logWalk('geo', 'first');
  jest.advanceTimersByTime(2000);
  logWalk('geo', 'second');
  expect(lines()).toBe(0);
  jest.advanceTimersByTime(1000);
  expect(log.readText()).toBe(
    '2026-03-09 08:04:05.007 [geo] first\n2026-03-09 08:04:07.007 [geo] second\n',
  );
  for (let line = 0; line < 50; line += 1) logWalk('geo', 'more');
  expect(lines()).toBe(52);
});

test('starts a new file when the old one has grown too large', () => {
  older.writeText('oldest');
  log.writeText('x'.repeat(1_000_000));
  const { logWalk, flushWalkLog } = freshRun();
  logWalk('geo', 'still fits');
  flushWalkLog();
  expect(older.readText()).toBe('oldest');
  logWalk('geo', 'next file');
  flushWalkLog();
  expect(older.readText()).toMatch(/^x+.*still fits\n$/);
  expect(lines()).toBe(1);
});

test('writes the last lines when the app goes to the background or crashes', () => {
  const platformHandler = jest.fn(() =>
    expect(log.readText()).toMatch(/\[js-error\] FATAL Error: no/),
  );
  let handler: (error: unknown, isFatal: boolean) => void = platformHandler;
  const setGlobalHandler = (next: typeof handler) => {
    handler = next;
  };
  Object.assign(globalThis, { ErrorUtils: { getGlobalHandler: () => handler, setGlobalHandler } });

  freshRun().initWalkLog();
  mockChangeActivity('background');
  expect(log.readText()).toMatch(/\[app\] start v.* android dev=true\n.*\[app\] logdir /);
  handler(new Error('no'), true);
  expect(platformHandler).toHaveBeenCalledTimes(1);
});

test('stops logging after a failure, without an error', () => {
  const { logWalk, flushWalkLog } = freshRun();
  mockNoRoom = true;
  logWalk('geo', 'lost');
  flushWalkLog();
  mockNoRoom = false;
  logWalk('geo', 'not written');
  flushWalkLog();
  expect(lines()).toBe(0);
});

test('describes any thrown value', () => {
  const { describeError } = freshRun();
  const error = new TypeError('bad');
  error.stack = 'TypeError: bad\n at a\n at b\n at c\n at d';
  expect(describeError(error)).toBe('TypeError: bad | at a <-  at b <-  at c');
  error.stack = undefined;
  expect(describeError(error)).toBe('TypeError: bad');
  expect(describeError({ toString: () => 'x'.repeat(600) })).toHaveLength(500);
});
