import type {
  Assembly,
  Card,
  CardKind,
  ConfirmedFind,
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
import { distanceToFind, localityNear } from '../world/localities.ts';
import { bearingDeg, distanceM, type Position } from '../world/position.ts';
import { type Names, nameOf } from './names.ts';
import type { RequestContext } from './requestContext.ts';
import { studyFacts, studyOf } from './study.ts';

/** The card with this id, or the card that it was merged into when a guest signed in. */
export function cardIn<T extends { id: string }>(
  { joinedCards }: PlayerSave,
  cards: Record<string, T>,
  cardId: string,
): T | null {
  const wanted = joinedCards[cardId] ?? cardId;
  return Object.values(cards).find(({ id }) => id === wanted) ?? null;
}

/**
 * Ages, places and authors are from published records, except for the invented quarries near the
 * player.
 */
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

/** The recorded find that a real find refers to. */
export const localityOf = (from: Position, genus: Genus): Locality =>
  localityRecord(localityNear(from, genus));

/** How long the details of a very rare creature stay hidden after the find. */
const detailMs: Partial<Record<Tier, number>> = { VERY_RARE: 15 * 60_000, SINGULAR: 45 * 60_000 };

/**
 * Returns only name, image, rarity and age until the time in `detailMs` has passed. Cards that
 * include a received spare are complete at once.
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

/**
 * The age of a real find's record. Reconstructions have the age of their layer, and so do real
 * finds whose record is from rock of another age.
 */
export function ageOf({ taxonId, kind, layerId }: Aged): { firstMa: number; lastMa: number } {
  const { site } = genusById(taxonId)!;
  const { ageFromMa, ageToMa } = layerOf(layerId);
  const isFromThen = site.maxMa > ageToMa && site.minMa < ageFromMa;
  return kind === 'CONFIRMED' && isFromThen
    ? { firstMa: site.maxMa, lastMa: site.minMa }
    : { firstMa: ageFromMa, lastMa: ageToMa };
}

/** The middle of a card's age range, as its poster shows it. */
export function middleAge({ confirmed, reconstructed, stratum }: Card): number | undefined {
  const { maxMa, minMa } = confirmed?.locality ?? {};
  const age = reconstructed?.basis?.age ?? stratum?.epoch;
  const [older, younger] = [maxMa ?? age?.bottomMa, minMa ?? age?.topMa];
  return older && younger != null ? (older + younger) / 2 : undefined;
}

type Aged = Pick<SavedCreature, 'taxonId' | 'kind' | 'layerId'>;
const layerOf = (id: string) => layerById(id) ?? layers[0]!;

type Face = { confirmed: ConfirmedFind } | { reconstructed: Reconstruction };

/** Without a position, a real find shows the place from the published record. */
function faceOf(genus: Genus, kind: CardKind, layerId: string, from: Position | null): Face {
  const shared = {
    taxon: taxonOf(genus),
    rarity: { tier: genus.tier, globalOccurrences: genus.finds },
    silhouette: silhouetteOf(genus),
    attribution,
  };
  if (kind === 'CONFIRMED') {
    const { firstMa: maxMa, lastMa: minMa } = ageOf({ taxonId: genus.id, kind, layerId });
    const locality = from ? localityOf(from, genus) : localityRecord(genus.site);
    return {
      confirmed: {
        kind,
        ...shared,
        locality: { ...locality, maxMa, minMa },
        distance: from && distanceToFind(from, genus),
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

/** Fields about the player's own finds, the same for all kinds of cards. */
export const historyOf = (card: SavedCreature | SavedGroundCard) => ({
  id: card.id,
  copies: card.copies,
  firstFoundAt: card.firstFoundAt,
  lastFoundAt: card.lastFoundAt,
  firstLat: card.lat,
  firstLng: card.lng,
  firstMapPointId: card.siteId,
});

/** The giver of a card that was a gift or came from a trade. */
export const giftOf = (names: Names, { gift }: SavedCreature): Card['gift'] =>
  gift && { ...(gift.kind && { kind: gift.kind }), from: nameOf(names, gift.fromId) };

/** Where the player found the creature, or null if it only came from other players. */
const placeOf = ({ lat, lng }: SavedCreature): Position | null =>
  lat === null || lng === null ? null : { lat, lng };

type Reader = Names & Pick<RequestContext, 'now'>;

/** The card of a creature in lists and scan responses. */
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

/** The nearest layer with fossils, if the creature was found on rock without any. */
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

/** The card with the additional fields of its own screen. */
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
