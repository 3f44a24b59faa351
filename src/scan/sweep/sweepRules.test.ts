import type { Silhouette } from '@/contract/card';
import type { SceneTarget } from './sceneTarget';
import { frameAt, frameGrew, shortFrame, stageAt } from './sweepFrame';
import { advanceSweep, createMotion, edgeAt, releaseCommit } from './sweepMotion';
import { sweepLiveProgress, sweepWakeMs } from './sweepPrompts';
import { type SweepAction, sweepReducer } from './sweepReducer';
import { createSweepState, type SweepAnswer, type SweepState } from './sweepState';
import {
  passCountFor,
  passGain,
  passQuality,
  passToneRate,
  resolvePassesFor,
  shortResolvePassesFor,
} from './sweepTuning';

const silhouette = { url: 'outline' } as unknown as Silhouette;
const taxon: SweepAnswer = { kind: 'taxon', silhouette, rarity: 'RARE' };
const none: SweepAnswer = { kind: 'none' };

/** Richness as the number of creatures at the site, out of six. */
const targetOf = (creatures: number, key = 'point'): SceneTarget => ({
  key,
  layerKey: 'layer',
  ground: { environment: null, rockKey: null, drift: null },
  richness: creatures / 6,
  age: null,
});

/** Simulates a sweep by hand. Strokes cross the whole pad to and fro. */
function play(creatures: number, knownLayer = false, screenReader = false) {
  let nowMs = 0;
  let side = 0;
  let state = createSweepState(targetOf(creatures), { knownLayer, nowMs, screenReader });
  const act = (action: object) => {
    state = sweepReducer(state, { ...action, nowMs } as SweepAction);
    return state;
  };
  const touchAt = (x: number, afterMs: number) => {
    nowMs += afterMs;
    act({ type: 'finger/move', x });
  };
  // The probe waits at the left edge, without a current stroke.
  touchAt(0, 1);
  act({ type: 'finger/lift' });
  touchAt(0, 1);
  return {
    state: () => state,
    act,
    later: (ms: number) => {
      nowMs += ms;
    },
    touchAt,
    /** Moves to the other side in this time. The stroke earns its progress at the next turn. */
    stroke: (ms: number) => {
      touchAt(side === 0 ? 0.05 : 0.95, 1);
      side = 1 - side;
      touchAt(side, ms);
    },
    turn: () => touchAt(side === 0 ? 0.05 : 0.95, 1),
  };
}

/** Returns the state after strokes that each earn exactly one pass. */
function earn(game: ReturnType<typeof play>, passes: number): SweepState {
  for (let i = 0; i < passes; i += 1) game.stroke(1000);
  game.turn();
  return game.state();
}

it.each([
  [passQuality(700), 0.875],
  [passQuality(Number.NaN), 0.75],
  [passGain(1, 200), 0.15],
  [passGain(1, 400), 0.3],
  [passGain(1, 700), 0.6125],
  [passGain(1, 1500), 1.5],
  [passGain(0.5, 1000), 0.5],
  [passGain(1, -5), 0],
  [passCountFor(0), 3],
  [passCountFor(0.99), 3],
  [passCountFor(1), 4],
  [shortResolvePassesFor('RARE', 0), 3],
  [shortResolvePassesFor('RARE', 1.4), 1.6],
  [shortResolvePassesFor('COMMON', 5), 1],
  [resolvePassesFor('toString'), 7],
  [passToneRate(0, 3), 1],
  [passToneRate(1, 3), Math.SQRT2],
  [passToneRate(9, 3), 2],
  [passToneRate(0, 1), 2],
])('tunes the sweep: %d is %d', (value, expected) => {
  expect(value).toBeCloseTo(expected, 10);
});

