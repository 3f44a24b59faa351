import type { MeUser } from '@/contract/account';
import { type AppLang, said } from '@/contract/languages';
import type { GameName } from '@/contract/profile';

export const gameNameTextOf = (name: Pick<GameName, AppLang>, lang: string): string =>
  said(name, lang).trim();

/** What the player is called here: by the name of the game, by the account's, or by the fallback. */
export const profileNameOf = (
  { gameName, displayName }: Pick<MeUser, 'gameName' | 'displayName'>,
  lang: string,
  fallback: string,
): string => (gameName && gameNameTextOf(gameName, lang)) || displayName?.trim() || fallback;
