import { randomUUID } from 'node:crypto';
import type { WeatherNow } from '../../src/contract/weather.ts';
import type { Game } from '../game.ts';
import type { Lang, PlayerCall } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import type { BestTally, PlayerSave } from '../store/playerSave.ts';
import type { Player } from '../store/players.ts';
import type { MetSet, Tally } from '../world/badges.ts';
import type { Random } from '../world/chance.ts';
import { isTimezone, type LocalMoment, localMoment, momentOn } from '../world/days.ts';
import type { Position } from '../world/position.ts';
import { weatherAt } from '../world/weather.ts';

/** The context of one player's request. Game functions read it, and change its `save`. */
export type RequestContext = {
  game: Game;
  player: Player;
  save: PlayerSave;
  now: Date;
  /** Date and hour in the player's time zone. */
  local: LocalMoment;
  lang: Lang;
  chance: Random;
  /** The id of the device that sent the request, if it has one. */
  phone: string | null;
  /** The server's URL, as the phone reached it. */
  site: string;
};

/**
 * The player's date never moves back. A flight west, or another time zone in the settings, must not
 * repeat a day.
 */
function localNow({ timezone, today }: PlayerSave, now: Date): LocalMoment {
  const local = localMoment(now, timezone);
  return local.day < today.day ? momentOn(today.day, local.hour) : local;
}

/** The server's URL, as the phone reached it. An invalid host name is replaced. */
export function siteOf(host: string | undefined): string {
  const isPlain = /^([\w.-]+|\[[\da-f:.]+\])(:\d+)?$/i.test(host ?? '');
  return `http://${isPlain ? host : 'localhost'}`;
}

export function beginTurn({ game, player, lang, headers }: PlayerCall): RequestContext {
  const timezone = headers['x-timezone'];
  if (timezone && timezone !== player.save.timezone && isTimezone(timezone)) {
    player.save.timezone = timezone;
  }
  const permission = headers['x-notif-permission'];
  if (permission) game.notificationPermission.set(player.id, permission);
  const now = game.now();
  const local = localNow(player.save, now);
  if (player.save.today.day !== local.day) {
    player.save.today = { day: local.day, scanned: [], albumsBegun: [] };
  }
  return {
    game,
    player,
    save: player.save,
    now,
    local,
    lang,
    chance: Math.random,
    phone: headers['x-device-key'] || null,
    site: siteOf(headers.host),
  };
}

/**
 * The full hour. Players may learn the hour in which somebody else gave or traded, never the exact
 * time.
 */
export const hourOf = (at: Date | string): Date => new Date(new Date(at).setUTCMinutes(0, 0, 0));

/** The context of another player whose save this request changes, for example in a trade. */
export const contextForPlayer = (context: RequestContext, player: Player): RequestContext => ({
  ...context,
  player,
  save: player.save,
  now: hourOf(context.now),
  local: localNow(player.save, context.now),
  phone: null,
});

/** A guest whose trial is over must sign in first; the app then repeats what `retry` names. */
export function checkAccount({ player, save }: RequestContext, retry?: object): void {
  if (!player.guest || !save.guestDemoEnded) return;
  throw new HttpError(403, 'LOGIN_REQUIRED', retry && { retry });
}

export const newId = (kind: string): string => `${kind}-${randomUUID().slice(0, 13)}`;

export const weatherNow = ({ game, now }: RequestContext, position: Position): WeatherNow => {
  if (game.weather) return game.weather;
  const { condition, temperatureC } = weatherAt(position, now);
  return { condition, temperatureC };
};

/** Adds values to a set, which is stored as a list. */
export function addToSet(save: PlayerSave, set: MetSet, ...things: string[]): void {
  const known = save.met[set] ?? [];
  save.met[set] = [...known, ...things.filter((thing) => !known.includes(thing))];
}

export function count(save: PlayerSave, tally: Tally, by = 1): void {
  save.tallies[tally] = (save.tallies[tally] ?? 0) + by;
}

export function raise(save: PlayerSave, tally: BestTally, to: number): void {
  save.tallies[tally] = Math.max(save.tallies[tally] ?? 0, to);
}
