import { DRUM_RUN_HOPS, type DrumPlan, drumStateAt, isDue, nextLit } from './drumPlan';
import { SILHOUETTE_AT } from './sweepTuning';

export const DRUM_HOP_MIN_GAP_MS = 90;
export const DRUM_RUN_MS = 500;
export const DRUM_RUN_STEP_MS = DRUM_RUN_MS / (DRUM_RUN_HOPS + 1);
const DRUM_RUN_LEAD_MS = 300;

const theEnd = 0.999999999;

/**
 * Current state of the row of candidates. `fresh`, `batch` and `hopped` describe its last visible
 * change.
 */
type DrumTrack = {
  lit: number;
  out: number[];
  /** Index of the next step of the plan. */
  next: number;
  hopAtMs: number | null;
  fresh: number[];
  /** The plates in `fresh` were ruled out together, at the start or after a skip. */
  batch: boolean;
  hopped: boolean;
  /** Number of hops made in the closing run; null if none is running. */
  run: number | null;
  /** The closing run waits for the fade-out of plates that were ruled out together. */
  runLead: boolean;
  /** The ring is on the find, and all others are ruled out. */
  fixed: boolean;
  /** Counts the visible changes. */
  seq: number;
};

type SweepMoment = { p: number; nowMs: number; skipped: boolean };
export type DrumState = SweepMoment & { plan: DrumPlan; track: DrumTrack };

type DrumAction =
  | ({ type: 'sync'; plan: DrumPlan | null; winnerIndex: number } & SweepMoment)
  | { type: 'run'; plan: DrumPlan | null; winnerIndex: number };

export function drumTrackStart(plan: DrumPlan, progress: number): DrumTrack {
  const { lit, out } = drumStateAt(plan, progress);
  return {
    lit,
    out,
    next: plan.steps.filter((step) => isDue(step, progress)).length,
    hopAtMs: null,
    fresh: out,
    batch: out.length > 0,
    hopped: false,
    run: null,
    runLead: false,
    fixed: false,
    seq: 0,
  };
}

/** Increases `seq` only for visible changes. */
function changed(before: DrumTrack, after: DrumTrack, batch: boolean): DrumTrack {
  const fresh = after.out.filter((plate) => !before.out.includes(plate));
  const moved = after.lit !== before.lit;
  if (fresh.length === 0 && !moved && after.fixed === before.fixed) {
    return { ...after, fresh: before.fresh, batch: before.batch, seq: before.seq, hopped: false };
  }
  return { ...after, fresh, batch, hopped: moved && !after.fixed, seq: before.seq + 1 };
}

/**
 * Applies all steps up to this progress. Rules out every due plate, but skips hops that follow too
 * quickly.
 */
function applyUpTo(
  plan: DrumPlan,
  track: DrumTrack,
  { p, nowMs }: Pick<SweepMoment, 'p' | 'nowMs'>,
  mayHop: boolean,
): DrumTrack {
  let { lit, out, next, hopAtMs } = track;
  for (let step = plan.steps[next]; step && isDue(step, p); step = plan.steps[next]) {
    next += 1;
    if (step.kind === 'out') {
      if (!out.includes(step.plate)) out = [...out, step.plate].sort((a, b) => a - b);
      if (step.plate === lit) lit = nextLit(plan.plates, lit, out, step.pick);
    } else if (mayHop && (hopAtMs === null || nowMs - hopAtMs >= DRUM_HOP_MIN_GAP_MS)) {
      lit = nextLit(plan.plates, lit, out, step.pick);
      hopAtMs = nowMs;
    }
  }
  return next === track.next ? track : { ...track, lit, out, next, hopAtMs };
}

const onWinner = (plan: DrumPlan, track: DrumTrack, winner: number): DrumTrack => ({
  ...track,
  lit: winner,
  out: Array.from({ length: plan.plates }, (_, plate) => plate).filter((plate) => plate !== winner),
  run: null,
  fixed: true,
});

