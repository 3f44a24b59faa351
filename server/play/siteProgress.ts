import type {
  CompassPoint,
  FirstFinder,
  MapPoint,
  PointPaleo,
  PointPreview,
  PointRefresh,
  PointTraces,
  PoolEntry,
  ReadState,
  SiteReading,
  StrongSignal,
} from '../../src/api/records/mapPoints.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { SavedSite } from '../store/playerSave.ts';
import { albumKeyOf, albumNameFields, volumesOf } from '../world/albums.ts';
import { type Candidate, candidatesOf, isAssembled } from '../world/candidates.ts';
import { pick, seededChance } from '../world/chance.ts';
import { genusById } from '../world/genera.ts';
import { levelOf } from '../world/levels.ts';
import type { Site } from '../world/sites.ts';
import { lowTideAt } from '../world/tide.ts';
import { weatherEventSince } from '../world/weather.ts';
import type { Turn } from './turn.ts';

/** Walking this far around a read site uncovers something new. */
const revivalWalkM = 2000;
const walkPassM = 400;

export type SiteProgress = {
  site: Site;
  saved: SavedSite | null;
  state: ReadState;
  candidates: Candidate[];
  /** What the next scan gives. */
  next: Candidate | null;
  refresh: PointRefresh;
};

function refreshOf({ game, now }: Turn, site: Site, saved: SavedSite | null): PointRefresh {
  const passes = Math.floor((saved?.walkedM ?? 0) / walkPassM);
  const nextThresholdPasses = revivalWalkM / walkPassM;
  const quiet: PointRefresh = {
    depleted: false,
    available: false,
    cause: null,
    revivalReason: null,
    coverageShare: null,
    passes,
    nextThresholdPasses,
    passesToNext: Math.max(0, nextThresholdPasses - passes),
    metersToNext: Math.max(0, revivalWalkM - (saved?.walkedM ?? 0)),
    refreshCount: saved?.revivals ?? 0,
    lastCause: null,
  };
  if (!saved?.completedAt || !site.ground?.layer) return quiet;
  const completedAt = saved.completedAt;
  const forced = game.revivals.get(site.id);
  const event = forced ?? weatherEventSince(site, new Date(completedAt), now);
  const walked = saved.walkedM >= revivalWalkM;
  const cause =
    event ??
    (walked ? { code: 'COVERAGE' as const, value: saved.walkedM, at: now.toISOString() } : null);
  if (!cause) return { ...quiet, coverageShare: saved.walkedM / revivalWalkM };
  const reasons = { WASHOUT: 'rain', FROST_HEAVE: 'frost', COVERAGE: 'walk' } as const;
  return { ...quiet, available: true, cause, revivalReason: reasons[cause.code], coverageShare: 1 };
}

/** A rare creature that was begun on a layer goes on there: its other parts lie nearby. */
function withStartedRare(
  { save }: Turn,
  site: Site,
  saved: SavedSite | null,
  found: Candidate[],
): Candidate[] {
  const started = Object.values(save.assemblies).filter(
    (assembly) => assembly.layerId === site.ground?.layer?.id,
  );
  return found.map((candidate) => {
    const done = saved?.done.find(({ ordinal }) => ordinal === candidate.ordinal);
    const genus = done && genusById(done.taxonId);
    if (genus) return { ...candidate, genus };
    if (!isAssembled(candidate.genus.tier) || save.creatures[candidate.genus.id]) return candidate;
    const other = started.find(
      ({ taxonId, parts }) =>
        !found.some((own) => own.genus.id === taxonId) &&
        !parts.some((part) => part.siteId === site.id),
    );
    const rare = other && genusById(other.taxonId);
    return rare ? { ...candidate, genus: rare, kind: other.kind } : candidate;
  });
}

export function siteProgress(turn: Turn, site: Site): SiteProgress {
  const saved = turn.save.sites[site.id] ?? null;
  const refresh = refreshOf(turn, site, saved);
  const extra = (saved?.revivals ?? 0) + (refresh.available ? 1 : 0);
  const found = candidatesOf(site.id, site, site.ground, site.isArea, extra);
  const candidates = withStartedRare(turn, site, saved, found);
  const done = new Set(saved?.done.map(({ ordinal }) => ordinal));
  const next = candidates.find(({ ordinal }) => !done.has(ordinal)) ?? null;
  const completed = saved !== null && (saved.completedAt !== null || next === null);
  const state = completed ? 'COMPLETED' : done.size > 0 ? 'OPEN' : 'NOT_STARTED';
  return { site, saved, state, candidates, next, refresh };
}

export function readingOf({ save }: Turn, progress: SiteProgress): SiteReading {
  const { site, saved, candidates, state } = progress;
  const done = saved?.done.length ?? 0;
  // The extra creature of a revival counts once it is found.
  const candidateCount = progress.refresh.available ? candidates.length - 1 : candidates.length;
  return {
    state,
    candidateCount,
    completedCount: done,
    samplesCollected: done,
    samplesRequired: candidateCount,
    scanCount: saved?.scans ?? 0,
    lastScanAt: saved?.lastScanAt ?? null,
    tidal: site.tidal,
    scannedToday: save.today.scanned.includes(site.id),
  };
}

