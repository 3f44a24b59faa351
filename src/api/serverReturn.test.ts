import { QueryObserver } from '@tanstack/react-query';
import { devWeek } from '@/dev/cases/newbieCases';
import { type AppActivity, appState } from '@/platform/appState/appState';
import { useSession } from '@/session/sessionStore';
import { accountApi } from './accountApi';
import { setMeReader } from './apiRequest';
import { get } from './client';
import { meQueryOptions } from './meQuery';
import { setOsNotifPermission } from './notifPermissionStore';
import { nullIfDisabled } from './nullIfDisabled';
import { queryClient } from './queryClient';
import { onServerReturn } from './serverReturn';
import { getNewbieWeekState } from './stores/newbieWeekStore';
import { me } from './testing/records';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/foundation/walkLog');

type Reply = { status: number; body: object } | 'lost';

let replies: Record<string, Reply> = {};
let requests: string[] = [];
const badges = { badges: [] };
const works = { status: 200, body: badges };

let now = Date.now();
beforeEach(() => {
  // Hours later, the failures of the previous test no longer count.
  now += 10_000_000;
  jest.useFakeTimers({ now });
  setOsNotifPermission('granted');
  useSession.getState().setSession('token', 'account');
  requests = [];
  globalThis.fetch = (async (url: string) => {
    const path = url.slice(url.indexOf('/v1/'));
    requests.push(path);
    const reply = replies[path] ?? works;
    if (reply === 'lost') throw new TypeError('Network request failed');
    const text = async () => JSON.stringify(reply.body);
    return { status: reply.status, headers: new Headers(), text };
  }) as unknown as typeof fetch;
});
afterEach(async () => {
  queryClient.clear();
  // Ends the timer of the last failure.
  replies = {};
  await pass(600);
  jest.useRealTimers();
});

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/** Shows the badges, and notes each state that a screen would render. */
function showBadges(options = {}) {
  const screen = new QueryObserver(queryClient, {
    queryKey: ['badges'],
    queryFn: () => get('/v1/badges'),
    ...options,
  });
  const states: string[] = [];
  const leave = screen.subscribe(({ status }) => {
    if (states.at(-1) !== status) states.push(status);
  });
  return { states, leave };
}

test('loads what is missing once the server responds again, and shows the error until then', async () => {
  replies = { '/v1/badges': 'lost', '/v1/me': 'lost' };
  const { states, leave } = showBadges();
  await pass(120);
  expect(states).toEqual(['pending', 'error']);
  replies = {};
  await pass(15);
  expect(states).toEqual(['pending', 'error', 'pending', 'success']);

  requests = [];
  await pass(600);
  expect(requests).toEqual([]);
  leave();
});

test.each([
  ['a proxy responds instead', { status: 404, body: {} }],
  ['the server receives too many requests', { status: 429, body: { error: 'RATE_LIMITED' } }],
])('waits while %s', async (_, away) => {
  replies = { '/v1/badges': 'lost', '/v1/me': 'lost' };
  const { states, leave } = showBadges();
  await pass(5);
  replies = { '/v1/badges': away, '/v1/me': away };
  await pass(30);
  replies = {};
  await pass(15);
  expect(states.at(-1)).toBe('success');
  leave();
});

test.each([null, { available: false }])(
  'loads features that look disabled (%j) because a proxy responded with 404',
  async (disabled) => {
    const away = { status: 404, body: {} };
    replies = { '/v1/badges': away, '/v1/me': away };
    const { states, leave } = showBadges({
      queryFn: async () => (await nullIfDisabled(() => get('/v1/badges'))) ?? disabled,
      staleTime: Number.POSITIVE_INFINITY,
    });
    const me = new QueryObserver(queryClient, meQueryOptions('en'));
    const leaveMe = me.subscribe(() => {});
    await pass(600);
    expect(requests.length).toBeLessThan(70);
    expect([states.at(-1), me.getCurrentResult().status]).toEqual(['success', 'error']);
    replies = {};
    await pass(70);
    expect(queryClient.getQueryData(['badges'])).toEqual(badges);
    expect(me.getCurrentResult().status).toBe('success');
    leave();
    leaveMe();
  },
);

test('loads features that look disabled after a second outage, soon after the first', async () => {
  const away: Reply = { status: 404, body: {} };
  replies = { '/v1/me': 'lost' };
  get('/v1/me').catch(() => {});
  await pass(5);
  replies = {};
  await pass(10);

  replies = { '/v1/badges': away, '/v1/looks': away, '/v1/me': away };
  const { states, leave } = showBadges();
  const looks = new QueryObserver(queryClient, {
    queryKey: ['looks'],
    queryFn: () => nullIfDisabled(() => get('/v1/looks')),
  });
  const leaveLooks = looks.subscribe(() => {});
  await pass(15);
  expect([states.at(-1), looks.getCurrentResult().data]).toEqual(['error', null]);
  replies = {};
  await pass(60);
  expect([states.at(-1), looks.getCurrentResult().data]).toEqual(['success', expect.anything()]);
  leave();
  leaveLooks();
});

