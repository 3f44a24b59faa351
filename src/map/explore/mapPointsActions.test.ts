import { api } from '@/api/api';
import { ApiError, NetworkError, PlayerChangedError } from '@/api/apiErrors';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { testPlace, testPoint } from '@/points/testPoint';
import { createMapPointsLoader } from './mapPointsActions';
import { takeMapPoints, useMapPoints } from './mapPointsStore';
import { useWeatherNowStore } from './weatherNowStore';

const answer = (id: string, rest: Partial<MapPointsAnswer> = {}): MapPointsAnswer => ({
  items: [testPoint(id)],
  terrainPulses: null,
  nearestUnread: null,
  firstScanHere: false,
  osmFillPending: false,
  ...rest,
});

type Asked = { give: (answer: MapPointsAnswer) => void; fail: (error: Error) => void };
let asked: Asked[];
let place: { lat: number; lng: number } | null;
let loader = createMapPointsLoader(() => place);

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const give = async (index: number, given: MapPointsAnswer) => {
  asked[index]?.give(given);
  await pass();
};
const fail = async (error: Error) => {
  asked.at(-1)?.fail(error);
  await pass();
};
const shown = () => useMapPoints.getState().points.map(({ id }) => id);

beforeEach(() => {
  jest.useFakeTimers();
  useMapPoints.setState(useMapPoints.getInitialState());
  asked = [];
  place = testPlace;
  loader = createMapPointsLoader(() => place);
  jest.spyOn(api, 'getMapPoints').mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        asked.push({ give: resolve, fail: reject });
      }),
  );
});
afterEach(() => {
  loader.stop();
  jest.useRealTimers();
});

it('keeps the newest response, whichever arrives last', async () => {
  loader.load();
  loader.load();
  await give(1, answer('new'));
  await give(0, answer('old'));
  expect(shown()).toEqual(['new']);
});

it('uses each response on a slow network while a newer request is pending', async () => {
  const state = () => [...shown(), useMapPoints.getState().loading];
  loader.load();
  loader.load();
  await give(0, answer('first'));
  expect(state()).toEqual(['first', true]);
  loader.load();
  await give(1, answer('second'));
  expect(state()).toEqual(['second', true]);
  await fail(new NetworkError('', ''));
  expect(state()).toEqual(['second', false]);
  expect(useMapPoints.getState().networkDown).toBe(true);
});

it('keeps the points of a terrain search when an older response arrives later', async () => {
  loader.load();
  takeMapPoints(answer('searched'));
  loader.terrainSearched(false);
  const weatherNow = { condition: 'RAIN', temperatureC: 9 } as const;
  await give(0, answer('old', { firstScanHere: true, weatherNow, osmFillPending: true }));
  expect(shown()).toEqual(['searched']);
  // Fields that the search response lacks are still taken from the older one.
  expect(useMapPoints.getState().firstScanHere).toBe(true);
  expect(useWeatherNowStore.getState().weather).toEqual(weatherNow);

  loader.load();
  await give(1, answer('newest'));
  expect(shown()).toEqual(['newest']);
});

it.each([
  ['a few steps', 49, 20_000, 1],
  ['a long walk', 51, 20_000, 2],
  ['a few steps and a pause', 1, 25_000, 2],
])('requests points after %s: %d m, %d ms', async (_name, metres, ms, requests) => {
  loader.loadIfMoved();
  await pass(ms);
  const { lat, lng } = testPoint('there', { north: metres });
  place = { lat, lng };
  loader.loadIfMoved();
  expect(asked).toHaveLength(requests);
});

it('requests nothing while the position only drifts', async () => {
  loader = createMapPointsLoader(
    () => place,
    () => 10,
  );
  loader.loadIfMoved();
  await pass(60_000);
  place = testPoint('drifted', { north: 15 });
  loader.loadIfMoved();
  expect(asked).toHaveLength(1);
  place = testPoint('down the street', { north: 25 });
  loader.loadIfMoved();
  expect(asked).toHaveLength(2);
});

it('requests points every five minutes while the player stands still', async () => {
  loader = createMapPointsLoader(
    () => place,
    () => 10,
  );
  loader.loadIfMoved();
  for (const drifted of [1, 2, 3]) {
    await pass(4 * 60_000);
    place = testPoint('drifted', { north: drifted });
    loader.loadIfMoved();
  }
  expect(asked).toHaveLength(2);
});

it('requests nothing while the position is unknown', () => {
  place = null;
  loader.load();
  loader.loadIfMoved();
  expect(asked).toHaveLength(0);
});

describe('while the server is still adding points', () => {
  const more = answer('some', { osmFillPending: true });

  it('repeats the request twice, with a pause', async () => {
    loader.load();
    await give(0, more);
    await pass(4999);
    expect(asked).toHaveLength(1);
    await pass(1);
    await give(1, more);
    await pass(5000);
    await give(2, more);
    await pass(60_000);
    expect(asked).toHaveLength(3);
  });

  it('allows two more repeats after another request, and schedules one at a time', async () => {
    loader.load();
    await give(0, more);
    await pass(3000);
    loader.load();
    await give(1, more);
    await pass(4999);
    expect(asked).toHaveLength(2);
    await pass(1);
    await give(2, more);
    await pass(5000);
    expect(asked).toHaveLength(4);
  });

  it('repeats the request after a terrain search too', async () => {
    loader.terrainSearched(true);
    await pass(5000);
    await give(0, more);
    await pass(5000);
    await give(1, more);
    await pass(60_000);
    expect(asked).toHaveLength(2);
  });
});

const refused = new ApiError('refused', 500, null, null);
it.each([
  ['a lost connection', new NetworkError('', ''), true, true],
  ['an error response before the first points', refused, false, true],
  ['an error response after the first points', refused, true, false],
  ['a change of player', new PlayerChangedError(''), false, false],
])('%s', async (_name, error, loaded, down) => {
  if (loaded) takeMapPoints(answer('held'));
  loader.load();
  await fail(error);
  expect(useMapPoints.getState().networkDown).toBe(down);
  expect(shown()).toEqual(loaded ? ['held'] : []);
  loader.load();
  await give(1, answer('back'));
  expect(useMapPoints.getState()).toMatchObject({ networkDown: false, mapLoaded: true });
});
