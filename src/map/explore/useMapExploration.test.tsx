import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { api } from '@/api/api';
import { ApiError, NetworkError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { me, scan } from '@/api/testing/records';
import type { MapPoint, MapPointsAnswer, TerrainScanAnswer } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { useToastStore } from '@/foundation/toastStore';
import { type DevicePosition, location } from '@/platform/location/location';
import { network } from '@/platform/network/network';
import { testPoint, testPreview, testReading } from '@/points/testPoint';
import { useSession } from '@/session/sessionStore';
import { MapEffects } from '../MapEffects';
import { useMapPoints } from './mapPointsStore';
import { useMapExploration } from './useMapExploration';

let mockFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockFocused }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network', () => ({
  network: { isOnline: () => true, subscribe: () => () => {} },
}));
jest.mock('@/platform/sound/sound', () => ({ sound: {} }));
jest.mock('@/platform/notifications/notifications', () => ({}));

/** API calls stay pending until the test resolves them. */
type Call<Answer> = {
  give: (answer: Answer) => Promise<void>;
  refuse: (error: Error) => Promise<void>;
};
function hold<Answer>(method: 'getMapPoints' | 'scan' | 'terrainScan'): Call<Answer>[] {
  const calls: Call<Answer>[] = [];
  jest.spyOn(api, method).mockImplementation(
    () =>
      new Promise<never>((resolve, reject) => {
        calls.push({
          give: (answer) => act(async () => resolve(answer as never)),
          refuse: (error) => act(async () => reject(error)),
        });
      }),
  );
  return calls;
}

let pointCalls: Call<MapPointsAnswer>[];
let scanCalls: Call<ScanAnswer>[];
let searchCalls: Call<TerrainScanAnswer>[];
let walk: (position: DevicePosition) => void;
let switchLocation: () => void;
let services: boolean;
const listeners = new Set<(online: boolean) => void>();
const comeOnline = () => {
  for (const listener of listeners) listener(true);
};

const north = (metres: number): DevicePosition => {
  const { lat, lng } = testPoint('there', { north: metres });
  return { lat, lng, accuracyM: 5, headingDeg: null, mocked: false };
};
const points = (...items: MapPoint[]): MapPointsAnswer => ({
  items,
  terrainPulses: null,
  nearestUnread: null,
  firstScanHere: false,
  osmFillPending: false,
});
const unread = (id: string, metres = 0) =>
  testPoint(id, { north: metres, reading: testReading('NOT_STARTED') });
const toast = () => useToastStore.getState().message;

