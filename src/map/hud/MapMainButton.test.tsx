import { act, render, screen } from '@testing-library/react-native';
import { ApiError } from '@/api/apiErrors';
import { Phone } from '@/api/testing/Phone';
import { useSpeech } from '@/foundation/announce';
import { useScreenReader } from '@/foundation/screenReader';
import { notePosition } from '@/position/playerPositionStore';
import { classifyScanError } from '@/scan/scanFailure';
import { useScanRequest } from '@/scan/scanRequestStore';
import { useMapPoints } from '../explore/mapPointsStore';
import { changeScanRun } from '../explore/scanRunStore';
import { MapMainButton } from './MapMainButton';

const mockMap = { inView: true };
jest.mock('expo-router', () => ({ useIsFocused: () => mockMap.inView }));
jest.mock('@/platform/location/location', () => ({ location: {} }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));

function findPosition() {
  const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
  notePosition({ permission: 'granted', fixMeta, coords: { lat: 0, lng: 0 }, current: true });
}

it('offers to turn location on if not even an approximate position is known', async () => {
  notePosition({ permission: 'denied', unresolved: true });
  await render(<MapMainButton />, { wrapper: Phone });
  expect(screen.getByRole('button', { name: /turn on location/i })).toBeTruthy();
});

it('does not flash each time the app requests the points again without success', async () => {
  findPosition();
  useMapPoints.setState({ networkDown: true });
  await render(<MapMainButton />, { wrapper: Phone });
  const before = screen.toJSON();
  await act(async () => useMapPoints.setState({ loading: true }));
  expect(screen.getByRole('button', { name: 'NO CONNECTION' })).toBeTruthy();
  expect(screen.toJSON()).toEqual(before);
});

it('shows the remaining wait after a failed scan', async () => {
  findPosition();
  useMapPoints.setState({ mapLoaded: true, firstScanHere: true });
  await render(<MapMainButton />, { wrapper: Phone });
  jest.useFakeTimers();
  await act(async () => {
    changeScanRun({ scanned: { pointId: 'here', isBrought: true } });
    const lastFailure = classifyScanError(
      new ApiError('', 429, 'RATE_LIMITED', { retryAfterSec: 61 }),
    );
    useScanRequest.setState({ lastFailure });
  });
  for (const [seconds, left] of [
    [0, '1 min'],
    [2.1, '59 s'],
    [50, '9 s'],
  ] as const) {
    await act(async () => jest.advanceTimersByTime(seconds * 1000));
    expect(screen.getByText(`Too often. Next scan in ${left}.`)).toBeTruthy();
  }
  jest.useRealTimers();
});

it('announces its hint only while the map is visible', async () => {
  jest.useFakeTimers();
  useScreenReader.setState(true, true);
  findPosition();
  useMapPoints.setState({ mapLoaded: false, networkDown: true });
  const spoken = jest.fn();
  useSpeech.subscribe(({ text }) => text && spoken(text));
  mockMap.inView = false;
  const { rerender } = await render(<MapMainButton />, { wrapper: Phone });
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(spoken).not.toHaveBeenCalled();
  mockMap.inView = true;
  await rerender(<MapMainButton />);
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect(spoken.mock.calls).toEqual([['Wait for the network to come back']]);
  jest.useRealTimers();
});
