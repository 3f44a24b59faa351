import type { Card, StudyProgress } from '@/contract/card';

/** A creature's card as it is drawn in full. */
export type RevealedCardResult = {
  card: Card;
  /** Where the card was first found. */
  site: { lat: number; lng: number } | null;
  assembly: { parts: NonNullable<Card['parts']> } | null;
  /** Plays the reveal; else everything stands in its place. */
  reveal: boolean;
  environment: Card['environment'];
  // For the card's own screen
  find?: Card['find'];
  nearLayer?: Card['nearLayer'];
  study?: { cardId: string; progress: StudyProgress } | null;
};

/** True if only other players have found the creature: the card has no place of the player's own. */
export const isOnlyReceived = ({ gift, firstLat, firstLng }: Card): boolean =>
  gift != null && (firstLat === null || firstLng === null);

/** What a reveal shows of a card. */
export function revealOf(card: Card): RevealedCardResult {
  const { firstLat: lat, firstLng: lng, parts, environment } = card;
  return {
    card,
    site: lat === null || lng === null ? null : { lat, lng },
    assembly: parts?.length ? { parts } : null,
    reveal: true,
    environment,
  };
}

/** All of it, at rest. */
export const wholeCardOf = (card: Card): RevealedCardResult => ({
  ...revealOf(card),
  reveal: false,
  find: card.find ?? null,
  nearLayer: card.nearLayer ?? null,
  study: card.study ? { cardId: card.id, progress: card.study } : null,
});
