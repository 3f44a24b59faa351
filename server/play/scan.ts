import type { Card } from '../../src/contract/card.ts';
import type { SiteReading } from '../../src/contract/mapPoints.ts';
import type { ScanAnswer, ScanGeology } from '../../src/contract/scan.ts';
import { generaOfLayer } from '../world/genera.ts';
import { type Ground, groundSource, nearestFossilGround } from '../world/ground.ts';
import { distanceToFind } from '../world/localities.ts';
import { lookOfCondition } from '../world/looks.ts';
import type { Position } from '../world/position.ts';
import type { Site } from '../world/sites.ts';
import { noteScan, takeBadgeUps } from './badgeProgress.ts';
import { localityOf } from './cards.ts';
import { chargeEvery, chargeUp } from './charge.ts';
import { tellGains } from './experience.ts';
import { receiveGroundCard } from './finds.ts';
import { groundCard, rockCardKey } from './groundCards.ts';
import { welcomeGift } from './invites.ts';
import { advanceKit } from './kit.ts';
import { readSite, readUnderfoot } from './readGround.ts';
import { count, type RequestContext } from './requestContext.ts';
import { previewOf, readingOf, type SiteProgress, siteProgress } from './siteProgress.ts';
import { firstFinderOf, noteVisit, visitsOf } from './visits.ts';
import { currentWalk, noteArrival, noteWalkScan } from './walks.ts';
import { advanceTask } from './walkTasks.ts';
import { giveLook, seasonMonth } from './wardrobe.ts';
import { fillWeekDay } from './week.ts';

const geologyOf = (ground: Ground | null): ScanGeology =>
  ground
    ? {
        status: 'found',
        age: { topMa: ground.ageToMa, bottomMa: ground.ageFromMa },
        unit: {
          name: `${ground.interval}, ${ground.rock.lithology}`,
          nameKind: 'LITHOLOGY',
          formationName: null,
          lithology: ground.rock.lithology,
        },
        environment: { kind: ground.rock.environment },
        attribution: groundSource,
      }
    : { status: 'not_found', source: groundSource.source, reason: 'unmapped' };

function nearestFind(at: Position): ScanAnswer['nearest'] {
  const { layer } = nearestFossilGround(at).ground;
  const finds = generaOfLayer(layer!.id).map((genus) => ({
    locality: localityOf(at, genus),
    distance: distanceToFind(at, genus),
  }));
  const closest = finds.sort((a, b) => a.distance.meters - b.distance.meters)[0]!;
  const there = finds.filter(({ distance }) => distance.meters === closest.distance.meters);
  return { ...closest, taxonCount: there.length };
}

function groundCards(
  context: RequestContext,
  ground: Ground | null,
  progress: SiteProgress | null,
  at: Position,
) {
  const record = (card: Parameters<typeof groundCard>[1] | null): Card | null =>
    card && groundCard(context, card);
  const site = progress?.site ?? null;
  const siteId = site?.id ?? null;
  const justRead =
    site !== null && context.save.sites[site.id]?.completedAt === context.now.toISOString();
  return {
    stratumCard: ground
      ? record(receiveGroundCard(context, 'STRATUM', rockCardKey(ground), at, siteId))
      : null,
    placeCard:
      site && justRead ? record(receiveGroundCard(context, 'PLACE', site.id, at, siteId)) : null,
  };
}

/**
 * Carries out a permitted scan, and returns the response. Without a site, it scans the ground at
 * the player's position.
 */
