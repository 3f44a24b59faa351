/** A browser tells widths in whole pixels, of a text as of its slot: a text that just fits may not. */
export const measureRounding = 1;
