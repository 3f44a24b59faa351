import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { api } from '@/api/api';
import { ApiError } from '@/api/apiErrors';
import { QueryProvider } from '@/api/QueryProvider';
import { useFastScanStore } from '@/api/stores/fastScanStore';
import { me } from '@/api/testing/records';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { type DevicePosition, location } from '@/platform/location/location';
import { testPoint, testReading } from '@/points/testPoint';
import { useSession } from '@/session/sessionStore';
import { MapEffects } from '../MapEffects';
import { followButton } from './mapKeyActions';
import { useMapPoints } from './mapPointsStore';
import { startScan } from './scanFlowActions';
import { useScanRun } from './scanRunStore';
import { useMainButton } from './useMainButton';
import { useMapExploration } from './useMapExploration';
import { useSecondsLeft } from './useSecondsLeft';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network', () => ({
  network: { isOnline: () => true, subscribe: () => () => {} },
}));
jest.mock('@/platform/sound/sound', () => ({ sound: {} }));
jest.mock('@/platform/notifications/notifications', () => ({}));
const mockPhone = { listeners: new Set<(state: string) => void>(), active: true };
jest.mock('@/platform/appState/appState', () => ({
  appState: {
    isActive: () => mockPhone.active,
    subscribe: (listener: (state: string) => void) => {
      mockPhone?.listeners.add(listener);
      return () => mockPhone?.listeners.delete(listener);
    },
  },
}));
const become = (state: 'active' | 'background') =>
  act(async () => {
    mockPhone.active = state === 'active';
    for (const listener of [...mockPhone.listeners]) listener(state);
    await jest.advanceTimersByTimeAsync(1);
  });

const north = (metres: number): DevicePosition => {
  const { lat, lng } = testPoint('there', { north: metres });
  return { lat, lng, accuracyM: 5, headingDeg: null, mocked: false };
};
const answer: MapPointsAnswer = {
  items: [testPoint('a', { north: 0, reading: testReading('NOT_STARTED') })],
  terrainPulses: null,
  nearestUnread: null,
  firstScanHere: false,
  osmFillPending: false,
};
let place = north(0);

beforeEach(() => {
  jest.useFakeTimers();
  useMapPoints.setState(useMapPoints.getInitialState());
  place = north(0);
  useSession.getState().setSession('first', 'guest');
  jest.spyOn(api, 'getMapPoints').mockReset().mockResolvedValue(answer);
  jest.spyOn(api, 'getMe').mockResolvedValue(me());
  Object.assign(location, {
    getPermission: async () => ({ status: 'granted', canAskAgain: true }),
    servicesEnabled: async () => true,
    watchSwitches: () => () => {},
    lastKnown: async () => null,
    current: async () => place,
    watch: async () => () => {},
  });
});
afterEach(() => jest.useRealTimers());

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryProvider>
    <MapEffects />
    {children}
  </QueryProvider>
);
const asked = () => jest.mocked(api.getMapPoints).mock.calls.length;
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('loads the points again when the player returns after a night', async () => {
  await renderHook(() => useMapExploration(), { wrapper });
  await pass(1000);
  expect(asked()).toBe(1);
  await become('background');
  jest.setSystemTime(Date.now() + 10 * 3_600_000);
  place = north(4);
  await become('active');
  await pass(1000);
  expect(asked()).toBe(2);
});

test('a new map loads its points even if the previous one unmounts after it', async () => {
  const previous = await renderHook(() => useMapExploration(), { wrapper });
  await pass(1000);
  const items = [testPoint('b', { north: 0, reading: testReading('NOT_STARTED') })];
  jest.mocked(api.getMapPoints).mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    return { ...answer, items };
  });
  await renderHook(() => useMapExploration(), { wrapper });
  await previous.unmount();
  await pass(1000);
  expect(useMapPoints.getState().points.map(({ id }) => id)).toEqual(['b']);
});

test('the main button is free again after a wait during which the phone slept', async () => {
  const refusal = new ApiError('', 429, 'RATE_LIMITED', {
    error: 'RATE_LIMITED',
    retryAfterSec: 120,
  });
  jest.spyOn(api, 'scan').mockRejectedValue(refusal);
  useFastScanStore.setState({ enabled: true });
  const { result } = await renderHook(
    () => useMainButton(useSecondsLeft(useScanRun((run) => run.refusal)?.until ?? null)),
    { wrapper },
  );
  await pass(1000);
  expect(result.current.active).toBe(true);
  await act(async () =>
    startScan(testPoint('a', { north: 0, reading: testReading('NOT_STARTED') })),
  );
  await pass(100);
  expect([result.current.active, result.current.hint]).toEqual([
    false,
    expect.stringContaining('2'),
  ]);
  await become('background');
  // Android's timers stand still while the phone sleeps.
  jest.setSystemTime(Date.now() + 600_000);
  await become('active');
  await pass(2000);
  expect([result.current.active, result.current.hint]).toEqual([true, null]);
  await act(async () => followButton());
  expect(api.scan).toHaveBeenCalledTimes(2);
});
