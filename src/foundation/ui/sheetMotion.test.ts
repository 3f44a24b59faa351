import {
  exitCurve,
  nextSheet,
  type SheetEvent,
  type SheetPhase,
  speedAtRelease,
  takesDrag,
} from './sheetMotion';

const run = (events: SheetEvent[]) => {
  let phase: SheetPhase = 'still';
  const acts = events.map((event) => {
    const [next, act] = nextSheet(phase, event);
    phase = next;
    return act;
  });
  return { phase, acts };
};
const release = (dy: number, vy: number, locked = false): SheetEvent => ({
  kind: 'release',
  dy,
  vy,
  locked,
});
const take: SheetEvent = { kind: 'take' };
const move: SheetEvent = { kind: 'move' };
const close: SheetEvent = { kind: 'close' };
const exitEnded: SheetEvent = { kind: 'exitEnded' };

test.each([
  [{ dx: 0, dy: 12 }, false],
  [{ dx: 0, dy: 13 }, true],
  [{ dx: 15, dy: 20 }, false],
  [{ dx: -10, dy: 20 }, true],
  [{ dx: 0, dy: -40 }, false],
])('a finger that moved by %j takes the sheet: %s', (moved, taken) => {
  expect(takesDrag(moved)).toBe(taken);
});

test.each([
  ['far and slow', release(100, 0.1), 'exit'],
  ['short and slow', release(80, 0.3), 'return'],
  ['short and fast', release(80, 0.6), 'exit'],
  ['far, but locked meanwhile', release(100, 0.1, true), 'return'],
])('let go %s', (_name, event, act) => {
  expect(run([take, move, event]).acts).toEqual([null, 'follow', act]);
});

test('a close in the middle of a drag ends the sheet, whatever the finger still does', () => {
  const { phase, acts } = run([
    take,
    move,
    close,
    move,
    release(5, 0),
    close,
    exitEnded,
    exitEnded,
  ]);
  expect(acts).toEqual([null, 'follow', 'exit', null, null, null, 'tellGone', null]);
  expect(phase).toBe('gone');
});

test('a finger’s speed is that of its last moments, and is gone once it rests', () => {
  const trace = [0, 20, 40, 60].map((at) => ({ at, y: at * 0.8 }));
  expect(speedAtRelease(trace, 60)).toBeCloseTo(0.8);
  expect(speedAtRelease(trace, 300)).toBe(0);
  expect(speedAtRelease([], 10)).toBe(0);
});

test('a thrown sheet leaves at the speed of the finger, and every sheet ends out of sight', () => {
  const [height, ms] = [800, 200];
  const movedAfter = (speed: number, at: number) => exitCurve(speed, height, ms)(at / ms) * height;
  expect(movedAfter(1.5, 1)).toBeCloseTo(1.5, 1);
  expect(movedAfter(0, 1)).toBeLessThan(0.1);
  for (const speed of [-1, 0, 1.5, 20]) expect(movedAfter(speed, ms)).toBe(height);
});
