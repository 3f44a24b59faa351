import { NetworkError } from '@/api/apiErrors';
import { scan } from '@/api/testing/records';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { ScanAnswer } from '@/contract/scan';
import * as haptics from '@/foundation/haptics';
import { isMotionReduced } from '@/foundation/reduceMotion';
import { toastReply } from '@/journal/activityLogActions';
import { testPoint } from '@/points/testPoint';
import { notePosition, usePlayerPosition } from '@/position/playerPositionStore';
import { classifyScanError } from '@/scan/scanFailure';
import { scanOpensScene } from '@/scan/scanGate';
import { useScanRequest } from '@/scan/scanRequestStore';
import { duration } from '@/tokens/layout';
import { useMapPoints } from './mapPointsStore';
import { sendScan } from './mapScanActions';
import { markerPoint } from './markerPointsStore';
import { scanOutcome, scanScene, startScan } from './scanFlowActions';
import { closeReport, openLateReport, reportShown } from './scanReportActions';
import { scanRunAtRest, useScanRun } from './scanRunStore';
import { setSelectedId, useMapSelection } from './selectionStore';

jest.mock('@/foundation/haptics');
jest.mock('@/foundation/reduceMotion');
jest.mock('@/platform/sound/sound', () => ({ sound: { load: jest.fn(), play: jest.fn() } }));
jest.mock('@/foundation/sounds');
jest.mock('@/journal/activityLogActions');
jest.mock('@/badges/badgeUpStore');
jest.mock('./mapScanActions');
jest.mock('@/scan/scanGate', () => ({
  ...jest.requireActual('@/scan/scanGate'),
  scanOpensScene: jest.fn(),
}));

const point = testPoint('here-is-one');
const scanKey = 'scan-1';
const run = () => useScanRun.getState();
const hiddenSheet = () => useMapSelection.getState().hiddenSheetId;

const answer = (part: Partial<ScanAnswer> = {}) =>
  ({ status: 'sample', replayed: false, badgeUp: [], ...part }) as ScanAnswer;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.mocked(isMotionReduced).mockReturnValue(false);
  jest.mocked(scanOpensScene).mockReturnValue(false);
  jest.mocked(sendScan).mockReturnValue(scanKey);
  useScanRun.setState(scanRunAtRest);
  const fixMeta = { source: 'gps', accuracyM: 5, mocked: false, headingDeg: null } as const;
  const coords = { lat: point.lat, lng: point.lng };
  notePosition({ coords, fixMeta, permission: 'granted', current: true });
  useMapPoints.setState(useMapPoints.getInitialState());
  useMapPoints.setState({ points: [point] });
  setSelectedId(point.id);
});

test.each([
  // The map's sweep always runs to the end of its period.
  { answeredAfterMs: 300, reportAfterMs: duration.scanSweep - 300 + duration.base },
  { answeredAfterMs: 1500, reportAfterMs: duration.base },
])('latches a quick scan on the map if the response arrives after $answeredAfterMs ms', (times) => {
  startScan();
  expect(sendScan).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(times.answeredAfterMs);
  const result = answer();
  scanOutcome.onResult(result, scanKey);
  jest.advanceTimersByTime(times.reportAfterMs - 1);
  expect(run().phase).toBe('latch');
  jest.advanceTimersByTime(1);
  expect(run().phase).toBe('idle');
  expect(run().report?.result).toBe(result);
});

test('opens the report without the latch if motion is reduced', () => {
  jest.mocked(isMotionReduced).mockReturnValue(true);
  startScan();
  jest.advanceTimersByTime(1000);
  scanOutcome.onResult(answer(), scanKey);
  jest.advanceTimersByTime(0);
  expect(run().report).not.toBeNull();
});

test('opens one report per response, and a replayed one at once without effects', () => {
  const result = answer({ replayed: true, badgeUp: [{ key: 'firstCard', grade: 1 }] });
  startScan();
  jest.clearAllMocks();
  scanOutcome.onResult(result, scanKey);
  expect(run().report?.result).toBe(result);
  closeReport();
  scanOutcome.onResult(result, scanKey);
  expect(run().report).toBeNull();
  expect(haptics.hapticScanLatch).not.toHaveBeenCalled();
  expect(enqueueBadgeUps).not.toHaveBeenCalled();
});

