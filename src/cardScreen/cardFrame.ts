import { cardFace } from '@/cards/cardFace';
import { labelCardKind } from '@/cards/cardLabels';
import { cardPoster, type PosterContent } from '@/cards/cardPosters';
import { type EraToken, eras } from '@/cards/eras';
import type { Card, CardKind, StudyProgress } from '@/contract/card';
import type { Translate } from '@/i18n/translate';
import { cardPictureCredit } from './cardPictureCredit';
import { isOnlyReceived } from './revealedCardResult';

export type CardTag = {
  kind: 'confirmed' | 'inferred' | 'stratum' | 'place';
  label: string;
  /** For creatures: the glossary entry that the tag opens. */
  glossaryKind: CardKind | null;
};

/** Everything around the body of a card. */
export type CardFrame = {
  tag: CardTag;
  poster: PosterContent;
  attribution: string | null;
  era: { token: EraToken; known: boolean; name: string };
  copies: number;
  /** Text for sharing. Null for cards that are not creatures. */
  share: string | null;
  study: StudyProgress | null;
};

export function cardFrameOf(
  t: Translate,
  card: Card,
  language: string,
  posterWidth: number,
): CardFrame {
  const poster = cardPoster(t, card, language, posterWidth);
  const known = poster.era !== eras.UNKNOWN;
  const eraName = t(poster.era.i18nKey);
  const frame = {
    poster,
    era: { token: poster.era, known, name: known ? eraName : t('card.noValue') },
    copies: card.copies,
  };
  const { track } = card;
  if (track === 'PLACE' || track === 'STRATUM') {
    const kind = track === 'PLACE' ? 'place' : 'stratum';
    const tag = { kind, label: t(`card.screen.track.${track}`), glossaryKind: null } as const;
    return { ...frame, tag, attribution: null, share: null, study: null };
  }
  const { kind, silhouette } = cardFace(card);
  const tagKind = kind === 'CONFIRMED' ? 'confirmed' : 'inferred';
  return {
    ...frame,
    tag: { kind: tagKind, label: labelCardKind(t, kind), glossaryKind: kind },
    attribution: cardPictureCredit(t, silhouette),
    share:
      tagKind === 'inferred' && isOnlyReceived(card)
        ? t(`share.phrase.${card.gift?.kind === 'trade' ? 'traded' : 'gifted'}.bare`, {
            name: poster.name,
          })
        : t(`celebrate.find.shareText.${tagKind}`, { name: poster.name, era: eraName }),
    study: card.study ?? null,
  };
}

export type CardScreenState =
  | { kind: 'loading' }
  /** `gone`: the player does not have this card. */
  | { kind: 'error'; gone: boolean }
  | { kind: 'ready'; frame: CardFrame };
