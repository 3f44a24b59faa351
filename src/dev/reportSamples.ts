import { album, progress, scan, walkTask, wardrobeLook } from '@/api/testing/records';
import type { Tier } from '@/contract/card';
import type { ScanAnswer } from '@/contract/scan';
import { cardAnswer, testAssembly, testCard, testStudySample } from '@/find/testAnswers';
import { testReading } from '@/points/testPoint';

const xp = { scanner: progress(40) };
const charge = (lit: number) => ({
  scanCharge: {
    counted: true,
    fifth: lit === 5,
    every: 5,
    lit: lit === 5 ? 0 : lit,
    bonusXp: 0,
    stone: lit === 5 ? ('given' as const) : null,
  },
});
const newCell = { album: album(5, { outcome: 'newCell' }) };
const found = (finish: Tier, seal = false): ScanAnswer =>
  cardAnswer(
    { finish, rarity: finish, seal: seal ? { places: 1 } : null },
    { ...xp, ...newCell, ...charge(3) },
  );

/** An answer of every kind that a scan may bring. */
export const reportSamples: Record<string, () => ScanAnswer> = {
  first: () =>
    cardAnswer({}, { ...xp, ...newCell, ...charge(1), badgeUp: [{ key: 'firstCard', grade: 1 }] }),
  common: () => found('COMMON'),
  uncommon: () => found('UNCOMMON'),
  rare: () => found('RARE'),
  veryRare: () => found('VERY_RARE'),
  singular: () => found('SINGULAR', true),
  gold: () =>
    cardAnswer(
      { isDuplicate: true, copies: 2 },
      { ...xp, ...charge(4), album: album(5, { outcome: 'goldCell' }) },
    ),
  reconstruction: () =>
    cardAnswer({ kind: 'INFERRED' }, { ...xp, album: album(5, { outcome: 'newCell', extras: 2 }) }),
  duplicate: () =>
    cardAnswer(
      { isDuplicate: true, copies: 3 },
      { ...xp, ...charge(2), album: album(5, { outcome: 'repeat', extras: 1 }) },
    ),
  study: () =>
    cardAnswer(
      { isDuplicate: true, copies: 3, sample: testStudySample() },
      { ...xp, ...charge(2) },
    ),
  studyTaken: () =>
    cardAnswer(
      { isDuplicate: true, copies: 3, sample: testStudySample({ added: false }) },
      { ...xp, ...charge(2) },
    ),
  upgrade: () =>
    cardAnswer(
      {
        isDuplicate: true,
        copies: 4,
        finish: 'VERY_RARE',
        finishUpgraded: true,
        previousFinish: 'COMMON',
      },
      { ...xp, album: album(5, { outcome: 'extra', extras: 1 }) },
    ),
  assembled: () =>
    cardAnswer({ finish: 'RARE' }, { ...xp, ...newCell, assembly: testAssembly(4, 4) }),
  part: () => scan({ ...xp, ...charge(2), assembly: testAssembly(2, 4) }),
  rock: () =>
    scan({
      ...xp,
      stratumCard: testCard({
        track: 'STRATUM',
        stratum: {
          epoch: { label: 'Early Jurassic', topMa: 174, bottomMa: 201 },
          rock: 'limestone',
          rockKey: 'LIMESTONE',
          environment: 'MARINE_SHALLOW',
        },
      }),
    }),
  place: () =>
    scan({ ...xp, assembly: testAssembly(1, 4), placeCard: testCard({ name: 'Old quarry' }) }),
  siteRead: () =>
    scan({ status: 'site_read', reading: testReading('COMPLETED', { completedCount: 3 }) }),
  empty: () =>
    scan({
      status: 'no_content',
      reason: 'unfossiliferous_rock',
      nearest: {
        locality: { pbdbCollectionId: 1, name: null, formation: null, maxMa: 180, minMa: 170 },
        distance: { meters: 1240, bearingDeg: 45 },
        taxonCount: 3,
      },
    }),
  replayed: () => cardAnswer({ finish: 'RARE' }, { ...xp, ...newCell, replayed: true }),
  fifth: () => cardAnswer({}, { ...xp, ...newCell, ...charge(5) }),
  albumClosed: () =>
    cardAnswer({}, { ...xp, album: album(12, { outcome: 'newCell', closedNow: true }) }),
  levelUp: () =>
    cardAnswer(
      { kind: 'INFERRED' },
      {
        ...newCell,
        scanner: progress(120, {
          level: 2,
          unlocked: [{ level: 2, kind: 'VIEW_RADIUS', viewRadiusM: 600 }],
          looksGained: [wardrobeLook('Snowfall', { condition: { kind: 'season', month: 12 } })],
        }),
        walkTask: {
          task: walkTask(3),
          progressBefore: 2,
          advanced: true,
          completedNow: true,
          issuedNow: false,
        },
      },
    ),
  broken: () => ({ ...scan({ status: 'card' }), card: { id: 'card' } as never }),
  missing: () => scan({ status: 'card' }),
};
