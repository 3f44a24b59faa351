import type { ScannerState } from '@/contract/scanner';
import type { Translate } from '@/i18n/translate';

/** The level and the way to the next one, as the level square is read out. After the last there is no next. */
export function levelLabel(t: Translate, scanner: ScannerState | null): string {
  if (!scanner) return t('level.label');
  const { level, xpToNext, nextLevelXp } = scanner;
  if (nextLevelXp === null) return t('level.top', { level });
  return t('level.a11y', { level, next: level + 1, xp: xpToNext });
}
