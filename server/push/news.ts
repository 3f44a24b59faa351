import type { PushRegistration } from '../../src/contract/profile.ts';
import type { Game } from '../game.ts';
import { homeStoneSince } from '../play/pouch.ts';
import { refreshOf } from '../play/siteProgress.ts';
import { walkCallHours } from '../play/walkCall.ts';
import type { Player } from '../store/players.ts';
import { localMoment } from '../world/days.ts';
import { type Site, sitesNear } from '../world/sites.ts';
import { lowTideSince } from '../world/tide.ts';
import { frostHeave, homeCall, lowTide, washout } from './messages.ts';
import type { PushMessage } from './pushService.ts';

const hourMs = 3_600_000;
/** Sends the notification after this time. Players who open the app every day never get it. */
const stoneNoticeAfterMs = 24 * hourMs;
/** Within walking distance, and inside the area that the map shows. */
const nearbyM = 2000;
const mostPoints = 300;

type Asked = { game: Game; player: Player; now: Date };

type News = { message: PushMessage; phones: PushRegistration[] };

function pointNews({ game, player, now }: Asked, site: Site, since: Date): News | null {
  const { sites, pushTokens: phones } = player.save;
  const { cause } = refreshOf({ game, now }, site, sites[site.id] ?? null);
  if (cause && cause.code !== 'COVERAGE' && new Date(cause.at) > since) {
    return { message: cause.code === 'WASHOUT' ? washout(site) : frostHeave(site), phones };
  }
  const lowSince = site.tidal ? lowTideSince(site, now) : null;
  const asked = phones.filter((phone) => phone.lowTide);
  if (!lowSince || lowSince <= since || asked.length === 0) return null;
  return { message: lowTide(site), phones: asked };
}

/** The first news since the player last opened the map or got a notification. */
function newsFor(asked: Asked): News | null {
  const { position, newsAt, pushTokens: phones } = asked.player.save;
  const since = new Date([position?.at ?? '', newsAt].sort().at(-1) || 0);
  const near = position ? sitesNear(position, nearbyM, mostPoints) : [];
  for (const { site } of near) {
    const news = pointNews(asked, site, since);
    if (news) return news;
  }
  const stoneSince = homeStoneSince({ save: asked.player.save, now: asked.now });
  if (!stoneSince) return null;
  const missedAt = new Date(stoneSince.getTime() + stoneNoticeAfterMs);
  return missedAt <= asked.now && missedAt > since ? { message: homeCall, phones } : null;
}

/**
 * True if the player may get a notification now: at most one a day, and only by day in the phone's
 * time zone.
 */
function mayHear({ player: { save }, now }: Asked): boolean {
  const timezone = save.pushTokens.at(-1)?.timezone;
  if (!timezone) return false;
  const { day, hour } = localMoment(now, timezone);
  const isDaytime = hour >= walkCallHours.minHour && hour < walkCallHours.maxHour;
  return isDaytime && (!save.newsAt || localMoment(new Date(save.newsAt), timezone).day !== day);
}

/** All full hours since `since`, at most 24. */
function hoursBegun(since: Date, now: Date): Date[] {
  const last = Math.floor(now.getTime() / hourMs);
  const first = Math.max(Math.floor(since.getTime() / hourMs) + 1, last - 23);
  return Array.from(
    { length: Math.max(0, last - first + 1) },
    (_, i) => new Date((first + i) * hourMs),
  );
}

/**
 * Notifies players about news nearby or at home. Goes through each hour since the last check,
 * because tests can skip many.
 */
export function sendNews(game: Game, since: Date): void {
  const hours = hoursBegun(since, game.now());
  if (hours.length === 0) return;
  game.transaction(() => {
    for (const player of game.players.all()) {
      for (const now of hours) {
        const asked = { game, player, now };
        const news = mayHear(asked) ? newsFor(asked) : null;
        if (!news) continue;
        player.save.newsAt = now.toISOString();
        game.pushes.send(news.phones, news.message);
      }
    }
  });
}
