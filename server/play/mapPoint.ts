import type { MapPoint, PointPaleo, StrongSignal } from '../../src/contract/mapPoints.ts';
import { albumKeyOf, albumNameFields, volumesOf } from '../world/albums.ts';
import { isAssembled } from '../world/candidates.ts';
import { pick, seededRandom } from '../world/chance.ts';
import { driftOf } from '../world/drift.ts';
import { levelOf } from '../world/levels.ts';
import type { Position } from '../world/position.ts';
import { type Site, sitesNear, sitesOfPart } from '../world/sites.ts';
import type { RequestContext } from './requestContext.ts';
import {
  bringsSomething,
  previewOf,
  readingOf,
  type SiteProgress,
  siteProgress,
} from './siteProgress.ts';
import { firstFinderOf, tracesOf, visitsOf } from './visits.ts';

function paleoOf({ site, candidates }: SiteProgress): PointPaleo {
  const { ground } = site;
  return {
    hasGeology: ground !== null,
    epochKey: ground?.eraKey ?? null,
    epochName: ground?.interval ?? null,
    epochTopMa: ground?.ageToMa ?? null,
    epochBottomMa: ground?.ageFromMa ?? null,
    hasConfirmedNearby: candidates.some(({ kind }) => kind === 'CONFIRMED'),
    hasSomeoneToFind: candidates.length > 0,
    environment: ground?.rock.environment ?? null,
    unitId: ground?.unitId ?? null,
    rockKey: ground?.rock.rockKey ?? null,
    drift: ground && driftOf(ground),
    radiusMeters: site.radiusM,
  };
}

/** Each part of the town has one site with a strong signal. It changes every day. */
function isSignalSite({ player, local }: RequestContext, site: Site): boolean {
  const able = sitesOfPart(site).filter(({ ground, buried }) => ground?.layer && !buried);
  const chance = seededRandom('signal', able[0]?.id ?? '', player.id, local.day);
  return able.length > 0 && pick(able, chance) === site;
}

/** A strong signal, only if the next scan really gives what it promises. */
function signalOf(context: RequestContext, progress: SiteProgress): StrongSignal | null {
  const { save, local } = context;
  const { site, next, state } = progress;
  if (!next || state === 'COMPLETED' || !site.ground?.layer || !bringsSomething(next)) return null;
  const layer = site.ground.layer;
  const isGift = save.week.signalSite === site.id;
  if (!isGift && !isSignalSite(context, site)) return null;
  const id = `signal.${site.id}.${local.day}`;
  const cells = save.albums[albumKeyOf(layer)]?.cells ?? {};
  const volume = volumesOf(layer.id, cells).find(({ genera }) => genera.includes(next.genus));
  const album = { albumKey: albumKeyOf(layer), albumName: albumNameFields(layer) };
  const gift = isGift ? { gift: true } : {};
  if (next.kind === 'CONFIRMED' && cells[next.genus.id] !== 'gold') {
    return { id, promise: 'realFind', albumKey: null, albumName: null, volume: null, ...gift };
  }
  if (save.creatures[next.genus.id] || !volume) return null;
  const promise = isAssembled(next.genus.tier) ? 'rarePart' : 'newCell';
  return { id, promise, ...album, volume: volume.volume, ...gift };
}

export const mostPoints = 300;
export const widestRadiusM = 5000;

/**
 * The sites that this player's map shows, nearest first: all that are not hidden, and those found by
 * a terrain search.
 */
export function sitesOnMap({ save }: RequestContext, at: Position, radiusM = widestRadiusM) {
  const uncovered = new Set(save.uncovered);
  return sitesNear(at, radiusM, mostPoints * 1.5)
    .filter(({ site }) => !site.buried || uncovered.has(site.id))
    .slice(0, mostPoints);
}

/** A site as the map shows it to this player. `distance` is in metres. */
export function mapPointOf(context: RequestContext, site: Site, distance: number): MapPoint {
  const progress = siteProgress(context, site);
  const visits = visitsOf(context, site);
  const text = (pair: { en: string; ru: string }) => pair[context.lang];
  const invented = {
    en: 'A made-up place of the local world.',
    ru: 'Выдуманное место местного мира.',
  };
  return {
    id: site.id,
    lat: site.lat,
    lng: site.lng,
    placement: site.isArea ? 'TERRAIN' : 'PLACE',
    radiusMeters: site.radiusM,
    distanceMeters: Math.round(distance),
    inRange: distance <= site.radiusM,
    location: {
      name: text(site.name),
      description: `${text(site.near)}. ${text(invented)}`,
      imageUrl: null,
    },
    paleo: paleoOf(progress),
    reading: readingOf(context, progress),
    refresh: progress.refresh,
    preview:
      distance <= levelOf(context.save.totalXp).viewRadiusM ? previewOf(context, progress) : null,
    traces: tracesOf(visits),
    signal: signalOf(context, progress),
    firstFinder: firstFinderOf(context, visits),
  };
}