describe('the finger', () => {
  const hand = (targetX: number) => ({ targetX, hand: true });

  it('ends a stroke only at a real turn, and earns by distance and time', () => {
    let step = advanceSweep(createMotion(0), 0, hand(0.5));
    expect(step.motion.dir).toBeNull();
    step = advanceSweep(step.motion, 500, hand(0.75));
    step = advanceSweep(step.motion, 900, hand(1));
    step = advanceSweep(step.motion, 950, hand(0.97));
    expect([step.gain, step.motion.dir, step.motion.reach]).toEqual([0, 1, 1]);
    step = advanceSweep(step.motion, 1500, hand(0.95));
    // From the centre, where the probe was, in one second.
    expect(step.gain).toBeCloseTo(0.5);
    expect(step.motion).toMatchObject({ dir: -1, x: 0.95, strokeFromX: 0.97, strokeFromMs: 1500 });
  });

  it('counts one pass at a turn and keeps the rest for the next', () => {
    let step = advanceSweep({ ...createMotion(-1), x: 0 }, 0, hand(1));
    step = advanceSweep(step.motion, 2000, hand(0.9));
    expect(step).toMatchObject({ passes: 1, gain: 2 });
    expect(step.motion).toMatchObject({ travel: 1, lastEdge: 1, dwellUntilMs: 2060 });
    step = advanceSweep(step.motion, 2010, hand(1));
    expect(step.passes).toBe(1);
  });

  it('earns nothing for a stroke if the finger is lifted', () => {
    const { motion } = advanceSweep({ ...createMotion(0), x: 0 }, 0, hand(1));
    const lifted = releaseCommit(motion);
    expect(releaseCommit(lifted)).toBe(lifted);
    expect(advanceSweep(lifted, 1000, hand(0)).gain).toBe(0);
  });

  it.each([
    [0.08, 0],
    [0.92, 1],
    [0.5, null],
  ])('finds the edge at %d', (x, edge) => expect(edgeAt(x)).toBe(edge));
});

describe('the picture', () => {
  it('builds layer by layer', () => {
    expect(frameAt(0.375, 'full')).toEqual({
      clarity: 0.375,
      outline: 1,
      rock: 0.5,
      environment: 0,
      silhouette: 0,
    });
    expect([0, 0.25, 0.5, 0.75].map((share) => stageAt(share, 'full'))).toEqual([
      'outline',
      'rock',
      'environment',
      'silhouette',
    ]);
  });

  it('is complete at once on a known layer, except for the find', () => {
    expect(shortFrame(1, 0, null).clarity).toBeCloseTo(0.285);
    expect(shortFrame(1, 0, null)).toMatchObject({ rock: 1, silhouette: 0 });
    expect(shortFrame(0, 0.1, 3)).toMatchObject({ rock: 1, silhouette: 0.2 });
    expect(shortFrame(2, 3, 3)).toMatchObject({ clarity: 1, silhouette: 1 });
    expect(frameGrew(shortFrame(0, 1, 3), shortFrame(0, 1.1, 3))).toBe(true);
    expect(frameGrew(shortFrame(0, 1, 3), shortFrame(0, 1, 3))).toBe(false);
  });
});

describe('a full sweep', () => {
  it('waits for the response before the silhouette, and then ends with the last pass', () => {
    const game = play(2);
    expect(earn(game, 4).sweep).toMatchObject({ passesDone: 2.25, progress: 0.75, waiting: true });
    expect(game.act({ type: 'answer', answer: taxon })).toMatchObject({
      act: 'sweep',
      silhouette,
      sweep: { waiting: false },
    });
    expect(earn(game, 1)).toMatchObject({
      act: 'done',
      take: { ending: 'completed', clean: true, passesDone: 3 },
    });
  });

  it.each<[string, object, number, object]>([
    ['none, below the limit', { type: 'answer', answer: none }, 1, { act: 'sweep' }],
    ['none, at the limit', { type: 'answer', answer: none }, 3, { take: { ending: 'completed' } }],
    ['lost, below the limit', { type: 'answer/lost' }, 1, { act: 'sweep' }],
    ['lost, at the limit', { type: 'answer/lost' }, 3, { take: { ending: 'unresolved' } }],
  ])('ends only at the limit if no find arrives: %s', (_, answer, passes, expected) => {
    const game = play(2);
    earn(game, passes);
    expect(game.act(answer)).toMatchObject(expected);
    if (game.state().act === 'sweep') {
      const { ending } = earn(game, 3).take ?? {};
      expect(ending).toBe(
        'type' in answer && answer.type === 'answer' ? 'completed' : 'unresolved',
      );
    }
  });

  it('accepts a response after a reported failure', () => {
    const game = play(2);
    earn(game, 1);
    game.act({ type: 'answer/lost' });
    game.act({ type: 'answer', answer: taxon });
    expect(earn(game, 1)).toMatchObject({ act: 'sweep' });
    expect(earn(game, 1)).toMatchObject({ take: { ending: 'completed' } });
  });

  it('completes automatically after a skip', () => {
    const game = play(2);
    expect(game.act({ type: 'skip' }).sweep).toMatchObject({ progress: 0.75, waiting: true });
    game.later(20);
    expect(game.act({ type: 'answer', answer: taxon })).toMatchObject({
      sweep: { progress: 1 },
      take: { ending: 'completed' },
      silhouette,
    });
  });

  it('does not jump when the response arrives during a stroke', () => {
    const game = play(2);
    earn(game, 2);
    game.touchAt(0.1, 800);
    const before = sweepLiveProgress(game.state());
    expect(before).toBeLessThanOrEqual(0.75);
    game.act({ type: 'answer', answer: taxon });
    expect(sweepLiveProgress(game.state())).toBeCloseTo(before, 5);
    expect(sweepLiveProgress(earn(game, 3))).toBe(1);
  });
});

