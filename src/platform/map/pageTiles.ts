/** The URL of the tiles that the page's own server offers. A phone app has no such server. */
export const pageTilesUrl = (_lang: string): string | undefined => undefined;
