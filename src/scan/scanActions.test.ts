import { setGuestSessionRejectedHandler } from '@/api/apiRequest';
import { setOsNotifPermission } from '@/api/notifPermissionStore';
import { useCleanReadoutStore } from '@/api/stores/cleanReadoutStore';
import { scan } from '@/api/testing/records';
import { accessToken } from '@/api/testing/scriptedServer';
import type { ScanAnswer, ScanRequest } from '@/contract/scan';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { network } from '@/platform/network/network';
import { testPoint } from '@/points/testPoint';
import { useLoginWall } from '@/session/loginWall';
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

/** The requests that reached the network, and their responses. The last one is repeated. */
let sent: ScanRequest[];
let replies: Reply[];
let online: boolean;
let networkChanged: (online: boolean) => void;

/** Functions that stop the app sessions a test has started. */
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
/** Longer than all three attempts of a scan. */
const untilGivenUp = 4000;

/** Starts one session of the app. */
async function start() {
  const action = createScanAction();
  const stops = [action.watch(), action.listen({ onResult, onFailure })];
  /** Simulates that the app is closed: nothing pending is carried out. */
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

it('sends the point, the position and its metadata, and passes on the response', async () => {
  const action = await start();
  const key = await action.run(pointA, here, { accuracyM: 12 });
  expect(sent).toEqual([{ mapPointId: 'a', ...here, idempotencyKey: key, accuracyM: 12 }]);
  expect(key).toMatch(/^scan-[0-9a-z]+-[0-9a-z]{14}$/);
  expect(onResult).toHaveBeenCalledTimes(1);
  expect(onResult).toHaveBeenCalledWith(good.body, key);
  expect(state()).toMatchObject({ isPending: false, hasPendingAction: false });
});

it('tries a lost scan three times with one key, reports one failure, and keeps retrying', async () => {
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
  // The server reports an earlier scan as replayed, but the player has not seen its result yet.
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
  ['a final error response', refused(422, 'OUT_OF_RANGE'), pointA, 2],
  ['too many scans', refused(429, 'RATE_LIMITED'), pointA, 1],
  ['too many scans, then another point', refused(429, 'RATE_LIMITED'), pointB, 2],
  ['too many scans, then the ground underfoot', refused(429, 'RATE_LIMITED'), null, 2],
])(
  'keeps or replaces the idempotency key for the next scan after %s',
  async (_name, reply, next, scans) => {
    replies = [reply, good];
    const action = await start();
    await action.run(pointA, here);
    await pass(60_000);
    expect(sent).toHaveLength(1);
    await action.run(next, there);
    expect(keys()).toBe(scans);
  },
);

it('sends one scan at a time, even during the pauses between attempts', async () => {
  replies = ['lost', good];
  const action = await start();
  await action.run(pointA, here);
  await action.run(pointB, here);
  await pass(900);
  expect(sent.map(({ mapPointId }) => mapPointId)).toEqual(['a', 'a']);
});

it('does not block other points after a lost scan, and shows both finds in the end', async () => {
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

it('repeats each of two lost scans once when several events start it', async () => {
  replies = ['lost'];
  const action = await start();
  for (const point of [pointA, pointB]) {
    await action.run(point, here);
    await pass(untilGivenUp);
  }
  replies = [good];
  sent = [];
  networkChanged(true);
  networkChanged(true);
  await pass();
  expect(sent.map(({ mapPointId }) => mapPointId)).toEqual(['a', 'b']);
  expect(onResult).toHaveBeenCalledTimes(2);
});

it('opens no login wall for a lost scan that is repeated after the last scan of a guest', async () => {
  const loginRequired = refused(403, 'LOGIN_REQUIRED');
  replies = ['lost'];
  const action = await start();
  await action.run(pointA, here);
  await pass(untilGivenUp);
  replies = [good, loginRequired];
  await action.run(pointB, there);
  await pass();
  expect(sent.at(-1)?.mapPointId).toBe('a');
  expect(useLoginWall.getState().phase).toBe('closed');
  await action.run(pointA, here);
  expect(useLoginWall.getState().phase).toBe('open');
  useLoginWall.getState().dismiss();
});

it('joins a pending retry when the player scans the same point again', async () => {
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

it('sends no second scan while the player has not seen the result of the first', async () => {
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
  ['on the first attempt', [tokenRefused, good]],
  ['after a lost response', ['lost', tokenRefused, good]],
] satisfies [string, Reply[]][])(
  "continues automatically with a new token if a guest's token was rejected %s",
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
  ['after a lost response', ['lost', refused(404, 'NOT_NOW'), good]],
  ['after a lost response, about too many scans', ['lost', refused(429, 'RATE_LIMITED'), good]],
  // The operating system may have repeated the request after the server had carried out the scan.
  ['on the first attempt', [refused(404, 'NOT_NOW'), good]],
  ['on the first attempt, from a busy proxy', [{ status: 429, body: {} }, good]],
] satisfies [string, Reply[]][])(
  'keeps an uncertain scan after an unrelated error response %s',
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

it.each([
  ['on the first attempt', 0],
  ['after a lost response', 1],
])('gives up a scan that a newer server keeps rejecting %s', async (_name, lost) => {
  const newCode = refused(422, 'NEW_RULE');
  replies = [...Array<Reply>(lost).fill('lost'), newCode];
  const action = await start();
  await action.run(pointA, here);
  await pass(5 * 60_000);
  expect(sent).toHaveLength(lost + 3);
  await action.run(pointA, there);
  expect(sent.at(-1)).toMatchObject(there);
  expect(keys()).toBe(2);
});

it('stops waiting for a new token after a timeout', async () => {
  setGuestSessionRejectedHandler(() => {});
  replies = [tokenRefused];
  const action = await start();
  await action.run(pointA, here);
  await pass(20_000);
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(state().isPending).toBe(false);
});

it('does not repeat a scan later that was never sent', async () => {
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

it('keeps results for the next screen while none is mounted', async () => {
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

it('does not show the next player a result that no screen has received', async () => {
  const action = await start();
  const stop = action.listen({ onResult, onFailure });
  action.run(pointA, here);
  stop();
  await pass();
  signIn('the next player');
  action.listen({ onResult, onFailure });
  expect(onResult).not.toHaveBeenCalled();
});

it('reports to a new screen even if the previous one unmounts after it', async () => {
  const action = await start();
  const listener = { onResult, onFailure };
  const stop = action.listen(listener);
  action.listen(listener);
  stop();
  await action.run(pointA, here);
  expect(onResult).toHaveBeenCalledTimes(1);
});

describe('the app is closed', () => {
  it.each([
    ['an hour later', 3_600_000, 1],
    ['unless the server has forgotten the key', 25 * 3_600_000, 0],
  ])('before the response arrives: requests the result again %s', async (_name, afterMs, asked) => {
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

  it('before the player has seen the report: shows it again without a request', async () => {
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

  it('before the player has seen the report: counts a clean scan only once', async () => {
    const sample = { calibrated: true } as ScanAnswer['sample'];
    replies = [{ status: 200, body: scan({ sample }) }];
    const first = await start();
    await first.run(pointA, here);
    first.close();
    await start();
    expect(useCleanReadoutStore.getState().streak).toBe(1);
  });
});

it.each([
  ['is repeated for the player who made it', 'anna', 1],
  ['is not repeated for the next player', 'boris', 0],
])('a scan without a response %s', async (_name, next, asked) => {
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
