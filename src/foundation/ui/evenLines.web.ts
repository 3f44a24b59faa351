export const evenLines = {};
/** Not all of `textWrap`: that would let texts of one line wrap. */
export const evenLinesStyle = { textWrapStyle: 'balance' } as const;
/** From four lines on a browser balances by leaving one of them half empty. */
export const flowingLinesStyle = { textWrapStyle: 'pretty' } as const;
