import type { MeAnswer } from '@/contract/account';
import type { AlbumReport } from '@/contract/album';
import type { Badge } from '@/contract/badges';
import type { NewbieWeek, StarterKit } from '@/contract/guidance';
import type { DeviceLook, Look } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import type { ScannerProgress, ScannerState } from '@/contract/scanner';
import type { WalkTask } from '@/contract/walks';
import { devKit } from '@/dev/cases/kitCases';
import { caseMe } from '@/dev/cases/meCase';
import { devWeek } from '@/dev/cases/newbieCases';
import { albumOf, scannerOf } from '@/dev/cases/scanAnswerParts';
import { devScanner } from '@/dev/cases/scannerCase';

// Complete records for tests, based on the showcase's data. Pass the fields that matter for the
// test.

export const look = (body: string, hasNew = false): DeviceLook => ({
  body: { id: body, name: body, tokens: {} },
  frame: { id: 'frame', name: 'frame', tokens: {} },
  sticker: null,
  hasNew,
});

export const wardrobeLook = (id: string, rest: Partial<Look> = {}): Look => ({
  id,
  name: id,
  place: 'body',
  tokens: {},
  isNew: false,
  owned: true,
  worn: false,
  condition: { kind: 'starter' },
  ...rest,
});

export const scanner = (totalXp: number, rest: Partial<ScannerState> = {}) =>
  devScanner({
    ...{ level: 1, totalXp, levelStartXp: 0, nextLevelXp: 100, xpToNext: 100 - totalXp },
    ...{ viewRadiusM: 500, deviceLook: look('plain') },
    ...rest,
  });

export const progress = (totalXp: number, rest: Partial<ScannerProgress> = {}) =>
  scannerOf({ ...scanner(totalXp), gainedXp: 10, levelBefore: 1, ...rest });

export const album = (x: number, rest: Partial<AlbumReport> = {}) => albumOf({ x, ...rest });

export const walkTask = (done: number, rest: Partial<WalkTask> = {}): WalkTask => ({
  id: 'task',
  issuedAt: '2026-05-01T08:00:00Z',
  kind: 'scan',
  progress: done,
  target: 3,
  unit: 'points',
  done: done >= 3,
  reason: null,
  xp: 30,
  ...rest,
});

export const kit = (done: number, rest: Partial<StarterKit> = {}): StarterKit => ({
  ...devKit(done),
  ...rest,
});

export const badge = (key: string, rest: Partial<Badge> = {}): Badge => ({
  key,
  grade: 0,
  maxGrade: 3,
  progress: 0,
  nextThreshold: 10,
  thresholds: [10, 50, 100],
  ...rest,
});

export const week = (filled: number, rest: Partial<NewbieWeek> = {}): NewbieWeek => ({
  ...devWeek(filled),
  ...rest,
});

export const me = (rest: Partial<MeAnswer> = {}): MeAnswer =>
  caseMe({
    scanner: scanner(0),
    album: album(0),
    walkTask: walkTask(0),
    starterKit: kit(0),
    newbieWeek: week(0),
    ...rest,
  });

export const scan = (rest: Partial<ScanAnswer> = {}): ScanAnswer => ({
  status: 'sample',
  replayed: false,
  site: { siteKey: 'site', mapPointId: 'p1', lat: 0, lng: 0, playerLat: 0, playerLng: 0 },
  geology: { status: 'found' },
  layerStats: null,
  ...rest,
});
