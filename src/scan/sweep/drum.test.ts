import {
  buildDrumPlan,
  DRUM_FULL,
  DRUM_SHORT,
  type DrumPlan,
  drumRandom,
  drumStateAt,
} from './drumPlan';
import {
  type DrumState,
  drumGhostIndex,
  drumReducer,
  drumRunDue,
  drumRunStepAtMs,
} from './drumTrack';

const planOf = (plates: number, winner: number, resweeps = 0, schedule = DRUM_FULL) =>
  buildDrumPlan(plates, winner, schedule, 1234, resweeps) as DrumPlan;

function follow(plan: DrumPlan, winnerIndex: number) {
  let state: DrumState | null = null;
  return {
    sync: (p: number, nowMs: number, skipped = false) => {
      state = drumReducer(state, { type: 'sync', plan, p, nowMs, skipped, winnerIndex });
      return state?.track;
    },
    run: () => {
      state = drumReducer(state, { type: 'run', plan, winnerIndex });
      return state?.track;
    },
  };
}

it('returns the same numbers for the same seed', () => {
  const random = drumRandom(1);
  expect([random(), random()].map((share) => share.toFixed(6))).toEqual(['0.627074', '0.002736']);
});

it.each([
  [0, 0],
  [5, 0],
  [3, -1],
  [3, 1.5],
  [3, 3],
])('returns no plan for %d plates with the winner %d', (plates, winner) => {
  expect(buildDrumPlan(plates, winner, DRUM_FULL, 1)).toBeNull();
});

it.each([DRUM_FULL, DRUM_SHORT])('rules out two of four candidates in time', (schedule) => {
  const plan = planOf(4, 2, 0, schedule);
  const [first = 0, second = 0] = schedule.outs[4] ?? [];
  expect([first - 0.01, first, second].map((p) => drumStateAt(plan, p).out.length)).toEqual([
    0, 1, 2,
  ]);
  expect(plan.finalists).toContain(2);
  expect(planOf(4, 2, 1, schedule).finalists).toEqual(plan.finalists);
  expect(planOf(4, 2, 1, schedule).steps).not.toEqual(plan.steps);
});

it('hops at most once per jump of the progress, and with a minimum pause', () => {
  const plan = planOf(4, 1);
  const drum = follow(plan, 1);
  const start = drum.sync(0.05, 0);
  expect(drum.sync(0.6, 10)).toMatchObject({ seq: 1, batch: false });
  expect(drum.sync(0.6, 20)?.out).toHaveLength(2);
  const lit = drum.sync(0.7, 50)?.lit;
  expect(drum.sync(0.79, 120)?.lit).not.toBe(lit);
  expect(start?.seq).toBe(0);
});

it('stops at the find when the sweep ends', () => {
  const drum = follow(planOf(4, 3), 3);
  drum.sync(0.3, 0);
  expect(drum.sync(1, 100)).toMatchObject({ lit: 3, out: [0, 1, 2], fixed: true, run: null });
});

it('plays a closing run after a skip, then stops at the find', () => {
  const drum = follow(planOf(4, 0), 0);
  drum.sync(0, 0);
  expect(drum.sync(1, 10, true)).toMatchObject({
    run: 0,
    runLead: true,
    batch: true,
    fixed: false,
  });
  for (const run of [1, 2, 3]) expect(drum.run()).toMatchObject({ run, fixed: false });
  expect(drum.run()).toMatchObject({ lit: 0, fixed: true, run: null });
});

it('times the closing run, and catches up when late', () => {
  expect([1, 4].map((step) => drumRunStepAtMs(step, true))).toEqual([425, 800]);
  const plan = planOf(2, 0);
  expect([0, 124, 125, 9999].map((ms) => drumRunDue(plan, ms, false))).toEqual([0, 0, 1, 4]);
  expect(drumRunDue(plan, 399, false, 800)).toBe(1);
});

it('shows a candidate in the picture only from the progress at which silhouettes appear', () => {
  const moment = { visible: true, lit: 1, running: false, fixed: false, short: false };
  expect(drumGhostIndex({ ...moment, progress: 0.74 })).toBeNull();
  expect(drumGhostIndex({ ...moment, progress: 0.75 })).toBe(1);
  expect(drumGhostIndex({ ...moment, progress: 0, short: true })).toBe(1);
  expect(drumGhostIndex({ ...moment, progress: 1, visible: false })).toBeNull();
});
