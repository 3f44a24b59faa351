import type { Translate } from '@/i18n/translate';

/** Who drew a creature's picture, and under which licence; null where neither is known. */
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
