/** What every text takes: its lines come out alike, so that no word stands alone on the last one. */
export const evenLines = { textBreakStrategy: 'balanced' } as const;
/** The same, as a browser is told of it: of titles and centred words, and of what is read at length. */
export const evenLinesStyle = {};
export const flowingLinesStyle = {};
