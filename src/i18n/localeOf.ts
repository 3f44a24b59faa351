import { device } from '@/platform/device/device';

/**
 * The language as this phone's owner writes it, for dates and times: a British phone has the day before the month.
 * The phone may speak another language than the game; then the game's own goes.
 */
export function localeOf(language: string): string {
  const isOfLanguage = (locale: string) => locale.toLowerCase().split('-', 1)[0] === language;
  return device.preferredLocales().find(isOfLanguage) ?? language;
}
