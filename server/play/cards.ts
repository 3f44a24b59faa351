import type {
  Assembly,
  Card,
  ConfirmedFind,
  Kind,
  Locality,
  Reconstruction,
  SourceAttribution,
  Taxon,
  Tier,
} from '../../src/contract/card.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type {
  PlayerSave,
  SavedAssembly,
  SavedCreature,
  SavedGroundCard,
} from '../store/playerSave.ts';
import { finishOdds } from '../world/finish.ts';
import { type Genus, genusById } from '../world/genera.ts';
import { groundSource, nearestFossilGround } from '../world/ground.ts';
import { layerById, layers } from '../world/layers.ts';
import { findDistance, localityNear } from '../world/localities.ts';
import { bearingDeg, distanceM, type Position } from '../world/position.ts';
import { type Names, nameOf } from './names.ts';
import { studyFacts, studyOf } from './study.ts';
import type { Turn } from './turn.ts';

/** The card with this id, or the one that it went into when a guest signed in. */
export function cardIn<T extends { id: string }>(
  { joinedCards }: PlayerSave,
  cards: Record<string, T>,
  cardId: string | undefined,
): T | null {
  const wanted = joinedCards[cardId ?? ''] ?? cardId;
  return Object.values(cards).find(({ id }) => id === wanted) ?? null;
}

/** Ages, places and authors come from the published record, except for the quarries near the player. */
const attribution: SourceAttribution = {
  source: 'Catalogue of the local game server, after published records',
  sourceShort: 'Catalogue',
  license: null,
  licenseUrl: null,
  recordUrl: null,
};

const taxonOf = (genus: Genus): Taxon => ({
  name: genus.name,
  vernacularName: { en: genus.en, ru: genus.ru },
  authority: genus.authority,
  phylum: genus.phylum,
  className: genus.className,
  order: genus.order,
  family: genus.family,
  extant: genus.lastMa === 0,
  firstMa: genus.firstMa,
  lastMa: genus.lastMa,
});

const localityRecord = ({ number, ...place }: Genus['site']): Locality => ({
  ...place,
  pbdbCollectionId: number,
});

/** The real find behind a card that was found there. */
export const localityOf = (from: Position, genus: Genus): Locality =>
  localityRecord(localityNear(from, genus));

/** So long the record of a very rare creature is still being put in order. */
const detailMs: Partial<Record<Tier, number>> = { VERY_RARE: 15 * 60_000, SINGULAR: 45 * 60_000 };

/**
 * Until then a card has its name, picture, rarity and age, and nothing else of its face. What was received is in
 * order already.
 */
function detailOf({ tier }: Genus, card: SavedCreature, face: Face, now: Date) {
  const readyAt = new Date(Date.parse(card.firstFoundAt) + (detailMs[tier] ?? 0));
  if (readyAt <= now || card.received.length > 0)
    return { ...face, detail: 'READY' as const, detailReadyAt: null };
  const nameOf = ({ name, vernacularName }: Taxon) => ({ name, vernacularName });
  return {
    ...('confirmed' in face
      ? { confirmed: { ...face.confirmed, taxon: nameOf(face.confirmed.taxon), distance: null } }
      : { reconstructed: { ...face.reconstructed, taxon: nameOf(face.reconstructed.taxon) } }),
    detail: 'IN_PROGRESS' as const,
    detailReadyAt: readyAt.toISOString(),
  };
}

/** How old the creature on a card is: as the real find, or as the layer that it was placed in. */
export function ageOf({ taxonId, kind, layerId }: Aged): { firstMa: number; lastMa: number } {
  const { site } = genusById(taxonId)!;
  if (kind === 'CONFIRMED') return { firstMa: site.maxMa, lastMa: site.minMa };
  const { ageFromMa, ageToMa } = layerOf(layerId);
  return { firstMa: ageFromMa, lastMa: ageToMa };
}

/** The middle of a card's age, as its poster writes it. */
export function middleAge({ confirmed, reconstructed, stratum }: Card): number | undefined {
  const { maxMa, minMa } = confirmed?.locality ?? {};
  const age = reconstructed?.basis?.age ?? stratum?.epoch;
  const [older, younger] = [maxMa ?? age?.bottomMa, minMa ?? age?.topMa];
  return older && younger != null ? (older + younger) / 2 : undefined;
}

type Aged = Pick<SavedCreature, 'taxonId' | 'kind' | 'layerId'>;
const layerOf = (id: string) => layerById(id) ?? layers[0]!;

type Face = { confirmed: ConfirmedFind } | { reconstructed: Reconstruction };

