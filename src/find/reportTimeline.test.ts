import { findRevealPlan } from '@/reveal/revealPlan';
import { reportTimeline } from './reportTimeline';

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
  stageMode: 'none' as const,
  plan: { endMs: 1080, lastSoundMs: 1080 },
  charge: noCharge,
  walkTaskDone: false,
  levelUp: false,
  look: false,
  stamp: false,
};
const all = { walkTaskDone: true, levelUp: true, look: true };

it.each([
  ['a part', {}, 150, []],
  ['a replay', { replayed: true, stageMode: 'still' as const }, 0, []],
  ['a part with all its news', all, 150, ['walkTask 510', 'level 1370', 'look 1870']],
  [
    'a real find, whose look waits for another day',
    { ...all, stageMode: 'live' as const, stamp: true },
    1080,
    ['walkTask 1580', 'level 2440'],
  ],
  [
    'the bright scan, once the gauge is empty',
    { charge: fifth, levelUp: true },
    150,
    ['fifth 1550', 'level 2230'],
  ],
])('lets one thing speak at a time after %s', (_name, input, enterAtMs, plates) => {
  const timeline = reportTimeline({ ...sample, ...input });
  expect(timeline.enterAtMs).toBe(enterAtMs);
  expect(timeline.plates.map(({ key, atMs }) => `${key} ${atMs}`)).toEqual(plates);
});
