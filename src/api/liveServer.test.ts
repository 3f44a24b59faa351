import { runInThisContext } from 'node:vm';
import type { ScanAnswer } from '@/contract/scan';
import { config } from '@/platform/config';
import { device } from '@/platform/device/device';
import { useSession } from '@/session/sessionStore';
import { startTestServer, type TestServer } from '../../server/testing/testServer';
import { api } from './api';
import { setOsNotifPermission } from './notifPermissionStore';
import { queryClient } from './queryClient';
import { getAlbumProgress } from './stores/albumStore';
import { getNewbieWeekState } from './stores/newbieWeekStore';
import { POUCH_KEY, type PouchEntry } from './stores/pouchCache';
import { getScanCharge } from './stores/scanChargeStore';
import { getScannerLevelState } from './stores/scannerStore';
import { useStarterKitStore } from './stores/starterKitStore';
import { getWalkTaskState } from './stores/walkTaskStore';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');

const home = { lat: 50.7252, lng: -2.9366 };
let table: TestServer;

beforeAll(async () => {
  globalThis.fetch = runInThisContext('fetch');
  table = await startTestServer();
  config.apiUrl = table.server.url;
  jest.spyOn(device, 'timeZone').mockReturnValue('UTC');
  setOsNotifPermission('granted');
});
afterAll(async () => {
  useSession.getState().setAccessToken(null);
  queryClient.clear();
  await table.close();
});

/** The player's values from all stores. */
const game = () => ({
  xp: getScannerLevelState().scanner?.totalXp,
  level: getScannerLevelState().scanner?.level,
  hasNewLook: getScannerLevelState().scanner?.deviceLook.hasNew,
  album: getAlbumProgress().counter,
  task: getWalkTaskState().task,
  charge: getScanCharge(),
  kit: useStarterKitStore.getState().kit?.done,
  week: getNewbieWeekState().week?.filled,
  stones: queryClient.getQueryData<PouchEntry>(POUCH_KEY)?.pouch?.stones,
});

async function read(): Promise<void> {
  await api.getMe();
  const queryFn = async () => ({ available: true, pouch: await api.getPouch() });
  await queryClient.fetchQuery({ queryKey: POUCH_KEY, queryFn, staleTime: 0 });
}

const passHours = (hours: number) => table.call('POST', '/dev/clock', { body: { hours } });

/** Scans the player's position and then the nearest points, with time in between to walk there. */
async function walk(scans: number): Promise<ScanAnswer[]> {
  const answers = [await api.scan({ ...home, idempotencyKey: 'underfoot' })];
  const { items } = await api.getMapPoints(home.lat, home.lng);
  for (const { id, lat, lng } of items.slice(0, scans - 1)) {
    await passHours(0.5);
    answers.push(await api.scan({ mapPointId: id, lat, lng, idempotencyKey: `scan-${id}` }));
  }
  return answers;
}

test('gives the stores the same values after scans as after a restart', async () => {
  // Start at noon, so that the whole walk is on one day.
  await passHours(36 - new Date().getUTCHours());
  const { token } = await table.guest();
  useSession.getState().setSession(token, 'guest');
  await read();
  expect(game()).toMatchObject({
    xp: 0,
    level: 1,
    hasNewLook: false,
    album: null,
    kit: 0,
    week: 0,
  });

  const scans = await walk(6);
  const moved = game();
  expect(scans.at(-1)).toMatchObject({ scanCharge: { fifth: true, lit: 0 }, replayed: false });
  expect(moved).toMatchObject({ hasNewLook: true, task: { kind: expect.any(String) }, week: 1 });
  expect(moved.album?.x).toBeGreaterThan(0);
  expect(moved.kit).toBeGreaterThan(1);
  expect(moved.stones).toHaveLength(2);

  useSession.getState().setAccessToken(null);
  expect(game()).toMatchObject({ xp: undefined, charge: { status: 'loading' }, stones: undefined });
  useSession.getState().setSession(token, 'guest');
  await read();
  // The scans may have filled a later volume than the one that is next to be filled.
  expect(game()).toEqual({
    ...moved,
    album: expect.objectContaining({ key: moved.album?.key, x: expect.any(Number) }),
  });
});
