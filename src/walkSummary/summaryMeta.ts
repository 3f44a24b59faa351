import type { WalkSummary } from '@/contract/walks';
import { localeOf } from '@/i18n/localeOf';
import { reachedNumber } from '@/i18n/reachedNumber';
import type { Translate } from '@/i18n/translate';

type Walk = Pick<WalkSummary, 'endedAt' | 'km' | 'points'>;

/** Date, distance and number of points: "May 1 · 1.4 km · points: 5". */
export function summaryMeta(t: Translate, lang: string, { endedAt, km, points }: Walk): string {
  const end = new Date(endedAt);
  const isKnown = !Number.isNaN(end.getTime());
  const parts = [
    isKnown && end.toLocaleDateString(localeOf(lang), { day: 'numeric', month: 'short' }),
    km !== null && t('walkSummary.distance', { km: reachedNumber(km, lang, 0, 1) }),
    points !== null && t('walkSummary.points', { count: points }),
  ];
  return parts.filter(Boolean).join(' · ');
}
