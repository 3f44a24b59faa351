import type { AppLang } from '@/i18n/language';
import { localeOf } from '@/i18n/localeOf';
import { localTimeAheadMs, timeZoneName } from '@/i18n/localTime';
import { perLanguage } from '@/i18n/perLanguage';
import type { Translate } from '@/i18n/translate';
import type { ActivityLogEntry } from './activityLogEntry';

export type ActivityLogItem =
  | { kind: 'day'; key: string; dayStartMs: number; daysAgo: number }
  | { kind: 'entry'; key: string; entry: ActivityLogEntry };

const DAY_MS = 86_400_000;

function dayStartOf(ms: number): number {
  const aheadMs = localTimeAheadMs();
  return new Date(ms + aheadMs).setHours(0, 0, 0, 0) - aheadMs;
}

/** The journal, newest first, with a header for each calendar day. */
export function groupActivityLogByDay(
  entries: readonly ActivityLogEntry[],
  referenceMs: number,
): ActivityLogItem[] {
  const today = dayStartOf(referenceMs);
  const items: ActivityLogItem[] = [];
  let shownDay: number | null = null;
  for (const entry of entries) {
    const dayStartMs = dayStartOf(entry.at);
    if (dayStartMs !== shownDay) {
      shownDay = dayStartMs;
      // Rounded, because a day can have 23 or 25 hours.
      const daysAgo = Math.round((today - dayStartMs) / DAY_MS);
      // If the device clock was changed, a day can have two headers. The index makes their keys
      // unique.
      items.push({ kind: 'day', key: `day:${items.length}:${dayStartMs}`, dayStartMs, daysAgo });
    }
    items.push({ kind: 'entry', key: entry.id, entry });
  }
  return items;
}

/** Includes the year only if it differs from that of `referenceMs`. */
export function formatDay(
  { dayStartMs, daysAgo }: { dayStartMs: number; daysAgo: number },
  t: Translate,
  lang: AppLang,
  referenceMs: number,
): string {
  if (daysAgo === 0) return t('activityLog.today');
  if (daysAgo === 1) return t('activityLog.yesterday');
  const day = new Date(dayStartMs);
  const sameYear = day.getFullYear() === new Date(referenceMs).getFullYear();
  const year = sameYear ? undefined : 'numeric';
  return day.toLocaleDateString(localeOf(lang), { day: 'numeric', month: 'long', year });
}

const times = perLanguage(
  (lang) => new Intl.DateTimeFormat(localeOf(lang), { hour: '2-digit', minute: '2-digit' }),
  timeZoneName,
);

export const formatLogTime = (at: number, lang: AppLang): string => times(lang).format(at);
