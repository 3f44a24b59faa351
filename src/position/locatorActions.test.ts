import { markGeoPermissionSettled, useGeoPermissionGate } from '@/asks/geoPermissionGateStore';
import { links } from '@/platform/links/links';
import { location } from '@/platform/location/location';
import type { DevicePosition, LocationPermission } from '@/platform/location/locationTypes';
import { systemAlert } from '@/platform/systemAlert/systemAlert';
import type { Located } from './located';
import { createLocator, GEO_SILENCE_MS } from './locatorActions';
import { networkPosition } from './networkPositionQuery';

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

/** The phone's side: what it allows, and what it does when asked. */
let permission: LocationPermission['status'];
let canAskAgain: boolean;
let services: boolean;
let walk: (position: DevicePosition) => void;
const stopWatch = jest.fn();

let places: Located[];
let outdated: boolean;
let told: { permission?: string; unresolved?: boolean };
const newLocator = () =>
  createLocator({
    located: (place) => {
      places.push(place);
      outdated = false;
    },
    outdated: () => {
      outdated = true;
    },
    permission: (answer) => {
      told.permission = answer;
    },
    unresolved: (unresolved) => {
      told.unresolved = unresolved;
    },
  });
let locator = newLocator();
const found = () => places.map(({ coords, fixMeta }) => `${fixMeta.source} ${coords.lat}`);
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** A promise that the test keeps until it is time. */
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

// The first of all: a refusal is explained once in a run of the app.
it('neither asks nor tells a player who has just answered elsewhere', async () => {
  permission = 'denied';
  markGeoPermissionSettled();
  locator.start();
  await pass();
  expect(location.requestPermission).not.toHaveBeenCalled();
  expect(systemAlert).not.toHaveBeenCalled();
  expect(told.permission).toBe('denied');
});

it('shows the remembered position, then a fresh one, then every step', async () => {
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

it('drops what an earlier run finds late, its watch too', async () => {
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

it('never lets a rough position replace a real one that came first', async () => {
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

it('says that location is off, and goes on by itself when it is back', async () => {
  locator.start();
  await pass();
  services = false;
  await locator.switchesChanged();
  expect(told.permission).toBe('denied');
  expect(stopWatch).toHaveBeenCalledTimes(1);
  // The last position is minutes old at most: better than a whole city.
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
])('looks anew for a player who returns %s', async (_name, ms, runs) => {
  locator.start();
  await pass(ms);
  // Nothing tells yet where the player is now.
  jest.mocked(location.lastKnown).mockResolvedValue(null);
  const fresh = later<DevicePosition>();
  jest.mocked(location.current).mockReturnValue(fresh.promise);
  void locator.playerReturned();
  await pass();
  expect(location.lastKnown).toHaveBeenCalledTimes(runs);
  expect(outdated).toBe(runs > 1);
  fresh.settle(at(9));
  await pass();
  expect(outdated).toBe(false);
});

it('does not ask a player again who returns without having changed their mind', async () => {
  permission = 'denied';
  locator.start();
  await pass(600_000);
  await locator.playerReturned();
  expect(location.requestPermission).toHaveBeenCalledTimes(1);
});

it('explains a refusal once, stands in with a rough position, and follows a change of mind', async () => {
  permission = 'denied';
  locator.start();
  const profile = newLocator();
  profile.start();
  await pass();
  profile.stop();
  expect(systemAlert).toHaveBeenCalledTimes(1);
  expect(told).toEqual({ permission: 'denied', unresolved: false });
  expect(found()).toEqual(['ip 50', 'ip 50']);

  permission = 'granted';
  await locator.playerReturned();
  expect(told.permission).toBe('granted');
  expect(found().at(-1)).toBe('gps 2');
});

it('stands in with a rough position for a phone that never answers, until it does', async () => {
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
  await pass(GEO_SILENCE_MS);
  expect(found()).toEqual(['ip 50', 'gps 3']);
});

it('says that the area alone is too little, and takes the precise position once allowed', async () => {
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

it('tells when nothing at all is known, until another try finds something', async () => {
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
  ['leads to the settings after the last refusal', 'denied', false, true, 'openAppSettings'],
  ['asks for more than the area', 'approximate', false, true, 'requestPermission openAppSettings'],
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
