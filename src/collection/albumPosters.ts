import { cardPoster, type PosterContent } from '@/cards/cardPosters';
import type { CollectionAnswer } from '@/contract/album';
import type { Translate } from '@/i18n/translate';

export type AlbumPoster = { id: string; poster: PosterContent };

/** An unreadable moment counts as long ago. */
const foundAt = ({ firstFoundAt }: { firstFoundAt: string }) => Date.parse(firstFoundAt) || 0;

/** Every card of the collection as a poster of this width, the newest first. */
export function albumPosters(
  t: Translate,
  { tracks }: Pick<CollectionAnswer, 'tracks'>,
  language: string,
  width: number,
): AlbumPoster[] {
  return tracks
    .flatMap(({ items }) => items)
    .sort((one, other) => foundAt(other) - foundAt(one))
    .map((card) => ({ id: card.id, poster: cardPoster(t, card, language, width) }));
}
