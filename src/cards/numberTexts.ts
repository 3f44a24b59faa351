import { formatNumber } from '@/i18n/formatNumber';
import { perLanguage } from '@/i18n/perLanguage';

function fractionDigits(ma: number): number {
  const size = Math.abs(ma);
  if (size === 0 || size >= 100) return 0;
  if (size >= 1) return 1;
  return size >= 0.1 ? 2 : 3;
}

/** An age in millions of years. Larger ages have fewer decimals. */
export function formatMa(ma: number, language: string): string {
  return formatNumber(ma, language, fractionDigits(ma));
}

const counts = perLanguage(
  (language) => new Intl.NumberFormat(language, { maximumFractionDigits: 0 }),
);

export const formatCount = (count: number, language: string): string =>
  counts(language).format(count);
