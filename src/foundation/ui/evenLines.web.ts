export const evenLines = {};
/** Not all of `textWrap`: that would let texts of one line wrap. */
export const evenLinesStyle = { textWrapStyle: 'balance' } as const;
