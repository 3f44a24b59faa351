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
])('a finger that moved by %j starts a drag: %s', (moved, taken) => {
  expect(takesDrag(moved)).toBe(taken);
});

test.each([
  ['far and slow', release(100, 0.1), 'exit'],
  ['short and slow', release(80, 0.3), 'return'],
  ['short and fast', release(80, 0.6), 'exit'],
  ['far, but locked meanwhile', release(100, 0.1, true), 'return'],
])('handles a drag that ends %s', (_name, event, act) => {
  expect(run([take, move, event]).acts).toEqual([null, 'follow', act]);
});

test('closes a sheet during a drag, and ignores the rest of the drag', () => {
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

test('measures the speed of the last 100 ms, which is 0 after a pause', () => {
  const trace = [0, 20, 40, 60].map((at) => ({ at, y: at * 0.8 }));
  expect(speedAtRelease(trace, 60)).toBeCloseTo(0.8);
  expect(speedAtRelease(trace, 300)).toBe(0);
  expect(speedAtRelease([], 10)).toBe(0);
});

test('slides a sheet out at the speed of the finger, and always completely', () => {
  const [height, ms] = [800, 200];
  const movedAfter = (speed: number, at: number) => exitCurve(speed, height, ms)(at / ms) * height;
  expect(movedAfter(1.5, 1)).toBeCloseTo(1.5, 1);
  expect(movedAfter(0, 1)).toBeLessThan(0.1);
  for (const speed of [-1, 0, 1.5, 20]) expect(movedAfter(speed, ms)).toBe(height);
});
