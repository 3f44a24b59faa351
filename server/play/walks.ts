import type {
  CurrentWalk,
  WalkNextStep,
  WalkPathPoint,
  WalkStateAnswer,
  WalkSummary,
} from '../../src/contract/walks.ts';
import { HttpError } from '../http/httpError.ts';
import { silhouetteOf } from '../pictures/silhouettes.ts';
import type { PlayerSave, SavedWalk } from '../store/playerSave.ts';
import { layerOfAlbum, volumesOf } from '../world/albums.ts';
import { genusById, genusName } from '../world/genera.ts';
import { groundAt } from '../world/ground.ts';
import { levelOf } from '../world/levels.ts';
import { distanceM, type Position } from '../world/position.ts';
import { siteById } from '../world/sites.ts';
import { extendWalk } from '../world/walkedDistance.ts';
import { albumReportOf } from './albumPages.ts';
import { offerAsk } from './asks.ts';
import { countsOf } from './counts.ts';
import { gainXpQuietly, scannerState } from './experience.ts';
import { missingInAlbum, sitesOf } from './goals.ts';
import { kitRecord } from './kit.ts';
import { count, newId, type RequestContext, raise } from './requestContext.ts';
import { advanceTask } from './walkTasks.ts';

/** A walk ends after this much time without a scan or movement. */
const gapMs = 30 * 60 * 1000;
const nearSiteM = 400;
const shortestWalkKm = 0.1;
const pathStepM = 25;
const longestPath = 400;

const endedBy = (walk: SavedWalk, now: Date) => now.getTime() - Date.parse(walk.lastAt) > gapMs;
const isLongEnough = (walk: SavedWalk) => walk.scans > 0 && walk.km >= shortestWalkKm;

/** Records the phone's position, and returns the newly confirmed kilometres. */
function noteReport(context: RequestContext, { lat, lng }: Position): number {
  const { save, now, game } = context;
  const before = save.position;
  save.position = { lat, lng, at: now.toISOString() };
  // Scanning needs a precise position. Before the first scan, the phone may have reported only the
  // area, and the first precise position would look like a walk.
  if (!before || !save.firstScanDone) return 0;
  const { way, walkedM } = extendWalk(save.way, before, save.position, game.fastestWalkMps);
  save.way = way;
  if (walkedM === 0) return 0;
  const km = walkedM / 1000;
  count(save, 'km', km);
  for (const [siteId, site] of Object.entries(save.sites)) {
    const place = site.completedAt && siteById(siteId);
    if (place && distanceM(place, before) <= nearSiteM) site.walkedM += walkedM;
  }
  if (!save.walk) return km;
  save.walk.km += km;
  if (before.at > save.walk.lastAt) save.walk.lastAt = before.at;
  raise(save, 'longestWalkKm', save.walk.km);
  return km;
}

/** Scanning, searching or ending a walk confirms the position. No later report is needed. */
export const noteArrival = (context: RequestContext, at: Position): number =>
  noteReport(context, at) + noteReport(context, at);

/** Walking alone can complete a task. `/v1/me` reports it, so the experience is added quietly. */
function countWay(context: RequestContext, km: number): void {
  const { completedNow, task } = advanceTask(context, { km });
  if (completedNow) gainXpQuietly(context.save, task.xp, context.lang);
}

/** Records the position from a request for map points. */
export function noteWay(context: RequestContext, to: Position): void {
  const { position } = context.save;
  const isSame = position !== null && position.lat === to.lat && position.lng === to.lng;
  // A repeated request, or a phone without a new GPS position, confirms nothing.
  if (isSame) position.at = context.now.toISOString();
  countWay(context, isSame ? 0 : noteReport(context, to));
}

/** Adds a position to the path in the summary, unless the last one is close by. */
function notePath(walk: SavedWalk, { lat, lng }: Position, now: Date): void {
  const last = walk.path.at(-1);
  if ((last && distanceM(last, { lat, lng }) < pathStepM) || walk.path.length >= longestPath)
    return;
  walk.path.push({ lat, lng, at: now.toISOString() });
}

