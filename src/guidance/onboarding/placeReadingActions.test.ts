import { holdRequests } from '@/api/testing/holdRequests';
import { type DevicePosition, location } from '@/platform/location/location';
import type { OnboardingPlaceState } from './placeHere';
import { type PlaceReading, readPlaceHere } from './placeReadingActions';

jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network', () => ({
  network: { isOnline: () => true, subscribe: () => () => {} },
}));
jest.mock('@/foundation/walkLog', () => ({ logWalk: jest.fn() }));

const here = { lat: 50, lng: -3 } as DevicePosition;
const placeHere = {
  epochId: 'Permian',
  ageMa: 280,
  ageFromMa: 299,
  ageToMa: 252,
  environment: 'ANY',
};
let shown: OnboardingPlaceState[];
let reading: PlaceReading | undefined;
const begin = (mode: 'first' | 'replay' = 'first', onPoints = jest.fn()) => {
  reading = readPlaceHere({ mode, show: (state) => shown.push(state), onPoints });
  return onPoints;
};
const kinds = () => shown.map(({ kind }) => kind).join(' ');
const question = 'GET /v1/map-points?lat=50&lng=-3&radiusM=5000';
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  shown = [];
  Object.assign(location, { lastKnown: async () => null, current: jest.fn(async () => here) });
});
afterEach(() => {
  reading?.stop();
  jest.useRealTimers();
});

it('retries until it has a position, and reports when that takes long', async () => {
  const network = holdRequests();
  jest.mocked(location.current).mockRejectedValue(new Error('no signal'));
  begin();
  await pass(20_000);
  expect(shown).toEqual([{ kind: 'loading', slow: true }]);
  jest.mocked(location.current).mockResolvedValue(here);
  await pass(5000);
  await (await network.sent(question)).answer({ items: [], placeHere });
  expect(kinds()).toBe('loading ready');
});

it('shows an unknown place in a replay without a position', async () => {
  jest.mocked(location.current).mockRejectedValue(new Error('no signal'));
  begin('replay');
  await pass();
  expect(kinds()).toBe('unknown');
});

it('passes on late responses, but shows only that of the latest request', async () => {
  const network = holdRequests();
  const onPoints = begin();
  await pass();
  const first = await network.sent(question);
  reading?.retry();
  const second = await network.sent(question);
  await second.answer({ items: [], placeHere });
  await first.answer({ items: [] });
  expect(kinds()).toBe('loading ready');
  expect(onPoints).toHaveBeenCalledTimes(2);
});