export function poolEntry({ save }: Turn, { genus, kind }: Candidate): PoolEntry {
  const assembly = save.assemblies[genus.id];
  const parts = assembly
    ? { samplesCollected: assembly.parts.length, samplesRequired: assembly.required.length }
    : {};
  return {
    taxonName: genus.name,
    vernacularName: { en: genus.en, ru: genus.ru },
    kind,
    ownedCopies: save.creatures[genus.id]?.copies ?? 0,
    silhouette: silhouetteOf(genus),
    rarity: genus.tier,
    ...parts,
  };
}

const listedInPool = 4;

export function previewOf(
  turn: Turn,
  { site, saved, candidates, next }: SiteProgress,
): PointPreview {
  const owned = (candidate: Candidate) => turn.save.creatures[candidate.genus.id] !== undefined;
  return {
    next: next ? poolEntry(turn, next) : null,
    pool: candidates.slice(0, listedInPool).map((candidate) => poolEntry(turn, candidate)),
    poolTotal: candidates.length,
    poolNew: candidates.filter((candidate) => !owned(candidate)).length,
    lowTide: site.tidal ? lowTideAt(site, turn.now, saved?.lastScanAt ?? null) : null,
  };
}

const driftPerMaM = 25_000;
const knownDriftMa = 25;
const reconstructedMa = 250;

/** Continents creep a few centimetres a year; most came from nearer the south. */
function driftOf(site: Site): PointPaleo['drift'] {
  const age = site.ground?.ageToMa ?? 0;
  if (age < 1) return null;
  const directions: readonly CompassPoint[] = ['S', 'SW', 'SE'];
  return {
    distanceM: Math.round(age * driftPerMaM),
    direction: pick(directions, seededChance('drift', site.ground?.unitId ?? '')),
    deepTime: age > knownDriftMa,
    extrapolated: age > reconstructedMa,
  };
}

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
    drift: driftOf(site),
    radiusMeters: site.radiusM,
  };
}

/** Players who were here, the ones that the world comes with included. */
export type SiteVisits = { count: number; firstPlayerId: string | null; firstAt: string | null };

const visitedShare = 0.55;
const lowerBoundFrom = 50;

export function visitsOf({ game }: Turn, site: Site): SiteVisits {
  const kept = game.records.get<SiteVisits>('visits', site.id);
  if (kept) return kept;
  const chance = seededChance('visits', site.id);
  if (chance() > visitedShare) return { count: 0, firstPlayerId: null, firstAt: null };
  const month = 1 + Math.floor(chance() * 12);
  return {
    count: 1 + Math.floor(chance() ** 2 * 80),
    firstPlayerId: null,
    firstAt: new Date(Date.UTC(2025, month, 15)).toISOString(),
  };
}

export function tracesOf({ count }: SiteVisits): PointTraces {
  const stepped = count >= lowerBoundFrom;
  return {
    count: stepped ? lowerBoundFrom : count,
    stepped,
    recency: count > 0 ? 'recent' : 'none',
  };
}

export function firstFinderOf({ player, now }: Turn, visits: SiteVisits): FirstFinder {
  const mine = visits.firstPlayerId === player.id;
  const month = visits.firstAt?.slice(0, 7) ?? null;
  return {
    state: visits.count === 0 ? 'none' : mine ? 'me' : 'other',
    month,
    showYear: month !== null && month.slice(0, 4) !== String(now.getUTCFullYear()),
    mapFlag: mine,
  };
}

const signalShare = 0.025;

/** A strong signal tells of something that the next scan really brings. */
export function signalOf(
  { save, player, local }: Turn,
  progress: SiteProgress,
): StrongSignal | null {
  const { site, next, state } = progress;
  if (!next || state === 'COMPLETED' || !site.ground?.layer) return null;
  const layer = site.ground.layer;
  const isGift = save.week.signalSite === site.id;
  const chance = seededChance('signal', site.id, player.id, local.day);
  if (!isGift && chance() > signalShare) return null;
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

/** A site as the map shows it to this player, standing so far away. */
export function mapPointOf(turn: Turn, site: Site, distance: number): MapPoint {
  const progress = siteProgress(turn, site);
  const visits = visitsOf(turn, site);
  const text = (pair: { en: string; ru: string }) => pair[turn.lang];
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
    reading: readingOf(turn, progress),
    refresh: progress.refresh,
    preview: distance <= levelOf(turn.save.totalXp).viewRadiusM ? previewOf(turn, progress) : null,
    traces: tracesOf(visits),
    signal: signalOf(turn, progress),
    firstFinder: firstFinderOf(turn, visits),
  };
}