describe('a short sweep', () => {
  it('needs fewer passes, the more were made before the response', () => {
    const game = play(2, true);
    earn(game, 1);
    game.act({ type: 'answer', answer: taxon });
    expect(game.state().resolvePasses).toBeCloseTo(2, 1);
    expect(earn(game, 1)).toMatchObject({ act: 'sweep', silhouette });
    expect(earn(game, 2)).toMatchObject({ take: { mode: 'short', ending: 'completed' } });
  });

  it.each([
    [{ type: 'answer', answer: none }, 'completed'],
    [{ type: 'answer/lost' }, 'unresolved'],
  ])('ends at once without a find: %j', (answer, ending) => {
    expect(play(2, true).act(answer).take?.ending).toBe(ending);
  });

  it('can be repeated as a full sweep with the same response', () => {
    const game = play(6, true);
    game.act({ type: 'answer', answer: taxon });
    expect(game.act({ type: 'resweep' })).toMatchObject({
      resweeps: 1,
      answer: taxon,
      sweep: { mode: 'full', passCount: 4, progress: 0, settled: true, canResweep: false },
    });
    expect(game.act({ type: 'resweep' }).resweeps).toBe(1);
  });

  it('can still be skipped with a screen reader after it was repeated', () => {
    const game = play(6, true, true);
    expect(game.act({ type: 'resweep' }).sweep.skipOffered).toBe(true);
  });
});

it('prompts a player who does not touch the pad, and sets no other timer', () => {
  const game = play(2);
  game.act({ type: 'finger/lift' });
  expect(sweepWakeMs(game.state())).toBe(3000);
  game.later(3000);
  expect(game.act({ type: 'tick' }).sweep).toMatchObject({ hint: true, skipOffered: false });
  expect(sweepWakeMs(game.state())).toBe(5000);
  game.later(5000);
  expect(game.act({ type: 'tick' }).sweep).toMatchObject({ hint: true, skipOffered: true });
  expect(sweepWakeMs(game.state())).toBeNull();

  const spoken = createSweepState(targetOf(2), { knownLayer: false, nowMs: 0, screenReader: true });
  expect(spoken.sweep).toMatchObject({ hint: false, skipOffered: true });
  expect(sweepWakeMs(spoken)).toBeNull();
});

it('ends once, in the way that the player or the app has chosen', () => {
  const game = play(2);
  earn(game, 3);
  game.act({ type: 'answer', answer: taxon });
  game.stroke(1000);
  game.later(10);
  const left = game.act({ type: 'leave' });
  expect(left.take?.ending).toBe('left');
  expect(game.act({ type: 'background' })).toBe(left);
});

it('changes to another point only before the first pass', () => {
  const other = { type: 'retarget', target: targetOf(6, 'other'), knownLayer: false };
  expect(play(2).act(other).key).toBe('other');
  const begun = play(2);
  earn(begun, 1);
  expect(begun.act(other).key).toBe('point');
});
