import type {
  PointPreview,
  PointRefresh,
  PoolEntry,
  ReadState,
  SiteReading,
} from '../../src/contract/mapPoints.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { SavedSite } from '../store/playerSave.ts';
import { type Candidate, candidatesOf, isAssembled } from '../world/candidates.ts';
import { genusById } from '../world/genera.ts';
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
