import { shallow } from 'zustand/shallow';
import { createStore } from 'zustand/vanilla';
import type { Silhouette } from '@/contract/card';
import type { DrumCandidate } from '@/contract/mapPoints';
import type { ScanDrum } from '@/contract/scan';
import { hapticSweepTick } from '@/foundation/haptics';
import { appState } from '@/platform/appState/appState';
import { monotonicNow } from '@/platform/clock/clock';
import { buildDrumPlan, DRUM_FULL, DRUM_SHORT, type DrumPlan } from './drumPlan';
import {
  DRUM_HOP_MIN_GAP_MS,
  DRUM_RUN_MS,
  type DrumState,
  drumGhostIndex,
  drumReducer,
  drumRunDue,
  drumRunStepAtMs,
} from './drumTrack';
import { useScanLayers } from './scanLayersStore';
import type { SceneTarget } from './sceneTarget';
import { createEffort, effortAfter } from './sweepEffort';
import { sweepLiveProgress, sweepWakeMs } from './sweepPrompts';
import { type SweepAction, sweepReducer } from './sweepReducer';
import { createSweepState, type SweepAnswer, type SweepState, type SweepTake } from './sweepState';
import { FIFTH_AUTO_RUN_MS, SWEEP_SKIP_MS } from './sweepTuning';

export type DrumView = {
  plates: DrumCandidate[];
  litIndex: number;
  outIndexes: number[];
  outFresh: number[];
  outBatch: boolean;
  step: number;
  running: boolean;
  fixed: boolean;
  visible: boolean;
};

/** The candidate with the ring, faintly visible in the picture. */
type SweepGhost = { silhouette: Silhouette | null; taxonName: string };

/**
 * The rendered state. It changes with a turn, a hop or a prompt, not with every movement of the
 * finger.
 */
export type SweepDrawing = {
  state: SweepState;
  drum: DrumView | null;
  ghost: SweepGhost | null;
  /** The player has lifted the finger without making progress, so show the hint again. */
  needsHint: boolean;
  offersFinish: boolean;
};

/** Facts about the scan that arrive while the sweep is running. */
export type SweepInputs = {
  answer: SweepAnswer | null;
  answerLost: boolean;
  drum: ScanDrum | null;
  /** A fifth scan, whose closing run is slower. */
  bright: boolean;
};

export type SweepRunOptions = SweepInputs & {
  target: SceneTarget;
  screenReader: boolean;
  /** Each is called once. */
  onFirstPass: () => void;
  onDone: (take: SweepTake) => void;
};

/** Everything that the screen renders. Excludes what changes with every movement of the finger. */
function renderedOf({ state, drum, needsHint, offersFinish }: SweepDrawing) {
  const { act, key, silhouette, skipped, answer, answerLost, sweep } = state;
  const prompts = { needsHint, offersFinish, fingerX: null };
  return { ...sweep, ...drum, ...prompts, act, key, silhouette, skipped, answer, answerLost };
}

type DistributiveOmit<Type, Key extends PropertyKey> = Type extends unknown
  ? Omit<Type, Key>
  : never;
type Happening = DistributiveOmit<SweepAction, 'nowMs'>;

/**
 * Runs one sweep outside of React, from its start to its end. It handles touches, responses, timers
 * and app state, and notifies the components that render it.
 */
