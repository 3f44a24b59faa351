import { walkTask } from '@/api/testing/records';
import type { CardKind, Tier } from '@/contract/card';
import { complete, type Sparse } from '@/contract/complete';
import type { ScannerState } from '@/contract/scanner';
import { type WalkSummary, walkSummary } from '@/contract/walks';
import { devKit } from './kitCases';
import { devScanner } from './scannerCase';

const names = ['Ammonites', 'Belemnites', 'Ichthyosaurus', 'Plesiosaurus', 'Trigonia'];

const cardOf = (index: number, cardKind: CardKind, rarity: Tier) => ({
  id: `dev-card-${index}`,
  cardKey: `dev-${index}`,
  name: names[index % names.length],
  cardKind,
  rarity,
  finish: rarity,
});

const albumOf = (intervalKey: string, xBefore: number, x: number, y: number) => ({
  key: `${intervalKey}|MARINE|EU`,
  intervalKey,
  envFilter: 'MARINE' as const,
  region: 'EU',
  ageFromMa: 163,
  ageToMa: 145,
  xBefore,
  x,
  y,
  missingAfter: y - x,
});

const points = (
  [
    [55.751, 37.617, '10', 'Late Jurassic'],
    [55.7525, 37.6205, '20', 'Late Jurassic'],
    [55.7542, 37.6188, '30', 'Early Cretaceous'],
    [55.7556, 37.6231, '40', 'Early Cretaceous'],
  ] as const
).map(([lat, lng, minute, intervalKey]) => ({
  lat,
  lng,
  at: `2026-10-25T09:${minute}:00.000Z`,
  epoch: { intervalKey },
}));

const xp = { gained: 340, levelBefore: 4, level: 5, totalXp: 1180 };

const short: Sparse<WalkSummary> = {
  albums: [albumOf('Late Jurassic', 3, 5, 12)],
  path: { points: points.slice(0, 2), epochCount: 1 },
};

const task: Sparse<WalkSummary> = {
  newCards: [cardOf(0, 'CONFIRMED', 'COMMON'), cardOf(1, 'INFERRED', 'RARE')],
  albums: [albumOf('Late Jurassic', 6, 8, 12)],
  xp,
  walkTask: walkTask(1, {
    id: 'dev-task',
    target: 2,
    xp: 100,
    issuedAt: '2026-10-25T09:00:00.000Z',
  }),
  next: {
    kind: 'albumNear',
    albumKey: 'Late Jurassic|MARINE|EU',
    volume: 1,
    missing: 2,
    point: { id: 'dev-point', lat: 55.756, lng: 37.624, distanceM: 400 },
  },
};

const full: Sparse<WalkSummary> = {
  newCards: Array.from({ length: 9 }, (_, index) =>
    cardOf(index, index % 3 === 0 ? 'CONFIRMED' : 'INFERRED', index === 2 ? 'VERY_RARE' : 'COMMON'),
  ),
  albums: [
    albumOf('Late Jurassic', 3, 8, 12),
    albumOf('Early Cretaceous', 1, 3, 10),
    albumOf('Middle Jurassic', 0, 1, 8),
  ],
  xp,
  starterKit: { ...devKit(5), doneOnWalk: ['pointScan', 'threeInAlbum'] },
  broughtHome: { stones: 2 },
  next: { kind: 'starterKit', item: 'openAlbum' },
};

/** The summary of a walk. An unknown case returns the one with everything in it. */
export const devWalkSummary = (
  caseId: string,
): { summary: WalkSummary; scanner: ScannerState } => ({
  summary: complete(walkSummary, {
    id: `dev-walk-${caseId}`,
    startedAt: '2026-10-25T09:00:00.000Z',
    endedAt: '2026-10-25T09:40:00.000Z',
    endReason: 'gap',
    km: 2.4,
    points: 4,
    pointScans: 5,
    path: { points, epochCount: 2 },
    next: { kind: 'map' },
    ...({ short, task }[caseId] ?? full),
  }),
  scanner: devScanner(),
});
