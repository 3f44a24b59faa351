import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';
import { HttpError } from './httpError.ts';

type Caller = { player: Player; renew: boolean };

/** Returns the player of a bearer token. Throws the 401 codes that the app handles. */
export function authenticate(game: Game, authorization: string | undefined): Caller {
  const token = authorization?.match(/^Bearer (.+)$/i)?.[1];
  if (!token) throw new HttpError(401, 'AUTH_REQUIRED');
  const check = game.tokens.check(token, Date.now());
  if (!check) throw new HttpError(401, 'INVALID_ACCESS_TOKEN');
  const player = game.players.byId(check.playerId);
  if (!player) throw new HttpError(401, 'USER_NOT_FOUND');
  return { player, renew: check.renew };
}
