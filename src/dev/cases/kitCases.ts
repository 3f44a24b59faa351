import { complete, type Sparse } from '@/contract/complete';
import { type StarterKit, type StarterKitItem, starterKit } from '@/contract/guidance';
import type { ScannerState } from '@/contract/scanner';
import { devScanner } from './scannerCase';

const items: Sparse<StarterKitItem>[] = [
  { id: 'firstCard', kind: 'firstCard' },
  { id: 'openStone', kind: 'stoneOpened' },
  { id: 'pickTarget', kind: 'targetSet' },
  { id: 'pointScan', kind: 'pointScan' },
  { id: 'threeInAlbum', kind: 'albumCells', count: 3 },
  { id: 'openAlbum', kind: 'albumOpened' },
];

/** The first goals, with the given number of them reached. */
export function devKit(doneCount: number, withoutStone = false): StarterKit {
  const wanted = items.filter(({ id }) => !withoutStone || id !== 'openStone');
  const isClosed = doneCount >= wanted.length;
  return complete(starterKit, {
    items: wanted.map((item, index) =>
      index < doneCount ? { ...item, done: true, doneAt: '2026-10-25T10:00:00.000Z' } : item,
    ),
    next: wanted[doneCount]?.id,
    reward: { xp: 200, lookId: 'firstDaySticker' },
    ...(isClosed
      ? { status: 'closed', closedAt: '2026-10-25T12:00:00.000Z', screen: 'show' }
      : { status: 'open' }),
  });
}

type KitReward = 'xp' | 'level' | 'none';

/** The screen that celebrates the first goals. */
export const devKitDone = (
  caseId: string,
): { kit: StarterKit; scanner: ScannerState; xp: KitReward } => ({
  kit: devKit(items.length),
  scanner: devScanner(),
  xp: caseId === 'level' || caseId === 'none' ? caseId : 'xp',
});

type SignedIn = {
  scanner: ScannerState;
  merged: { creatures: number; level: number } | null;
  pendingAction: 'scanPoint' | 'openStone' | null;
  from: 'offer' | 'elsewhere';
  lookName: string | null;
};

/** The screen after a sign-in. */
export function devSignedIn(caseId: string): SignedIn {
  const saved: SignedIn = {
    scanner: devScanner(),
    merged: null,
    pendingAction: null,
    from: 'offer',
    lookName: 'Первооткрыватель',
  };
  const merged: SignedIn = {
    ...saved,
    merged: { creatures: 14, level: 7 },
    from: 'elsewhere',
    lookName: null,
  };
  const cases: Record<string, SignedIn> = {
    merged,
    mergedScan: { ...merged, pendingAction: 'scanPoint' },
    mergedStone: { ...merged, pendingAction: 'openStone' },
    noLook: { ...saved, lookName: null },
  };
  return cases[caseId] ?? saved;
}
