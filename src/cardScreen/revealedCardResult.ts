import type { Card, StudyProgress } from '@/contract/card';

export type RevealedCardResult = {
  card: Card;
  /** Where the card was first found. */
  site: { lat: number; lng: number } | null;
  assembly: { parts: NonNullable<Card['parts']> } | null;
  /** Plays the reveal. Otherwise the card is static. */
  reveal: boolean;
  environment: Card['environment'];
  // Only for the card's own screen.
  find?: Card['find'];
  nearLayer?: Card['nearLayer'];
  study?: { cardId: string; progress: StudyProgress } | null;
};

/**
 * True if only other players have found the creature. Such a card has no location of the player's
 * own.
 */
export const isOnlyReceived = ({ gift, firstLat, firstLng }: Card): boolean =>
  gift != null && (firstLat === null || firstLng === null);

/** The card as shown in a reveal. */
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

/** The static card with all details. */
export const wholeCardOf = (card: Card): RevealedCardResult => ({
  ...revealOf(card),
  reveal: false,
  find: card.find ?? null,
  nearLayer: card.nearLayer ?? null,
  study: card.study ? { cardId: card.id, progress: card.study } : null,
});
