import { setGuestSessionRejectedHandler } from '@/api/apiRequest';
import { setOsNotifPermission } from '@/api/notifPermissionStore';
import { scan } from '@/api/testing/records';
import { accessToken } from '@/api/testing/scriptedServer';
import type { ScanAnswer, ScanRequest } from '@/contract/scan';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { network } from '@/platform/network/network';
import { testPoint } from '@/points/testPoint';
import { useSession } from '@/session/sessionStore';
import { createScanAction } from './scanActions';
import { useScanRequest } from './scanRequestStore';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/network/network');

const pointA = testPoint('a');
const pointB = testPoint('b');
const here = { lat: 55.75, lng: 37.6 };
const there = { lat: 55.76, lng: 37.7 };

type Reply = 'lost' | { status: number; body: object };
const good: Reply = { status: 200, body: scan() };
const refused = (status: number, error: string): Reply => ({ status, body: { error } });
const tokenRefused = refused(401, 'INVALID_ACCESS_TOKEN');

/** The bodies that reached the network, and how each is answered; the last reply serves the rest. */
let sent: ScanRequest[];
let replies: Reply[];
let online: boolean;
let networkChanged: (online: boolean) => void;

/** Ends the runs of the app that a test has begun. */
const running: (() => void)[] = [];

const onResult = jest.fn();
const onFailure = jest.fn();
const signIn = (player: string) => useSession.getState().setSession(accessToken(player), 'guest');

beforeEach(() => {
  jest.useFakeTimers();
  setOsNotifPermission('granted');
  sent = [];
  replies = [good];
  online = true;
  jest.mocked(network.isOnline).mockImplementation(() => online);
  jest.mocked(network.subscribe).mockImplementation((listener) => {
    networkChanged = listener;
    return () => {};
  });
  onResult.mockClear();
  onFailure.mockClear();
  signIn(`player ${expect.getState().currentTestName}`);
  globalThis.fetch = (async (_url: string, { body }: { body: string }) => {
    sent.push(JSON.parse(body));
    const reply = (replies.length > 1 ? replies.shift() : replies[0]) ?? 'lost';
    if (reply === 'lost') throw new TypeError('Network request failed');
    const text = async () => JSON.stringify(reply.body);
    return { status: reply.status, statusText: '', headers: new Headers(), text };
  }) as unknown as typeof fetch;
});
afterEach(() => {
  for (const close of running.splice(0)) close();
  jest.useRealTimers();
});

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const keys = () => new Set(sent.map(({ idempotencyKey }) => idempotencyKey)).size;
const state = () => useScanRequest.getState();
/** Longer than all three tries of a scan. */
const untilGivenUp = 4000;

/** One run of the app. */
async function start() {
  const action = createScanAction();
  const stops = [action.watch(), action.listen({ onResult, onFailure })];
  /** Nothing that it still had in hand happens any more. */
  const close = () => {
    for (const stop of stops) stop();
    jest.clearAllTimers();
  };
  running.push(close);
  await pass();
  return {
    ...action,
    close,
    run: async (...args: Parameters<typeof action.run>) => {
      const key = action.run(...args);
      await pass();
      return key;
    },
  };
}

it('sends the point, the place and what is known of the position, and hands on the answer', async () => {
  const action = await start();
  const key = await action.run(pointA, here, { accuracyM: 12 });
  expect(sent).toEqual([{ mapPointId: 'a', ...here, idempotencyKey: key, accuracyM: 12 }]);
  expect(key).toMatch(/^scan-[0-9a-z]+-[0-9a-z]{14}$/);
  expect(onResult).toHaveBeenCalledTimes(1);
  expect(onResult).toHaveBeenCalledWith(good.body, key);
  expect(state()).toMatchObject({ isPending: false, hasPendingAction: false });
});

