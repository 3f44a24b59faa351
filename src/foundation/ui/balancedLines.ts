/**
 * Applied to every text. Balances the length of its lines, so that no single word is left on the
 * last one.
 */
export const balancedLines = { textBreakStrategy: 'balanced' } as const;
/**
 * The browser's version: `evenLinesStyle` for headings and centred text, `flowingLinesStyle` for
 * longer text.
 */
export const evenLinesStyle = {};
export const flowingLinesStyle = {};
