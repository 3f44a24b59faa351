import { act, renderHook } from '@testing-library/react-native';
import { waitForServer } from '@/api/serverReturn';
import type { FootRouteAnswer } from '@/contract/mapPoints';
import { useSession } from '@/session/sessionStore';
import { type FootRouteEnds, useFootRoute } from './useFootRoute';

type Ask = { from: unknown; answer: (answer: Partial<FootRouteAnswer>) => void; fail: () => void };
const mockAsks: Ask[] = [];
jest.mock('@/api/api', () => ({
  api: {
    getFootRoute: (from: unknown) =>
      new Promise((resolve, reject) => {
        mockAsks.push({ from, answer: resolve as Ask['answer'], fail: () => reject(new Error()) });
      }),
  },
}));

let mockIsFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockIsFocused }));

const metre = 1 / 111_195;
const ends = (walkedM: number, toLat = 1): FootRouteEnds => ({
  from: { lat: walkedM * metre, lng: 0 },
  to: { lat: toLat, lng: 0 },
});
const way = (length: number): FootRouteAnswer => ({
  source: 'osrm_foot',
  coordinates: Array.from({ length }, (_, i) => [i, i]),
});
const settle = (step: () => void) =>
  act(async () => {
    step();
  });

beforeEach(() => {
  mockAsks.length = 0;
});

test('requests a new route after 30 m, and keeps the old one until it arrives', async () => {
  const { result, rerender } = await renderHook((at: FootRouteEnds | null) => useFootRoute(at), {
    initialProps: ends(0),
  });
  await settle(() => mockAsks[0]?.answer(way(3)));
  expect(result.current).toHaveLength(3);

  await rerender(ends(29));
  expect(mockAsks).toHaveLength(1);
  await rerender(ends(31));
  expect(mockAsks).toHaveLength(2);
  await rerender(ends(62));
  await settle(() => mockAsks[2]?.answer(way(5)));
  await settle(() => mockAsks[1]?.answer(way(4)));
  expect(result.current).toHaveLength(5);

  await rerender(ends(100));
  await settle(() => mockAsks[3]?.fail());
  expect(result.current).toHaveLength(5);
});

test('requests nothing while another screen covers the map', async () => {
  const { rerender } = await renderHook((at: FootRouteEnds) => useFootRoute(at), {
    initialProps: ends(0),
  });
  mockIsFocused = false;
  await rerender(ends(100));
  await rerender(ends(100, 2));
  expect(mockAsks).toHaveLength(1);
  mockIsFocused = true;
  await rerender(ends(100, 2));
  expect(mockAsks).toHaveLength(2);
});

test('shows no route for a new target until its own has loaded', async () => {
  const { result, rerender } = await renderHook((at: FootRouteEnds | null) => useFootRoute(at), {
    initialProps: ends(0),
  });
  await settle(() => mockAsks[0]?.answer(way(3)));
  await rerender(ends(0, 2));
  expect(result.current).toBeNull();
  await settle(() => mockAsks[1]?.answer({ ...way(3), source: 'crow' }));
  expect(result.current).toBeNull();
});

test('requests nothing for invalid positions, and repeats a request after a pause', async () => {
  const nowhere = ends(Number.NaN);
  const { rerender } = await renderHook((at: FootRouteEnds | null) => useFootRoute(at), {
    initialProps: nowhere as FootRouteEnds | null,
  });
  expect(mockAsks).toHaveLength(0);
  await rerender(ends(0));
  await rerender(null);
  await rerender(ends(0));
  expect(mockAsks).toHaveLength(2);
});

test('does not draw a route across the 180th meridian around the world', async () => {
  const [from, to] = [
    { lat: 0, lng: 179.999 },
    { lat: 0, lng: -179.999 },
  ];
  const { result } = await renderHook(() => useFootRoute({ from, to }));
  const lngs = [179.999, 180, -180, -179.999];
  const coordinates = lngs.map((lng): [number, number] => [lng, 0]);
  await settle(() => mockAsks[0]?.answer({ source: 'osrm_foot', coordinates }));
  expect(result.current?.map(([lng]) => lng)).toEqual([179.999, 180, 180, 180.001]);
});

test('requests a lost route again once the server responds', async () => {
  jest.useFakeTimers();
  useSession.getState().setSession('token', 'guest');
  const { result } = await renderHook(() => useFootRoute(ends(0)));
  await settle(() => mockAsks[0]?.fail());
  void waitForServer(async () => true);
  await act(() => jest.advanceTimersByTimeAsync(15_000));
  await settle(() => mockAsks[1]?.answer(way(3)));
  expect(result.current).toHaveLength(3);
  jest.useRealTimers();
});
