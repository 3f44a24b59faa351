import type { FirstFinder, PointTraces } from '../../src/contract/mapPoints.ts';
import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';
import { seededChance } from '../world/chance.ts';
import type { Site } from '../world/sites.ts';
import type { Turn } from './turn.ts';

/** Players who were here, the ones that the world comes with included. */
type SiteVisits = { count: number; firstPlayerId: string | null; firstAt: string | null };

/** The points that a player was the first to find are somebody else's discovery now, or nobody's. */
export function passOnVisits(game: Game, from: Player, toId: string | null): void {
  for (const siteId of from.save.met.sites ?? []) {
    const visits = game.records.get<SiteVisits>('visits', siteId);
    if (visits?.firstPlayerId !== from.id) continue;
    game.records.put('visits', siteId, { ...visits, firstPlayerId: toId });
  }
}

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
