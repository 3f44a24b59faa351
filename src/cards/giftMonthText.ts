import { perLanguage } from '@/i18n/perLanguage';

const months = perLanguage(
  (language) => new Intl.DateTimeFormat(language, { month: 'long', timeZone: 'UTC' }),
);

/** Formats "2026-10" as "October 2026". Returns an empty string for an invalid month. */
export function giftMonthText(month: string, language: string, capitalize = false): string {
  const [, year = '', number = ''] = /^(\d{4})-(0[1-9]|1[0-2])$/.exec(month) ?? [];
  if (!year) return '';
  const firstDay = new Date(`${year}-${number}-01T00:00:00Z`);
  const [first = '', ...rest] = months(language).format(firstDay);
  return `${capitalize ? first.toLocaleUpperCase(language) : first}${rest.join('')} ${year}`;
}
