import { writtenNumber } from '@/i18n/writtenNumber';

function fractionDigits(ma: number): number {
  const size = Math.abs(ma);
  if (size === 0 || size >= 100) return 0;
  if (size >= 1) return 1;
  return size >= 0.1 ? 2 : 3;
}

/** An age in millions of years, with as many digits as its size deserves. */
export function formatMa(ma: number, language: string): string {
  return writtenNumber(ma, language, fractionDigits(ma));
}

/** Made once for a language: to make one takes a phone longer than to draw what shows the number. */
let counts: { language: string; format: Intl.NumberFormat } | null = null;

export function formatCount(count: number, language: string): string {
  if (counts?.language !== language) {
    const format = new Intl.NumberFormat(language, { maximumFractionDigits: 0 });
    counts = { language, format };
  }
  return counts.format.format(count);
}
