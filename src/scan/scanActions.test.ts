import { setOsNotifPermission } from '@/api/notifPermissionStore';
import { scan } from '@/api/testing/records';
import type { ScanRequest } from '@/contract/scan';
import { testPoint } from '@/points/testPoint';
import { useSession } from '@/session/sessionStore';
import { createScanAction } from './scanActions';
import { useScanRequest } from './scanRequestStore';

jest.mock('@/platform/files/files');

const pointA = testPoint('a');
const pointB = testPoint('b');
const here = { lat: 55.75, lng: 37.6 };
const there = { lat: 55.76, lng: 37.7 };

type Reply = 'lost' | { status: number; body: object };
const good: Reply = { status: 200, body: scan() };
const refused = (status: number, error: string): Reply => ({ status, body: { error } });

/** The bodies that reached the network, and how each is answered; the last reply serves the rest. */
let sent: ScanRequest[];
let replies: Reply[];

const onResult = jest.fn();
const onFailure = jest.fn();
const listener = { onResult, onFailure };

beforeEach(() => {
  jest.useFakeTimers();
  setOsNotifPermission('granted');
  sent = [];
  replies = [good];
  onResult.mockClear();
  onFailure.mockClear();
  useSession.getState().setSession('player', 'guest');
  globalThis.fetch = (async (_url: string, { body }: { body: string }) => {
    sent.push(JSON.parse(body));
    const reply = (replies.length > 1 ? replies.shift() : replies[0]) ?? 'lost';
    if (reply === 'lost') throw new TypeError('Network request failed');
    const text = async () => JSON.stringify(reply.body);
    return { status: reply.status, statusText: '', headers: new Headers(), text };
  }) as unknown as typeof fetch;
});
afterEach(() => jest.useRealTimers());

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const keys = () => sent.map(({ idempotencyKey }) => idempotencyKey);
const state = () => useScanRequest.getState();

/** One run of the app. */
async function start() {
  const action = createScanAction();
  const stop = action.listen(listener);
  await pass();
  return {
    ...action,
    /** Nothing that it still had in hand happens any more. */
    close: () => {
      stop();
      jest.clearAllTimers();
    },
    run: async (...args: Parameters<typeof action.run>) => {
      action.run(...args);
      await pass();
    },
  };
}

it('sends the point, the place and what is known of the position, and hands on the answer', async () => {
  const action = await start();
  await action.run(pointA, here, { accuracyM: 12 });
  expect(sent).toEqual([
    { mapPointId: 'a', ...here, idempotencyKey: expect.any(String), accuracyM: 12 },
  ]);
  expect(sent[0]?.idempotencyKey).toMatch(/^scan-[0-9a-z]+-[0-9a-z]{14}$/);
  expect(onResult).toHaveBeenCalledTimes(1);
  expect(state()).toMatchObject({ isPending: false, hasPendingAction: false });
});

it('tries a lost scan three times with one key, then tells once and keeps it', async () => {
  replies = ['lost'];
  const action = await start();
  await action.run(pointA, here);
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
  expect(state().lastFailure?.code).toBe('NETWORK');

  replies = [good];
  await action.run(pointA, there);
  expect(sent[3]).toEqual(sent[0]);
  expect(new Set(keys()).size).toBe(1);
  expect(state().hasPendingAction).toBe(false);
});

it.each([
  ['a refusal that is final', refused(422, 'OUT_OF_RANGE'), pointA, false],
  ['too many scans', refused(429, 'RATE_LIMITED'), pointA, true],
  ['too many scans, then another point', refused(429, 'RATE_LIMITED'), pointB, false],
  ['too many scans, then the ground underfoot', refused(429, 'RATE_LIMITED'), null, false],
])('%s: the next scan is the same one or not', async (_name, reply, next, same) => {
  replies = [reply, good];
  const action = await start();
  await action.run(pointA, here);
  expect(sent).toHaveLength(1);
  await action.run(next, here);
  const [first, second] = keys();
  expect(first === second).toBe(same);
});

it('reuses a scan of the ground underfoot', async () => {
  replies = [refused(429, 'RATE_LIMITED'), good];
  const action = await start();
  await action.run(null, here);
  action.retryPending();
  await pass();
  expect(sent[0]).not.toHaveProperty('mapPointId');
  expect(sent[1]).toEqual(sent[0]);
});

it('sends one scan at a time, the waits between tries included', async () => {
  replies = ['lost', good];
  const action = await start();
  await action.run(pointA, here);
  await action.run(pointB, here);
  await pass(900);
  expect(sent.map(({ mapPointId }) => mapPointId)).toEqual(['a', 'a']);
});

it('does not make the scan of one player in the name of the next', async () => {
  replies = ['lost', good];
  const action = await start();
  await action.run(pointA, here);
  useSession.getState().setSession('next', 'guest');
  await pass(5000);
  expect(sent).toHaveLength(1);
  expect(onFailure).not.toHaveBeenCalled();
  expect(state()).toMatchObject({ isPending: false, hasPendingAction: false });
  await action.run(pointA, here);
  expect(new Set(keys()).size).toBe(2);
});

it.each([
  ['a minute later', 60_000, 'player', true],
  ['an hour later', 3_600_000, 'player', false],
  ['by another player', 60_000, 'next', false],
])(
  'an app that was closed during a scan and is opened %s',
  async (_name, afterMs, token, again) => {
    replies = ['lost'];
    const first = await start();
    await first.run(pointA, here);
    first.close();
    jest.setSystemTime(Date.now() + afterMs);
    if (token !== 'player') useSession.getState().setSession(token, 'guest');

    replies = [good];
    sent = [];
    await start();
    await pass();
    expect(sent).toHaveLength(again ? 1 : 0);
    expect(onResult).toHaveBeenCalledTimes(again ? 1 : 0);
    await (await start()).close();
    await pass();
    expect(onResult).toHaveBeenCalledTimes(again ? 1 : 0);
  },
);
