import type { GameName } from '../../src/contract/profile.ts';
import type { Lang } from '../http/endpoint.ts';
import type { PlayerSummary } from '../store/players.ts';
import { gameNameTexts } from '../world/gameNames.ts';
import type { Turn } from './turn.ts';

export function gameNameOf({ gameName }: Pick<PlayerSummary['save'], 'gameName'>): GameName {
  const texts = gameNameTexts(gameName.adj, gameName.noun);
  return { ...(texts ?? { en: 'Player', ru: 'Игрок' }), ...gameName };
}

/** As others know a player; null for one who is gone. */
export const nameIn = (player: PlayerSummary | null, lang: Lang): string | null =>
  player && gameNameOf(player.save)[lang];

/** What a name is looked up with. Only ids are kept: a name may change, and goes with its player. */
export type Names = Pick<Turn, 'game' | 'lang'>;

export const nameOf = ({ game, lang }: Names, playerId: string | null): string | null =>
  nameIn(playerId === null ? null : game.players.summaryOf(playerId), lang);
