import type { FirstFinder, PointTraces } from '../../src/contract/mapPoints.ts';
import type { Game } from '../game.ts';
import { deletedPlayerId } from '../store/playerSave.ts';
import type { Player } from '../store/players.ts';
import { seededRandom } from '../world/chance.ts';
import type { Site } from '../world/sites.ts';
import type { RequestContext } from './requestContext.ts';

/** Scans at a site, including invented ones from before the first real player. */
type SiteVisits = { count: number; firstPlayerId: string | null; firstMonth: string | null };

/**
 * Other players see the scans of a day only when it is over. Otherwise, repeated requests could
 * follow a player from point to point. The very first scan counts at once, or "no one has been here
 * yet" would be wrong.
 */
type KeptVisits = SiteVisits & { latest?: { day: string; scans: Record<string, number> } };

const sumOf = (counts: number[]) => counts.reduce((sum, count) => sum + count, 0);

/** Transfers a player's first discoveries and scans of today to another player, or to nobody. */
export function passOnVisits(game: Game, from: Player, toId: string | null): void {
  for (const siteId of from.save.met.sites ?? []) {
    const visits = game.records.get<KeptVisits>('visits', siteId);
    if (!visits) continue;
    if (visits.firstPlayerId === from.id) visits.firstPlayerId = toId;
    const { [from.id]: own, ...scans } = visits.latest?.scans ?? {};
    if (visits.latest && own) {
      const to = toId ?? deletedPlayerId;
      visits.latest.scans = { ...scans, [to]: (scans[to] ?? 0) + own };
    }
    game.records.put('visits', siteId, visits);
  }
}

const visitedShare = 0.55;
const lowerBoundFrom = 50;

function firstVisits({ id }: Site): SiteVisits {
  const chance = seededRandom('visits', id);
  if (chance() > visitedShare) return { count: 0, firstPlayerId: null, firstMonth: null };
  const month = 1 + Math.floor(chance() * 12);
  return {
    count: 1 + Math.floor(chance() ** 2 * 80),
    firstPlayerId: null,
    firstMonth: monthOf(new Date(Date.UTC(2025, month, 15))),
  };
}

const dayOf = (at: Date) => at.toISOString().slice(0, 10);
const monthOf = (at: Date) => at.toISOString().slice(0, 7);

function keptVisits({ game, now }: RequestContext, site: Site): Required<KeptVisits> {
  const kept = game.records.get<KeptVisits>('visits', site.id);
  const { latest, ...visits }: KeptVisits = kept ?? firstVisits(site);
  const day = dayOf(now);
  if (latest?.day === day) return { ...visits, latest };
  const count = visits.count + sumOf(Object.values(latest?.scans ?? {}));
  return { ...visits, count, latest: { day, scans: {} } };
}

/** Scans as this player sees them, including the player's own of today. */
export function visitsOf(context: RequestContext, site: Site): SiteVisits {
  const { latest, ...visits } = keptVisits(context, site);
  return { ...visits, count: visits.count + (latest.scans[context.player.id] ?? 0) };
}

/** Returns true for the first scan ever at this site. */
export function noteVisit(context: RequestContext, site: Site): boolean {
  const { player, now, game } = context;
  const visits = keptVisits(context, site);
  const isFirst = visits.count === 0;
  if (isFirst) {
    visits.count = 1;
    visits.firstPlayerId = player.id;
    visits.firstMonth = monthOf(now);
  } else {
    const { scans } = visits.latest;
    scans[player.id] = (scans[player.id] ?? 0) + 1;
  }
  game.records.put('visits', site.id, visits);
  return isFirst;
}

export function tracesOf({ count }: SiteVisits): PointTraces {
  const stepped = count >= lowerBoundFrom;
  return {
    count: stepped ? lowerBoundFrom : count,
    stepped,
    recency: count > 0 ? 'recent' : 'none',
  };
}

export function firstFinderOf({ player, now }: RequestContext, visits: SiteVisits): FirstFinder {
  const mine = visits.firstPlayerId === player.id;
  const month = visits.firstMonth;
  return {
    state: visits.count === 0 ? 'none' : mine ? 'me' : 'other',
    month,
    showYear: month !== null && month.slice(0, 4) !== String(now.getUTCFullYear()),
    mapFlag: mine,
  };
}
