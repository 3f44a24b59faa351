import type { LookPlace } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import type { LevelUnlock } from '@/contract/scanner';
import { isKnownCode } from '@/contract/unknownCode';
import type { TextKey } from '@/i18n/textKeys';

export type SummaryLevelUp = { level: number; unlocked: LevelUnlock[] };

/** The new level from a scan. Null if the album celebration is about to show it. */
export function summaryXpPlan({ scanner, replayed, album }: ScanAnswer): {
  levelUp: SummaryLevelUp | null;
} {
  if (!scanner || replayed || album?.closedNow || scanner.level <= scanner.levelBefore) {
    return { levelUp: null };
  }
  return { levelUp: { level: scanner.level, unlocked: scanner.unlocked } };
}

const lookKeys = {
  body: 'celebrate.levelUp.unlockLook.body',
  frame: 'celebrate.levelUp.unlockLook.frame',
  sticker: 'celebrate.levelUp.unlockLook.sticker',
} as const satisfies Record<LookPlace, TextKey>;

type LevelUpUnlockLine =
  | { key: 'celebrate.levelUp.unlockRange'; meters: number }
  | { key: (typeof lookKeys)[LookPlace] | 'level.hint.unlockBody'; name: string };

/** The most important reward of a level: a wider range, or else a look. */
export function levelUpUnlockLine(unlocked: readonly LevelUnlock[]): LevelUpUnlockLine | null {
  const range = unlocked.findLast((unlock) => unlock.kind === 'VIEW_RADIUS');
  if (range) return { key: 'celebrate.levelUp.unlockRange', meters: range.viewRadiusM };
  const look = unlocked.find((unlock) => unlock.kind === 'LOOK');
  if (!look) return null;
  const { place, name } = look;
  return { key: isKnownCode(place, lookKeys) ? lookKeys[place] : 'level.hint.unlockBody', name };
}
