import type { Translate } from '@/i18n/translate';

/** The author and licence of a creature's image, or null if both are unknown. */
export function pictureCredit(
  t: Translate,
  author: string | null,
  licence: string | null,
): string | null {
  if (!author && !licence) return null;
  const license = licence ?? t('card.noValue');
  return author
    ? t('card.imageAttribution', { author, license })
    : t('card.imageAttributionAnon', { license });
}