/** Adds a scan to the walk. The first scan starts one. */
export function noteWalkScan(
  context: RequestContext,
  at: Position,
  siteId: string | null,
): SavedWalk {
  const { save, now } = context;
  if (!save.walk) {
    count(save, 'walks');
    save.walk = {
      id: newId('walk'),
      startedAt: now.toISOString(),
      lastAt: now.toISOString(),
      km: 0,
      siteIds: [],
      scans: 0,
      newCards: [],
      xpBefore: save.totalXp,
      kitDone: [],
      path: [],
    };
  }
  const { walk } = save;
  walk.scans += 1;
  walk.lastAt = now.toISOString();
  if (siteId !== null && walk.siteIds.includes(siteId)) return walk;
  if (siteId !== null) walk.siteIds.push(siteId);
  notePath(walk, at, now);
  return walk;
}

/** For tests: makes the walk at least `km` long, so that it can be ended. */
export function walkFar(context: RequestContext, km = shortestWalkKm): SavedWalk {
  const walk =
    context.save.walk ?? noteWalkScan(context, context.save.position ?? { lat: 0, lng: 0 }, null);
  walk.km = Math.max(walk.km, km);
  return walk;
}

/** For tests: the next request ends the walk, as after a long pause. */
export function endWalkSoon(context: RequestContext): void {
  const walk = walkFar(context);
  const then = new Date(context.now.getTime() - gapMs - 1000).toISOString();
  walk.lastAt = then;
  if (walk.startedAt > then) walk.startedAt = then;
  for (const stone of context.save.stones) if (stone.createdAt > then) stone.createdAt = then;
}

export const currentWalk = ({ save }: RequestContext): CurrentWalk | null =>
  save.walk ? { canFinish: isLongEnough(save.walk) } : null;

function pathOf(walk: SavedWalk): WalkSummary['path'] {
  const points = walk.path.map((point): WalkPathPoint => {
    const ground = groundAt(point);
    const epoch = ground && {
      intervalKey: ground.interval,
      label: ground.interval,
      topMa: ground.ageToMa,
      bottomMa: ground.ageFromMa,
    };
    return { ...point, epoch };
  });
  const epochs = new Set(points.flatMap(({ epoch }) => epoch?.intervalKey ?? []));
  return { points, epochCount: epochs.size };
}

function nextStep(context: RequestContext): WalkNextStep {
  const { save } = context;
  const kit = kitRecord(context);
  if (kit.status === 'open' && kit.next) return { kind: 'starterKit', item: kit.next };
  const { stones } = countsOf(save);
  if (stones > 0) return { kind: 'openStones', stones };
  const missing = missingInAlbum(context);
  for (const genus of save.position ? (missing?.genera ?? []) : []) {
    const [point] = sitesOf(context, genus, save.position!);
    if (!point || !save.currentAlbum || !missing) continue;
    const { volume, genera } = missing;
    return {
      kind: 'albumNear',
      albumKey: save.currentAlbum,
      volume,
      missing: genera.length,
      point,
    };
  }
  return { kind: 'map' };
}

function goalPoints(context: RequestContext): number {
  const { target, position } = context.save;
  const genus = target && genusById(target.taxonId);
  return genus && position ? sitesOf(context, genus, position).length : 0;
}

/** Volumes that got new cards on the walk, most cards first. */
function albumsOf(save: PlayerSave, walk: SavedWalk): WalkSummary['albums'] {
  const found = new Set(walk.newCards);
  return Object.entries(save.albums)
    .flatMap(([key, { cells }]) => {
      const layer = layerOfAlbum(key);
      if (!layer) return [];
      return volumesOf(layer.id, cells).flatMap(({ volume, genera, x, y }) => {
        const added = genera.filter(({ id }) => found.has(id) && cells[id]).length;
        const report = albumReportOf(save, layer, volume);
        return added > 0 ? [{ ...report, xBefore: x - added, missingAfter: y - x }] : [];
      });
    })
    .sort((a, b) => b.x - b.xBefore - (a.x - a.xBefore));
}

