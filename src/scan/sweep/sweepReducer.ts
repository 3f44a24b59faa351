import { clamp01 } from '@/foundation/clamp01';
import type { SceneTarget } from './sceneTarget';
import { frameAt, shortFrame, silhouetteShown, stage4PassOf, stageAt } from './sweepFrame';
import { advanceSweep, releaseCommit } from './sweepMotion';
import { liveHoldOf, sweepAim, sweepPrompts } from './sweepPrompts';
import {
  createSweepState,
  type SweepAnswer,
  type SweepEnding,
  type SweepState,
  type SweepTake,
  type SweepView,
} from './sweepState';
import { shortResolvePassesFor } from './sweepTuning';

export type SweepAction = { nowMs: number } & (
  | { type: 'finger/move'; x: number }
  | { type: 'finger/lift' }
  | { type: 'tick' }
  | { type: 'answer'; answer: SweepAnswer }
  | { type: 'answer/lost' }
  | { type: 'skip' }
  | { type: 'retarget'; target: SceneTarget; knownLayer: boolean }
  | { type: 'resweep' }
  | { type: 'leave' }
  | { type: 'background' }
  | { type: 'teardown' }
);

/** The state machine of the sweep. Returns the same object if nothing changes. */
export function sweepReducer(state: SweepState, action: SweepAction): SweepState {
  if (state.act === 'done') return state;
  const { nowMs } = action;
  switch (action.type) {
    case 'finger/move':
      return fingerMoved(state, clamp01(action.x), nowMs);
    case 'finger/lift':
      return unlessDone(advanceTo(state, nowMs), (now) => fingerLifted(now, nowMs));
    case 'tick':
      return advanceTo(state, nowMs);
    case 'answer':
      if (state.answer) return state;
      return unlessDone(advanceTo(state, nowMs), (now) => answered(now, action.answer));
    case 'answer/lost':
      if (state.answer) return state;
      return unlessDone(advanceTo(state, nowMs), (now) => settleGate({ ...now, answerLost: true }));
    case 'skip':
      return unlessDone(advanceTo(state, nowMs), (now) => settleGate({ ...now, skipped: true }));
    case 'retarget': {
      const { target, knownLayer } = action;
      const begun = state.sweep.passesMade > 0 || state.skipped;
      if (begun || target.key === state.key) return state;
      return createSweepState(target, { knownLayer, nowMs, screenReader: state.screenReader });
    }
    case 'resweep':
      return state.sweep.mode === 'short' ? sweptAnew(state, nowMs) : state;
    case 'leave':
      return end(advanceTo(state, nowMs), 'left');
    case 'background':
    case 'teardown':
      return end(advanceTo(state, nowMs), 'background');
    default:
      return state;
  }
}

const unlessDone = (state: SweepState, change: (state: SweepState) => SweepState): SweepState =>
  state.act === 'done' ? state : change(state);

const withView = (state: SweepState, part: Partial<SweepView>): SweepState => ({
  ...state,
  sweep: { ...state.sweep, ...part },
});

function fingerMoved(state: SweepState, fingerX: number, nowMs: number): SweepState {
  const touched = withView(state, { fingerX, hint: false, skipOffered: false });
  return advanceTo({ ...touched, idleFromMs: null }, nowMs);
}

function fingerLifted(state: SweepState, nowMs: number): SweepState {
  const motion = releaseCommit(state.motion);
  return { ...withView(state, { fingerX: null }), motion, idleFromMs: nowMs };
}

/** Two events in the same millisecond count as one step. */
function advanceTo(state: SweepState, nowMs: number): SweepState {
  if (state.act === 'done' || nowMs <= state.motion.atMs) return state;
  const { motion, passes, gain } = advanceSweep(state.motion, nowMs, sweepAim(state));
  const moved = withView(
    { ...state, motion },
    {
      ...sweepPrompts(state, nowMs),
      passesMade: state.sweep.passesMade + passes,
    },
  );
  return settleGate(grow(moved, gain));
}

/** Between two turns of the finger, the picture keeps its identity, so that nothing re-renders. */
function grow(state: SweepState, gain: number): SweepState {
  const { sweep, resolvePasses, skipped } = state;
  const short = sweep.mode === 'short';
  const waiting = short && resolvePasses === null ? skipped : sweep.waiting;
  if (gain === 0 && waiting === sweep.waiting) return state;
  return short ? growShort(state, gain) : growFull(state, gain);
}

/** Before the response, a full sweep stops when the silhouette would appear. */
function growFull(state: SweepState, gain: number): SweepState {
  const { passesDone } = state.sweep;
  const passCount = state.sweep.passCount ?? 0;
  const limit = state.answer ? passCount : Math.max(passesDone, stage4PassOf(passCount, 'full'));
  return builtTo(state, passesDone + Math.max(0, Math.min(gain, limit - passesDone)));
}

function builtTo(state: SweepState, passesDone: number): SweepState {
  const passCount = state.sweep.passCount ?? 0;
  const progress = passCount > 0 ? passesDone / passCount : 1;
  const built = withView(state, {
    passesDone,
    progress,
    stage: stageAt(progress, 'full'),
    frame: frameAt(progress, 'full'),
    waiting: !state.answer && passesDone >= stage4PassOf(passCount, 'full'),
  });
  return { ...built, silhouette: silhouetteOf(built) };
}

