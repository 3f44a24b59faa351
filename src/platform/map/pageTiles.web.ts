import { config } from '@/api/config';

/** The address of the tiles that the page's own server offers. */
export const pageTilesUrl = (lang: string): string | undefined =>
  config.apiUrl === '' ? `${window.location.origin}/tiles.json?lang=${lang}` : undefined;
