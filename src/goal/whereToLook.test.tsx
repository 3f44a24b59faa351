import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { mapApi } from '@/api/mapApi';
import { queryClient } from '@/api/queryClient';
import { useSession } from '@/session/sessionStore';
import { nextAnchor, whereToLookSubline } from './whereToLook';
import { useGoal, useSetWhereToLookTarget } from './whereToLookQuery';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('@/platform/network/network');
jest.mock('@/api/mapApi', () => ({
  mapApi: {
    getWhereToLookTarget: jest.fn(),
    putWhereToLookTarget: jest.fn(),
  },
}));
const server = jest.mocked(mapApi);

const wrapper = ({ children }: { children: React.ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);
const goalOf = (taxonId: string) => ({ target: { taxonId, suggested: false } });

afterEach(() => queryClient.clear());

test('keeps a new goal when an older request returns the previous one', async () => {
  useSession.getState().setSession('token', 'account');
  server.getWhereToLookTarget.mockResolvedValueOnce(goalOf('old'));
  const { result } = await renderHook(() => ({ goal: useGoal(), set: useSetWhereToLookTarget() }), {
    wrapper,
  });
  await waitFor(() => expect(result.current.goal?.taxonId).toBe('old'));
  let answer = (_: ReturnType<typeof goalOf>) => {};
  server.getWhereToLookTarget.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  server.putWhereToLookTarget.mockResolvedValueOnce(goalOf('new'));
  await act(async () => {
    void queryClient.refetchQueries({ queryKey: ['whereToLook', 'target'] });
    await result.current.set.mutateAsync('new');
    answer(goalOf('old'));
  });
  // React Query notifies its observers asynchronously.
  await waitFor(() => expect(result.current.goal?.taxonId).toBe('new'));
});

const at = (id: string, distanceM: number) => ({ id, lat: 0, lng: 0, distanceM });

test.each([
  [
    { count: 2, points: [at('a', 90), at('b', 40)] },
    { kind: 'points', count: 2, nearestM: 40 },
  ],
  [
    { count: 0, points: [], nearestFindKm: 0.3 },
    { kind: 'none', farKm: 1 },
  ],
  [
    { count: 0, points: [], nearestFindKm: 12.6 },
    { kind: 'none', farKm: 13 },
  ],
  [
    { count: 0, points: [] },
    { kind: 'none', farKm: null },
  ],
])('summarizes %j as %j', (data, subline) => {
  expect(whereToLookSubline({ kind: 'ok', data })).toEqual(subline);
});

test('requests points around a new position after 100 m', () => {
  const from = { lat: 0, lng: 0 };
  expect(nextAnchor(from, { lat: 0.00089, lng: 0 })).toBe(from);
  expect(nextAnchor(from, { lat: 0.00091, lng: 0 })).toEqual({ lat: 0.00091, lng: 0 });
  expect(nextAnchor(from, null)).toBe(from);
});
