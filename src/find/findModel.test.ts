import { album, kit, progress, scan, walkTask } from '@/api/testing/records';
import type { Card } from '@/contract/card';
import type { FirstFinder, ReadingCandidate } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import { i18n } from '@/i18n/i18n';
import type { MapCtaState } from '@/points/mainButton';
import { testReading } from '@/points/testPoint';
import { celebrationOf } from '@/reveal/celebration';
import { findHeadlineOf } from './findHeadline';
import { findSlotOf } from './findSlot';
import { celebrateNextOf, nextStepLabel } from './nextStep';
import { findShownInScene, posterInReport } from './reportRules';
import { summaryAlbumRow } from './summary/albumRow';
import { fifthCascadeMs, findChargeOf } from './summary/findCharge';
import { levelUpUnlockLine, summaryXpPlan } from './summary/levelUp';
import { findQuietLineOf } from './summary/quietLine';
import { findStudyChipOf } from './summary/studyChip';
import { cardAnswer, testAssembly, testCard, testStudySample } from './testAnswers';

const t = i18n.getFixedT('en');
const firstCard = { badgeUp: [{ key: 'firstCard', grade: 1 }] };
const candidate = (samplesCollected: number, samplesRequired: number): Partial<ScanAnswer> => ({
  sample: { candidateOrdinal: 2 } as ScanAnswer['sample'],
  reading: testReading('OPEN', {
    candidates: [{ ordinal: 2, samplesCollected, samplesRequired } as ReadingCandidate],
  }),
});

describe('celebration and headline of a find', () => {
  it.each<[string, ScanAnswer, ReturnType<typeof celebrationOf>['moment'], string]>([
    ['a real find', cardAnswer(), 'new', 'New real find!'],
    ['a reconstruction', cardAnswer({ kind: 'INFERRED' }), 'new', 'New card!'],
    ['the first card', cardAnswer({}, firstCard), 'first', 'First card!'],
    [
      'the first card, of several parts',
      cardAnswer({}, { ...firstCard, assembly: testAssembly(4, 4) }),
      'first',
      'First card!',
    ],
    [
      'an assembled creature',
      cardAnswer({}, { assembly: testAssembly(4, 4) }),
      'assembled',
      'Assembled!',
    ],
    ['a creature of one part', cardAnswer({}, candidate(1, 1)), 'new', 'New real find!'],
    ['a repeat', cardAnswer({ isDuplicate: true, copies: 3 }), 'repeat', 'Again · #3'],
    ['a repeat whose count is missing', cardAnswer({ isDuplicate: true }), 'repeat', 'Again · #2'],
    [
      'a repeat that is studied',
      cardAnswer({ isDuplicate: true, sample: testStudySample() }),
      'repeat',
      'Again · +1 sample',
    ],
    [
      'a repeat that made the card brighter',
      cardAnswer({ isDuplicate: true, sample: testStudySample(), finishUpgraded: true }),
      'repeat',
      'The card got brighter',
    ],
    ['a part', scan({ assembly: testAssembly(2, 4) }), 'part', 'Part 2 of 4'],
    ['a part known from the site', scan(candidate(1, 3)), 'part', 'Part 1 of 3'],
    ['a part of an unknown creature', scan(candidate(0, 0)), 'part', 'Assembling'],
    ['a site read in full', scan({ status: 'site_read' }), 'none', 'Point read'],
    ['an empty site', scan({ status: 'no_content' }), 'none', 'Nothing here'],
    ['a card without its record', scan({ status: 'card' }), 'none', 'New card!'],
    ['an unknown status', scan({ status: 'later' as never }), 'none', ''],
  ])('%s', (_name, answer, moment, headline) => {
    expect(celebrationOf(answer).moment).toBe(moment);
    expect(findHeadlineOf(t, answer)).toBe(headline);
  });

  it('adds a stamp to a real find, with the distance once the detail is ready', () => {
    const stampOf = (card: Partial<Card>) => celebrationOf(cardAnswer(card)).stamp;
    expect(stampOf({})).toEqual({ distanceM: 1240 });
    expect(stampOf({ detail: 'IN_PROGRESS' })).toEqual({ distanceM: null });
    expect(stampOf({ kind: 'INFERRED' })).toBeNull();
    expect(stampOf({ isDuplicate: true })).toBeNull();
  });
});

