import { haptics } from '@/platform/haptics/haptics';
import type { Haptics } from '@/platform/haptics/hapticsTypes';
import * as feedback from './haptics';

const mockPlayed: string[] = [];
jest.mock('@/platform/haptics/haptics', () => ({ haptics: {} }));

const play = (name: string) => () => void mockPlayed.push(name);
let silenced = false;

beforeEach(() => {
  jest.useFakeTimers();
  // Every test starts later than the last one's route check holds.
  jest.setSystemTime(Date.now() + 60_000);
  mockPlayed.length = 0;
  silenced = false;
  Object.assign(haptics, {
    impact: (style) => void mockPlayed.push(style),
    selection: play('selection'),
    success: play('success'),
    frequentTick: play('tick'),
    media: null,
  } satisfies Haptics);
});

test('a pass of the sweep is soft below a clean one', () => {
  feedback.hapticSweepPass(0.85);
  feedback.hapticSweepPass(0.84);
  feedback.hapticSweepPass();
  expect(mockPlayed).toEqual(['light', 'soft', 'light']);
});

test('a phone without the success feedback gives two impacts instead', () => {
  haptics.success = null;
  feedback.hapticCelebrateSuccess();
  expect(mockPlayed).toEqual(['medium']);
  jest.advanceTimersByTime(110);
  expect(mockPlayed).toEqual(['medium', 'medium']);
});

test('silenced touch feedback goes through the app’s own vibration, asked for every two seconds', () => {
  haptics.media = {
    isTouchHapticsSilenced: () => silenced,
    impact: (style) => void mockPlayed.push(`media ${style}`),
    tick: play('media tick'),
  };
  feedback.hapticSweepFix();
  silenced = true;
  jest.advanceTimersByTime(1500);
  feedback.hapticSweepFix();
  jest.advanceTimersByTime(1000);
  feedback.hapticSweepFix();
  feedback.hapticSweepTick();
  expect(mockPlayed).toEqual(['heavy', 'heavy', 'media heavy', 'media tick']);
});

test('a phone without any feedback stays still', () => {
  Object.assign(haptics, { impact: null, selection: null, success: null, frequentTick: null });
  for (const event of Object.values(feedback)) event(0);
  jest.runAllTimers();
  expect(mockPlayed).toEqual([]);
});
