/**
 * Applied to every text. Up to Android 9, and on some newer phones, Android would hyphenate words,
 * but React Native has measured the text without hyphens.
 */
export const wholeWords = { android_hyphenationFrequency: 'none' } as const;
/** Balances the length of the lines, so that no single word is left on the last one. */
export const balancedLines = { ...wholeWords, textBreakStrategy: 'balanced' } as const;
/** Android does not wrap right after a hyphen, but does after this invisible character. */
export const afterHyphen = '\u200c';
/**
 * Shows texts that are higher than their slot, as browsers do. By default, React Native gives such a
 * text the height of its slot, and cuts off the rest.
 */
export const wholeLinesStyle = { overflow: 'visible' } as const;
/**
 * The browser's version: `evenLinesStyle` for headings and centred text, `flowingLinesStyle` for
 * longer text.
 */
export const evenLinesStyle = {};
export const flowingLinesStyle = {};