it('tries a lost scan three times with one key, tells of it once, and goes on asking', async () => {
  replies = ['lost'];
  const action = await start();
  const key = await action.run(pointA, here);
  await pass(899);
  expect(sent).toHaveLength(1);
  await pass(1);
  expect(sent).toHaveLength(2);
  await pass(2199);
  expect(sent).toHaveLength(2);
  expect(state().isPending).toBe(true);
  expect(onFailure).not.toHaveBeenCalled();
  await pass(1);
  expect(sent).toHaveLength(3);
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(state()).toMatchObject({ isPending: false, lastFailure: { code: 'NETWORK' } });

  await pass(5 * 60_000);
  const tries = sent.length;
  expect(tries).toBeGreaterThan(6);
  expect(tries).toBeLessThan(12);
  // The server has made the scan, and says so. Nobody has seen it yet.
  replies = [{ status: 200, body: scan({ replayed: true }) }];
  networkChanged(true);
  await pass();
  expect(sent).toHaveLength(tries + 1);
  expect(keys()).toBe(1);
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(onResult).toHaveBeenCalledWith(scan({ replayed: false }), key);
  expect(useActivityLogStore.getState().entries).not.toHaveLength(0);
  await pass(5 * 60_000);
  expect(sent).toHaveLength(tries + 1);
});

it.each([
  ['a refusal that is final', refused(422, 'OUT_OF_RANGE'), pointA, 2],
  ['too many scans', refused(429, 'RATE_LIMITED'), pointA, 1],
  ['too many scans, then another point', refused(429, 'RATE_LIMITED'), pointB, 2],
  ['too many scans, then the ground underfoot', refused(429, 'RATE_LIMITED'), null, 2],
])('%s: the next scan is the same one or not', async (_name, reply, next, scans) => {
  replies = [reply, good];
  const action = await start();
  await action.run(pointA, here);
  await pass(60_000);
  expect(sent).toHaveLength(1);
  await action.run(next, there);
  expect(keys()).toBe(scans);
});

it('sends one scan at a time, the waits between tries included', async () => {
  replies = ['lost', good];
  const action = await start();
  await action.run(pointA, here);
  await action.run(pointB, here);
  await pass(900);
  expect(sent.map(({ mapPointId }) => mapPointId)).toEqual(['a', 'a']);
});

it('does not let one point wait for another, and shows both finds in the end', async () => {
  replies = ['lost'];
  const action = await start();
  const first = await action.run(pointA, here);
  await pass(untilGivenUp);
  replies = [good];
  sent = [];
  const second = await action.run(pointB, there);
  await pass();
  expect(sent.map(({ mapPointId }) => mapPointId)).toEqual(['b', 'a']);
  expect(onResult.mock.calls.map(([, key]) => key)).toEqual([second, first]);
});

it('joins a scan that is asked for again when the player scans its point once more', async () => {
  replies = ['lost'];
  const action = await start();
  await action.run(pointA, here);
  await pass(untilGivenUp);
  replies = [good];
  sent = [];
  networkChanged(true);
  const key = await action.run(pointA, there);
  await pass();
  expect(sent).toHaveLength(1);
  expect(onResult).toHaveBeenCalledTimes(1);
  expect(onResult).toHaveBeenCalledWith(expect.anything(), key);
});

it('makes no second scan for a player who has not seen what came of the first', async () => {
  replies = ['lost'];
  const action = await start();
  await action.run(pointA, here);
  await pass(untilGivenUp);
  replies = [good];
  networkChanged(true);
  await pass();
  sent = [];
  const key = await action.run(pointA, there);
  expect(sent).toHaveLength(0);
  const [[late], [again, keyAgain]] = onResult.mock.calls;
  expect([again === late, keyAgain]).toEqual([true, key]);
  expect(state().isPending).toBe(false);
  action.reportSeen(again);
  await action.run(pointA, there);
  expect(sent).toHaveLength(1);
});

