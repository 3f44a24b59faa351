import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import * as haptics from '@/foundation/haptics';
import { toastReply } from '@/journal/activityLogActions';
import type { MarkerPoint } from '@/points/reach';
import { testPoint } from '@/points/testPoint';
import { createScanRoad, type RoadExploration, roadAtRest } from './scanRoadActions';

jest.mock('@/foundation/haptics');
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));
jest.mock('@/foundation/sounds');
jest.mock('@/journal/activityLogActions');
jest.mock('@/badges/badgeUpStore');

const point: MarkerPoint = { ...testPoint('here-is-one'), readState: 'NOT_STARTED' };

const answer = (part: Partial<ScanAnswer> = {}) =>
  ({ status: 'sample', replayed: false, badgeUp: [], ...part }) as ScanAnswer;

/** A map tab that stands on the point, with the server's part played by the test. */
function play({ fastScan = true, reduceMotion = false } = {}) {
  const explore = {
    coords: { lat: point.lat, lng: point.lng },
    fixTrusted: true,
    activeRelaxedRangeM: null,
    mapPointsForMapMarkers: [point],
    selected: point,
    selectedId: point.id,
    setSelectedId: jest.fn(),
    runScan: jest.fn(() => true),
    runScanHere: jest.fn(() => true),
    lastScanResult: null,
    clearLastScanResult: jest.fn(),
    scan: { isPending: false, lastFailure: null, clearFailure: jest.fn() },
  } as jest.Mocked<RoadExploration>;
  const now = { explore, view: roadAtRest, reduceMotion, fastScan };
  const road = createScanRoad(
    () => now,
    (part) => {
      now.view = { ...now.view, ...part };
    },
  );
  return { road, now, explore };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test.each([
  { answeredAfterMs: 300, reportAfterMs: 600 + 180 },
  { answeredAfterMs: 1500, reportAfterMs: 180 },
])('a quick scan answered after $answeredAfterMs ms latches on the map', (times) => {
  const { road, now, explore } = play();
  road.startScan();
  expect(explore.runScan).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(times.answeredAfterMs);
  const result = answer();
  road.answered(result);
  jest.advanceTimersByTime(times.reportAfterMs - 1);
  expect(now.view.phase).toBe('latch');
  jest.advanceTimersByTime(1);
  expect(now.view).toMatchObject({ phase: 'idle', report: { result } });
  expect(now.view.report?.result).toBe(result);
});

test('reduced motion opens the report without the latch', () => {
  const { road, now } = play({ reduceMotion: true });
  road.startScan();
  jest.advanceTimersByTime(1000);
  road.answered(answer());
  jest.advanceTimersByTime(0);
  expect(now.view.report).not.toBeNull();
});

test('an answer makes one report, and a replayed one makes it at once and silently', () => {
  const { road, now } = play();
  const result = answer({ replayed: true, badgeUp: [{ key: 'firstCard', grade: 1 }] });
  road.answered(result);
  expect(now.view.report?.result).toBe(result);
  road.closeReport();
  road.answered(result);
  expect(now.view.report).toBeNull();
  expect(haptics.hapticScanLatch).not.toHaveBeenCalled();
  expect(enqueueBadgeUps).not.toHaveBeenCalledWith(result.badgeUp);
});

test('a refused scan leaves the map as it was', () => {
  const { road, now, explore } = play();
  road.startScan(point);
  expect(now.view).toMatchObject({ phase: 'sweep', sweep: { point }, hiddenSheetId: point.id });
  road.failed();
  expect(now.view).toEqual(roadAtRest);
  expect(explore.setSelectedId).toHaveBeenLastCalledWith(null);
  expect(haptics.hapticScanMiss).toHaveBeenCalledTimes(1);
});

test('a scan that could not be sent starts no sweep', () => {
  const { road, now, explore } = play();
  explore.runScan.mockReturnValue(false);
  road.startScan();
  expect(now.view).toEqual(roadAtRest);
});

describe('with the sweep scene', () => {
  test('the first pass sends the scan, and only that', () => {
    const { road, now, explore } = play({ fastScan: false });
    road.startScan();
    expect(explore.runScan).not.toHaveBeenCalled();
    expect(now.view).toMatchObject({ scene: { point }, hiddenSheetId: point.id });
    road.scene.onFirstPass();
    road.scene.onDone({ passesMade: 3, ending: 'completed' });
    expect(explore.runScan).toHaveBeenCalledTimes(1);
  });

  test('one that closes before the answer leaves a sweep on the map to wait for it', () => {
    const { road, now } = play({ fastScan: false });
    road.startScan();
    road.scene.onFirstPass();
    road.scene.onClose();
    expect(now.view).toMatchObject({ scene: null, phase: 'sweep' });
  });

  test('stays beneath its report until that is drawn', () => {
    const { road, now, explore } = play({ fastScan: false });
    road.startScan();
    road.scene.onFirstPass();
    explore.lastScanResult = answer();
    road.scene.onClose();
    expect(now.view.scene).not.toBeNull();
    expect(now.view.report).not.toBeNull();
    road.reportShown();
    expect(now.view.scene).toBeNull();
  });

  test('gives way at once to the message of a scan that cannot be sent', () => {
    const { road, now, explore } = play({ fastScan: false });
    road.startScan();
    explore.fixTrusted = false;
    road.scene.onFirstPass();
    expect(now.view).toMatchObject({ scene: null, hiddenSheetId: null });
    expect(toastReply).toHaveBeenCalledWith('map.fixUnknownHint');
    expect(explore.runScan).not.toHaveBeenCalled();
  });
});
