import type { MeUser } from '@/contract/account';
import { type AppLang, inLanguage } from '@/contract/languages';
import type { GameName } from '@/contract/profile';

export const gameNameTextOf = (name: Pick<GameName, AppLang>, lang: string): string =>
  inLanguage(name, lang).trim();

/** Returns the player's name in the game, else the account's name, else the fallback. */
export const profileNameOf = (
  { gameName, displayName }: Pick<MeUser, 'gameName' | 'displayName'>,
  lang: string,
  fallback: string,
): string => (gameName && gameNameTextOf(gameName, lang)) || displayName?.trim() || fallback;
