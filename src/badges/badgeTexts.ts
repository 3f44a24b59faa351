import type { Badge } from '@/contract/badges';
import type { Translate } from '@/i18n/translate';
import { badgeProgressReadout, romanGrade } from './badgeCatalogue';

/** Unknown badges have a general title. */
export const badgeTitle = (t: Translate, key: string): string =>
  t(`badge.${key}.title`, { defaultValue: t('badges.unnamed') });

export const badgeDescription = (t: Translate, key: string): string =>
  t(`badge.${key}.description`, { defaultValue: '' });

/** Null before the first grade, and for badges with a single grade. */
export const badgeGradeLine = (t: Translate, { grade, maxGrade }: Badge): string | null =>
  grade > 0 && maxGrade > 1 ? t('badges.gradeLabel', { grade: romanGrade(grade) }) : null;

/** For example "3.5 / 5 km" or "12 / 25". Null at the top grade. */
export function badgeProgressText(badge: Badge, lang: string, km: string): string | null {
  const bare = progressLine(badge, lang);
  return bare !== null && badge.unit === 'km' ? `${bare} ${km}` : bare;
}

/** A distance without its unit, for narrow tiles. */
export const badgeProgressBare = (badge: Badge, lang: string): string | undefined =>
  badge.unit === 'km' ? (progressLine(badge, lang) ?? undefined) : undefined;

function progressLine(badge: Badge, lang: string): string | null {
  const readout = badgeProgressReadout(badge, lang);
  return readout && `${readout.current} / ${readout.target}`;
}