test('a feature that the server disables disappears at once, and is not requested again', async () => {
  const { states, leave } = showBadges({ queryFn: () => nullIfDisabled(() => get('/v1/badges')) });
  await pass(5);
  replies = { '/v1/badges': { status: 404, body: {} } };
  void queryClient.refetchQueries();
  await pass(1);
  expect([states.at(-1), queryClient.getQueryData(['badges'])]).toEqual(['success', null]);
  requests = [];
  await pass(600);
  expect(requests).toEqual([]);
  leave();
});

test.each<[string, Reply, object, boolean]>([
  ['refetches after a server error', { status: 503, body: {} }, {}, true],
  ['refetches after a rejected token', { status: 401, body: { error: 'OTHER' } }, {}, true],
  // It could open the login wall again.
  [
    'does not refetch after another error response',
    { status: 403, body: { error: 'NO' } },
    {},
    false,
  ],
  [
    'does not refetch a query that may only load on request',
    'lost',
    { refetchOnReconnect: false },
    false,
  ],
])('%s', async (_, failure, options, isRefetched) => {
  replies = { '/v1/badges': failure, '/v1/me': 'lost' };
  get('/v1/me').catch(() => {});
  const { states, leave } = showBadges(options);
  await pass(5);
  expect(states).toEqual(['pending', 'error']);
  replies = {};
  await pass(15);
  expect(states.at(-1)).toBe(isRefetched ? 'success' : 'error');
  leave();
});

test.each<Reply>(['lost', { status: 503, body: {} }, { status: 429, body: { error: 'NO' } }])(
  'does not repeat a request while only this kind fails (%j)',
  async (failure) => {
    replies = { '/v1/badges': failure };
    const { states, leave } = showBadges();
    await pass(600);
    expect(states).toEqual(['pending', 'error']);
    expect(requests.length).toBeLessThan(10);
    leave();
  },
);

test('an app in the background asks only after it has returned', async () => {
  let tell = (_: AppActivity) => {};
  const isActive = jest.spyOn(appState, 'isActive').mockReturnValue(false);
  jest.spyOn(appState, 'subscribe').mockImplementation((listener) => {
    tell = listener;
    return () => {};
  });
  const returned = jest.fn();
  const stop = onServerReturn(returned);
  replies = { '/v1/me': 'lost' };
  get('/v1/me').catch(() => {});
  await pass(5);
  requests = [];
  await pass(600);
  expect(requests).toEqual([]);
  replies = {};
  isActive.mockReturnValue(true);
  tell('active');
  await pass(15);
  expect(returned).toHaveBeenCalledTimes(1);
  stop();
  jest.restoreAllMocks();
});

test('a player who has signed out causes no more requests', async () => {
  const returned = jest.fn();
  const stop = onServerReturn(returned);
  replies = { '/v1/badges': 'lost', '/v1/me': 'lost' };
  const lost = get('/v1/badges').catch(() => {});
  await pass(5);
  await lost;
  useSession.getState().setAccessToken(null);
  requests = [];
  await pass(60);
  expect(requests).toEqual([]);
  expect(returned).not.toHaveBeenCalled();
  stop();
});

test('a change of player does not show that the server responds again', async () => {
  const returned = jest.fn();
  const stop = onServerReturn(returned);
  replies = { '/v1/badges': 'lost', '/v1/me': 'lost' };
  get('/v1/badges').catch(() => {});
  await pass(5);
  const { fetch } = globalThis;
  globalThis.fetch = () => new Promise(() => {});
  await pass(10);
  useSession.getState().setSession('another', 'guest', 'new');
  await pass(1);
  expect(returned).not.toHaveBeenCalled();
  globalThis.fetch = fetch;
  stop();
});

test('uses the first response after an outage: the server sends some news only once', async () => {
  setMeReader(accountApi.getMe);
  replies = { '/v1/me': 'lost' };
  get('/v1/me').catch(() => {});
  await pass(5);
  const newbieWeek = { ...devWeek(2), legacyGifts: true };
  replies = { '/v1/me': { status: 200, body: me({ newbieWeek }) } };
  await pass(10);
  expect(getNewbieWeekState().legacyPending).toBe(true);
});
