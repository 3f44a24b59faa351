import { cardFace } from '@/cards/cardFace';
import { cardPoster, type PosterContent } from '@/cards/cardPosters';
import type { Card } from '@/contract/card';
import type { ShareDraftAnswer } from '@/contract/share';
import type { Translate } from '@/i18n/translate';
import { sharePhraseOf, sharePlaceLine } from './shareTexts';

export type ShareCompositionProps = {
  poster: PosterContent;
  phrase: string;
  placeLine: string | null;
  ribbon: ShareDraftAnswer['ribbon'];
  /** Credit for the creature's image. */
  credit: { author: string | null; license: string | null } | null;
  gameName: string | null;
  domain: string | null;
};

function creditOf(card: Card): ShareCompositionProps['credit'] {
  const silhouette = card.track === 'SPECIES' ? cardFace(card).silhouette : null;
  return (
    silhouette && {
      author: silhouette.attribution || null,
      license: silhouette.licenseCode || null,
    }
  );
}

/** Null if there is no phrase for the find. */
export function shareCompositionOf(
  t: Translate,
  language: string,
  draft: ShareDraftAnswer,
  figureWidth: number,
): ShareCompositionProps | null {
  const phrase = sharePhraseOf(t, draft.phrase);
  if (phrase === null) return null;
  return {
    poster: cardPoster(t, draft.card, language, figureWidth),
    phrase,
    placeLine: sharePlaceLine(t, language, draft.place, draft.month),
    ribbon: draft.ribbon,
    credit: creditOf(draft.card),
    gameName: draft.playerName,
    domain: draft.domain,
  };
}
