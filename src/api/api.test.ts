import type { PouchAnswer } from '@/contract/pouch';
import { flushWalkLog } from '@/foundation/walkLog';
import { walkLogFolder } from '@/platform/files/files';
import { useSession } from '@/session/sessionStore';
import { api } from './api';
import { PlayerChangedError } from './apiErrors';
import { queryClient } from './queryClient';
import { getAlbumProgress } from './stores/albumStore';
import { getInviteGifts } from './stores/inviteGiftStore';
import { getNewbieWeekState } from './stores/newbieWeekStore';
import { POUCH_KEY } from './stores/pouchCache';
import { getScanCharge } from './stores/scanChargeStore';
import { getScannerLevelState } from './stores/scannerStore';
import { useStarterKitStore } from './stores/starterKitStore';
import { useWalkStore } from './stores/walkStore';
import { getWalkTaskState } from './stores/walkTaskStore';
import { holdRequests } from './testing/holdRequests';
import * as record from './testing/records';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const network = holdRequests();
const request = { lat: 1, lng: 2, idempotencyKey: 'scan-1' };
const inAnHour = Math.floor(Date.now() / 1000) + 3600;
const token = (name: string) => `${name}.${btoa(JSON.stringify({ exp: inAnHour }))}.sign`;
const play = (name: string) => useSession.getState().setSession(token(name), 'guest');

/** The player's values from all stores. */
const game = () => ({
  xp: getScannerLevelState().scanner?.totalXp,
  cells: getAlbumProgress().counter?.x,
  task: getWalkTaskState().task?.progress,
  charge: getScanCharge(),
  kit: useStarterKitStore.getState().kit?.done,
  week: getNewbieWeekState().week?.filled,
});

const richScan = record.scan({
  scanner: record.progress(30),
  album: record.album(1, { outcome: 'newCell' }),
  walkTask: {
    task: record.walkTask(1),
    advanced: true,
    completedNow: false,
    issuedNow: false,
  },
  scanCharge: { counted: true, fifth: false, every: 5, lit: 1, bonusXp: 0, stone: null },
  newbieDay: { cell: 1, gift: null },
  starterKit: record.kit(1),
  walk: { canFinish: true },
  invite: { gift: { id: 'gift', role: 'friend' } },
});
const afterScan = {
  xp: 30,
  cells: 1,
  task: 1,
  charge: { status: 'on', lit: 1, every: 5, stonePending: false },
  kit: 1,
  week: 1,
};

beforeEach(() => play('guest'));
afterEach(() => {
  useSession.getState().setAccessToken(null);
  queryClient.clear();
  flushWalkLog();
});

test('updates all stores after a scan, and keeps them when an older account response arrives', async () => {
  const first = api.getMe();
  await (await network.sent('GET /v1/me')).answer(record.me());
  await first;

  const slow = api.getMe();
  const slowRequest = await network.sent('GET /v1/me');
  const scan = api.scan(request);
  await (await network.sent('POST /v1/scan')).answer(richScan);
  expect(await scan).toEqual(richScan);
  expect(game()).toEqual(afterScan);
  expect(useWalkStore.getState().current).toEqual({ canFinish: true });
  expect(getInviteGifts()).toHaveLength(1);

  await slowRequest.answer(record.me());
  await slow;
  expect(game()).toEqual(afterScan);
});

test('counts a replayed scan only once', async () => {
  const answers = [richScan, { ...richScan, replayed: true, starterKit: record.kit(6) }];
  for (const answer of answers) {
    const scan = api.scan(request);
    await (await network.sent('POST /v1/scan')).answer(answer);
    await scan;
  }
  expect(game()).toMatchObject({ xp: 30, cells: 1, task: 1, kit: 1 });
  expect(getAlbumProgress().scanEvent).toBeNull();
  expect(getWalkTaskState().scanEvent).toBeNull();
  expect(getInviteGifts()).toHaveLength(1);
});

