import { act, renderHook } from '@testing-library/react-native';
import { notePressed } from '@/foundation/ui/lastPressed';
import { useSheetReveal } from './useSheetReveal';

const mockHeard: string[] = [];
const mockPhone = { reduceMotion: false };
jest.mock('@/foundation/reduceMotion', () => ({
  useReduceMotion: () => mockPhone.reduceMotion,
  isMotionReduced: () => mockPhone.reduceMotion,
}));
jest.mock('@/foundation/sounds', () => ({
  soundRevealStroke: () => mockHeard.push(`stroke ${Date.now()}`),
  soundShinyCard: () => mockHeard.push(`shiny ${Date.now()}`),
  soundSealStamp: () => mockHeard.push(`seal ${Date.now()}`),
}));

const sealedTop = { plays: true, real: true, rarityLevel: 5, seal: true, rowCount: 5 };
const common = { ...sealedTop, rarityLevel: 1, seal: false };

beforeEach(() => {
  jest.useFakeTimers({ now: 0 });
  mockHeard.length = 0;
  mockPhone.reduceMotion = false;
});

const touch = (pageX: number, timestamp: number) =>
  ({ nativeEvent: { pageX, pageY: 0, timestamp } }) as never;

it.each([
  ['a sealed card of the top tier', sealedTop, false, ['shiny 120', 'stroke 420', 'seal 2060']],
  ['the same without motion', sealedTop, true, ['stroke 0', 'shiny 120', 'seal 320']],
  ['a common find', common, false, ['stroke 420']],
  ['a common reconstruction', { ...common, real: false }, false, []],
  ['a card at rest', { ...sealedTop, plays: false }, false, []],
])('plays the sounds of %s', async (_, input, reduceMotion, sounds) => {
  mockPhone.reduceMotion = reduceMotion;
  await renderHook(() => useSheetReveal(input));
  await act(() => jest.advanceTimersByTime(5000));
  expect(mockHeard).toEqual(sounds);
});

it('finishes the reveal on a tap, but not on a scroll or a double tap, and plays no sound twice', async () => {
  notePressed({ current: null }, 'Open', { pageX: 0, pageY: 0, timestamp: 1000 } as never);
  const { result } = await renderHook(() => useSheetReveal(sealedTop));
  const tap = async (from: number, to: number, timestamp = 2000) => {
    const handlers = result.current.tapHandlers;
    if (handlers && 'onTouchStart' in handlers) {
      await act(() => {
        handlers.onTouchStart(touch(from, timestamp));
        handlers.onTouchEnd(touch(to, timestamp));
      });
    }
  };
  await act(() => jest.advanceTimersByTime(50));
  await tap(0, 30);
  await tap(0, 5, 1200);
  expect(mockHeard).toEqual([]);
  await tap(0, 5);
  expect(mockHeard).toEqual(['stroke 50', 'seal 50']);
  await act(() => jest.advanceTimersByTime(5000));
  expect(mockHeard).toHaveLength(2);
  expect(result.current.tapHandlers).toBeNull();
});
