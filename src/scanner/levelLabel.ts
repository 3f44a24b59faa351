import type { ScannerState } from '@/contract/scanner';
import type { Translate } from '@/i18n/translate';

/** Screen reader label of the level square: the level, and the XP missing for the next one. */
export function levelLabel(t: Translate, scanner: ScannerState | null): string {
  if (!scanner) return t('level.label');
  const { level, xpToNext, nextLevelXp } = scanner;
  if (nextLevelXp === null) return t('level.top', { level });
  return t('level.a11y', { level, next: level + 1, xp: xpToNext });
}
