import type {
  PointPreview,
  PointRefresh,
  PoolEntry,
  ReadState,
  SiteReading,
} from '../../src/contract/mapPoints.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { PlayerSave, SavedAssembly, SavedSite } from '../store/playerSave.ts';
import { albumKeyOf, hasClosedVolume, volumeInProgress } from '../world/albums.ts';
import { type Candidate, candidatesOf, isAssembled, kindAt } from '../world/candidates.ts';
import { pick, type Random, seededRandom } from '../world/chance.ts';
import { createBoundedCache } from '../world/createBoundedCache.ts';
import { type Genus, genusById } from '../world/genera.ts';
import type { Layer } from '../world/layers.ts';
import { partsOf } from '../world/parts.ts';
import type { Site } from '../world/sites.ts';
import { lowTideAt } from '../world/tide.ts';
import { weatherEventSince } from '../world/weather.ts';
import { countsOf } from './counts.ts';
import { leftByNight } from './lastParts.ts';
import type { RequestContext } from './requestContext.ts';

/** Walking this far around a completed site revives it. */
const revivalWalkM = 2000;
const walkPassM = 400;

/** A creature of a site, with the number of samples found and required there. */
export type SiteCandidate = Candidate & { collected: number; required: number };

export type SiteProgress = {
  site: Site;
  saved: SavedSite | null;
  state: ReadState;
  candidates: SiteCandidate[];
  /** Creatures that can still be found here, in the order of the scans. */
  left: SiteCandidate[];
  /** The creature of the next scan. */
  next: SiteCandidate | null;
  refresh: PointRefresh;
};

export function refreshOf(
  { game, now }: Pick<RequestContext, 'game' | 'now'>,
  site: Site,
  saved: SavedSite | null,
): PointRefresh {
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
  if (!cause) {
    const { openNow, readingPending } = lowTideAt(site, now, saved.lastScanAt);
    const available = site.tidal && openNow && readingPending;
    return { ...quiet, available, coverageShare: saved.walkedM / revivalWalkM };
  }
  const reasons = { WASHOUT: 'rain', FROST_HEAVE: 'frost', COVERAGE: 'walk' } as const;
  return { ...quiet, available: true, cause, revivalReason: reasons[cause.code], coverageShare: 1 };
}

/** The current volume of the layer's album: all its creatures, and the missing ones. */
function volumeUnderWay({ albums }: PlayerSave, layer: Layer) {
  const cells = albums[albumKeyOf(layer)]?.cells ?? {};
  const genera = volumeInProgress(layer.id, cells)?.genera ?? [];
  return { genera, missing: genera.filter(({ id }) => !cells[id]) };
}

/** How often a creature that the player already has is replaced by one that the album lacks. */
const missingShare = 0.5;
/**
 * From this many scans on, every creature that the volume does not need is replaced. This ends with
 * the first full volume, which should come soon everywhere.
 */
const firstVolumeScans = 4;

/**
 * The creatures of a site for this player. Some are replaced by creatures that the album lacks, or
 * by unfinished rare ones of the same layer.
 */
