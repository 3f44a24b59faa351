import { device } from '@/platform/device/device';

/**
 * The device's regional variant of the language, for dates and times: with en-GB, the day is before
 * the month. Returns the language itself if the device does not use it.
 */
export function localeOf(language: string): string {
  const isOfLanguage = (locale: string) => locale.toLowerCase().split('-', 1)[0] === language;
  return device.preferredLocales().find(isOfLanguage) ?? language;
}
