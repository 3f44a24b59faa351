/** Style of words that somebody may want to copy. On a phone their key does that, or `selectable`. */
export const markable = {};
