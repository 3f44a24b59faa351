import type { AppLang } from './language';

const decimalSign: Record<AppLang, string> = { en: '.', ru: ',' };

/**
 * Formats a number with `least` to `most` decimals, without grouping thousands. Used instead of
 * `Intl.NumberFormat`, whose creation takes longer than rendering a whole screen.
 */
export function formatNumber(value: number, lang: string, least: number, most = least): string {
  // 66.05 is stored as 66.0499…, which `toFixed` would round down.
  const [whole = '', decimals = ''] = (value * (1 + Number.EPSILON)).toFixed(most).split('.');
  const shown = decimals.replace(/0+$/, '').padEnd(least, '0');
  return shown ? `${whole}${decimalSign[lang as AppLang] ?? '.'}${shown}` : whole;
}
