import type { StarterKit, StarterKitItem } from '@/contract/guidance';
import type { ScannerState } from '@/contract/scanner';
import { devScanner } from './scannerCase';

const items: Pick<StarterKitItem, 'id' | 'kind' | 'count'>[] = [
  { id: 'firstCard', kind: 'firstCard', count: null },
  { id: 'openStone', kind: 'stoneOpened', count: null },
  { id: 'pickTarget', kind: 'targetSet', count: null },
  { id: 'pointScan', kind: 'pointScan', count: null },
  { id: 'threeInAlbum', kind: 'albumCells', count: 3 },
  { id: 'openAlbum', kind: 'albumOpened', count: null },
];

/** The first goals, with the given number of them reached. */
export function devKit(doneCount: number, withoutStone = false): StarterKit {
  const wanted = items.filter(({ id }) => !withoutStone || id !== 'openStone');
  const total = wanted.length;
  const isClosed = doneCount >= total;
  return {
    status: isClosed ? 'closed' : 'open',
    done: Math.min(doneCount, total),
    total,
    items: wanted.map((item, index) => {
      const done = index < doneCount;
      return {
        ...item,
        done,
        doneAt: done ? '2026-10-25T10:00:00.000Z' : null,
        substituted: false,
      };
    }),
    next: wanted[doneCount]?.id ?? null,
    closedAt: isClosed ? '2026-10-25T12:00:00.000Z' : null,
    screen: isClosed ? 'show' : 'none',
    reward: { xp: 200, lookId: 'firstDaySticker' },
  };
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