test('reloads the walk and the pouch after the response of a repeated scan, which may be old', async () => {
  const keys = [['walks', 'summary'], POUCH_KEY];
  for (const key of keys) queryClient.setQueryData(key, { available: false });
  const scan = api.scan(request, { isNews: true });
  await (await network.sent('POST /v1/scan')).answer({ ...richScan, replayed: true });
  await scan;
  // Most repeated responses are seconds old, and the walk may fail to load.
  expect(useWalkStore.getState().current).toEqual({ canFinish: true });
  expect(keys.map((key) => queryClient.getQueryState(key)?.isInvalidated)).toEqual([true, true]);
});

test("applies the rest of a scan's response if one part fails", async () => {
  queryClient.setQueryData(POUCH_KEY, { available: true, pouch: {} as PouchAnswer });
  const stone = { id: 'stone', origin: 'walk', createdAt: '2026-05-01T08:00:00Z', rock: null };
  const answer = { ...richScan, pouchStone: { stone, count: 2, cap: 6 } };
  const scan = api.scan(request);
  await (await network.sent('POST /v1/scan')).answer(answer);
  expect(await scan).toEqual(answer);
  expect(game()).toEqual({ ...afterScan, week: undefined });
  flushWalkLog();
  expect(walkLogFolder().file('walk.log').readText()).toContain('apply pouchStone failed');
});

test('drops responses for the previous player, and starts the next one with empty stores', async () => {
  const scan = api.scan(request);
  await (await network.sent('POST /v1/scan')).answer(richScan);
  await scan;
  const late = api.getMe();
  const lateRequest = await network.sent('GET /v1/me');

  play('another');
  expect(game()).toMatchObject({ xp: undefined, cells: undefined, charge: { status: 'loading' } });
  const dropped = expect(late).rejects.toThrow(PlayerChangedError);
  await lateRequest.answer(record.me({ scanner: record.scanner(90) }));
  await dropped;
  expect(game().xp).toBeUndefined();

  const own = api.getMe();
  await (await network.sent('GET /v1/me')).answer(record.me({ scanner: record.scanner(5) }));
  await own;
  expect(game().xp).toBe(5);
});

test('keeps all progress of a guest who links an account while a request is pending', async () => {
  const scan = api.scan(request);
  await (await network.sent('POST /v1/scan')).answer(richScan);
  await scan;
  const asGuest = api.getMe();
  const askedAsGuest = await network.sent('GET /v1/me');
  useSession.getState().setSession(token('account'), 'account', 'last');
  expect(game()).toMatchObject({ xp: 30, cells: 1, kit: 1 });

  const user = { ...record.me().user, guest: true };
  const answer = record.me({ user, scanner: record.scanner(40), starterKit: record.kit(1) });
  await askedAsGuest.answer(answer);
  await asGuest;
  expect(game()).toMatchObject({ xp: 40, kit: 1 });
  expect(useSession.getState().accountKind).toBe('account');
});

test('applies all of an account response that renews the token', async () => {
  const me = api.getMe();
  const answer = record.me({ starterKit: record.kit(2), newbieWeek: record.week(3) });
  await (await network.sent('GET /v1/me')).answer(answer, { 'x-access-token': token('renewed') });
  await me;
  expect(useSession.getState().accessToken).toBe(token('renewed'));
  expect(game()).toMatchObject({ kit: 2, week: 3 });
});

test('keeps the look that the player chose last when older responses arrive', async () => {
  const worn = () => getScannerLevelState().scanner?.deviceLook.body.id;
  const me = api.getMe();
  await (await network.sent('GET /v1/me')).answer(record.me());
  await me;

  const looks = api.getLooks();
  const scan = api.scan(request);
  const [looksRequest, scanRequest] = [
    await network.sent('GET /v1/looks'),
    await network.sent('POST /v1/scan'),
  ];
  const wear = api.wearLook('red');
  await (await network.sent('POST /v1/looks/wear')).answer({ deviceLook: record.look('red') });
  await wear;
  await looksRequest.answer({ looks: [], deviceLook: record.look('plain') });
  const kitReward = record.kit(1, { scanner: record.progress(40) });
  await scanRequest.answer({ ...richScan, starterKit: kitReward });
  await Promise.all([looks, scan]);
  expect([worn(), game().xp]).toEqual(['red', 40]);
});

