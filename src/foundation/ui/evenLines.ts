/** What a text takes whose lines come out alike, so that no word stands alone on the last one. */
export const evenLines = { textBreakStrategy: 'balanced' } as const;
/** Its style, for a browser. */
export const evenLinesStyle = {};
