import type {
  Card,
  CardPlace,
  EnvironmentCode,
  PlaceName,
  PlacePaleo,
} from '../../src/contract/card.ts';
import type { SavedGroundCard } from '../store/playerSave.ts';
import { seededRandom } from '../world/chance.ts';
import { driftOf } from '../world/drift.ts';
import { generaOfLayer, genusById, genusName } from '../world/genera.ts';
import { type Ground, groundSource, nearestFossilGround } from '../world/ground.ts';
import { rockOf } from '../world/layers.ts';
import { localityNear } from '../world/localities.ts';
import { distanceM, type Position } from '../world/position.ts';
import { type Site, siteById } from '../world/sites.ts';
import { historyOf } from './cards.ts';
import type { RequestContext } from './requestContext.ts';

const worldName = 'Local game world';
const invented = { license: '', licenseUrl: '' };

/** Terms that fossil databases use for these environments. */
const settings: Partial<Record<EnvironmentCode, string>> = {
  REEF: 'reef, buildup or bioherm',
  MARINE_SHALLOW: 'shallow subtidal indet.',
  MARINE_DEEP: 'deep-water indet.',
  COASTAL_DELTAIC: 'coastal indet.',
  FLUVIAL: 'fluvial indet.',
  LACUSTRINE: 'lacustrine indet.',
  ARID_CONTINENTAL: 'terrestrial indet.',
  GLACIAL: 'terrestrial indet.',
};

const bearings = { N: 0, NE: 45, E: 90, SE: 135, S: 180, SW: 225, W: 270, NW: 315 };

/** Where the ground was in deep time, based on the nearest real find of its layer. */
function paleoOf(ground: Ground, at: Position): PlacePaleo | null {
  const drift = driftOf(ground);
  const [nearest] = generaOfLayer(ground.layer?.id ?? '')
    .map((genus) => localityNear(at, genus))
    .sort((a, b) => distanceM(at, a) - distanceM(at, b));
  if (!drift || !nearest) return null;
  return {
    atMa: Math.round((ground.ageFromMa + ground.ageToMa) / 2),
    distanceM: drift.distanceM,
    bearingDeg: bearings[drift.direction],
    deepTime: drift.deepTime,
    model: worldName,
    from: {
      distanceFromSiteM: Math.round(distanceM(at, nearest)),
      formation: nearest.formation,
      pbdbCollectionId: nearest.number,
    },
  };
}

/** Rock of the same age and kind shares one card. */
export const rockCardKey = ({ interval, rock }: Ground) => `${interval}|${rock.rockKey}`;

function stratumCard(card: SavedGroundCard, shared: Card): Card {
  const [interval = '', rockKey = ''] = card.key.split('|');
  const ages = rockOf(interval, rockKey);
  // The same rock can come from a river and from a coast. The card describes the first find.
  const ground = siteById(card.siteId ?? '')?.ground ?? nearestFossilGround(card).ground;
  const rock = rockCardKey(ground) === card.key ? ground.rock : ages;
  return {
    ...shared,
    name: `${interval} · ${rock?.lithology ?? rockKey.toLowerCase()}`,
    stratum: {
      epoch: { label: interval, topMa: ages?.ageToMa ?? 0, bottomMa: ages?.ageFromMa ?? 0 },
      rock: rock?.lithology ?? rockKey.toLowerCase(),
      rockKey,
      environment: rock?.environment ?? null,
    },
  };
}

const farthestLandmarkM = 180;

/** An area has a name of its own. A point is named after a landmark nearby. */
function nameRecord({ id, name, isArea, areal }: Site, lang: RequestContext['lang']): PlaceName {
  const named = { name: name[lang], localized: name };
  if (isArea) return { ...named, kind: areal === 'PARK' ? 'leisure=park' : '', level: 'site' };
  const chance = seededRandom('landmark', id);
  return {
    ...named,
    kind: '',
    level: 'nearby',
    distanceM: Math.round(chance() * farthestLandmarkM),
    bearingDeg: Math.floor(chance() * 360),
  };
}

function placeRecord({ save, lang }: RequestContext, card: SavedGroundCard): CardPlace {
  const site = siteById(card.siteId ?? '');
  const ground = site?.ground ?? null;
  // After a few revivals, a site gives some creatures again.
  const taxonIds = new Set(save.sites[card.siteId ?? '']?.done.map(({ taxonId }) => taxonId));
  const finds = [...taxonIds].flatMap((taxonId) => {
    const [genus, found] = [genusById(taxonId), save.creatures[taxonId]];
    if (!genus) return [];
    const name = genusName(genus, lang);
    return [{ cardKey: taxonId, name, cardKind: found?.kind ?? 'INFERRED', cardId: found?.id }];
  });
  return {
    placeName: site?.name[lang] ?? '',
    place: site && nameRecord(site, lang),
    lat: card.lat,
    lng: card.lng,
    areal: site?.areal ?? null,
    environment: ground && (settings[ground.rock.environment] ?? null),
    epoch: ground ? { topMa: ground.ageToMa, bottomMa: ground.ageFromMa } : null,
    paleo: ground && paleoOf(ground, card),
    finds,
    sources: {
      placeName: { ...invented, source: worldName, url: '' },
      geology: {
        ...invented,
        title: groundSource.datasetName,
        datasetName: '',
        source: '',
      },
      paleo: { ...invented, sourceShort: worldName },
    },
  };
}

export function groundCard(context: RequestContext, card: SavedGroundCard): Card {
  const shared: Card = {
    ...historyOf(card),
    track: card.track,
    cardKey: card.key,
    rarity: 'COMMON',
  };
  if (card.track === 'STRATUM') return stratumCard(card, shared);
  const place = placeRecord(context, card);
  return { ...shared, name: place.placeName, place };
}
