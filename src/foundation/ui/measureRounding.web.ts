/**
 * Browsers round the widths of both text and slot to whole pixels, so a text that just fits may
 * seem too wide.
 */
export const measureRounding = 1;
