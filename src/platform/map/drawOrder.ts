import { createContext } from 'react';

/** The source whose layers are being declared. */
export const MapSourceContext = createContext('');

/** An empty layer that holds a source's place in the drawing order; its layers go right below it. */
export const slotOf = (source: string): string => `slot-${source}`;