/** Without a place of its own, a real find is the one that the record knows. */
function faceOf(genus: Genus, kind: Kind, layerId: string, from: Position | null): Face {
  const shared = {
    taxon: taxonOf(genus),
    rarity: { tier: genus.tier, globalOccurrences: genus.finds },
    silhouette: silhouetteOf(genus),
    attribution,
  };
  if (kind === 'CONFIRMED') {
    return {
      confirmed: {
        kind,
        ...shared,
        locality: from ? localityOf(from, genus) : localityRecord(genus.site),
        distance: from && findDistance(from, genus),
      },
    };
  }
  const layer = layerOf(layerId);
  return {
    reconstructed: {
      kind,
      ...shared,
      basis: {
        kind: 'AGE_AND_ENVIRONMENT',
        envFilter: layer.envFilter,
        age: { topMa: layer.ageToMa, bottomMa: layer.ageFromMa, label: layer.interval },
      },
    },
  };
}

function sealOf({ places, site }: Genus): Card['seal'] {
  if (places === null) return null;
  return places === 1 ? { places, place: site.name, country: site.country } : { places };
}

/** What the player's finds say of any card. */
export const historyOf = (card: SavedCreature | SavedGroundCard) => ({
  id: card.id,
  copies: card.copies,
  firstFoundAt: card.firstFoundAt,
  lastFoundAt: card.lastFoundAt,
  firstLat: card.lat,
  firstLng: card.lng,
  firstMapPointId: card.siteId,
});

/** From whom a card came, as lists and its own screen tell it. */
export const giftOf = (names: Names, { gift }: SavedCreature): Card['gift'] =>
  gift && { ...(gift.kind && { kind: gift.kind }), from: nameOf(names, gift.fromId) };

/** Where the player found it; null for what only others have found. */
const placeOf = ({ lat, lng }: SavedCreature): Position | null =>
  lat === null || lng === null ? null : { lat, lng };

type Reader = Names & Pick<Turn, 'now'>;

/** The card of a creature, as lists and scans show it. */
export function creatureCard(reader: Reader, card: SavedCreature): Card {
  const genus = genusById(card.taxonId)!;
  const face = faceOf(genus, card.kind, card.layerId, placeOf(card));
  return {
    ...historyOf(card),
    track: 'SPECIES',
    cardKey: card.taxonId,
    rarity: genus.tier,
    kind: card.kind,
    ...detailOf(genus, card, face, reader.now),
    finish: card.finish,
    ...(card.finish === 'COMMON' ? {} : { finishOdds: finishOdds[card.finish] }),
    seal: sealOf(genus),
    environment: { kind: card.environment },
    partGroup: genus.group,
    gift: giftOf(reader, card),
    study: studyOf(card),
  };
}

const partsOfCard = (names: readonly string[]) =>
  names.map((nameKey, index) => ({ id: nameKey, nameKey, index, resolved: true }));

/** Where the layer lies, when the find itself was made on bare rock. */
function nearLayerOf(from: Position | null): Card['nearLayer'] {
  if (!from) return null;
  const { ground, at } = nearestFossilGround(from);
  if (at.lat === from.lat && at.lng === from.lng) return null;
  return {
    km: Math.round(distanceM(from, at) / 100) / 10,
    bearingDeg: Math.round(bearingDeg(from, at)),
    unitName: `${ground.interval}, ${ground.rock.lithology}`,
    source: groundSource.datasetName,
  };
}

/** The same card with everything that its own screen tells. */
export function creatureCardDetail(reader: Reader, card: SavedCreature): Card {
  const genus = genusById(card.taxonId)!;
  return {
    ...creatureCard(reader, card),
    study: { ...studyOf(card), facts: studyFacts(genus, card.studyStep) },
    parts: partsOfCard(card.parts),
    find: { weather: card.weather, moment: card.moment },
    nearLayer: nearLayerOf(placeOf(card)),
  };
}

export function assemblyRecord(assembly: SavedAssembly, cardId: string | null): Assembly {
  const genus = genusById(assembly.taxonId)!;
  return {
    track: 'SPECIES',
    cardKey: assembly.taxonId,
    name: genus.name,
    rarity: genus.tier,
    kind: assembly.kind,
    ...faceOf(genus, assembly.kind, assembly.layerId, assembly),
    detail: 'READY',
    group: genus.group,
    partsRequired: assembly.required.length,
    partsResolved: assembly.parts.length,
    parts: assembly.required.map((nameKey, index) => ({
      id: nameKey,
      nameKey,
      index,
      resolved: assembly.parts.some((part) => part.nameKey === nameKey),
    })),
    copies: cardId === null ? 0 : 1,
    cardId,
    startLat: assembly.lat,
    startLng: assembly.lng,
    startMapPointId: assembly.siteId,
    updatedAt: assembly.updatedAt,
  };
}
