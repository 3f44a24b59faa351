import { languageOf } from '@/contract/languages';
import { device } from '@/platform/device/device';

/**
 * The device's regional variant of the language, for dates and times: with en-GB, the day is before
 * the month. Returns the language itself if the device does not use it.
 */
export const localeOf = (language: string): string =>
  device.preferredLocales().find((locale) => languageOf(locale) === language) ?? language;
