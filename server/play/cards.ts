import type {
  Assembly,
  Card,
  CardPlace,
  ConfirmedFind,
  Kind,
  Reconstruction,
  SourceAttribution,
  Taxon,
} from '../../src/contract/card.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type {
  PlayerSave,
  SavedAssembly,
  SavedCreature,
  SavedGroundCard,
} from '../store/playerSave.ts';
import { finishOdds } from '../world/finish.ts';
import { type Genus, genusById, genusName } from '../world/genera.ts';
import { groundSource } from '../world/ground.ts';
import { layerById, layers, rockOf } from '../world/layers.ts';
import { bearingDeg, distanceM, type Position } from '../world/position.ts';
import { siteById } from '../world/sites.ts';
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

/** Ages, places and authors come from the published record; the numbers of finds are rounded. */
const attribution: SourceAttribution = {
  source: 'Catalogue of the local game server, compiled from published records',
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

export function localityOf({ site }: Genus) {
  const { number, ...place } = site;
  return { ...place, pbdbCollectionId: number };
}

export const findDistance = (from: Position, genus: Genus) => ({
  meters: Math.round(distanceM(from, genus.site)),
  bearingDeg: Math.round(bearingDeg(from, genus.site)) % 360,
});

type Face = { confirmed: ConfirmedFind } | { reconstructed: Reconstruction };

function faceOf(genus: Genus, kind: Kind, layerId: string, from: Position): Face {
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
        locality: localityOf(genus),
        distance: findDistance(from, genus),
      },
    };
  }
  const layer = layerById(layerId) ?? layers[0]!;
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
const historyOf = (card: SavedCreature | SavedGroundCard) => ({
  id: card.id,
  copies: card.copies,
  firstFoundAt: card.firstFoundAt,
  lastFoundAt: card.lastFoundAt,
  firstLat: card.lat,
  firstLng: card.lng,
  firstMapPointId: card.siteId,
});

/** The card of a creature, as lists and scans show it. */
export function creatureCard(card: SavedCreature): Card {
  const genus = genusById(card.taxonId)!;
  return {
    ...historyOf(card),
    track: 'SPECIES',
    cardKey: card.taxonId,
    rarity: genus.tier,
    kind: card.kind,
    ...faceOf(genus, card.kind, card.layerId, card),
    detail: 'READY',
    detailReadyAt: null,
    finish: card.finish,
    ...(card.finish === 'COMMON' ? {} : { finishOdds: finishOdds[card.finish] }),
    seal: sealOf(genus),
    environment: { kind: card.environment },
    partGroup: genus.group,
    gift: card.gift,
    study: studyOf(card),
  };
}

const partsOfCard = (names: readonly string[]) =>
  names.map((nameKey, index) => ({ id: nameKey, nameKey, index, resolved: true }));

/** The same card with everything that its own screen tells. */
export function creatureCardDetail(card: SavedCreature): Card {
  const genus = genusById(card.taxonId)!;
  return {
    ...creatureCard(card),
    study: { ...studyOf(card), facts: studyFacts(genus, card.studyStep) },
    parts: partsOfCard(card.parts),
    find: { weather: card.weather, moment: card.moment },
    nearLayer: null,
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

const stratumKey = /^([^|]+)\|([^|]+)$/;

function stratumCard(card: SavedGroundCard, shared: Card): Card {
  const [, interval = '', rockKey = ''] = card.key.match(stratumKey) ?? [];
  const rock = rockOf(interval, rockKey);
  return {
    ...shared,
    name: `${interval} · ${rock?.lithology ?? rockKey.toLowerCase()}`,
    stratum: {
      epoch: { label: interval, topMa: rock?.ageToMa ?? 0, bottomMa: rock?.ageFromMa ?? 0 },
      rock: rock?.lithology ?? rockKey.toLowerCase(),
      rockKey,
      environment: rock?.environment ?? null,
    },
  };
}

function placeRecord({ save, lang }: Turn, card: SavedGroundCard): CardPlace {
  const site = siteById(card.siteId ?? '');
  const ground = site?.ground ?? null;
  const finds = (save.sites[card.siteId ?? '']?.done ?? []).flatMap(({ taxonId }) => {
    const [genus, found] = [genusById(taxonId), save.creatures[taxonId]];
    if (!genus) return [];
    const name = genusName(genus, lang);
    return [{ cardKey: taxonId, name, cardKind: found?.kind ?? 'INFERRED', cardId: found?.id }];
  });
  return {
    placeName: site?.name[lang] ?? '',
    place: site
      ? {
          name: site.name[lang],
          localized: site.name,
          kind: site.areal === 'PARK' ? 'leisure=park' : 'place=neighbourhood',
          level: 'site',
        }
      : null,
    lat: card.lat,
    lng: card.lng,
    areal: site?.areal ?? null,
    environment: null,
    epoch: ground ? { topMa: ground.ageToMa, bottomMa: ground.ageFromMa } : null,
    paleo: null,
    finds,
    sources: {
      geology: {
        title: groundSource.source,
        datasetName: groundSource.datasetName,
        source: groundSource.source,
        license: '—',
        licenseUrl: '',
      },
    },
  };
}

/** The card of a rock or of a place. */
export function groundCard(turn: Turn, card: SavedGroundCard): Card {
  const shared: Card = {
    ...historyOf(card),
    track: card.track,
    cardKey: card.key,
    rarity: 'COMMON',
  };
  if (card.track === 'STRATUM') return stratumCard(card, shared);
  const place = placeRecord(turn, card);
  return { ...shared, name: place.placeName, place };
}
