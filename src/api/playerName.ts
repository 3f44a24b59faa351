import type { MeUser } from '@/contract/account';
import type { GameName } from '@/contract/profile';

export const gameNameTextOf = (name: Pick<GameName, 'ru' | 'en'>, lang: string): string =>
  (lang.toLowerCase().split('-', 1)[0] === 'ru' ? name.ru : name.en).trim();

/** What the player is called here: by the name of the game, by the account's, or by the fallback. */
export const profileNameOf = (
  { gameName, displayName }: Pick<MeUser, 'gameName' | 'displayName'>,
  lang: string,
  fallback: string,
): string => (gameName && gameNameTextOf(gameName, lang)) || displayName?.trim() || fallback;