export function createSweepRun(options: SweepRunOptions) {
  const { onFirstPass, onDone } = options;
  const drumSeed = Math.floor(Math.random() * 2 ** 32);

  let inputs: SweepInputs = { ...options, answer: null, answerLost: false, drum: null };
  let target = options.target;
  const sweep = createStore(() =>
    createSweepState(target, {
      knownLayer: useScanLayers.getState().knows(target.layerKey),
      nowMs: monotonicNow(),
      screenReader: options.screenReader,
    }),
  );
  let plan: DrumPlan | null = null;
  let planOf = '';
  let planned: ScanDrum | null = null;
  let drum: DrumState | null = null;
  let runStartMs: number | null = null;
  let lastTickMs = Number.NEGATIVE_INFINITY;
  let effort = createEffort(monotonicNow());
  let firstPassTold = false;
  let endTold = false;
  let wakeTimer: ReturnType<typeof setTimeout> | undefined;
  let runTimer: ReturnType<typeof setTimeout> | undefined;
  const drawing = createStore(draw);

  function happen(happening: Happening): void {
    const nowMs = monotonicNow();
    const before = sweep.getState();
    const state = sweepReducer(before, { ...happening, nowMs } as SweepAction);
    effort = effortAfter(effort, before, state, nowMs);
    sweep.setState(state, true);
    update();
  }

  function update(): void {
    syncDrum();
    tell();
    armWake();
    const next = draw();
    if (shallow(renderedOf(drawing.getState()), renderedOf(next))) return;
    drawing.setState(next, true);
  }

  function tell(): void {
    const state = sweep.getState();
    if (state.take && !endTold) {
      endTold = true;
      if (state.sweep.passesDone >= 1) useScanLayers.getState().remember(target.layerKey);
      onDone(state.take);
    }
    if (!firstPassTold && (state.sweep.passesMade >= 1 || state.skipped)) {
      firstPassTold = true;
      onFirstPass();
    }
  }

  function armWake(): void {
    clearTimeout(wakeTimer);
    const state = sweep.getState();
    if (state.act === 'done') return;
    const untilOffer = effort.earnedMs + SWEEP_SKIP_MS - monotonicNow();
    const waits = [sweepWakeMs(state), untilOffer > 0 && !state.screenReader ? untilOffer : null];
    const due = waits.filter((wait) => wait !== null);
    if (due.length > 0) wakeTimer = setTimeout(() => happen({ type: 'tick' }), Math.min(...due));
  }

  function syncDrum(): void {
    const { drum: candidates } = inputs;
    const state = sweep.getState();
    const { mode } = state.sweep;
    const wanted = candidates ? `${mode} ${state.resweeps}` : '';
    if (wanted !== planOf || candidates !== planned) {
      planOf = wanted;
      planned = candidates;
      plan =
        candidates &&
        buildDrumPlan(
          candidates.plates.length,
          candidates.winnerIndex,
          mode === 'short' ? DRUM_SHORT : DRUM_FULL,
          drumSeed,
          state.resweeps,
        );
    }
    const winnerIndex = candidates?.winnerIndex ?? 0;
    const { skipped, motion } = state;
    const moment = { p: sweepLiveProgress(state), nowMs: motion.atMs, skipped };
    moveDrum(drumReducer(drum, { type: 'sync', plan, winnerIndex, ...moment }));
  }

  function moveDrum(next: DrumState | null): void {
    const [before, after] = [drum?.track, next?.track];
    drum = next;
    if (!after || before === after) return;
    if (after.hopped && after.seq !== before?.seq) tickHop();
    if (after.run !== before?.run || after.fixed !== before?.fixed) armRun();
  }

  function tickHop(): void {
    const nowMs = monotonicNow();
    if (nowMs - lastTickMs < DRUM_HOP_MIN_GAP_MS) return;
    lastTickMs = nowMs;
    hapticSweepTick();
  }

  /**
   * Schedules the next step of the closing run after a skip. A late timer makes all missed steps at
   * once.
   */
  function armRun(): void {
    clearTimeout(runTimer);
    const track = drum?.track;
    if (!plan || !track || track.run === null || track.fixed) {
      runStartMs = null;
      return;
    }
    const { run, runLead } = track;
    const runMs = inputs.bright ? FIFTH_AUTO_RUN_MS : DRUM_RUN_MS;
    const startedMs = runStartMs ?? monotonicNow();
    runStartMs = startedMs;
    const dueMs = startedMs + drumRunStepAtMs(run + 1, runLead, runMs);
    runTimer = setTimeout(
      () => {
        if (!plan) return;
        const winnerIndex = inputs.drum?.winnerIndex ?? 0;
        const due = drumRunDue(plan, monotonicNow() - startedMs, runLead, runMs);
        let next = drum;
        for (let step = run; step < Math.max(due, run + 1); step += 1) {
          next = drumReducer(next, { type: 'run', plan, winnerIndex });
        }
        moveDrum(next);
        update();
      },
      Math.max(0, dueMs - monotonicNow()),
    );
  }

  function drumView(): DrumView | null {
    const state = sweep.getState();
    const track = drum?.plan === plan ? drum?.track : undefined;
    if (!inputs.drum || !track || (state.act === 'done' && !state.answer)) return null;
    const aboutToRun = state.skipped && state.take?.ending === 'completed';
    return {
      plates: inputs.drum.plates,
      litIndex: track.lit,
      outIndexes: track.out,
      outFresh: track.fresh,
      outBatch: track.batch,
      step: track.seq,
      running: !track.fixed && (track.run !== null || aboutToRun),
      fixed: track.fixed,
      visible: state.answer !== null,
    };
  }

  function draw(): SweepDrawing {
    const state = sweep.getState();
    const view = drumView();
    const { progress, mode, skipOffered } = state.sweep;
    const lit =
      view && drumGhostIndex({ ...view, lit: view.litIndex, progress, short: mode === 'short' });
    const plate = lit === null ? undefined : view?.plates[lit];
    const running = state.act === 'sweep';
    return {
      state,
      drum: view,
      ghost: plate ? { silhouette: plate.silhouette, taxonName: plate.taxonName } : null,
      needsHint: running && effort.needsHint,
      offersFinish: running && (skipOffered || monotonicNow() - effort.earnedMs >= SWEEP_SKIP_MS),
    };
  }

  let stopWatching: (() => void) | undefined;

  return {
    open: () => {
      stopWatching = appState.subscribe((activity) => {
        if (activity !== 'active') happen({ type: 'background' });
      });
      update();
    },
    /** The current state, which may be newer than the rendered one. Changes with every touch. */
    sweep,
    /** The rendered state. */
    drawing,

    moveFinger: (x: number) => happen({ type: 'finger/move', x }),
    liftFinger: () => happen({ type: 'finger/lift' }),
    skip: () => happen({ type: 'skip' }),
    resweep: () => happen({ type: 'resweep' }),
    leave: () => happen({ type: 'leave' }),

    learn: (next: SweepInputs) => {
      const before = inputs;
      inputs = next;
      if (next.answer && next.answer !== before.answer) {
        happen({ type: 'answer', answer: next.answer });
      }
      if (next.answerLost && !before.answerLost) happen({ type: 'answer/lost' });
      update();
    },
    retarget: (next: SceneTarget) => {
      const knownLayer = useScanLayers.getState().knows(next.layerKey);
      target = next;
      happen({ type: 'retarget', target: next, knownLayer });
    },

    /** Call this when the scene unmounts. Ends a sweep that is still running. */
    close: () => {
      stopWatching?.();
      if (sweep.getState().act === 'sweep') happen({ type: 'teardown' });
      clearTimeout(wakeTimer);
      clearTimeout(runTimer);
    },
  };
}

export type SweepRun = ReturnType<typeof createSweepRun>;