describe('the poster or plate of a find', () => {
  const slotOf = (answer: ScanAnswer, lang = 'en') => findSlotOf(t, answer, lang, 290);

  it('shows a creature’s card with the name in the player’s language', () => {
    const slot = slotOf(cardAnswer({ finish: 'RARE', copies: 2 }), 'ru');
    expect(slot).toMatchObject({
      kind: 'poster',
      poster: {
        name: 'Ребристый аммонит',
        subtitle: 'Dactylioceras',
        nameIsLatin: false,
        finish: 'RARE',
        copies: 2,
        silhouetteUrl: '/pictures/dactylioceras.large.png',
        age: { olderMa: 183, youngerMa: 174 },
      },
      attribution: 'PhyloPic · Sample Artist · CC BY 4.0',
      open: { to: 'card', id: 'card' },
    });
  });

  it('shows a part without revealing its creature', () => {
    const slot = slotOf(scan({ assembly: testAssembly(2, 4) }));
    expect(slot).toMatchObject({
      kind: 'poster',
      poster: { name: 'Assembling', finish: 'COMMON', assembly: { done: 2, total: 4 } },
      open: { to: 'assemblies' },
      share: null,
    });
  });

  const nearest = { distance: { meters: 1240, bearingDeg: 45 } } as ScanAnswer['nearest'];
  it.each<[string, ScanAnswer, string, string | null]>([
    [
      'a site read in full',
      scan({
        status: 'site_read',
        reading: testReading('COMPLETED', { completedCount: 3, candidateCount: 4 }),
      }),
      'The point is read in full. New material lies at other points.',
      '3 of 4 assembled',
    ],
    [
      'an empty site near a find',
      scan({ status: 'no_content', reason: 'no_age', nearest }),
      'There is rock under this point, but its age is unknown.',
      'Real find: 1.2 km to the north-east',
    ],
    [
      'an empty site with an unknown reason',
      scan({ status: 'no_content', reason: 'lava' as never }),
      'lava',
      null,
    ],
    ['a part without its creature', scan(), 'Assembling', null],
    ['a site without its reading', scan({ status: 'site_read' }), expect.any(String), null],
    ['an empty site without a reason', scan({ status: 'no_content' }), '', null],
    ['a card without its record', scan({ status: 'card' }), '', null],
    [
      'a card without its creature',
      scan({ status: 'card', card: { ...testCard(), confirmed: undefined } }),
      '',
      null,
    ],
  ])('shows a plate for %s', (_name, answer, text, note) => {
    expect(slotOf(answer)).toMatchObject({ kind: 'plate', text, note });
  });
});

it.each<[MapCtaState, string, boolean]>([
  [{ kind: 'unreadInRange', pointId: 'p' }, 'Next: one more scan here', true],
  [
    { kind: 'toPoint', targetId: 'p', distanceM: 250, revived: false, reason: null },
    'Next: point 250 m away',
    true,
  ],
  [{ kind: 'findPoints' }, 'Next: find points', true],
  [{ kind: 'noPointsFound' }, 'Next: back to the map', false],
  [{ kind: 'locating' }, 'Next', false],
])('after a find, %j labels the main button "%s"', (cta, label, followsCta) => {
  const next = celebrateNextOf(cta, cardAnswer());
  expect(nextStepLabel(t, next, 'en')).toBe(label);
  expect(next.followsCta).toBe(followsCta);
});

it('counts the album up from the cached count', () => {
  const rowOf = (report: object, before: number | null, replayed = false) =>
    summaryAlbumRow(cardAnswer({}, { album: album(5, report), replayed }), before)?.xFrom;
  expect(rowOf({ outcome: 'newCell' }, null)).toBe(4);
  expect(rowOf({ outcome: 'newCell' }, 3)).toBe(3);
  expect(rowOf({ outcome: 'newCell' }, 3, true)).toBe(5);
  expect(rowOf({ outcome: 'goldCell' }, 4)).toBe(4);
  expect(rowOf({ outcome: 'goldCell' }, null)).toBe(5);
  expect(rowOf({ outcome: 'none' }, 4)).toBeUndefined();
});

it('distinguishes studies that are complete, ready, in progress or without a new sample', () => {
  const stateOf = (sample: Parameters<typeof testStudySample>[0]) =>
    findStudyChipOf(cardAnswer({ isDuplicate: true, sample: testStudySample(sample) }));
  const study = { step: 1, samples: 3, need: 3, ready: true } as const;
  expect(stateOf({})).toMatchObject({ state: 'progress', added: true });
  expect(stateOf({ study })).toMatchObject({ state: 'ready' });
  expect(stateOf({ study, added: false })).toMatchObject({ state: 'taken', added: false });
  expect(stateOf({ study: { ...study, need: null } })).toMatchObject({
    state: 'full',
    added: false,
  });
});

