/**
 * Test controls, also used by the panel beside the phone in the browser. They exist only if the
 * server was started for development, and only for requests from the same machine. Bodies are JSON.
 *
 * POST   /dev/faults     injects errors into the next requests of a path. See faultInjection.ts:
 *                        {path, method?, times?, delayMs?, status?, body?, headers?,
 *                         drop?: "before" | "after", stall?, renewToken?: "good" | "expired"}
 * DELETE /dev/faults     removes all injected errors
 * GET    /dev/requests   {requests}: the latest 500 requests with headers and bodies, oldest first;
 *                        tokens and secrets are replaced by short hashes
 * GET    /dev/players    {players}: id, name, guest, email, totalXp, latest last
 * GET    /dev/scans      {scans}: playerId and response of every scan, oldest first
 * GET    /dev/stones     {stones}: playerId, stoneId and response of every opened stone
 * GET    /dev/spares     {spares, boxes}: where every spare is, and all opened gifts and trades
 * POST   /dev/player     sets states of a player, listed in playerState.ts. Default: the latest
 *                        player. The response lists the changed states
 * POST   /dev/weather    {condition, temperatureC?}: the same weather everywhere; condition null
 *                        restores the generated weather
 * POST   /dev/albums     {offered}: false disables the albums, as on a server without them
 * GET    /dev/cards      {cards}: a card of every creature of the world
 * GET    /dev/world      {now, weather, update}: game time, the weather set by a test, and the
 *                        offered update
 * POST   /dev/update     {offered}: an app update for the download site, by its kind in
 *                        madeUpPackages.ts; null for none
 * POST   /dev/revive     {pointId, cause: "rain" | "frost" | "walk"}: revives a completed point
 * POST   /dev/next-find  {taxonId, kind?, finish?, whole?, plates?}: the next find, such as
 *                        "triceratops". `whole` gives a rare creature at once, not part by part.
 *                        `plates` is the number of plates in the drum, 1 to 4
 * POST   /dev/next-stone {id}: content of the next stone: a junk item, or a mineral such as "jet"
 * POST   /dev/clock      {hours}: moves the game's clock forward; 24 for the next day
 * POST   /dev/push       {kind, token?}: sends a notification now, such as "walkCall", to the phone
 *                        with this push token, or else to the latest player. sendMessage.ts lists
 *                        all kinds
 * GET    /dev/push       ?token: a stream of the notifications for this push token
 */
import type { IncomingMessage } from 'node:http';
import { z } from 'zod';
import type { Game } from '../game.ts';
import { HttpError } from '../http/httpError.ts';
import { readJsonBody } from '../http/readBody.ts';
import { gameNameOf } from '../play/names.ts';
import { tiers } from '../world/finish.ts';
import { genusById } from '../world/genera.ts';
import { junkRules, shelves } from '../world/minerals.ts';
import { createTroubles, type Troubles, troubleSchema } from './faultInjection.ts';
import { packageKinds } from './madeUpPackages.ts';
import { playerStateSchema, revive, setPlayerState } from './playerState.ts';
import { createRequestLog, type RequestLog } from './requestLog.ts';
import { messageKinds, sendMessage } from './sendMessage.ts';
import { whereSparesAre } from './whereSparesAre.ts';
import { worldCards } from './worldCards.ts';

export type Controls = {
  log: RequestLog;
  troubles: Troubles;
  answer(request: IncomingMessage, path: string): Promise<unknown>;
};

const yearHours = 24 * 365;
const clockSchema = z.strictObject({ hours: z.number().min(0).max(yearHours) });
const albumsSchema = z.strictObject({ offered: z.boolean() });
const findSchema = z.strictObject({
  taxonId: z.string(),
  kind: z.enum(['CONFIRMED', 'INFERRED']).optional(),
  finish: z.enum(tiers).optional(),
  whole: z.boolean().optional(),
  plates: z.int().min(1).max(4).optional(),
});
const stoneSchema = z.strictObject({ id: z.string() });
const messageSchema = z.strictObject({
  kind: z.enum(messageKinds),
  token: z.string().optional(),
});
const updateSchema = z.strictObject({ offered: z.enum(packageKinds).nullable() });
const reviveSchema = z.strictObject({
  pointId: z.string(),
  cause: z.enum(['rain', 'frost', 'walk']),
});
const weatherSchema = z.strictObject({
  condition: z
    .enum(['CLEAR', 'CLOUDY', 'FOG', 'DRIZZLE', 'RAIN', 'HEAVY_RAIN', 'SNOW', 'THUNDERSTORM'])
    .nullable(),
  temperatureC: z.number().min(-60).max(60).nullable().default(null),
});

