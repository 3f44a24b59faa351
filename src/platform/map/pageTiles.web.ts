import { config } from '../config';

/** The address of the tiles that the local server offers: on the page's port, or beside it in development. */
export function pageTilesUrl(lang: string): string | undefined {
  if (config.apiUrl !== '' && !__DEV__) return undefined;
  return `${config.apiUrl || window.location.origin}/tiles.json?lang=${lang}`;
}
