import { markGeoPermissionSettled, useGeoPermissionGate } from '@/asks/geoPermissionGateStore';
import { links } from '@/platform/links/links';
import {
  type DevicePosition,
  type LocationPermission,
  location,
} from '@/platform/location/location';
import { systemAlert } from '@/platform/systemAlert/systemAlert';
import { createLocator, GEO_SILENCE_MS } from './locatorActions';
import { networkPosition } from './networkPositionQuery';
import type { Position } from './playerPositionStore';

jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/links/links', () => ({ links: {} }));
jest.mock('@/platform/systemAlert/systemAlert', () => ({ systemAlert: jest.fn(async () => {}) }));
jest.mock('./networkPositionQuery', () => ({ networkPosition: jest.fn() }));

const at = (lat: number, rest: Partial<DevicePosition> = {}): DevicePosition => ({
  lat,
  lng: 0,
  accuracyM: 5,
  headingDeg: null,
  mocked: false,
  ...rest,
});

/** Simulated device: the permission, and the result of each request. */
let permission: LocationPermission['status'];
let canAskAgain: boolean;
let services: boolean;
let walk: (position: DevicePosition) => void;
const stopWatch = jest.fn();

let places: Partial<Position>[];
let told: Partial<Position>;
const newLocator = () =>
  createLocator((part) => {
    if (part.coords) places.push(part);
    Object.assign(told, part);
  });
let locator = newLocator();
const found = () => places.map(({ coords, fixMeta }) => `${fixMeta?.source} ${coords?.lat}`);
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** A promise that the test resolves later. */
function later<Value>() {
  let settle: (value: Value) => void = () => {};
  const promise = new Promise<Value>((resolve) => {
    settle = resolve;
  });
  return { promise, settle };
}

beforeEach(() => {
  jest.useFakeTimers();
  permission = 'granted';
  canAskAgain = true;
  services = true;
  useGeoPermissionGate.setState({ settled: false });
  places = [];
  told = {};
  stopWatch.mockClear();
  const answer = async () => ({ status: permission, canAskAgain });
  Object.assign(location, {
    getPermission: jest.fn(answer),
    requestPermission: jest.fn(answer),
    servicesEnabled: async () => services,
    enableServices: jest.fn(async () => {
      services = true;
    }),
    lastKnown: jest.fn(async () => at(1, { accuracyM: 300 })),
    current: jest.fn(async () => at(2)),
    watch: jest.fn(async (_options, listener) => {
      walk = listener;
      return stopWatch;
    }),
  });
  Object.assign(links, { openAppSettings: jest.fn(async () => {}) });
  jest.mocked(networkPosition).mockResolvedValue({ lat: 50, lng: 0 });
  locator = newLocator();
});
afterEach(() => {
  locator.stop();
  jest.useRealTimers();
});

// This test and the next must run first: a denied permission is explained once per app start.
it('neither asks nor explains after the player has just answered in the introduction', async () => {
  permission = 'denied';
  markGeoPermissionSettled();
  locator.start();
  await pass();
  expect(location.requestPermission).not.toHaveBeenCalled();
  expect(systemAlert).not.toHaveBeenCalled();
  expect(told.permission).toBe('denied');
});

it('explains a denied permission once, uses an approximate position, and follows a later change', async () => {
  permission = 'denied';
  locator.start();
  const profile = newLocator();
  profile.start();
  await pass();
  profile.stop();
  expect(systemAlert).toHaveBeenCalledTimes(1);
  expect(told).toMatchObject({ permission: 'denied', unresolved: false });
  expect(found()).toEqual(['ip 50', 'ip 50']);

  permission = 'granted';
  await locator.playerReturned();
  expect(told.permission).toBe('granted');
  expect(found().at(-1)).toBe('gps 2');
});

it('reports the last known position, then a fresh one, then every step', async () => {
  locator.start();
  await pass();
  walk(at(3, { headingDeg: -1, mocked: true }));
  expect(found()).toEqual(['lastKnown 1', 'gps 2', 'gps 3']);
  expect(places.at(-1)?.fixMeta).toEqual({
    source: 'gps',
    accuracyM: 5,
    mocked: true,
    headingDeg: null,
  });
  locator.stop();
  walk(at(4));
  expect(places).toHaveLength(3);
  expect(stopWatch).toHaveBeenCalledTimes(1);
});

it('ignores late results of an earlier run, and stops its watch', async () => {
  const slow = later<DevicePosition>();
  jest.mocked(location.current).mockReturnValueOnce(slow.promise);
  locator.start();
  await pass(60_000);
  await locator.playerReturned();
  slow.settle(at(9));
  await pass();
  expect(found()).toEqual(['lastKnown 1', 'lastKnown 1', 'gps 2']);
  expect(location.watch).toHaveBeenCalledTimes(1);
});

