import type { Game } from '../game.ts';
import { walkCallHours } from '../play/walkCall.ts';
import { localMoment } from '../world/days.ts';
import { walkCall } from './messages.ts';
import { sendNews } from './news.ts';

/**
 * Sends push notifications when they are due. Checks regularly, and whenever a test moves the
 * clock.
 */
export function keepSending(game: Game): { look(): void; stop(): void } {
  let since = game.now();
  const calledOn = new Map<string, number>();
  const look = () => {
    const from = since;
    since = game.now();
    sendWalkCalls(game, from, calledOn);
    sendNews(game, from);
  };
  const timer = setInterval(look, 20_000);
  return { look, stop: () => clearInterval(timer) };
}

const hourMs = 3_600_000;

/** Hours since 1970 in local time. */
function hoursThere(at: Date, timezone: string): number {
  const { day, hour } = localMoment(at, timezone);
  return Date.parse(day) / hourMs + hour;
}

/**
 * Sends the walk call to all players whose chosen hour has begun since `since`. If several have
 * passed, it sends one. `calledOn` has the day of each player's last call: a player may pick a later
 * hour after it.
 */
function sendWalkCalls(game: Game, since: Date, calledOn: Map<string, number>): void {
  const now = game.now();
  for (const player of game.players.all()) {
    const { walkCall: call, pushTokens } = player.save;
    const timezone = pushTokens.at(-1)?.timezone;
    if (!call.enabled || !timezone) continue;
    const hour = call.hour ?? walkCallHours.defaultHour;
    const last = hoursThere(now, timezone);
    const latestCall = last - ((((last - hour) % 24) + 24) % 24);
    const day = Math.floor(latestCall / 24);
    if (latestCall <= hoursThere(since, timezone) || calledOn.get(player.id) === day) continue;
    calledOn.set(player.id, day);
    game.pushes.send(pushTokens, walkCall);
  }
}