function checked<Schema extends z.ZodType>(schema: Schema, body: unknown): z.output<Schema> {
  const parsed = schema.safeParse(body);
  if (parsed.success) return parsed.data;
  throw new HttpError(400, 'BAD_BODY', { details: parsed.error.issues });
}

/** `clockMoved` is called after a test has moved the clock, to send due notifications. */
export function createControls(game: Game, clockMoved: () => void): Controls {
  const log = createRequestLog();
  const troubles = createTroubles();
  const actions: Record<string, (body: unknown) => unknown> = {
    'POST /dev/faults': (body) => troubles.add(checked(troubleSchema, body)),
    'DELETE /dev/faults': () => troubles.clear(),
    'GET /dev/requests': () => ({ requests: log.entries }),
    'GET /dev/players': () => ({
      players: game.players.all().map(({ id, guest, email, save }) => {
        const { totalXp } = save;
        return { id, name: gameNameOf(save).en, guest, email, totalXp };
      }),
    }),
    'GET /dev/scans': () => ({
      scans: game.players
        .all()
        .flatMap(({ id }) => game.answers.all(id).map((answer) => ({ playerId: id, answer }))),
    }),
    'GET /dev/stones': () => ({
      stones: game.players
        .all()
        .flatMap(({ id }) => game.openedStones.of(id).map((stone) => ({ playerId: id, ...stone }))),
    }),
    'GET /dev/spares': () => whereSparesAre(game),
    'POST /dev/player': (body) => setPlayerState(game, checked(playerStateSchema, body)),
    'POST /dev/weather': (body) => {
      const { condition, temperatureC } = checked(weatherSchema, body);
      game.weather = condition && { condition, temperatureC };
    },
    'POST /dev/albums': (body) => {
      game.hasAlbums = checked(albumsSchema, body).offered;
    },
    'GET /dev/cards': () => ({ cards: worldCards(game) }),
    'GET /dev/world': () => ({
      now: game.now().toISOString(),
      weather: game.weather,
      update: game.offeredPackage?.kind ?? null,
    }),
    'POST /dev/update': (body) => {
      const { offered } = checked(updateSchema, body);
      // Must be higher than the version of any update installed before.
      const versionCode = Math.floor(Date.now() / 1000);
      game.offeredPackage = offered && { kind: offered, versionCode };
    },
    'POST /dev/revive': (body) => {
      const { pointId, cause } = checked(reviveSchema, body);
      revive(game, pointId, cause);
    },
    'POST /dev/next-find': (body) => {
      const wish = checked(findSchema, body);
      if (!genusById(wish.taxonId)) throw new HttpError(404, 'TAXON_NOT_FOUND');
      game.nextFind = wish;
    },
    'POST /dev/next-stone': (body) => {
      const { id } = checked(stoneSchema, body);
      const known = [...junkRules, ...shelves.flatMap(({ minerals }) => minerals)];
      if (!known.some((rule) => rule.id === id)) throw new HttpError(404, 'STONE_NOT_FOUND');
      game.nextStone = id;
    },
    'POST /dev/push': (body) => {
      const { kind, token } = checked(messageSchema, body);
      return sendMessage(game, kind, token);
    },
    'POST /dev/clock': (body) => {
      game.shiftClock(checked(clockSchema, body).hours * 3600 * 1000);
      clockMoved();
    },
  };

  return {
    log,
    troubles,
    answer: async (request, path) => {
      const action = actions[`${request.method} ${path}`];
      if (!action) throw new HttpError(404, 'NOT_FOUND', { known: Object.keys(actions) });
      const body = await readJsonBody(request, 1024 * 1024);
      return action(body ?? {}) ?? {};
    },
  };
}