test.each([
  ['stone', () => api.openPouchStone('a'), 'POST /v1/me/pouch/stones/a/open'],
  ['terrain search', () => api.terrainScan(1, 2), 'POST /v1/map/terrain-scan'],
])('refetches the badges after a %s that brings a new grade', async (_, ask, call) => {
  for (const badgeUp of [[], [{ key: 'fog', grade: 1 }]]) {
    queryClient.setQueryData(['badges'], { badges: [] });
    const asked = ask();
    await (await network.sent(call)).answer({ badgeUp });
    await asked;
    const { isInvalidated } = queryClient.getQueryState(['badges'])!;
    expect(isInvalidated).toBe(badgeUp.length > 0);
  }
});

test.each([
  {
    what: 'points within 5 km',
    ask: () => api.getMapPoints(1.5, -2),
    call: 'GET /v1/map-points?lat=1.5&lng=-2&radiusM=5000',
  },
  { what: 'up to 200 cards', ask: () => api.getCollection(), call: 'GET /v1/collection?limit=200' },
  {
    what: 'an id with special characters',
    ask: () => api.getCard('a/b c'),
    call: 'GET /v1/cards/a%2Fb%20c',
  },
  {
    what: 'a trade with any partner',
    ask: () => api.getTradeOffer('c'),
    call: 'GET /v1/me/trades/stacks/c',
  },
  {
    what: 'a trade with one partner',
    ask: () => api.getTradeOffer('c', 's 1'),
    call: 'GET /v1/me/trades/stacks/c?partnerSampleId=s%201',
  },
  {
    what: 'hints without an invalid position',
    ask: () => api.getWhereToLook('7', { lat: Number.NaN, lng: 1 }),
    call: 'GET /v1/where-to-look?taxonId=7',
  },
  {
    what: 'a walk task without a position',
    ask: () => api.replaceWalkTask(null),
    call: 'POST /v1/walk-task/replace',
    body: {},
  },
  {
    what: 'a gift without a recipient',
    ask: () => api.createGift('s'),
    call: 'POST /v1/me/gifts',
    body: { sampleId: 's' },
  },
  {
    what: 'to link a guest to an account',
    ask: () => api.linkGuestGoogle(' x '),
    call: 'POST /v1/auth/google/link',
    body: { idToken: 'x' },
  },
])('requests $what', async ({ ask, call, body }) => {
  const asked = Promise.allSettled([ask()]);
  const sent = await network.sent(call);
  expect(sent.body).toEqual(body);
  await sent.answer({});
  await asked;
});

test('parses the collection again only after a change', async () => {
  const read = async (cards: number) => {
    const asked = api.getCollection();
    const sent = await network.sent('GET /v1/collection?limit=200');
    await sent.answer({ totals: { cards } });
    return asked;
  };
  const first = await read(1);
  expect(await read(1)).toBe(first);
  expect((await read(2)).totals.cards).toBe(2);
});

test.each([7, 0, '7', 'a'])(
  'sends the id %j back unchanged, also after it was in a URL or a file',
  async (came) => {
    const target = api.getWhereToLookTarget();
    const sent = await network.sent('GET /v1/me/where-to-look/target');
    await sent.answer({ target: { taxonId: came } });
    const id = decodeURIComponent(encodeURIComponent((await target).target!.taxonId));

    void api.getWhereToLook(id).catch(() => {});
    void api.getCard(id).catch(() => {});
    void api.putWhereToLookTarget(id).catch(() => {});
    await network.sent(`GET /v1/where-to-look?taxonId=${came}`);
    await network.sent(`GET /v1/cards/${came}`);
    const put = await network.sent('PUT /v1/me/where-to-look/target');
    expect(put.body).toEqual({ taxonId: came });
  },
);

test('rejects invalid arguments without sending a request', async () => {
  const before = network.held.length;
  await expect(api.getCard('..')).rejects.toThrow();
  await expect(api.signInWithGoogle('a.b.c')).rejects.toThrow('id_token');
  await expect(api.signInWithGoogle(undefined)).rejects.toThrow('id_token');
  expect(network.held).toHaveLength(before);
});
