import type { GameName } from '../../src/contract/profile.ts';
import type { Lang } from '../http/endpoint.ts';
import type { PlayerSummary } from '../store/players.ts';
import { gameNameTexts } from '../world/gameNames.ts';
import type { RequestContext } from './requestContext.ts';

export function gameNameOf({ gameName }: Pick<PlayerSummary['save'], 'gameName'>): GameName {
  const texts = gameNameTexts(gameName.adj, gameName.noun);
  return { ...(texts ?? { en: 'Player', ru: 'Игрок' }), ...gameName };
}

/** The name that other players see, or null for a deleted player. */
export const nameIn = (player: PlayerSummary | null, lang: Lang): string | null =>
  player && gameNameOf(player.save)[lang];

/**
 * Names are looked up for each response, and only ids are stored. A name may change, and is deleted
 * with its player.
 */
export type Names = Pick<RequestContext, 'game' | 'lang'>;

export const nameOf = ({ game, lang }: Names, playerId: string | null): string | null =>
  nameIn(playerId === null ? null : game.players.summaryOf(playerId), lang);