function candidatesFor(
  { save }: RequestContext,
  site: Site,
  saved: SavedSite | null,
  found: Candidate[],
  lastPart: SavedAssembly | null,
): Candidate[] {
  const layer = site.ground?.layer;
  const started = Object.values(save.assemblies).filter(
    (assembly) => assembly.layerId === layer?.id,
  );
  const begun = saved?.begun;
  const read = [...(saved?.done ?? []), ...(begun ? [begun] : [])];
  const here = new Set([...found.map(({ genus }) => genus.id), ...read.map((own) => own.taxonId)]);
  const volume = layer ? volumeUnderWay(save, layer) : { genera: [], missing: [] };
  const isFirst = !hasClosedVolume(save.albums);
  const isLate = isFirst && countsOf(save).scans >= firstVolumeScans;
  const isElsewhere = ({ id }: Genus) => !here.has(id);
  /** Creatures that may replace `genus`. Empty if it stays. */
  const betterThan = (genus: Genus, chance: Random): Genus[] => {
    // Until the first volume is full, every find should belong to the volume that the player sees.
    const isBeyond = isFirst && !volume.genera.includes(genus);
    const isKnown = save.creatures[genus.id] !== undefined && chance() < missingShare;
    if (!isBeyond && !(isLate ? !volume.missing.includes(genus) : isKnown)) return [];
    const missing = volume.missing.filter(isElsewhere);
    return isBeyond && missing.length === 0 ? volume.genera.filter(isElsewhere) : missing;
  };
  const drawn = found.map((candidate) => {
    const known = read.find(({ ordinal }) => ordinal === candidate.ordinal);
    const genus = known && genusById(known.taxonId);
    if (genus) {
      const drawnKind = genus === candidate.genus ? candidate.kind : kindAt(site, genus);
      return { ...candidate, genus, kind: known.kind ?? drawnKind };
    }
    const chance = seededRandom('missing', site.id, candidate.ordinal);
    const wanted = betterThan(candidate.genus, chance);
    if (wanted.length > 0) {
      const genus = pick(wanted, chance);
      here.add(genus.id);
      return { ...candidate, genus, kind: kindAt(site, genus) };
    }
    const isOwned = save.creatures[candidate.genus.id] !== undefined;
    if (isOwned || !isAssembled(candidate.genus.tier)) return candidate;
    const other = started.find(
      ({ taxonId, parts }) => !here.has(taxonId) && !parts.some((part) => part.siteId === site.id),
    );
    const rare = other && genusById(other.taxonId);
    if (rare) here.add(rare.id);
    return rare ? { ...candidate, genus: rare, kind: other.kind } : candidate;
  });
  const rare = lastPart && !here.has(lastPart.taxonId) && genusById(lastPart.taxonId);
  if (!rare) return drawn;
  const unread = drawn.filter(({ ordinal }) => !read.some((own) => own.ordinal === ordinal));
  const place = unread.find(({ genus }) => save.creatures[genus.id]) ?? unread.at(-1);
  return drawn.map((own) => (own === place ? { ...own, genus: rare, kind: lastPart.kind } : own));
}

/**
 * The fraction of uncommon creatures in two pieces, and of rare ones with their parts at different
 * sites.
 */
const inPiecesShare = 0.25;
const scatteredShare = 0.6;

/** Number of finds until the player gets the creature's card. */
export function samplesToWhole(save: PlayerSave, genus: Genus): number {
  if (!isAssembled(genus.tier) || save.creatures[genus.id]) return 1;
  const assembly = save.assemblies[genus.id];
  return partsOf(genus.id, genus.group).length - (assembly?.parts.length ?? 0);
}

/**
 * After the first part, the app promises the rest of the creature. So a site has either all parts,
 * or a single part as its last find.
 */
function samplesHere(
  { save }: RequestContext,
  site: Site,
  { genus, ordinal }: Candidate,
  isLast: boolean,
) {
  const chance = seededRandom('samples', site.id, ordinal);
  if (save.creatures[genus.id] || save.sites[site.id]?.completedAt) return 1;
  if (!isAssembled(genus.tier))
    return genus.tier === 'UNCOMMON' && chance() < inPiecesShare ? 2 : 1;
  return isLast && chance() < scatteredShare ? 1 : samplesToWhole(save, genus);
}

/**
 * Order of the scans: the creature in progress, a last part left overnight, complete creatures,
 * creatures in parts.
 */
function readingOrder(
  { save }: RequestContext,
  saved: SavedSite | null,
  lastPart: SavedAssembly | null,
) {
  const rank = ({ genus, ordinal }: Candidate): number => {
    if (ordinal === saved?.begun?.ordinal) return 0;
    if (genus.id === lastPart?.taxonId) return 1;
    return isAssembled(genus.tier) && !save.creatures[genus.id] ? 3 : 2;
  };
  return (a: Candidate, b: Candidate) => rank(a) - rank(b);
}

/** The same for every player, and needed for each request of the map. */
const creaturesOfSite = createBoundedCache<Candidate[]>(5000);

