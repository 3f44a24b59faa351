import { renderHook } from '@testing-library/react-native';
import { Animated } from 'react-native';
import { createSweepState } from './sweepState';
import { useSweepShow } from './useSweepShow';

jest.mock('@/foundation/ui/nativeDriver', () => ({ nativeDriver: false }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const known = { key: 'point', layerKey: 'layer', richness: 1, age: null };
const ground = { environment: null, rockKey: null, drift: null };

it('fades in a known ground even if a finger moves the probe meanwhile', async () => {
  const options = { knownLayer: true, nowMs: 0, screenReader: false };
  const { sweep } = createSweepState({ ...known, ground }, options);
  const sweepX = new Animated.Value(0.5);
  const { result } = await renderHook(() =>
    useSweepShow({
      view: sweep,
      sweepX,
      lockedOn: false,
      queued: false,
      hasDrum: false,
      fixHaptic: true,
      landShows: false,
      drift: null,
      reduceMotion: false,
    }),
  );
  const seen = { recall: -1, x: -1 };
  result.current.show.recall.addListener(({ value }) => {
    seen.recall = value;
  });
  sweepX.addListener(({ value }) => {
    seen.x = value;
  });
  jest.advanceTimersByTime(100);
  expect(seen.recall).toBeLessThan(1);
  sweepX.setValue(0.2);
  jest.advanceTimersByTime(1000);
  expect(seen).toEqual({ recall: 1, x: 0.2 });
});
