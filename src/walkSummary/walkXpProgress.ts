import type { ScannerState } from '@/contract/scanner';
import type { WalkSummary } from '@/contract/walks';
import { clamp01 } from '@/foundation/clamp01';
import { levelProgress } from '@/scanner/levelLook';

type Scanner = Pick<ScannerState, 'totalXp' | 'levelStartXp' | 'nextLevelXp'>;
type Gain = Pick<NonNullable<WalkSummary['xp']>, 'gained' | 'level' | 'levelBefore'>;

/** Start and end of the level bar's animation. After a new level the bar starts at 0. */
export function walkXpProgress(scanner: Scanner | null, { gained, level, levelBefore }: Gain) {
  if (!scanner) return { from: 0, to: 0 };
  const to = clamp01(levelProgress(scanner));
  if (level !== levelBefore) return { from: 0, to };
  const before = levelProgress({ ...scanner, totalXp: scanner.totalXp - gained });
  return { from: Math.min(clamp01(before), to), to };
}