export function siteProgress(context: RequestContext, site: Site): SiteProgress {
  const saved = context.save.sites[site.id] ?? null;
  const refresh = refreshOf(context, site, saved);
  const extra = (saved?.revivals ?? 0) + (refresh.available ? 1 : 0);
  const found = creaturesOfSite(`${site.id}|${extra}`, () =>
    candidatesOf(site.id, site, site.ground, site.isArea, extra),
  );
  const lastPart = site.ground?.layer ? leftByNight(context, site.ground.layer) : null;
  const drawn = candidatesFor(context, site, saved, found, lastPart);
  const done = new Map(saved?.done.map(({ ordinal, samples }) => [ordinal, samples]));
  const order = drawn
    .filter(({ ordinal }) => !done.has(ordinal))
    .sort(readingOrder(context, saved, lastPart));
  const candidates = drawn.map((candidate): SiteCandidate => {
    const { ordinal, genus } = candidate;
    const taken = done.get(ordinal);
    if (taken !== undefined) return { ...candidate, collected: taken, required: taken };
    // The player may have completed a rare creature elsewhere since.
    const isWhole = isAssembled(genus.tier) && context.save.creatures[genus.id];
    if (saved?.begun?.ordinal === ordinal && !isWhole) {
      return { ...candidate, collected: saved.begun.samples, required: saved.begun.required };
    }
    const required = samplesHere(context, site, candidate, order.at(-1) === candidate);
    return { ...candidate, collected: 0, required };
  });
  const left = order.map(({ ordinal }) => candidates.find((own) => own.ordinal === ordinal)!);
  const next = left[0] ?? null;
  const completed = saved !== null && (saved.completedAt !== null || next === null);
  const isBegun = done.size > 0 || saved?.begun;
  const state = completed ? 'COMPLETED' : isBegun ? 'OPEN' : 'NOT_STARTED';
  return { site, saved, state, candidates, left, next, refresh };
}

/** True if the next scan gives a card, or a part of a rare creature. */
export const bringsSomething = ({ genus, collected, required }: SiteCandidate): boolean =>
  isAssembled(genus.tier) || collected + 1 >= required;

const sumOf = (counts: number[]): number => counts.reduce((sum, count) => sum + count, 0);

export function readingOf({ save }: RequestContext, progress: SiteProgress): SiteReading {
  const { site, saved, state } = progress;
  // The extra creature of a revival counts only after it was found.
  const own = progress.refresh.available ? progress.candidates.slice(0, -1) : progress.candidates;
  return {
    state,
    candidateCount: own.length,
    completedCount: saved?.done.length ?? 0,
    samplesCollected: sumOf(own.map(({ collected }) => collected)),
    samplesRequired: sumOf(own.map(({ required }) => required)),
    scanCount: saved?.scans ?? 0,
    lastScanAt: saved?.lastScanAt ?? null,
    tidal: site.tidal,
    scannedToday: save.today.scanned.includes(site.id),
  };
}

/** Samples of an unfinished creature. For rare ones, parts from all sites count. */
function samplesOf(
  { save }: RequestContext,
  { genus, ...here }: Candidate & Partial<SiteCandidate>,
) {
  const assembly = save.assemblies[genus.id];
  if (assembly) {
    return { samplesCollected: assembly.parts.length, samplesRequired: assembly.required.length };
  }
  const { collected = 0, required = 0 } = here;
  return collected > 0 ? { samplesCollected: collected, samplesRequired: required } : {};
}

export function poolEntry(
  context: RequestContext,
  candidate: Candidate & Partial<SiteCandidate>,
): PoolEntry {
  const { genus, kind } = candidate;
  return {
    taxonName: genus.name,
    vernacularName: { en: genus.en, ru: genus.ru },
    kind,
    ownedCopies: context.save.creatures[genus.id]?.copies ?? 0,
    silhouette: silhouetteOf(genus),
    rarity: genus.tier,
    ...samplesOf(context, candidate),
  };
}

const listedInPool = 4;

export function previewOf(
  context: RequestContext,
  { site, saved, candidates, next }: SiteProgress,
): PointPreview {
  const owned = (candidate: Candidate) => context.save.creatures[candidate.genus.id] !== undefined;
  return {
    next: next ? poolEntry(context, next) : null,
    pool: candidates.slice(0, listedInPool).map((candidate) => poolEntry(context, candidate)),
    poolTotal: candidates.length,
    poolNew: candidates.filter((candidate) => !owned(candidate)).length,
    lowTide: site.tidal ? lowTideAt(site, context.now, saved?.lastScanAt ?? null) : null,
  };
}