/** The starter kit, if it is still open or was completed on this walk. */
function kitOf(context: RequestContext, walk: SavedWalk): WalkSummary['starterKit'] {
  const { closedAt } = context.save.kit;
  return closedAt === null || closedAt >= walk.startedAt
    ? { ...kitRecord(context), doneOnWalk: walk.kitDone }
    : null;
}

/** Stones from the walk that are still unopened. */
function stonesFrom(
  { save }: RequestContext,
  from: string,
  to: string,
): WalkSummary['broughtHome'] {
  const stones = save.stones.filter(
    ({ origin, createdAt }) => origin === 'walk' && createdAt >= from && createdAt <= to,
  );
  return stones.length > 0 ? { stones: stones.length } : null;
}

function summaryOf(context: RequestContext, walk: SavedWalk, endReason: string): WalkSummary {
  const { save, lang } = context;
  const levelBefore = levelOf(walk.xpBefore).level;
  const { level, totalXp } = scannerState(save, lang);
  const gained = totalXp - walk.xpBefore;
  return {
    id: walk.id,
    startedAt: walk.startedAt,
    endedAt: walk.lastAt,
    endReason,
    km: Math.floor(walk.km * 100) / 100,
    points: walk.siteIds.length,
    pointScans: walk.scans,
    newCards: walk.newCards.flatMap((taxonId) => {
      const [card, genus] = [save.creatures[taxonId], genusById(taxonId)];
      if (!card || !genus) return [];
      const { id, kind, finish } = card;
      const name = genusName(genus, lang);
      const silhouette = silhouetteOf(genus);
      return [
        { id, cardKey: taxonId, cardKind: kind, name, rarity: genus.tier, finish, silhouette },
      ];
    }),
    albums: albumsOf(save, walk),
    xp: gained > 0 ? { gained, levelBefore, level, totalXp, unlocked: [] } : null,
    starterKit: kitOf(context, walk),
    walkTask: save.walkTask,
    broughtHome: stonesFrom(context, walk.startedAt, walk.lastAt),
    nextGoal: save.target && { taxonId: save.target.taxonId, points: goalPoints(context) },
    path: pathOf(walk),
    next: nextStep(context),
  };
}

export function endQuietWalk(context: RequestContext): void {
  const { save, now } = context;
  if (!save.walk || !endedBy(save.walk, now)) return;
  if (isLongEnough(save.walk)) save.walkSummary = summaryOf(context, save.walk, 'gap');
  save.walk = null;
}

/**
 * The summary that the player has not closed yet. Its next step and stones are updated, because the
 * player may have dealt with them since.
 */
function waitingSummary(context: RequestContext): WalkSummary | null {
  const { walkSummary: summary } = context.save;
  if (!summary) return null;
  const next = summary.next.kind === 'map' ? summary.next : nextStep(context);
  return { ...summary, next, broughtHome: stonesFrom(context, summary.startedAt, summary.endedAt) };
}

export const walkState = (context: RequestContext): WalkStateAnswer => ({
  current: currentWalk(context),
  summary: waitingSummary(context),
  ask: offerAsk(context),
});

export function finishWalk(context: RequestContext): WalkSummary {
  const { save } = context;
  if (!save.walk) throw new HttpError(409, 'WALK_NONE');
  if (save.position) countWay(context, noteArrival(context, save.position));
  if (!isLongEnough(save.walk)) throw new HttpError(409, 'WALK_TOO_SHORT');
  const summary = summaryOf(context, save.walk, 'player');
  save.walkSummary = summary;
  save.walk = null;
  return summary;
}
