import { type Haptics, haptics } from '@/platform/haptics/haptics';
import * as feedback from './haptics';

const mockPlayed: string[] = [];
jest.mock('@/platform/haptics/haptics', () => ({ haptics: {} }));

const play = (name: string) => () => void mockPlayed.push(name);
let silenced = false;

beforeEach(() => {
  jest.useFakeTimers();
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

test('plays a soft impact for a poor pass of the sweep', () => {
  feedback.hapticSweepPass(0.85);
  feedback.hapticSweepPass(0.84);
  feedback.hapticSweepPass();
  expect(mockPlayed).toEqual(['light', 'soft', 'light']);
});

test('plays two impacts on a phone without success feedback', () => {
  haptics.success = null;
  feedback.hapticCelebrateSuccess();
  expect(mockPlayed).toEqual(['medium']);
  jest.advanceTimersByTime(110);
  expect(mockPlayed).toEqual(['medium', 'medium']);
});

test('vibrates through the media route when touch feedback is disabled, and checks that every two seconds', () => {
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

test('does nothing on a phone without haptics', () => {
  Object.assign(haptics, { impact: null, selection: null, success: null, frequentTick: null });
  for (const event of Object.values(feedback)) event(0);
  jest.runAllTimers();
  expect(mockPlayed).toEqual([]);
});