beforeEach(() => {
  mockFocused = true;
  jest.useFakeTimers();
  useMapPoints.setState(useMapPoints.getInitialState());
  useToastStore.getState().clear();
  useSession.getState().setSession('first', 'guest');
  pointCalls = hold('getMapPoints');
  scanCalls = hold('scan');
  searchCalls = hold('terrainScan');
  jest.spyOn(api, 'getMe').mockResolvedValue(me());
  services = true;
  Object.assign(network, {
    subscribe: (listener: (online: boolean) => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  });
  Object.assign(location, {
    getPermission: async () => ({ status: 'granted', canAskAgain: true }),
    servicesEnabled: async () => services,
    watchSwitches: (listener: () => void) => {
      switchLocation = listener;
      return () => {};
    },
    lastKnown: async () => null,
    current: async () => north(0),
    watch: async (_options: unknown, listener: typeof walk) => {
      walk = listener;
      return () => {};
    },
  });
});
afterEach(() => jest.useRealTimers());

const OnTheMap = ({ children }: { children: ReactNode }) => (
  <QueryProvider>
    <MapEffects />
    {children}
  </QueryProvider>
);

/** The player is at point "a"; "b" is 100 m away. */
async function explore() {
  const { result } = await renderHook(useMapExploration, { wrapper: OnTheMap });
  await act(() => jest.advanceTimersByTimeAsync(0));
  await pointCalls[0]?.give(points(unread('a'), unread('b', 100)));
  const now = () => result.current;
  const states = () =>
    Object.fromEntries(now().mapPointsForMapMarkers.map(({ id, readState }) => [id, readState]));
  await act(async () => now().setSelectedId('a'));
  return { now, states, scanSelected: () => act(async () => void now().runScan()) };
}

it('updates distance, range and possible scans with every step', async () => {
  const { now } = await explore();
  expect(now()).toMatchObject({ selectedPlace: { inRange: true, distanceM: 0 }, canScan: true });
  await act(async () => walk(north(45)));
  expect(now().selectedPlace?.distanceM).toBeCloseTo(45, 0);
  expect(now().canScan).toBe(false);
  expect(pointCalls).toHaveLength(1);
});

it('reports the way of a player who walks with another tab open, but shows no new points', async () => {
  const { states } = await explore();
  mockFocused = false;
  await act(async () => walk(north(10)));
  expect(pointCalls).toHaveLength(1);
  await act(async () => walk(north(60)));
  expect(pointCalls).toHaveLength(2);
  await pointCalls[1]?.give(points(unread('c', 60)));
  expect(Object.keys(states())).toEqual(['a', 'b']);
});

it('keeps the result of a scan when older points arrive later', async () => {
  const { now, states, scanSelected } = await explore();
  await scanSelected();
  expect(now()).toMatchObject({ canScan: false, scan: { isPending: true } });
  await act(async () => now().refreshMapItems());
  await act(async () => now().setSelectedId('b'));
  expect(now().runScan()).toBe(false);

  const preview = testPreview({ poolTotal: 3 });
  const site = { ...scan().site, mapPointId: 'a' };
  await scanCalls[0]?.give(scan({ site, reading: testReading('COMPLETED'), preview }));
  expect(states()).toEqual({ a: 'COMPLETED', b: 'NOT_STARTED' });
  expect(now().mapItems.map((point) => point.preview)).toEqual([preview, null]);
  expect(scanCalls).toHaveLength(1);

  // The scan has requested new points. The response to the earlier request is outdated.
  expect(pointCalls).toHaveLength(3);
  await pointCalls[2]?.give(points(unread('a'), unread('c')));
  await pointCalls[1]?.give(points(unread('b')));
  expect(states()).toEqual({ a: 'COMPLETED', c: 'NOT_STARTED' });
});

it('catches up after a scan whose first response was lost', async () => {
  const { now, scanSelected } = await explore();
  const readAgain = jest.spyOn(queryClient, 'invalidateQueries');
  await scanSelected();
  for (const wait of [900, 2200, 0]) {
    await scanCalls.at(-1)?.refuse(new NetworkError('', ''));
    await act(() => jest.advanceTimersByTimeAsync(wait));
  }
  expect(now().mapNetworkDown).toBe(true);
  expect(readAgain).not.toHaveBeenCalled();

  await scanSelected();
  await scanCalls.at(-1)?.give(scan({ replayed: true, status: 'site_read' }));
  expect(readAgain).toHaveBeenCalled();
  await pointCalls[1]?.give(points(unread('a')));
  expect(now().mapNetworkDown).toBe(false);
});

it('removes the toast of a failed scan before the report of an earlier one opens', async () => {
  const { now, scanSelected } = await explore();
  await scanSelected();
  for (const wait of [900, 2200, 0]) {
    await scanCalls.at(-1)?.refuse(new NetworkError('', ''));
    await act(() => jest.advanceTimersByTimeAsync(wait));
  }
  await act(async () => now().setSelectedId('b'));
  await scanSelected();
  const availableAt = new Date(Date.now() + 50_000).toISOString();
  const body = { error: 'TRAVEL_IMPLAUSIBLE', availableAt };
  await scanCalls.at(-1)?.refuse(new ApiError('refused', 422, body.error, body));
  expect(toast()).toMatch(/^You can't get there that fast/);
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  await scanCalls.at(-1)?.give(scan());
  expect(now().lastScanResult).not.toBeNull();
  expect(toast()).toBeNull();
});

const refusal = (code: string) => new ApiError('refused', 400, code, null);
it.each([
  ['OUT_OF_RANGE', 'Too far from the point. Move a little closer.', 'a', 1],
  ['LOGIN_REQUIRED', null, 'a', 1],
  ['BAD_BODY', 'The instrument rejected the request.', 'a', 1],
  ['MAP_POINT_REQUIRED', 'Only a marked point can be scanned.', 'a', 2],
  ['MAP_POINT_NOT_FOUND', 'This point is gone — the map has been refreshed.', null, 2],
])('a scan that failed with %s', async (code, text, selected, requests) => {
  const { now, scanSelected } = await explore();
  await scanSelected();
  await scanCalls[0]?.refuse(refusal(code));
  expect(toast()).toBe(text);
  expect(now().selectedId).toBe(selected);
  expect(pointCalls).toHaveLength(requests);
});

it('runs one terrain search at a time, and reports a failure once', async () => {
  const { now } = await explore();
  await act(async () => {
    now().terrainScan.mutate();
    now().terrainScan.mutate();
  });
  expect(searchCalls).toHaveLength(1);
  expect(now().terrainScanBlockedReason).toBe('pending');
  await searchCalls[0]?.refuse(new NetworkError('', ''));
  expect(toast()).toBe('Connection lost. Check your network and try again.');
  expect(now()).toMatchObject({ mapNetworkDown: true, terrainScanBlockedReason: null });
});

it.each([
  ['retries automatically once the network is back', true, 3],
  ['changes no points under another tab when the network is back', false, 2],
])('%s', async (_name, isMapShown, requests) => {
  const { now } = await explore();
  await act(async () => comeOnline());
  expect(pointCalls).toHaveLength(1);
  await act(async () => now().refreshMapItems());
  await pointCalls[1]?.refuse(new NetworkError('', ''));
  expect(now().mapNetworkDown).toBe(true);
  mockFocused = isMapShown;
  await act(async () => walk(north(10)));
  await act(async () => comeOnline());
  expect(pointCalls).toHaveLength(requests);
  await pointCalls[2]?.give(points());
  expect(now().mapNetworkDown).toBe(!isMapShown);
});

it('does not scan from an outdated position', async () => {
  const { now } = await explore();
  services = false;
  await act(async () => switchLocation());
  expect(now()).toMatchObject({ geoPermission: 'denied', fixTrusted: false, canScan: false });
  expect(now().runScan()).toBe(false);
  services = true;
  await act(async () => switchLocation());
  expect(now().canScan).toBe(true);
});

it('resets for the next player', async () => {
  const { now, states, scanSelected } = await explore();
  await scanSelected();
  const site = { ...scan().site, mapPointId: 'a' };
  await scanCalls[0]?.give(scan({ site, reading: testReading('COMPLETED') }));
  await act(async () => useSession.getState().setSession('second', 'account'));
  expect(now()).toMatchObject({ selectedId: null, lastScanResult: null, mapLoaded: false });
  await pointCalls.at(-1)?.give(points(unread('a')));
  expect(states()).toEqual({ a: 'NOT_STARTED' });
  expect(useMapPoints.getState().networkDown).toBe(false);
});
