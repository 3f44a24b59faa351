export const evenLines = {};
export const evenLinesStyle = { textWrap: 'balance' } as const;
