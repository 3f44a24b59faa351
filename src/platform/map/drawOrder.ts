/**
 * Id of an empty layer that marks the source's position in the layer order. Its layers are inserted
 * directly below.
 */
export const slotOf = (source: string): string => `slot-${source}`;
