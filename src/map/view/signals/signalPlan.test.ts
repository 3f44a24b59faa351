import { testPoint } from '@/points/testPoint';
import { mapPoint } from '@/tokens/layout';
import { mapReadoutProperties } from '../../explore/pointSign';
import { pickSignalPhase, planSignalSync, type SignalRow, type SignalSync } from './signalPlan';

const props = mapReadoutProperties(testPoint('p'), {
  ...{ readState: 'NOT_STARTED', selected: false, goal: false, drawAsField: false },
});
const row = (signalId: string): SignalRow => ({
  ...{ signalId, pointId: `at ${signalId}`, lng: 37, lat: 55, props },
});
const now = 1_700_000_000_400;
const sync = (rest: Partial<SignalSync>) =>
  planSignalSync({
    ...{ now, current: [], shown: [], known: new Set(), reduceMotion: false },
    pointIds: new Set(['at a', 'at b', 'at c']),
    ...rest,
  });
const { appear, pulse } = mapPoint.signal;
const shownC = sync({ current: [row('c')], known: new Set(['c']) }).shown;

it('lets new signals pop in together and pulse in turns', () => {
  const plan = sync({ current: [row('b'), row('a')] });
  const standsAt = now + appear.ms;
  expect(plan.shown).toMatchObject([
    { signalId: 'a', appearAt: now, pulseFrom: standsAt, leaveAt: null },
    { signalId: 'b', appearAt: now, pulseFrom: standsAt + pulse.periodMs / 2 },
  ]);
  for (const { phaseMs, pulseFrom } of plan.shown) {
    expect(phaseMs).toBe(pulseFrom % pulse.periodMs);
  }
  expect(plan).toMatchObject({ appeared: ['a', 'b'], soundInMs: 0, leaving: [], changed: true });
});

it('animates removed signals before new ones appear', () => {
  const plan = sync({ current: [row('a')], shown: shownC });
  expect(plan.leaving).toMatchObject([{ signalId: 'c', leaveAt: now }]);
  const [{ appearAt, pulseFrom } = { appearAt: 0, pulseFrom: 0 }] = plan.shown;
  expect(appearAt).toBeGreaterThan(now);
  expect(pulseFrom).toBe(Number(appearAt) + appear.ms);
  expect(plan.soundInMs).toBe(Number(appearAt) - now);
});

it.each([
  ['its point has disappeared', { pointIds: new Set<string>() }],
  ['motion is reduced', { reduceMotion: true }],
])('removes a signal at once when %s', (_, rest) => {
  expect(sync({ shown: shownC, ...rest })).toMatchObject({ leaving: [], shown: [], changed: true });
});

it('shows a signal without animation if it was seen before or motion is reduced', () => {
  const standing = [{ appearAt: null, pulseFrom: 0 }];
  const seen = sync({ current: [row('a')], known: new Set(['a']) });
  expect(seen).toMatchObject({ shown: standing, appeared: [], soundInMs: null });
  const still = sync({ current: [row('a')], reduceMotion: true });
  expect(still).toMatchObject({ shown: standing, appeared: ['a'], soundInMs: 0 });
});

it('keeps the phase of a signal that has moved, and reports no change', () => {
  const plan = sync({ current: [{ ...row('c'), lat: 56 }], shown: shownC });
  expect(plan.shown).toEqual([{ ...shownC[0], lat: 56 }]);
  expect(plan).toMatchObject({ changed: false, soundInMs: null });
});

it('never lets two of eight signals pulse in step', () => {
  const phases: number[] = [];
  for (let i = 0; i < 8; i += 1) phases.push(pickSignalPhase(phases, 5000));
  const sorted = phases.toSorted((a, b) => a - b);
  const gaps = sorted.map(
    (phase, i) => (sorted[i + 1] ?? (sorted[0] ?? 0) + pulse.periodMs) - phase,
  );
  expect(gaps).toEqual(Array(8).fill(pulse.periodMs / 8));
});