describe('scan charge', () => {
  const charge = { counted: true, fifth: false, every: 5, lit: 3, bonusXp: 0, stone: null };
  const off = { flagOn: false, sceneShown: false };

  it.each([
    ['counted', {}, {}, { lit: 3, from: 2, transition: 'ignite' }],
    ['counted as the first', { lit: 0 }, {}, { lit: 0, from: 0 }],
    ['not counted', { counted: false }, {}, { lit: 3, from: null }],
    ['already shown by its animation', {}, { sceneShown: true }, { from: null }],
    ['bright', { fifth: true, lit: 5 }, {}, { lit: 0, from: 4, transition: 'fifth' }],
  ])('shows a scan that is %s', (_name, result, options, gauge) => {
    const answer = scan({ scanCharge: { ...charge, ...result } });
    expect(findChargeOf(answer, { ...off, ...options }).gauge).toMatchObject(gauge);
  });

  it('reserves space for the gauge while the feature is on, and empties a larger gauge more slowly', () => {
    const kept = { slot: true, gauge: null, fifth: null };
    expect(findChargeOf(scan(), { ...off, flagOn: true })).toEqual(kept);
    expect(fifthCascadeMs(5)).toBeGreaterThan(fifthCascadeMs(4));
  });
});

it('shows a new level, except in a replay or if the album celebration shows it', () => {
  const up = { scanner: progress(120, { level: 2 }) };
  expect(summaryXpPlan(scan(up)).levelUp).toMatchObject({ level: 2 });
  expect(summaryXpPlan(scan({ ...up, replayed: true })).levelUp).toBeNull();
  expect(summaryXpPlan(scan({ ...up, album: album(12, { closedNow: true }) })).levelUp).toBeNull();
  expect(summaryXpPlan(scan({ scanner: progress(50) })).levelUp).toBeNull();

  const look = { level: 2, kind: 'LOOK', place: 'frame', name: 'Copper' } as const;
  const range = { level: 2, kind: 'VIEW_RADIUS', viewRadiusM: 600 } as const;
  expect(levelUpUnlockLine([look, range])).toMatchObject({ meters: 600 });
  expect(levelUpUnlockLine([look])).toMatchObject({ name: 'Copper' });
  expect(levelUpUnlockLine([])).toBeNull();
});

describe('quiet line', () => {
  const repeat = { isDuplicate: true };
  const rock = { stratum: { rockKey: 'LIMESTONE' } as Card['stratum'], id: 'rock' };
  const rockCard = { stratumCard: testCard(rock) };
  const firstHere = { firstFinder: { justFound: true } as FirstFinder };
  const task = { task: walkTask(2), advanced: true, completedNow: false, issuedNow: false, seq: 1 };

  it.each<[string, ScanAnswer, string | null]>([
    ['a real find before the first finder', cardAnswer({}, firstHere), 'found 1.2 km from here'],
    ['the first finder', cardAnswer(repeat, { ...firstHere, ...rockCard }), 'You were first here'],
    [
      'a gift of the first week',
      cardAnswer(repeat, { newbieDay: { cell: 3, gift: null }, ...firstHere }),
      'Cell 3 of 7 filled',
    ],
    [
      'the starter kit',
      cardAnswer(repeat, { starterKit: kit(2, { doneNow: ['pointScan'] }) }),
      'Starter kit: 2 of 6',
    ],
    [
      'a replay',
      cardAnswer(repeat, { replayed: true, ...rockCard }),
      'Showing the previous result of this scan.',
    ],
    [
      'a place without a name',
      scan({ placeCard: testCard({ name: ' ' }) }),
      '+ place: Unnamed spot',
    ],
    ['a rock', cardAnswer(repeat, rockCard), '+ rock: limestone'],
    ['the walk task', cardAnswer(repeat), 'Task: 2 of 3'],
  ])('%s', (_name, answer, text) => {
    expect(findQuietLineOf(t, 'en', answer, task)?.text ?? null).toBe(text);
  });

  it('rounds down the distance of an unfinished walk task, as the map does', () => {
    const walk = walkTask(0.96, { kind: 'walk', unit: 'km', target: 1, done: false });
    const line = findQuietLineOf(t, 'en', cardAnswer(repeat), { ...task, task: walk });
    expect(line?.text).toBe('Task: 0.9 of 1');
  });

  it('opens the card that it mentions, and is null without news', () => {
    expect(findQuietLineOf(t, 'en', scan(rockCard), null)?.cardId).toBe('rock');
    expect(findQuietLineOf(t, 'en', scan(), null)).toBeNull();
    expect(findQuietLineOf(t, 'en', scan(), { ...task, completedNow: true })).toBeNull();
  });
});

it('compares responses by identity to detect that the scan’s animation has shown the find', () => {
  const answer = cardAnswer({ isDuplicate: true });
  expect(findShownInScene(answer, answer)).toBe(true);
  expect(findShownInScene({ ...answer }, answer)).toBe(false);
  expect(findShownInScene(null, null)).toBe(false);

  expect(posterInReport(answer, true)).toBe(false);
  expect(posterInReport(answer, false)).toBe(true);
  expect(posterInReport(cardAnswer(), true)).toBe(true);
  expect(posterInReport(scan(), false)).toBe(false);
});
