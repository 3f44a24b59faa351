import { mulberry32 } from './mulberry32';

/** Values of the sweep's progress at which the ring hops, and at which plates are ruled out. */
type DrumSchedule = { hops: readonly number[]; outs: Record<number, readonly number[]> };

export const DRUM_FULL: DrumSchedule = {
  hops: [0.06, 0.12, 0.18, 0.24, 0.3, 0.36, 0.43, 0.5, 0.58, 0.67, 0.78, 0.9],
  outs: { 3: [0.5], 4: [0.25, 0.5] },
};
export const DRUM_SHORT: DrumSchedule = {
  hops: [0.15, 0.3, 0.45, 0.6, 0.75, 0.88],
  outs: { 3: [0.4], 4: [0.2, 0.4] },
};
export const DRUM_RUN_HOPS = 3;

/** Random numbers for the animation. The server chooses the find. */
export const drumRandom = mulberry32;

const mostPlates = 4;
const secondSeed = 0x5eed5eed;
const resweepSeed = 0x9e3779b1;
const tolerance = 1e-9;

type DrumStep = {
  at: number;
  kind: 'out' | 'hop';
  plate: number;
  /** Random number that chooses the next plate among the remaining ones. */
  pick: number;
  /** The planned position of the ring after the step. */
  lit: number;
};

/**
 * The steps by which the row of candidates narrows down to the find, which the server has chosen.
 */
export type DrumPlan = {
  plates: number;
  /** The find and one other candidate. Both stay until the end. */
  finalists: number[];
  start: number;
  steps: DrumStep[];
  /** Random numbers for the hops of the closing run. */
  run: number[];
};

export const isDue = ({ at }: DrumStep, progress: number): boolean => progress >= at - tolerance;

const pickOf = <Item>(items: readonly Item[], pick: number): Item | undefined =>
  items[Math.min(items.length - 1, Math.floor(pick * items.length))];

const platesOf = (plates: number) => Array.from({ length: plates }, (_, index) => index);

/** The next position of the ring. It stays if no other plate is left. */
export function nextLit(plates: number, lit: number, out: readonly number[], pick: number): number {
  const others = platesOf(plates).filter((plate) => plate !== lit && !out.includes(plate));
  return pickOf(others, pick) ?? lit;
}

export function pickSecond(plates: number, winner: number, random: () => number): number | null {
  const others = platesOf(plates).filter((plate) => plate !== winner);
  return others.length > 0 ? (pickOf(others, random()) ?? null) : null;
}

function shuffled(items: readonly number[], random: () => number): number[] {
  const mixed = [...items];
  for (let i = mixed.length - 1; i > 0; i -= 1) {
    const j = Math.min(i, Math.floor(random() * (i + 1)));
    [mixed[i], mixed[j]] = [mixed[j] as number, mixed[i] as number];
  }
  return mixed;
}

/** Do not change the order of the random draws: a seed must always give the same animation. */
export function planPath(
  plates: number,
  finalists: readonly number[],
  random: () => number,
  schedule: DrumSchedule,
): DrumPlan {
  const leaving = shuffled(
    platesOf(plates).filter((plate) => !finalists.includes(plate)),
    random,
  );
  const outsAt = (schedule.outs[plates] ?? []).slice(0, leaving.length);
  const start = Math.min(plates - 1, Math.floor(random() * plates));

  const steps: DrumStep[] = [];
  const out: number[] = [];
  let lit = start;
  const points = [...new Set([...schedule.hops, ...outsAt])].sort((a, b) => a - b);
  for (const at of points) {
    for (const [index, plate] of leaving.entries()) {
      if (outsAt[index] !== at) continue;
      const pick = random();
      out.push(plate);
      if (plate === lit) lit = nextLit(plates, lit, out, pick);
      steps.push({ at, kind: 'out', plate, pick, lit });
    }
    if (!schedule.hops.includes(at)) continue;
    const pick = random();
    lit = nextLit(plates, lit, out, pick);
    steps.push({ at, kind: 'hop', plate: lit, pick, lit });
  }
  const run = Array.from({ length: DRUM_RUN_HOPS }, random);
  return { plates, finalists: [...finalists].sort((a, b) => a - b), start, steps, run };
}

/** Null if the row cannot be shown. A repeated sweep gets another path with the same finalists. */
export function buildDrumPlan(
  plateCount: number,
  winner: number,
  schedule: DrumSchedule,
  seed: number,
  resweeps = 0,
): DrumPlan | null {
  const plates = Math.floor(plateCount);
  if (!(plates >= 1 && plates <= mostPlates)) return null;
  if (!Number.isInteger(winner) || winner < 0 || winner >= plates) return null;
  const second = pickSecond(plates, winner, drumRandom(seed ^ secondSeed));
  const finalists = second === null ? [winner] : [winner, second];
  const path = drumRandom(resweeps === 0 ? seed : seed ^ Math.imul(resweeps, resweepSeed));
  return planPath(plates, finalists, path, schedule);
}

export function drumStateAt(plan: DrumPlan, progress: number): { lit: number; out: number[] } {
  const due = plan.steps.filter((step) => isDue(step, progress));
  const out = due.filter(({ kind }) => kind === 'out').map(({ plate }) => plate);
  return { lit: due.at(-1)?.lit ?? plan.start, out: out.sort((a, b) => a - b) };
}
