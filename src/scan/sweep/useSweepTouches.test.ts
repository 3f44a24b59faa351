import { act, renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import type { SweepScene } from './useScanSweep';
import { useSweepTouches } from './useSweepTouches';

test('a thumb that rests on the pad does not disturb the finger that sweeps', async () => {
  const places: number[] = [];
  const scene = { moveFinger: (x: number) => void places.push(x) } as unknown as SweepScene;
  const pad = { current: null };
  const options = { scene, pad, padLeft: 0, padWidth: 100, coached: false };
  const { result } = await renderHook(() => useSweepTouches(options));
  const at = (identifier: number, pageX: number) =>
    ({ nativeEvent: { identifier, pageX } }) as unknown as GestureResponderEvent;

  const { onResponderGrant, onResponderMove } = result.current.handlers;
  await act(() => onResponderGrant(at(0, 10)));
  await act(() => {
    for (const x of [50, 60, 70]) {
      onResponderMove(at(0, 10 + x / 20));
      onResponderMove(at(1, x));
    }
  });
  expect(places.slice(-2)).toEqual([0.6, 0.7]);
  await act(() => onResponderMove(at(0, 30)));
  expect(places.at(-1)).toBe(0.3);
});
