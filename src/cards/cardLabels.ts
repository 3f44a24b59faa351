import type { Kind, Tier, Track } from '@/api/records/card';
import type { Translate } from '@/i18n/translate';

const textOr = (t: Translate, key: string, code: string) => {
  const text = t(key);
  return text === key ? code : text;
};

export function cardKindI18nKey(kind: Kind): string {
  return kind === 'CONFIRMED' ? 'card.kind.confirmed' : 'card.kind.inferred';
}

export const labelCardKind = (t: Translate, kind: Kind) => textOr(t, cardKindI18nKey(kind), kind);

export const labelCardRarity = (t: Translate, tier: Tier) => textOr(t, `cardRarity.${tier}`, tier);

export const labelTrack = (t: Translate, track: Track) =>
  textOr(t, `collectionTrack.${track}`, track);
