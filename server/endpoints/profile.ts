import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import { languages } from '../../src/contract/languages.ts';
import type { WalkCallSettings } from '../../src/contract/profile.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { meAnswer } from '../play/account.ts';
import { answersAsk } from '../play/asks.ts';
import { catchUp } from '../play/catchUp.ts';
import { gameNameOf } from '../play/names.ts';
import { removePlayer } from '../play/removePlayer.ts';
import { walkCallHours } from '../play/walkCall.ts';
import { probeMessage } from '../push/messages.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { isTimezone } from '../world/days.ts';
import { gameNameTexts, randomGameName } from '../world/gameNames.ts';

const optionsShown = 6;
const { minHour, maxHour } = walkCallHours;

const walkCallOf = ({ walkCall }: PlayerSave): WalkCallSettings => ({
  available: true,
  ...walkCall,
  ...walkCallHours,
});

const pushRegistration = {
  token: z.string().min(1).max(400),
  platform: z.literal('android'),
  locale: z.enum(languages),
  timezone: z.string().refine(isTimezone),
  lowTide: z.boolean(),
};

const askOutcome = z.discriminatedUnion('kind', [
  z.object({
    kind: z.literal('notifications'),
    outcome: z.enum(['system_granted', 'system_denied', 'later']),
  }),
  z.object({
    kind: z.literal('signin'),
    trigger: z.string(),
    outcome: z.enum(['later', 'signed_in']),
  }),
]);

export const profileEndpoints = [
  endpoint('GET /v1/me', (call) => meAnswer(catchUp(call))),
  endpoint('DELETE /v1/me', (call) => removePlayer(catchUp(call))),
  endpoint(
    'POST /v1/me/auto-assembled/seen',
    ({ player, body }) => {
      const { save } = player;
      save.autoAssembled = save.autoAssembled.filter((id) => !body.cardIds.includes(id));
    },
    { body: { cardIds: z.array(z.string()) } },
  ),

  endpoint('GET /v1/me/game-name/options', ({ player: { save } }) => {
    const options = Array.from({ length: optionsShown * 2 }, () => randomGameName(Math.random));
    const different = new Map(options.map((option) => [option.en, option]));
    different.delete(gameNameOf(save).en);
    return { options: [...different.values()].slice(0, optionsShown) };
  }),
  endpoint(
    'POST /v1/me/game-name',
    ({ player: { save }, body }) => {
      if (!gameNameTexts(body.adj, body.noun)) throw new HttpError(400, 'BAD_BODY');
      save.gameName = { ...body, chosen: true, renamedNotice: false };
      return { gameName: gameNameOf(save) };
    },
    { body: { adj: z.string(), noun: z.string() } },
  ),
  endpoint('POST /v1/me/game-name/renamed-seen', ({ player }) => {
    player.save.gameName.renamedNotice = false;
  }),

  endpoint('GET /v1/me/walk-call', ({ player }) => walkCallOf(player.save)),
  endpoint(
    'PUT /v1/me/walk-call',
    ({ player: { save }, body }) => {
      const hour = body.hour ?? save.walkCall.hour;
      save.walkCall = { enabled: body.enabled, hour, asked: true };
      return walkCallOf(save);
    },
    {
      body: { enabled: z.boolean(), hour: z.int().min(minHour).max(maxHour).optional() },
    },
  ),

  endpoint(
    'POST /v1/me/asks/outcome',
    ({ player: { save }, body }) => {
      if (answersAsk(body)) save.asksAnswered = [...new Set([...save.asksAnswered, body.kind])];
      if (body.outcome === 'system_granted') {
        save.walkCall = { ...save.walkCall, enabled: true, asked: true };
      }
    },
    { body: askOutcome },
  ),

  endpoint(
    'POST /v1/me/push-token',
    ({ game, player, body }) => {
      // Only one player is signed in on a phone. Remove its token from all others.
      for (const other of game.players.all()) {
        if (other.id === player.id) continue;
        other.save.pushTokens = other.save.pushTokens.filter(({ token }) => token !== body.token);
      }
      const rest = player.save.pushTokens.filter(({ token }) => token !== body.token);
      player.save.pushTokens = [...rest, body];
    },
    { body: pushRegistration },
  ),
  endpoint(
    'DELETE /v1/me/push-token',
    ({ player: { save }, body }) => {
      save.pushTokens = save.pushTokens.filter(({ token }) => token !== body.token);
    },
    { body: { token: z.string() } },
  ),
  endpoint(
    'POST /v1/me/push-token/test',
    async ({ game, player, body }) => {
      if (player.save.adminRangeM === undefined) throw new HttpError(403, 'FORBIDDEN');
      if (player.save.pushTokens.length === 0) throw new HttpError(409, 'NO_DEVICES');
      await wait(body.delaySec * 1000);
      return { delivered: game.pushes.send(player.save.pushTokens, probeMessage) };
    },
    { body: { delaySec: z.number().min(0).max(15) } },
  ),
];