export const drumTrackFix = (plan: DrumPlan, track: DrumTrack, winner: number): DrumTrack =>
  track.fixed ? track : changed(track, onWinner(plan, track, winner), false);

export function drumTrackStep(
  plan: DrumPlan,
  track: DrumTrack,
  { winnerIndex, ...moment }: SweepMoment & { winnerIndex: number },
): DrumTrack {
  if (track.fixed || track.run !== null) return track;
  const atEnd = moment.p >= theEnd;
  if (atEnd && moment.skipped) {
    const left = applyUpTo(plan, track, { ...moment, p: 1 }, false);
    const running = changed(track, { ...left, run: 0 }, true);
    const goneTogether =
      running.seq === track.seq ? track.seq === 0 && track.batch : running.fresh.length > 0;
    return { ...running, runLead: goneTogether };
  }
  const moved = applyUpTo(plan, track, moment, !atEnd);
  if (atEnd) return changed(track, onWinner(plan, moved, winnerIndex), false);
  return moved === track ? track : changed(track, moved, false);
}

/**
 * One step of the closing run after a skip: the ring hops between the finalists, then stops at the
 * find.
 */
export function drumTrackRun(plan: DrumPlan, track: DrumTrack, winner: number): DrumTrack {
  const { run, fixed, lit, out } = track;
  if (fixed || run === null) return track;
  const pick = plan.run[run];
  if (pick === undefined) return drumTrackFix(plan, track, winner);
  const hopped = { ...track, lit: nextLit(plan.plates, lit, out, pick), run: run + 1 };
  return changed(track, hopped, false);
}

const leadMs = (lead: boolean) => (lead ? DRUM_RUN_LEAD_MS : 0);
const runStepMs = (runMs: number) => runMs / (DRUM_RUN_HOPS + 1);

export const drumRunStepAtMs = (step: number, lead: boolean, runMs = DRUM_RUN_MS): number =>
  leadMs(lead) + step * runStepMs(runMs);

export function drumRunDue(
  plan: DrumPlan,
  sinceMs: number,
  lead: boolean,
  runMs = DRUM_RUN_MS,
): number {
  const steps = Math.floor((sinceMs - leadMs(lead)) / runStepMs(runMs));
  return Math.min(plan.run.length + 1, Math.max(0, steps));
}

export function drumSynced(
  state: DrumState | null,
  plan: DrumPlan | null,
  { p, nowMs, skipped }: SweepMoment,
): boolean {
  if (!plan || !state) return !plan && !state;
  const { plan: followed, p: lastP, nowMs: lastMs, skipped: wasSkipped } = state;
  return followed === plan && lastP === p && lastMs === nowMs && wasSkipped === skipped;
}

export function drumReducer(state: DrumState | null, action: DrumAction): DrumState | null {
  const { plan, winnerIndex } = action;
  if (action.type === 'run') {
    if (!state || !plan || state.plan !== plan) return state;
    const track = drumTrackRun(plan, state.track, winnerIndex);
    return track === state.track ? state : { ...state, track };
  }
  if (!plan) return null;
  if (drumSynced(state, plan, action)) return state;
  const { p, nowMs, skipped } = action;
  const track = state?.plan === plan ? state.track : drumTrackStart(plan, p);
  const next = drumTrackStep(plan, track, { p, nowMs, skipped, winnerIndex });
  return { plan, track: next, p, nowMs, skipped };
}

type GhostMoment = Pick<DrumTrack, 'lit' | 'fixed'> & {
  visible: boolean;
  running: boolean;
  progress: number;
  short: boolean;
};

/** Index of the candidate whose silhouette is faintly visible in the picture. */
export function drumGhostIndex(moment: GhostMoment): number | null {
  const { visible, short, progress, running, fixed, lit } = moment;
  const shows = short || progress >= SILHOUETTE_AT || running || fixed;
  return visible && shows ? lit : null;
}
