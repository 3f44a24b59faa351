import type { AppLang } from './language';

const decimalSign: Record<AppLang, string> = { en: '.', ru: ',' };

/**
 * A number in the player's language, with so many decimals at least and at most. As the engine's own
 * formatter writes it, which takes longer to make than the whole screen that shows the number.
 */
export function writtenNumber(value: number, lang: string, least: number, most = least): string {
  const [whole = '', decimals = ''] = value.toFixed(most).split('.');
  const shown = decimals.replace(/0+$/, '').padEnd(least, '0');
  return shown ? `${whole}${decimalSign[lang as AppLang] ?? '.'}${shown}` : whole;
}