export function scan(context: RequestContext, site: Site | null, player: Position): ScanAnswer {
  const { save, lang, now } = context;
  // Read this before the last steps are counted. If they revive the site, only the next scan may
  // profit, because the map has not shown it yet.
  const before = site && siteProgress(context, site);
  const km = noteArrival(context, player);
  const firstToday = site !== null && !save.today.scanned.includes(site.id);
  const lastScanAt = before?.saved?.lastScanAt ?? null;
  const newSite = site !== null && !save.met.sites?.includes(site.id);
  const bright = firstToday && save.charge.lit === chargeEvery - 1;
  // The find clears the goal, so this comes first. A suggested goal does not count.
  const { target } = save;
  const isGoal = before?.left.some(({ genus }) => genus.id === target?.taxonId);
  if (firstToday && isGoal && !target?.suggested) count(save, 'reachedGoals');
  noteWalkScan(context, player, site?.id ?? null);

  const underfoot = before ? null : readUnderfoot(context, player);
  const least = save.week.shinyWaiting ? 'RARE' : bright ? 'UNCOMMON' : 'COMMON';
  const outcome = before ? readSite(context, before, least) : underfoot!;
  const ground = site ? site.ground : underfoot!.ground;
  if (outcome.card && save.week.shinyWaiting) {
    outcome.card.fromGift = 'newbieWeek';
    save.week.shinyWaiting = false;
  }
  save.firstScanDone = true;
  if (site) {
    if (firstToday) save.today.scanned.push(site.id);
    if (save.week.signalSite === site.id) save.week.signalSite = null;
    const saved = save.sites[site.id];
    if (saved) {
      saved.scans += 1;
      saved.lastScanAt = now.toISOString();
    }
  }
  noteScan(context, player, site, firstToday, lastScanAt);
  const justFound = site ? noteVisit(context, site) : false;
  if (justFound) count(save, 'firstFinds');
  const cards = groundCards(context, ground, before, site ?? player);

  const charge = site ? chargeUp(context, firstToday, ground, outcome.xp) : null;
  const revivedBy = before?.refresh.revivalReason;
  const task = advanceTask(context, {
    points: firstToday ? 1 : 0,
    newPoints: newSite ? 1 : 0,
    revived: revivedBy === 'rain' || revivedBy === 'frost' ? 1 : 0,
    km,
  });
  const week = fillWeekDay(context);
  const badges = takeBadgeUps(context);
  const xp =
    outcome.xp + (charge?.result.bonusXp ?? 0) + (task.completedNow ? task.task.xp : 0) + week.xp;
  // The first scan of a month gives the look of its season.
  const month = seasonMonth(save, context.local.month);
  const season = giveLook(save, lookOfCondition('season', month), lang);
  const scanner = tellGains(save, xp, lang, [...badges.looks, week.look, season]);
  const starterKit = advanceKit(context, ...(site ? (['pointScan'] as const) : []));

  const after = site && siteProgress(context, site);
  const preview = after && previewOf(context, after);
  const reading: SiteReading | null = after && {
    ...readingOf(context, after),
    lowTide: preview?.lowTide ?? null,
  };
  const candidates = outcome.candidate ? [outcome.candidate] : [];
  return {
    status: outcome.status,
    ...(outcome.reason ? { reason: outcome.reason } : {}),
    replayed: false,
    site: {
      siteKey: site?.id ?? `here:${player.lat.toFixed(4)}:${player.lng.toFixed(4)}`,
      mapPointId: site?.id ?? null,
      lat: site?.lat ?? player.lat,
      lng: site?.lng ?? player.lng,
      playerLat: player.lat,
      playerLng: player.lng,
    },
    geology: geologyOf(ground),
    layerStats: null,
    ...(outcome.sample ? { sample: outcome.sample, drum: outcome.drum } : {}),
    ...(outcome.card ? { card: outcome.card } : {}),
    assembly: outcome.assembly ?? null,
    ...cards,
    nearest: outcome.status === 'no_content' ? nearestFind(player) : null,
    ...(outcome.status === 'no_content'
      ? {}
      : { reading: { ...(reading ?? underfootReading(context)), candidates } }),
    ...(preview ? { preview } : {}),
    ...(site
      ? { firstFinder: { ...firstFinderOf(context, visitsOf(context, site)), justFound } }
      : {}),
    scanner,
    album: outcome.album ?? null,
    badgeUp: badges.badgeUp,
    walkTask: task,
    walk: currentWalk(context),
    pouchStone: charge?.pouchStone ?? null,
    scanCharge: charge?.result ?? null,
    newbieDay: week.day,
    starterKit,
    invite: { gift: outcome.card ? welcomeGift(context) : null },
  };
}

const underfootReading = ({ now }: RequestContext): SiteReading => ({
  state: 'COMPLETED',
  candidateCount: 1,
  completedCount: 1,
  samplesCollected: 1,
  samplesRequired: 1,
  scanCount: 1,
  lastScanAt: now.toISOString(),
  tidal: false,
  scannedToday: true,
});
