export const wholeWords = {};
export const balancedLines = {};
export const wholeLinesStyle = {};
export const afterHyphen = '';
/** Not the shorthand `textWrap`, which would also let single-line texts wrap. */
export const evenLinesStyle = { textWrapStyle: 'balance' } as const;
/** 'balance' would leave one line half empty in texts of four lines or more. */
export const flowingLinesStyle = { textWrapStyle: 'pretty' } as const;