it('never replaces a GPS position with an approximate one that arrives later', async () => {
  const rough = later<{ lat: number; lng: number }>();
  jest.mocked(networkPosition).mockReturnValue(rough.promise);
  services = false;
  locator.start();
  await pass();
  services = true;
  await locator.switchesChanged();
  rough.settle({ lat: 50, lng: 0 });
  await pass();
  expect(found()).toEqual(['lastKnown 1', 'gps 2']);
});

it('reports that location is off, and continues automatically when it is on again', async () => {
  locator.start();
  await pass();
  services = false;
  await locator.switchesChanged();
  expect(told.permission).toBe('denied');
  expect(stopWatch).toHaveBeenCalledTimes(1);
  // The last position is at most minutes old. It is better than an approximate one that covers a
  // whole city.
  expect(found()).toEqual(['lastKnown 1', 'gps 2']);

  services = true;
  await locator.switchesChanged();
  expect(told.permission).toBe('granted');
  walk(at(3));
  expect(found().at(-1)).toBe('gps 3');
});

it.each([
  ['soon', 59_999, 1],
  ['after a minute', 60_000, 2],
])('locates the player again when they return %s', async (_name, ms, runs) => {
  locator.start();
  await pass(ms);
  // The device has no current position yet.
  jest.mocked(location.lastKnown).mockResolvedValue(null);
  const fresh = later<DevicePosition>();
  jest.mocked(location.current).mockReturnValue(fresh.promise);
  void locator.playerReturned();
  await pass();
  expect(location.lastKnown).toHaveBeenCalledTimes(runs);
  expect(told.current).toBe(runs === 1);
  fresh.settle(at(9));
  await pass();
  expect(told.current).toBe(true);
});

it('does not ask again when the player returns without having changed the permission', async () => {
  permission = 'denied';
  locator.start();
  await pass(600_000);
  await locator.playerReturned();
  expect(location.requestPermission).toHaveBeenCalledTimes(1);
});

it('uses an approximate position while the device does not respond', async () => {
  jest.mocked(location.lastKnown).mockResolvedValue(null);
  jest.mocked(location.current).mockReturnValue(later<DevicePosition>().promise);
  locator.start();
  await pass(GEO_SILENCE_MS - 1);
  expect(found()).toEqual([]);
  await pass(1);
  expect(found()).toEqual(['ip 50']);

  jest.mocked(location.current).mockRejectedValue(new Error('no answer'));
  await pass(60_000);
  await locator.playerReturned();
  walk(at(3));
  await pass(600_000);
  await locator.playerReturned();
  await pass(GEO_SILENCE_MS);
  // The last position stays, however old it is.
  expect(found()).toEqual(['ip 50', 'gps 3']);
});

it('reports an approximate permission, and uses the precise position once it is allowed', async () => {
  permission = 'approximate';
  locator.start();
  await pass();
  expect(told.permission).toBe('approximate');
  expect(location.requestPermission).not.toHaveBeenCalled();

  jest.mocked(location.requestPermission).mockImplementationOnce(async () => {
    permission = 'granted';
    return { status: permission, canAskAgain };
  });
  await locator.askPlayer();
  await pass();
  expect(told.permission).toBe('granted');
  expect(links.openAppSettings).not.toHaveBeenCalled();
});

it('reports that there is no position at all, until a retry finds one', async () => {
  permission = 'denied';
  jest.mocked(networkPosition).mockResolvedValueOnce(null);
  locator.start();
  await pass();
  expect(told.unresolved).toBe(true);
  await expect(locator.locateRoughly()).resolves.toBe(true);
  expect(told.unresolved).toBe(false);
});

it.each([
  ['asks again while the phone allows it', 'denied', true, true, 'requestPermission'],
  ['opens the settings if the phone no longer asks', 'denied', false, true, 'openAppSettings'],
  [
    'asks for the precise position',
    'approximate',
    false,
    true,
    'requestPermission openAppSettings',
  ],
  ['offers to switch location on', 'granted', true, false, 'enableServices'],
] as const)('%s', async (_name, answer, mayAsk, on, expected) => {
  permission = answer;
  canAskAgain = mayAsk;
  services = on;
  locator.start();
  await pass();
  jest.clearAllMocks();
  await locator.askPlayer();
  const { requestPermission, enableServices } = location;
  const ways = { requestPermission, enableServices, openAppSettings: links.openAppSettings };
  const taken = Object.entries(ways).filter(([, way]) => jest.mocked(way).mock.calls.length > 0);
  expect(taken.map(([name]) => name).join(' ')).toBe(expected);
});