it.each([
  ['at first', [tokenRefused, good]],
  ['after a lost answer', ['lost', tokenRefused, good]],
] satisfies [string, Reply[]][])(
  'goes on by itself for a guest whose token was refused %s',
  async (_name, given) => {
    setGuestSessionRejectedHandler((token) => {
      setTimeout(() => useSession.getState().setAccessToken(`${token}.renewed`), 500);
    });
    replies = [...given];
    const action = await start();
    await action.run(pointA, here);
    await pass(2000);
    expect(sent).toHaveLength(given.length);
    expect(keys()).toBe(1);
    expect(onFailure).not.toHaveBeenCalled();
    expect(onResult).toHaveBeenCalledTimes(1);
  },
);

it.each([
  ['after a lost answer', ['lost', refused(404, 'NOT_NOW'), good]],
  // The phone itself may have sent it twice, and the first time the server has made the scan.
  ['at first', [refused(404, 'NOT_NOW'), good]],
  ['at first, by a busy proxy', [{ status: 429, body: {} }, good]],
] satisfies [string, Reply[]][])(
  "does not settle a scan by a stranger's refusal %s",
  async (_name, given) => {
    replies = [...given];
    const action = await start();
    await action.run(pointA, here);
    await pass(untilGivenUp);
    expect(onFailure).toHaveBeenCalledTimes(1);
    expect(keys()).toBe(1);
    expect(onResult).toHaveBeenCalledTimes(1);
  },
);

it('does not wait for ever for another token', async () => {
  setGuestSessionRejectedHandler(() => {});
  replies = [tokenRefused];
  const action = await start();
  await action.run(pointA, here);
  await pass(20_000);
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(state().isPending).toBe(false);
});

it('sends nothing later that the server cannot have heard', async () => {
  replies = ['lost'];
  online = false;
  const action = await start();
  await action.run(pointA, here);
  await pass(untilGivenUp);
  expect(onFailure).toHaveBeenCalledTimes(1);
  online = true;
  sent = [];
  replies = [good];
  networkChanged(true);
  await pass(60_000);
  expect(sent).toHaveLength(0);
  await action.run(pointA, there);
  expect(sent).toMatchObject([there]);
});

it('keeps what comes while no screen is there for the next one', async () => {
  const action = await start();
  const stop = action.listen({ onResult, onFailure });
  action.run(pointA, here);
  stop();
  await pass();
  expect(onResult).not.toHaveBeenCalled();
  action.listen({ onResult, onFailure });
  expect(onResult).toHaveBeenCalledTimes(1);
  expect(sent).toHaveLength(1);
});

describe('an app that is closed', () => {
  it.each([
    ['an hour later', 3_600_000, 1],
    ['when the server has forgotten it', 25 * 3_600_000, 0],
  ])('before the answer asks for it again %s', async (_name, afterMs, asked) => {
    replies = ['lost'];
    const first = await start();
    await first.run(pointA, here);
    first.close();
    jest.setSystemTime(Date.now() + afterMs);
    replies = [good];
    sent = [];
    await start();
    expect(sent).toHaveLength(asked);
    expect(onResult).toHaveBeenCalledTimes(asked);
  });

  it('before the report has been seen shows it again, without the server', async () => {
    const first = await start();
    await first.run(pointA, here);
    first.close();
    online = false;
    const second = await start();
    expect(sent).toHaveLength(1);
    expect(onResult).toHaveBeenCalledTimes(2);
    const answer: ScanAnswer = onResult.mock.lastCall[0];
    expect(answer).toEqual(good.body);
    second.reportSeen(answer);
    second.close();
    await start();
    expect(onResult).toHaveBeenCalledTimes(2);
  });
});

it.each([
  ['waits for the player who made it', 'anna', 1],
  ['is not made in the name of the next player', 'boris', 0],
])('a scan without an answer %s', async (_name, next, asked) => {
  signIn('anna');
  replies = ['lost', good];
  const action = await start();
  await action.run(pointA, here);
  useSession.getState().setAccessToken(null);
  await pass(60_000);
  expect(sent).toHaveLength(1);
  expect(state()).toMatchObject({ isPending: false, hasPendingAction: false });
  signIn(next);
  await pass();
  expect(sent).toHaveLength(1 + asked);
  expect(onResult).toHaveBeenCalledTimes(asked);
  expect(onFailure).not.toHaveBeenCalled();
});
