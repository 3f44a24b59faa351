import type { Card, CardKind, CardSeal, Tier } from '@/contract/card';
import { inLanguage } from '@/contract/languages';
import type { Translate } from '@/i18n/translate';
import { countryNames } from './countryNames';

/** The card's finish (brightness tier), and the seal of a creature known from few places. */
export type CardFinish = { finish: Tier; seal: CardSeal | null; finishOdds: number | null };

export type ScanCardFinish = CardFinish & { upgraded: boolean; previousFinish: Tier | null };

const tiers: readonly unknown[] = ['COMMON', 'UNCOMMON', 'RARE', 'VERY_RARE', 'SINGULAR'];
const isTier = (value: unknown): value is Tier => tiers.includes(value);

/** From 1 (most common, or unknown) to 5. */
export const rarityLevel = (tier: unknown): number => Math.max(1, tiers.indexOf(tier) + 1);

export function cardFinishOf(card: Pick<Card, 'finish' | 'seal' | 'finishOdds'>): CardFinish {
  const finish = isTier(card.finish) ? card.finish : 'COMMON';
  const places = card.seal?.places;
  const seal = Number.isInteger(places) && Number(places) >= 1 ? (card.seal ?? null) : null;
  const odds = card.finishOdds;
  const hasOdds = finish !== 'COMMON' && Number.isFinite(odds) && Number(odds) > 0;
  return { finish, seal, finishOdds: hasOdds ? Math.max(1, Math.round(Number(odds))) : null };
}

export function scanCardFinishOf(
  card: Pick<Card, 'finish' | 'seal' | 'finishOdds' | 'finishUpgraded' | 'previousFinish'>,
): ScanCardFinish {
  const upgraded = card.finishUpgraded === true;
  const previousFinish = upgraded && isTier(card.previousFinish) ? card.previousFinish : null;
  return { ...cardFinishOf(card), upgraded, previousFinish };
}

export function finishOddsLine(t: Translate, { finishOdds }: CardFinish): string | null {
  return finishOdds === null ? null : t('cardRarity.odds', { n: finishOdds });
}

/**
 * The number of places in the world where the creature is known, or the one place of a real find.
 */
export function sealLine(
  t: Translate,
  seal: CardSeal | null,
  kind: CardKind,
  language: string,
): string | null {
  if (!seal) return null;
  if (seal.places >= 2) return t('cardSeal.sites', { count: seal.places });
  const place = kind === 'INFERRED' ? null : sealPlace(seal, language);
  return place ? t('cardSeal.oneFind', { place }) : t('cardSeal.oneRecon');
}

function sealPlace(seal: CardSeal, language: string): string | null {
  const [place, region, country] = [seal.place, seal.region, seal.country].map((text) =>
    text?.trim(),
  );
  if (place) return place;
  return region && country ? `${region}, ${countryName(country, language)}` : null;
}

/** The country's name, or its code if the name is unknown. */
export function countryName(code: string, language: string): string {
  const names = countryNames[code.toUpperCase()];
  return names ? inLanguage(names, language) : code;
}
