import { act, renderHook } from '@testing-library/react-native';
import { activeCoach, type CoachMarkId, coachPlacement, readCoachProgress } from './coachMarks';
import { type MapTurns, nextMapPrompt } from './mapPromptQueue';
import { setMapState, useMapPrompt } from './mapPromptQueueStore';

const progress = { armed: true, skipped: false, done: [] as CoachMarkId[] };
const everywhere = () => true;

test.each<[string, object, (id: CoachMarkId) => boolean, CoachMarkId | null]>([
  ['the first of those in view', {}, (id) => id !== 'album', 'kit'],
  ['the next one once that is done', { done: ['album', 'kit'] }, everywhere, 'stone'],
  ['none before the player has completed the first steps', { armed: false }, everywhere, null],
  ['none if they are turned off', { skipped: true }, everywhere, null],
  ['none without a control', {}, () => false, null],
])('chooses the coach mark: %s', (_, change, inView, expected) => {
  expect(activeCoach({ ...progress, ...change }, inView)).toBe(expected);
});

test('ignores invalid stored progress', () => {
  expect(
    readCoachProgress({ armed: 'true', skipped: true, done: ['walk', 'home', 'kit'] }),
  ).toEqual({
    armed: false,
    skipped: true,
    done: ['walk', 'kit'],
  });
  expect(readCoachProgress(null)).toEqual({ armed: false, skipped: false, done: [] });
});

const place = {
  plateHeight: 94,
  plateLeft: 16,
  plateWidth: 328,
  gap: 8,
  safeTop: 24,
  screenHeight: 640,
  edge: 23,
};
const target = (y: number, x = 100) => ({ x, y, width: 40, height: 40 });

test.each([
  ['above its control', 'over', target(300), { top: 198, nubSide: 'bottom', nubX: 104 }],
  ['below one at the top', 'over', target(60), { top: 108, nubSide: 'top', nubX: 104 }],
  ['below its control', 'under', target(300), { top: 348, nubSide: 'top', nubX: 104 }],
  ['above one at the bottom', 'under', target(580), { top: 478, nubSide: 'bottom', nubX: 104 }],
  ['where there is space', 'auto', target(60), { top: 108, nubSide: 'top', nubX: 104 }],
  ['beside the left edge', 'auto', target(300, 0), { top: 198, nubSide: 'bottom', nubX: 23 }],
  ['beside the right edge', 'auto', target(300, 320), { top: 198, nubSide: 'bottom', nubX: 305 }],
] as const)('places a tip %s', (_, side, at, expected) => {
  expect(coachPlacement({ ...place, side, target: at })).toEqual(expected);
});

test.each<[MapTurns['map'], MapTurns['waiting'], string | null]>([
  ['free', ['tip', 'charge', 'badges', 'screen'], 'screen'],
  ['free', ['tip', 'charge'], 'charge'],
  ['busy', ['tip', 'charge'], null],
  ['away', ['screen'], null],
  ['free', [], null],
])('on a map that is %s, with %j waiting, shows %s', (map, waiting, expected) => {
  expect(nextMapPrompt({ map, waiting, settling: false })).toBe(expected);
});

test('leaves time for an opened overlay to appear before the next prompt', async () => {
  jest.useFakeTimers();
  setMapState('free');
  const { result, rerender } = await renderHook(
    ({ hasCreatures }: { hasCreatures: boolean }) => [
      useMapPrompt('whileAway', hasCreatures),
      useMapPrompt('badges', true),
    ],
    { initialProps: { hasCreatures: true } },
  );
  expect(result.current).toEqual([true, false]);
  await rerender({ hasCreatures: false });
  expect(result.current).toEqual([false, false]);
  await act(async () => jest.advanceTimersByTime(1000));
  expect(result.current).toEqual([false, true]);
});
