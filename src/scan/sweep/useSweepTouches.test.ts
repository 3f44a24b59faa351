import { act, renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import type { SweepScene } from './useScanSweep';
import { useSweepTouches } from './useSweepTouches';

/** An event as on Android: its own position is that of the last finger. */
function touch(...fingers: number[]) {
  const changedTouches = fingers.map((pageX, identifier) => ({ identifier, pageX }));
  return {
    nativeEvent: { ...changedTouches.at(-1), changedTouches },
  } as unknown as GestureResponderEvent;
}

async function renderPad() {
  const places: number[] = [];
  const scene = { moveFinger: (x: number) => void places.push(x) } as unknown as SweepScene;
  const pad = { current: null };
  const options = { scene, pad, padLeft: 0, padWidth: 100, coached: false };
  const { result } = await renderHook(() => useSweepTouches(options));
  return { places, handlers: result.current.handlers };
}

test.each([
  ['first', [50, 60, 70].map((x) => touch(10 + x / 20, x))],
  ['last', [50, 60, 70].map((x) => touch(x, 10 + x / 20))],
])('a thumb that touches the pad %s, and rests, is ignored', async (_, moves) => {
  const { places, handlers } = await renderPad();
  const { onResponderGrant, onResponderMove } = handlers;
  await act(() => onResponderGrant(touch(10)));
  await act(() => moves.forEach(onResponderMove));
  expect(places.slice(-2)).toEqual([0.6, 0.7]);
  await act(() => onResponderMove(touch(30)));
  expect(places.at(-1)).toBe(0.3);
});

test('a thumb that is lifted, and then rests elsewhere, is ignored', async () => {
  const { places, handlers } = await renderPad();
  await act(() => handlers.onResponderGrant(touch(50)));
  await act(() => handlers.onResponderMove(touch(60, 10)));
  await act(() => handlers.onResponderEnd(touch(60, 10)));
  await act(() => handlers.onResponderMove(touch(70, 30)));
  expect(places).toEqual([0.5, 0.6, 0.7]);
});
