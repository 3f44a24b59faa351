import { localeOf } from '@/i18n/localeOf';
import type { Translate } from '@/i18n/translate';

const clock = { hour: '2-digit', minute: '2-digit' } as const;

function moment(isoText: unknown): Date | null {
  const at = typeof isoText === 'string' ? new Date(isoText) : null;
  return at && !Number.isNaN(at.getTime()) ? at : null;
}

/** Date and time of a find, or null if the timestamp is invalid. */
export function whenValue(isoText: unknown, language: string, t: Translate): string | null {
  const at = moment(isoText);
  if (!at) return null;
  const [date, time] = [
    at.toLocaleDateString(localeOf(language)),
    at.toLocaleTimeString(localeOf(language), clock),
  ];
  return t('card.dateTime', { date, time });
}

/** Only the time if it is today, otherwise with the date. */
export function readyByLabel(readyAt: unknown, language: string): string | null {
  const at = moment(readyAt);
  if (!at) return null;
  return at.toLocaleDateString() === new Date().toLocaleDateString()
    ? at.toLocaleTimeString(localeOf(language), clock)
    : at.toLocaleString(localeOf(language), { day: 'numeric', month: 'short', ...clock });
}
