import { findRevealPlan } from '@/reveal/revealPlan';
import { reveal } from '@/tokens/reveal';
import { reportTimeline } from './reportTimeline';
import { fifthCascadeMs } from './summary/findCharge';

const poster = {
  level: 1,
  nameDelay: true,
  seal: false,
  stamp: true,
  upgrade: false,
  reduceMotion: false,
};

it.each([
  ['tier 1', {}, 300, 420, ['stamp 680'], 720],
  ['tier 2', { level: 2 }, 300, 420, ['stamp 680'], 1040],
  ['tier 3', { level: 3 }, 120, 240, ['shiny 120', 'stamp 1080'], 1080],
  ['tier 5', { level: 5 }, 120, 240, ['shiny 120', 'stamp 1680'], 1680],
  ['tier 5, name known', { level: 5, nameDelay: false }, 120, 420, ['stamp 680'], 1620],
  ['tier 1, sealed', { seal: true }, 300, 420, ['stamp 680', 'seal 1060'], 1060],
  ['tier 2, upgraded', { level: 2, upgrade: true }, null, null, [], 1060],
  ['tier 4, upgraded', { level: 4, upgrade: true }, 500, 620, ['shiny 500'], 1700],
  [
    'sealed, without motion',
    { level: 5, seal: true, reduceMotion: true },
    120,
    240,
    ['shiny 120', 'stamp 320', 'seal 520'],
    120,
  ],
  ['no tier at all', { level: Number.NaN }, 300, 420, ['stamp 680'], 720],
])('plans the reveal of a poster: %s', (_name, input, glowMs, starsMs, cues, endMs) => {
  const plan = findRevealPlan({ ...poster, ...input });
  expect(plan.glow?.startMs ?? null).toBe(glowMs);
  expect(plan.starsStartMs).toBe(starsMs);
  expect(plan.cues.map(({ kind, at }) => `${kind} ${at}`)).toEqual(cues);
  expect(plan.endMs).toBe(endMs);
});

const noCharge = { slot: false, gauge: null, fifth: null };
const fifth = {
  slot: true,
  gauge: { lit: 0, every: 5, from: 4, transition: 'fifth' as const },
  fifth: { stoneKey: null },
};
const sample = {
  replayed: false,
  rowIsBelow: false,
  stageMode: 'none' as const,
  plan: { endMs: 1080, lastSoundMs: 1080 },
  charge: noCharge,
  walkTaskDone: false,
  levelUp: false,
  look: false,
  stamp: false,
};
const all = { walkTaskDone: true, levelUp: true, look: true };

it('leaves time to read the headline before the row scrolls it away', () => {
  expect(reportTimeline(sample).enterAtMs).toBeLessThan(reveal.readMs);
  expect(reportTimeline({ ...sample, rowIsBelow: true }).enterAtMs).toBe(reveal.readMs);
});

it.each([
  ['a part', {}, []],
  ['a replay', { replayed: true, stageMode: 'still' as const }, []],
  ['a part with all rewards', all, ['walkTask', 'level', 'look']],
  [
    'a real find with a new level, without the new look',
    { ...all, stageMode: 'live' as const, stamp: true },
    ['walkTask', 'level'],
  ],
  ['the fifth scan, once the gauge is empty', { charge: fifth, levelUp: true }, ['fifth', 'level']],
])('leaves time to read each plate before the next one after %s', (_name, input, news) => {
  const { replayed, stageMode, plan, charge } = { ...sample, ...input };
  const { enterAtMs, accentAtMs, plates } = reportTimeline({ ...sample, ...input });
  expect(plates.map(({ key }) => key)).toEqual(news);

  if (replayed) expect(enterAtMs).toBe(0);
  else expect(enterAtMs).toBeGreaterThan(0);
  const posterMs = stageMode === 'live' ? plan.endMs : 0;
  expect(enterAtMs).toBeGreaterThanOrEqual(posterMs);
  const gaugeMs = accentAtMs + (charge.fifth ? fifthCascadeMs(5) : 0);
  expect(plates[0]?.atMs ?? Number.POSITIVE_INFINITY).toBeGreaterThan(gaugeMs);
  // Each plate covers the previous one, and the first covers the row.
  let before = accentAtMs;
  for (const { atMs } of plates) {
    expect(atMs - before).toBeGreaterThanOrEqual(reveal.readMs);
    before = atMs;
  }
});
