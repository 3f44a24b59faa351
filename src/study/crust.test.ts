import { homeCall } from '@/tokens/screens';
import {
  crustPieces,
  diagonalOrder,
  type Point,
  piecesUnderStroke,
  sweepStepMs,
} from './crustGeometry';
import { type CrustOwner, createCrustRun } from './crustRunActions';

jest.mock('@/foundation/haptics');
jest.mock('@/foundation/sounds');
jest.mock('@/foundation/ui/nativeDriver', () => ({ nativeDriver: false }));
jest.mock('@/platform/follow/createTrackedValue', () =>
  jest.requireActual('@/platform/follow/createTrackedValue.web'),
);

const pieces = crustPieces(252, 212);
const { fallMs } = homeCall.rub;
/** Number of pieces that can fall before the response arrives. */
const cap = 26;

test('covers the stone with pieces without gaps', () => {
  expect(pieces).toHaveLength(42);
  expect(pieces.slice(0, 7).map(({ width }) => width)).toEqual(Array(7).fill(36));
  const column = pieces.filter(({ col }) => col === 0);
  expect(column.map(({ height }) => height)).toEqual([35, 36, 35, 35, 36, 35]);
  expect(diagonalOrder(pieces).slice(0, 4)).toEqual([0, 1, 7, 2]);
});

test('lays the edges of the pieces between two pixels of the screen', () => {
  const pixelRatio = 2.625;
  const edges = crustPieces(252, 212, pixelRatio).flatMap(({ left, top, width, height }) =>
    [left, top, left + width, top + height].map((edge) => edge * pixelRatio),
  );
  expect(edges).toEqual(edges.map((edge) => expect.closeTo(Math.round(edge), 6)));
});

test('removes all pieces on the path of a fast stroke', () => {
  const across = piecesUnderStroke(pieces, { x: 0, y: 18 }, { x: 252, y: 18 });
  expect(across).toEqual([0, 1, 2, 3, 4, 5, 6]);
  expect(piecesUnderStroke(pieces, { x: 18, y: 18 }, { x: 18, y: 18 })).toEqual([0]);
});

function begin(first: Partial<CrustOwner> = {}) {
  const owner = {
    allowAll: false,
    enabled: true,
    onTouch: jest.fn(),
    onCleared: jest.fn(),
    ...first,
  };
  const onHeld = jest.fn();
  const run = createCrustRun(pieces, owner, onHeld);
  const fallen = () =>
    run.values.filter((value) => (value as unknown as { _value: number })._value > 0.99).length;
  return { owner, onHeld, run, fallen, know: () => run.follow({ ...owner, allowAll: true }) };
}

const touch = (at: Point, id = 0) => [{ id, at }];

/** Rubs the whole stone, row by row. */
function rubAll(run: ReturnType<typeof createCrustRun>) {
  run.touch(touch({ x: 0, y: 18 }));
  for (let y = 18; y < 212; y += 35) {
    run.move(touch({ x: 0, y }));
    run.move(touch({ x: 252, y }));
    run.move(touch({ x: 0, y }));
  }
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('keeps the last pieces until the response arrives, then drops them automatically', () => {
  const { run, owner, onHeld, fallen, know } = begin();
  rubAll(run);
  jest.advanceTimersByTime(5000);
  expect(owner.onTouch).toHaveBeenCalledTimes(1);
  expect(onHeld).toHaveBeenCalledTimes(1);
  expect(fallen()).toBe(cap);
  know();
  jest.advanceTimersByTime(16 * 40 + fallMs);
  expect(fallen()).toBe(42);
  expect(owner.onCleared).toHaveBeenCalledTimes(1);
});

test('ignores a finger that was down before the crust was restored, but not a new touch', () => {
  const { run, owner, fallen } = begin();
  rubAll(run);
  run.restore();
  expect(run.takesTouches()).toBe(false);
  jest.advanceTimersByTime(fallMs + 50);
  run.move(touch({ x: 126, y: 106 }));
  jest.advanceTimersByTime(fallMs + 50);
  expect(fallen()).toBe(0);
  run.touch(touch({ x: 126, y: 106 }, 1));
  jest.advanceTimersByTime(fallMs + 50);
  expect(fallen()).toBeGreaterThan(0);
  expect(owner.onTouch).toHaveBeenCalledTimes(2);
});

test('removes the crust automatically at an even pace, and waits if the crust is being restored', () => {
  const { run, owner, know } = begin();
  know();
  run.touch(touch({ x: 126, y: 106 }));
  run.restore();
  run.sweep();
  jest.advanceTimersByTime(fallMs + 50);
  expect(owner.onCleared).not.toHaveBeenCalled();
  jest.advanceTimersByTime(42 * sweepStepMs(42));
  expect(owner.onCleared).toHaveBeenCalledTimes(1);
});
