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
/** Whoever comes every day fetches the stone without being called. */
const stonePatienceMs = 24 * hourMs;
/** A walk away, and well within what the map shows around the player. */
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

/** What has come up by itself since the player last looked at the map or heard of something. */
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
  const missedAt = new Date(stoneSince.getTime() + stonePatienceMs);
  return missedAt <= asked.now && missedAt > since ? { message: homeCall, phones } : null;
}

/** Once a day at most, and never at night, by the clock of the player's phone. */
function mayHear({ player: { save }, now }: Asked): boolean {
  const timezone = save.pushTokens.at(-1)?.timezone;
  if (!timezone) return false;
  const { day, hour } = localMoment(now, timezone);
  const isDaytime = hour >= walkCallHours.minHour && hour < walkCallHours.maxHour;
  return isDaytime && (!save.newsAt || localMoment(new Date(save.newsAt), timezone).day !== day);
}

/** The full hours that have begun after `since`, at most those of a day. */
function hoursBegun(since: Date, now: Date): Date[] {
  const last = Math.floor(now.getTime() / hourMs);
  const first = Math.max(Math.floor(since.getTime() / hourMs) + 1, last - 23);
  return Array.from(
    { length: Math.max(0, last - first + 1) },
    (_, i) => new Date((first + i) * hourMs),
  );
}

/** Tells everybody what has come up nearby or at home, as it would have been told hour by hour. */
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