test.each([
  ['keeps the point that the player has selected before a late report', 'another', 'another'],
  ['deselects the point of a late report', 'p1', null],
])('%s', (_name, selected, kept) => {
  setSelectedId(selected);
  scanOutcome.onResult(scan(), 'lost scan');
  openLateReport();
  expect(run().report).not.toBeNull();
  closeReport();
  expect(useMapSelection.getState().selectedId).toBe(kept);
});

test('restores the map after a scan that the server rejected', () => {
  startScan(markerPoint(point.id) ?? undefined);
  expect(run()).toMatchObject({ phase: 'sweep', sweep: { point: { id: point.id } } });
  expect(hiddenSheet()).toBe(point.id);
  scanOutcome.onFailure(classifyScanError(null));
  expect(run()).toEqual(scanRunAtRest);
  expect(useMapSelection.getState()).toMatchObject({ selectedId: null, hiddenSheetId: null });
  expect(haptics.hapticScanMiss).toHaveBeenCalledTimes(1);
});

test('starts no sweep if the scan could not be sent', () => {
  jest.mocked(sendScan).mockReturnValue(null);
  startScan();
  expect(run()).toEqual(scanRunAtRest);
});

describe('with the sweep scene', () => {
  beforeEach(() => jest.mocked(scanOpensScene).mockReturnValue(true));

  test('sends the scan on the first pass, and only once', () => {
    startScan();
    expect(sendScan).not.toHaveBeenCalled();
    expect(run().scene?.point.id).toBe(point.id);
    expect(hiddenSheet()).toBe(point.id);
    scanScene.onFirstPass();
    scanScene.onDone({ passesMade: 3, ending: 'completed' });
    expect(sendScan).toHaveBeenCalledTimes(1);
  });

  test('continues with a sweep on the map if the scene closes before the response', () => {
    startScan();
    scanScene.onFirstPass();
    scanScene.onClose();
    expect(run()).toMatchObject({ scene: null, phase: 'sweep' });
  });

  test('takes the late response to its own scan, and no other', () => {
    startScan();
    scanScene.onFirstPass();
    const lastFailure = classifyScanError(new NetworkError('lost', '/v1/scan'));
    useScanRequest.setState({ lastFailure });
    scanOutcome.onFailure(lastFailure);
    const [own, other] = [answer(), answer()];
    scanOutcome.onResult(other, 'scan-0');
    expect(run()).toMatchObject({ lastScanResult: null, late: [other] });
    scanOutcome.onResult(own, scanKey);
    expect(useScanRequest.getState().lastFailure).toBeNull();
    expect(run().lastScanResult).toBe(own);
    scanScene.onClose();
    expect(run().report?.result).toBe(own);
  });

  test('keeps the scene mounted until the report covers it', () => {
    startScan();
    scanScene.onFirstPass();
    scanOutcome.onResult(answer(), scanKey);
    expect(run().report).toBeNull();
    scanScene.onClose();
    expect(run().scene).not.toBeNull();
    expect(run().report).not.toBeNull();
    reportShown();
    expect(run().scene).toBeNull();
  });

  test('keeps the report open if a second map has also shown the scene', () => {
    startScan();
    scanScene.onFirstPass();
    scanOutcome.onResult(answer(), scanKey);
    scanScene.onClose();
    reportShown();
    scanScene.onClose();
    expect(run().report).not.toBeNull();
  });

  test('closes at once if the scan cannot be sent, and shows the reason', () => {
    startScan();
    usePlayerPosition.setState({ trusted: false });
    scanScene.onFirstPass();
    expect(run().scene).toBeNull();
    expect(hiddenSheet()).toBeNull();
    expect(toastReply).toHaveBeenCalledWith('map.fixUnknownHint');
    expect(sendScan).not.toHaveBeenCalled();
  });
});