function silhouetteOf({ answer, sweep }: SweepState): SweepState['silhouette'] {
  const shown = silhouetteShown(sweep.progress, sweep.mode, answer !== null);
  return shown && answer?.kind === 'taxon' ? answer.silhouette : null;
}

function growShort(state: SweepState, gain: number): SweepState {
  const { resolvePasses, sweep } = state;
  if (resolvePasses === null) {
    const settlePasses = state.settlePasses + gain;
    const frame = shortFrame(settlePasses, 0, null);
    const view = { passesDone: settlePasses, progress: 0, frame, waiting: state.skipped };
    return { ...withView(state, view), settlePasses };
  }
  const resolved = Math.max(0, sweep.passesDone + gain - state.settlePasses);
  return resolvedTo(state, resolvePasses, Math.min(resolvePasses, resolved));
}

/** A short sweep after so many of the passes that reveal the find. */
function resolvedTo(state: SweepState, resolvePasses: number, resolved: number): SweepState {
  const { settlePasses, answer } = state;
  return {
    ...withView(state, {
      passCount: settlePasses + resolvePasses,
      passesDone: settlePasses + resolved,
      progress: resolved / resolvePasses,
      frame: shortFrame(settlePasses, resolved, resolvePasses),
      waiting: false,
    }),
    silhouette: resolved >= 1 && answer?.kind === 'taxon' ? answer.silhouette : null,
  };
}

/** A response replaces an earlier failure. */
function answered(state: SweepState, answer: SweepAnswer): SweepState {
  const { sweep, settlePasses } = state;
  const short = sweep.mode === 'short';
  const resolvePasses =
    short && answer.kind === 'taxon'
      ? shortResolvePassesFor(answer.rarity, settlePasses)
      : state.resolvePasses;
  const shortCount = resolvePasses === null ? null : settlePasses + resolvePasses;
  const now = withView(
    { ...state, answer, answerLost: false, resolvePasses, liveHold: liveHoldOf(state) },
    { waiting: false, passCount: short ? shortCount : sweep.passCount },
  );
  return settleGate({ ...now, silhouette: silhouetteOf(now) });
}

/**
 * Ends the sweep once the response and the finished passes allow it. After a skip, adds the missing
 * passes.
 */
function settleGate(state: SweepState): SweepState {
  if (state.act === 'done') return state;
  return state.sweep.mode === 'short' ? settleShort(state) : settleFull(state);
}

function settleShort(state: SweepState): SweepState {
  const { answer, answerLost, skipped, resolvePasses, sweep } = state;
  if (answerLost) return end(state, 'unresolved');
  if (answer?.kind === 'none') return end(state, 'completed');
  if (sweep.passCount === null || resolvePasses === null) return state;
  if (sweep.passesDone >= sweep.passCount) return end(state, 'completed');
  return skipped ? end(fillShort(state, resolvePasses), 'completed') : state;
}

const fillShort = (state: SweepState, resolvePasses: number): SweepState =>
  withView(resolvedTo(state, resolvePasses, resolvePasses), { hint: false, skipOffered: false });

function settleFull(state: SweepState): SweepState {
  const { answer, answerLost, skipped, sweep } = state;
  const passCount = sweep.passCount ?? 0;
  const limit = stage4PassOf(passCount, 'full');
  const target = answer?.kind === 'taxon' ? passCount : limit;
  if (skipped && target > sweep.passesDone) {
    return settleFull(withView(builtTo(state, target), { hint: false, skipOffered: false }));
  }
  if (answer?.kind === 'none' && sweep.passesDone >= limit) return end(state, 'completed');
  if (answer && sweep.passesDone >= passCount) return end(state, 'completed');
  if (answerLost && sweep.passesDone >= limit) return end(state, 'unresolved');
  return state;
}

/**
 * Restarts a short sweep as a full one, when the player wants to see a known layer build up. Keeps
 * the response.
 */
function sweptAnew(state: SweepState, nowMs: number): SweepState {
  const { screenReader, answer, answerLost, resweeps, sweep } = state;
  const target = { ...state, layerKey: null };
  const anew = createSweepState(target, { knownLayer: false, nowMs, screenReader });
  return {
    ...withView(anew, { settled: true, passesMade: sweep.passesMade }),
    answer,
    answerLost,
    resweeps: resweeps + 1,
  };
}

/**
 * Ends the sweep. An end by the player or the app replaces one that the last step has just reached.
 */
const end = (state: SweepState, ending: SweepEnding): SweepState => ({
  ...state,
  act: 'done',
  take: buildTake(state, ending),
});

function buildTake({ key, resweeps, sweep }: SweepState, ending: SweepEnding): SweepTake {
  const { mode, passCount, passesDone, passesMade } = sweep;
  const clean = ending === 'completed';
  return { key, mode, passCount, passesDone, passesMade, resweeps, clean, ending };
}
