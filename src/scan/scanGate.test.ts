import { latchHoldMs, sweepEndsAtMs, sweepSecondsText } from './mapSweepTiming';
import { dispatchScanTake, scanBlockedReasonKey, takeStruckPoint } from './scanGate';

test.each([
  [{ fixKnown: false, inRange: false, scanPending: true }, 'map.fixUnknownHint'],
  [{ fixKnown: true, inRange: false, scanPending: true }, 'map.closerToZone'],
  [{ fixKnown: true, inRange: true, scanPending: true }, 'scan.error.scanInProgress'],
  [{ fixKnown: true, inRange: true, scanPending: false }, null],
])('%o is blocked by %s', (readiness, key) => {
  expect(scanBlockedReasonKey(readiness)).toBe(key);
});

test('sends or rejects the scan of a scene only once', () => {
  const context = { fixKnown: true, scanPending: false, decided: false };
  const point = { id: 'p', inRange: true };
  expect(dispatchScanTake(point, context)).toEqual({ kind: 'scan', pointId: 'p' });
  expect(dispatchScanTake(point, { ...context, fixKnown: false }).kind).toBe('blocked');
  expect(dispatchScanTake(point, { ...context, fixKnown: false, decided: true }).kind).toBe('none');
  expect(dispatchScanTake(null, context).kind).toBe('none');
});

test('scans only after a pass or at the regular end of a scene', () => {
  expect(takeStruckPoint({ passesMade: 0, ending: 'left' })).toBe(false);
  expect(takeStruckPoint({ passesMade: 0, ending: 'completed' })).toBe(true);
  expect(takeStruckPoint({ passesMade: 1, ending: 'background' })).toBe(true);
});

test("runs the map's sweep in whole periods", () => {
  expect(latchHoldMs(1000, 1300, 900)).toBe(600);
  expect(latchHoldMs(1000, 2500, 900)).toBe(0);
  expect(latchHoldMs(Number.NaN, 2500, 900)).toBe(0);
  expect(latchHoldMs(3_600_000, 1000, 900)).toBe(900);
  expect(sweepEndsAtMs(0, 2000, 900)).toBe(2700);
  expect(sweepEndsAtMs(0, 1800, 900)).toBe(2700);
  expect([sweepSecondsText(12345, 'en'), sweepSecondsText(12345, 'ru')]).toEqual(['12.3', '12,3']);
});
