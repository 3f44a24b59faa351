import { type AgeRange, dominantEraKey, pickAge } from '@/cards/cardAge';
import { type EraKey, type EraToken, eras } from '@/cards/eras';
import { type PlaceNameVM, placeNameOf } from '@/cards/placeName';
import { placeEnvironmentCode } from '@/cards/placeWording';
import type { LatLng } from '@/contract/calls';
import type { ArealCode, Card, CardKind, PlacePaleo, PlaceSources } from '@/contract/card';
import { firstFoundMs } from './firstFoundMs';

/** A creature found at a place. `openable` if the player has its card. */
type PlaceFindVM = { cardKey: string; name: string; kind: CardKind } & (
  | { openable: true; cardId: string }
  | { openable: false }
);

export type PlaceVM = {
  id: string;
  cardKey: string;
  placeName: string | null;
  nameInfo: PlaceNameVM | null;
  at: LatLng | null;
  arealCode: ArealCode | null;
  environmentCode: string | null;
  paleo: PlacePaleo | null;
  /** Null if unknown. Empty if there were no finds. */
  finds: PlaceFindVM[] | null;
  sources: PlaceSources | null;
  age: AgeRange | null;
  eraKey: EraKey;
  era: EraToken;
  firstFoundAt: number;
};

/** The two ages can be in either order. */
type Epoch = { topMa: number | null; bottomMa: number | null };
export const epochAge = (epoch: Epoch | null | undefined) => pickAge(epoch?.topMa, epoch?.bottomMa);

export function toPlaceVM(card: Pick<Card, 'id' | 'cardKey' | 'firstFoundAt' | 'place'>): PlaceVM {
  const { place } = card;
  const age = epochAge(place?.epoch);
  const eraKey = dominantEraKey(age) ?? 'UNKNOWN';
  const { lat, lng } = place ?? {};
  return {
    id: card.id,
    cardKey: card.cardKey,
    placeName: place?.placeName ?? null,
    nameInfo: placeNameOf(place?.place),
    at: lat == null || lng == null ? null : { lat, lng },
    arealCode: place?.areal ?? null,
    environmentCode: placeEnvironmentCode(place?.environment),
    paleo: place?.paleo ?? null,
    finds:
      place?.finds?.map(({ cardKey, name, cardKind: kind, cardId }) =>
        cardId
          ? { cardKey, name, kind, openable: true, cardId }
          : { cardKey, name, kind, openable: false },
      ) ?? null,
    sources: place?.sources ?? null,
    age,
    eraKey,
    era: eras[eraKey],
    firstFoundAt: firstFoundMs(card),
  };
}

/** Newest first. */
export const sortPlaces = (places: readonly PlaceVM[]): PlaceVM[] =>
  [...places].sort((one, other) => other.firstFoundAt - one.firstFoundAt);
