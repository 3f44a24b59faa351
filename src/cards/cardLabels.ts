import type { CardKind, Tier, Track } from '@/contract/card';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

export function cardKindI18nKey(kind: CardKind): string {
  return kind === 'CONFIRMED' ? 'card.kind.confirmed' : 'card.kind.inferred';
}

export const labelCardKind = (t: Translate, kind: CardKind) =>
  optionalLabel(t, cardKindI18nKey(kind)) ?? kind;

export const labelCardRarity = (t: Translate, tier: Tier) =>
  optionalLabel(t, `cardRarity.${tier}`) ?? tier;

export const labelTrack = (t: Translate, track: Track) =>
  optionalLabel(t, `collectionTrack.${track}`) ?? track;
