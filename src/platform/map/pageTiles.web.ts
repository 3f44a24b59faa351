import { config } from '../config';

/** The URL of the local server's tiles: on the page's port, or on a separate one in development. */
export function pageTilesUrl(lang: string): string | undefined {
  if (config.apiUrl !== '' && !__DEV__) return undefined;
  return `${config.apiUrl || window.location.origin}/tiles.json?lang=${lang}`;
}
